/*
 * Draws the wide card of an event bowl: its picture, a title band on the upper edge, and stars,
 * net or a hint on a line near the lower one. The size is fixed, so the card can be built before
 * its picture is loaded. A tap on a locked card shakes the lock and rocks the picture with it.
 */
#include "aquarium/bowls/AquariumSquareNode.h"

#include "aquarium/bowls/FishnetItemSprite.h"
#include "data/GameUser.h"
#include "data/events/MapEventsData.h"
#include "kit/Ink.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

// In authored pixels. Stars, words and the net stand on a line above the lower edge.
static constexpr Size CardSize { 670, 359 };
static constexpr float Line = 66, FishnetInset = 82, TitleBelow = 20;

bool AquariumSquareNode::init(FishbowlData* bowl, Callback pressed, AquariumNodeFrom from)
{
    bool inList = from == AquariumNodeFrom::List;
    Shape shape = inList ? Shape { .stars = { .height = Line, .apart = 58.5f }, .starScale = 1.3f } : Large;
    if (!build(bowl, std::move(pressed), from, authored(CardSize), shape))
        return false;
    auto [width, height] = getContentSize();

    // Missing art does not make init fail here, so m_picture may stay null and later users have to
    // test it.
    m_picture = picture(bowl ? bowl->getFileNameStr() : "MEAquariumLayer/comingSoon.png").on(this).centred();
    auto band = picture("MEAquariumLayer/titleBg.png")
                    .cascadingOpacity()
                    .on(this)
                    .at(width / 2, height - authored(TitleBelow));
    caption(titleId(), LabelStyle::Plain).fit(300_px).color(InkOnPaper).on(band).within(0.5f, 0.55f);

    // If the first event level were 20 and 18 levels were won, 2 would be missing; zero or less
    // means the events are reached.
    int levels = MapEventsData::FirstLevel - gameUser()->getPlaySuccessNum();
    // Just the first event bowl tells how many levels are missing.
    if (bowl && inList && levels > 0 && !isOpen() && bowl->getFishbowlID() == MapEventsBowl)
        showLevelsToWin(levels);
    if (from == AquariumNodeFrom::Unlocked || (inList && levels > 0))
        showLock();
    showStars(authored(Line));
    if (hasFishnet())
        put(FishnetItemSprite::create(bowl->getFishbowlID()))
            .on(this, 1)
            .at(width - authored(FishnetInset), authored(Line));
    return true;
}

void AquariumSquareNode::showLevelsToWin(int levels)
{
    auto plate = picture("MEAquariumLayer/textBg.png").on(this, 1).at(getContentSize().width / 2, authored(Line));
    // The singular has texts of its own on both sides of the number.
    label(levels == 1 ? numberBetween("AquariumME_Beat", 1, "AquariumME_MoreLevel")
                      : numberBetween("AquariumME_Beats", levels, "AquariumME_MoreLevels"))
        .scale(0.67f)
        .fit(550_px)
        .on(plate)
        .centred();
}

Node* AquariumSquareNode::addGlow()
{
    // Placed behind the card's other parts, at -1, so that it shows around them without covering
    // the words.
    return rig("GameEffect/MEAquariumSelected/MEAquariumSelected", "loop").on(this, -1).within(0.485f, 0.52f);
}

void AquariumSquareNode::startLockJumpAnimtion()
{
    // Asked before the base call sets the lock moving; a tap during the shake changes nothing.
    if (isShaking())
        return;
    BowlCard::startLockJumpAnimtion();
    if (!m_picture)
        return;
    std::vector<Step> wiggle;
    // Six turns of 0.08 seconds, about half a second in all. The last goes back to 0, so the
    // picture ends upright.
    for (float degrees : { 4, 0, 3, 0, 2, 0 })
        wiggle.push_back(rotateTo(0.08, degrees));
    m_picture->stopAllActions();
    m_picture->run(sequence(std::move(wiggle)));
}
