/*
 * Keeps a card theme as an ID and a status, the two values that fields() names, and looks up price
 * and bowl in the game configuration by that ID at each call.
 */
#include "cardgame/model/CardThemeData.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"
#include "stage/base/Text.h"

using namespace stage;

CardThemeData* CardThemeData::create(CardThemesID theme)
{
    auto* data = pooled(new CardThemeData);
    data->theme = theme;
    return data;
}

void CardThemeData::fields(quorvane::Fields& f)
{
    f("CardThemesID", theme, UnderseaWorld);
    f("CardThemeStatus", status, CardThemeStatus::Locked);
}

CardThemeConfig* CardThemeData::getCardThemeConfig() const { return gameConfig()->getCardThemesConfig(theme); }

int CardThemeData::getUnlockPrice() const { return ask(getCardThemeConfig(), &CardThemeConfig::getPrice); }
FishbowlID CardThemeData::getDesignFishbowlID() const
{
    return ask(getCardThemeConfig(), &CardThemeConfig::getFishbowlID);
}

// Theme 3 gives ThemesLayer/card_3.png, so the picture files must be numbered by theme ID.
std::string CardThemeData::getFileName() const { return format("ThemesLayer/card_%d.png", theme); }
std::string CardThemeData::getDetailFileName() const { return format("ThemesDisplayLayer/card_%d.png", theme); }
