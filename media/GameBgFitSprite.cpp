#include "media/GameBgFitSprite.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "framework/core/QVResolutionHelper.h"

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
