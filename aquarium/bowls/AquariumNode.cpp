#include "aquarium/bowls/AquariumNode.h"

#include "aquarium/Furnishing.h"
#include "aquarium/bowls/FishnetItemSprite.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "framework/core/QVRandomHelper.h"
#include "media/GameAnimationHelper.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr float LargeScale = 1.55f, Held = 0.96f;
static constexpr Color LockedTint { 165, 165, 165 };

bool AquariumNode::init(FishbowlData* bowl, Callback pressed, AquariumNodeFrom from)
{
    bool inList = from == AquariumNodeFrom::List;
    float scale = inList ? 1 : LargeScale;
    auto image = picture(bowl ? bowl->getFileNameStr() : "AquariumLayer/comingSoon.png");
    Shape shape = inList ? Shape { .stars = { 80, 170, -35, 45 }, .lockScale = 0.5f } : Shape { { 102, 282, 22, 90 } };
    if (!image || !build(bowl, std::move(pressed), from, authored(Size { 251, 235 }) * scale, shape))
        return false;

    image.scale(scale).on(this).centred();
    if (isOpen())
        shrinks(image, Held);
    else if (bowl)
        image.color(LockedTint);
    showStars(-36_px);
    if (hasFishnet())
        put(FishnetItemSprite::create(bowl->getFishbowlID())).on(this, 7).within(0.88f, 0.45f);
    if (from != AquariumNodeFrom::NewStar)
        showTitle();
    showLock();
    if (inList && isOpen() && bowl->getFishbowlID() > 1 && !bowl->getDidOpened())
        showNewSprite();
    return true;
}

void AquariumNode::showTitle()
{
    auto [width, height] = getContentSize();
    auto title = caption(titleId()).scale(0.8f).fit(202.5f).on(this).anchor(0.5f, 0);
    if (title)
        title.at(width / 2, m_from == AquariumNodeFrom::Unlocked ? -7 - title->getContentSize().height : height + 7);
}

void AquariumNode::showNewSprite()
{
    auto [width, height] = getContentSize();
    auto badge
        = picture("AquariumLayer/newIcon.png").cascadingOpacity().on(this, 10).at(0.98f * width + 2.4f, 0.75f * height);
    wording("CommonResources/newGet").fit(32).on(badge).within(0.61f, 0.53f);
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
    if (!m_bowl)
        return;
    int missing = m_bowl->getUnlockStarNum() - gameUser()->getAquariumStarLevel();
    // Over the lock, which is there before it.
    auto bubble = picture("AquariumLayer/tipsBG.png").on(this, 5).anchor(0.5f, 1).within(0.48f, 0.35f);
    label(numberBetween("Aquarium_GetMore_Des1", missing, "Aquarium_GetMore_Des2"), LabelStyle::Plain)
        .lines(375_px, -5)
        .fit(215)
        .color(InkOnPaper)
        .on(bubble)
        .within(0.5f, 0.42f);
    m_tips.open(bubble, 0.18);
    startLockJumpAnimtion();
}
