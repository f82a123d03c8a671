#include "aquarium/bowls/AquariumSquareNode.h"

#include "aquarium/Furnishing.h"
#include "aquarium/bowls/FishnetItemSprite.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "media/GameAnimationHelper.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr int MapEventsLevel = 50;
static constexpr Color TitleInk { 169, 96, 40 };

bool AquariumSquareNode::init(FishbowlData* bowl, Callback pressed, AquariumNodeFrom from)
{
    bool inList = from == AquariumNodeFrom::List;
    Shape shape = inList ? Shape { .stars = { 277, 394.5f, 71, 58.5f }, .starScale = 1.3f }
                         : Shape { { 239.5f, 419.5f, 22, 90 } };
    if (!build(bowl, std::move(pressed), from, authored(Size { 670, 359 }), shape))
        return false;
    auto [width, height] = getContentSize();

    m_picture
        = picture(bowl ? bowl->getFileNameStr() : "MEAquariumLayer/comingSoon.png").scale(1.25f).on(this).centred();
    if (auto band = picture("MEAquariumLayer/titleBg.png").cascadingOpacity().on(this).at(width / 2, height - 20_px))
        caption(titleId(), LabelStyle::Plain)
            .fit(187)
            .color(TitleInk)
            .on(band)
            .at(band->getContentSize().width / 2, 29);

    int levels = MapEventsLevel - gameUser()->getPlaySuccessNum();
    if (bowl && inList) {
        picture("MEAquariumLayer/textBg.png").on(this).at(width / 2, 44);
        if (levels > 0 && !isOpen() && bowl->getFishbowlID() == MapEventsBowl)
            showLevelsToWin(levels);
    }
    if (from == AquariumNodeFrom::Unlocked || (inList && levels > 0))
        showLock();
    showStars(71_px);
    if (hasFishnet()) {
        picture("MEAquariumLayer/fishnetBG.png").on(this).at(width - 74.6_px, 69.6_px);
        put(FishnetItemSprite::create(bowl->getFishbowlID())).on(this, 1).at(width - 62_px, 61_px);
    }
    return true;
}

void AquariumSquareNode::showLevelsToWin(int levels)
{
    label(levels == 1 ? numberBetween("AquariumME_Beat", 1, "AquariumME_MoreLevel")
                      : numberBetween("AquariumME_Beats", levels, "AquariumME_MoreLevels"))
        .scale(0.67f)
        .fit(356 / 0.67f)
        .on(this, 1)
        .at(getContentSize().width / 2, 44.5f);
}

Node* AquariumSquareNode::addGlow()
{
    return rig("GameEffect/MEAquariumSelected/MEAquariumSelected", "loop").on(this, -1).within(0.485f, 0.52f);
}

void AquariumSquareNode::startLockJumpAnimtion()
{
    if (isShaking())
        return;
    BowlCard::startLockJumpAnimtion();
    if (!m_picture)
        return;
    std::vector<Step> wiggle;
    for (float degrees : { 4, 0, 3, 0, 2, 0 })
        wiggle.push_back(rotateTo(0.08, degrees));
    m_picture->stopAllActions();
    m_picture->run(sequence(std::move(wiggle)));
}
