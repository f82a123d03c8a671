/*
 * Ties a card theme's record to its configuration row and its two shop pictures, all three found
 * through the theme's ID, which is kept together with the status.
 */
#include "data/cards/CardThemeData.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"
#include "stage/base/Text.h"

using namespace stage;

void CardThemeData::fields(quorvane::Fields& f)
{
    f("CardThemesID", theme, UnderseaWorld);
    f("CardThemeStatus", status, CardThemeStatus::Locked);
}

CardThemeConfig* CardThemeData::getCardThemeConfig() const { return gameConfig()->getCardThemesConfig(theme); }

std::string CardThemeData::getFileName() const { return format("ThemesLayer/card_%d.png", theme); }
std::string CardThemeData::getDetailFileName() const { return format("ThemesDisplayLayer/card_%d.png", theme); }
