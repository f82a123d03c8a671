/*
 * Shows the bowl in use as rippling water with the bowl's rig on it. The first call in init and
 * each notification both end in gameBgFitSpriteChanged, which rebuilds the water only if the bowl
 * is another one. Touches and the rippling switch go to m_water and are dropped while there is
 * none.
 */
#include "media/GameBgFitSprite.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "framework/core/QVResolutionHelper.h"
#include "media/GameAnimationHelper.h"

static constexpr float RippleCell = 8;

void GameBgFitSprite::init()
{
    quorvane::put(this).anchor(0.5f, 0.5f).cascadingOpacity();
    gameBgFitSpriteChanged();
    observeAlways(kGameBgDidChanged, [this] { gameBgFitSpriteChanged(); });
}

void GameBgFitSprite::showBackgroundSprite()
{
    // The old water leaves before m_water is overwritten, or it would stay on the screen as a
    // child. Its rig goes with it.
    removeChild(m_water);
    m_water = m_bowl ? stage::RipplePicture::create(getGameBgFileName(m_bowl), RippleCell) : nullptr;
    if (!m_water)
        return;
    setContentSize(m_water->getContentSize());
    quorvane::put(m_water.get()).on(this, 1).anchor(0.5f, 0).within(0.5f, 0);
    rig(GameAnimationData::getAnimationTypeForAquariumID(m_bowl)).on(m_water).within(0.5f, 0);
    startBgSpriteUpdate();
}

void GameBgFitSprite::gameBgFitSpriteChanged()
{
    // m_bowl takes the new id before the comparison, as showBackgroundSprite reads it. It starts
    // at 0, so the first call shows whatever bowl is in use.
    FishbowlID before = std::exchange(m_bowl, gameUser()->getFishbowlID());
    if (m_bowl != before)
        showBackgroundSprite();
}

void GameBgFitSprite::setRippling(bool on)
{
    if (m_water)
        m_water->setRippling(on);
}

void GameBgFitSprite::doTouch(stage::Point place, float depth, float radius)
{
    if (m_water)
        m_water->touch(m_water->ownPoint(place), depth, radius);
}

std::string GameBgFitSprite::getGameBgFileName(FishbowlID bowl)
{
    return bowl ? "GameLayer/GameLayerBG/GameLayerBG" + std::to_string(bowl) + ".webp" : "";
}

std::string GameBgFitSprite::getGameBlurBgFileName(FishbowlID bowl)
{
    return bowl ? "GameLayer/GameLayerBG/GameLayerBlurBG" + std::to_string(bowl) + ".png" : "";
}

stage::Picture* GameBgFitSprite::getBackgroundSpriteBlure(FishbowlID bowl)
{
    auto* picture = bowl ? stage::Picture::fromFile(getGameBlurBgFileName(bowl)) : nullptr;
    if (picture)
        picture->setScale(quorvane::QVResolutionHelper::getBackgroundContentScale());
    return picture;
}

stage::Picture* GameBgFitSprite::getBackgroundSpriteBlure()
{
    return getBackgroundSpriteBlure(gameUser()->getFishbowlID());
}
