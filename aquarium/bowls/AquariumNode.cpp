/*
 * Draws a regular bowl's card in layers around its picture: stars, net, name, lock and, in the
 * list, a badge for a bowl not yet opened. The picture is loaded first, because the card takes its
 * size from it. On top of BowlCard this adds the glow, its part in the press effect, and the
 * bubble that a locked bowl answers with.
 */
#include "aquarium/bowls/AquariumNode.h"

#include "aquarium/bowls/FishnetItemSprite.h"
#include "data/GameUser.h"
#include "framework/core/QVRandomHelper.h"
#include "kit/Paragraph.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr float Held = 0.96f;
static constexpr Color LockedTint { 130, 155, 200 };
static constexpr float TitleScale = 0.78f;
// In authored pixels.
static constexpr float TitleWidth = 330, PerfectBadge = -36;

Placed<Picture> AquariumNode::largePicture(FishbowlID bowl)
{
    return picture(format("MainMenu/LargeBowls/bowl%d.webp", bowl));
}

bool AquariumNode::init(FishbowlData* bowl, Callback pressed, AquariumNodeFrom from)
{
    bool inList = from == AquariumNodeFrom::List;
    auto image = !bowl ? picture("AquariumLayer/comingSoon.png")
        : inList       ? picture(bowl->getFileNameStr())
                       : largePicture(bowl->getFishbowlID());
    Shape shape = inList ? Shape { .stars = { .height = -35, .apart = 45 }, .lockScale = 0.5f } : Large;
    if (!image || !build(bowl, std::move(pressed), from, image->getContentSize(), shape))
        return false;

    image.on(this).centred();
    // The test for a bowl keeps the coming-soon picture from being tinted like a locked one.
    if (isOpen())
        shrinks(image, Held);
    else if (bowl)
        image.color(LockedTint);
    showStars(authored(PerfectBadge));
    if (hasFishnet())
        put(FishnetItemSprite::create(bowl->getFishbowlID())).on(this, 7).within(0.94f, 0.2f);
    if (from != AquariumNodeFrom::NewStar)
        showTitle();
    showLock();
    // Bowl 1 is left out, so it has no badge even while it counts as unopened.
    if (inList && isOpen() && bowl->getFishbowlID() > 1 && !bowl->getDidOpened())
        showNewSprite();
    return true;
}

void AquariumNode::showTitle()
{
    auto [width, height] = getContentSize();
    auto title = caption(titleId()).on(this);
    // After an unlock the name hangs below the card, its top 24 px under the lower edge; otherwise
    // it stands above the card.
    if (m_from == AquariumNodeFrom::Unlocked)
        title.fit(700_px).anchor(0.5f, 1).at(width / 2, -24_px);
    else
        title.scale(TitleScale).fit(authored(TitleWidth)).anchor(0.5f, 0).at(width / 2, height + 11_px);
}

void AquariumNode::showNewSprite()
{
    auto badge = newBadge().on(this, 10).within(0.9f, 0.8f);
    // Each badge waits a random time of up to three seconds, so that several in one list do not
    // glint in step.
    auto glint = rig(GameAnimationType::NewGet, nullptr).on(badge, 1).centred();
    glint.run(
        sequence(wait(QVRandomHelper::randomFloatBetween(0, 3)), call([=] { glint->setAnimation("idle", true); })));
}

Node* AquariumNode::addGlow()
{
    return rig("GameEffect/AquariumSelected/AquariumSelected").on(this, 6).within(0.47f, 0.52f);
}

void AquariumNode::selected()
{
    // The glow is a child of the card and not of the picture, so it has to be scaled by hand to
    // the same 0.96.
    BowlCard::selected();
    if (m_glow)
        m_glow->setScale(Held);
}

void AquariumNode::unselected()
{
    BowlCard::unselected();
    if (m_glow)
        m_glow->setScale(1);
}

void AquariumNode::showStarUnlockSprite()
{
    // With 12 stars needed and a level of 9, the bubble asks for 3 more. The card must have a bowl
    // here.
    int missing = m_bowl->getUnlockStarNum() - gameUser()->getAquariumStarLevel();
    // Over the lock, which is there before it.
    auto bubble = picture("AquariumLayer/tipsBG.png").on(this, 5).anchor(0.5f, 1).within(0.48f, 0.26f);
    auto words = label(numberBetween("Aquarium_GetMore_Des1", missing, "Aquarium_GetMore_Des2"), LabelStyle::Plain);
    paragraph(words, 340_px, 0.86f, -5).color(InkOnPaper).on(bubble).within(0.5f, 0.42f);
    m_tips.open(bubble, 0.18);
    startLockJumpAnimtion();
}
