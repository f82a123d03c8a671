/*
 * Turns a configuration row into a pooled CardThemeConfig by reading its theme, bowl and price by
 * key; a null row gives a null config.
 */
#include "cardgame/model/CardThemeConfig.h"

#include "framework/core/QVDictionaryUtil.h"

using quorvane::QVDictionaryUtil;

CardThemeConfig* CardThemeConfig::create(const stage::Dictionary* row)
{
    if (!row)
        return nullptr;
    auto* config = stage::pooled(new CardThemeConfig);
    config->theme = QVDictionaryUtil::tryToGetIntValue(row, "CardThemeID");
    config->bowl = QVDictionaryUtil::tryToGetIntValue(row, "AquariumID");
    config->price = QVDictionaryUtil::tryToGetIntValue(row, "Price");
    return config;
}
