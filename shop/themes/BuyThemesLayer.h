#pragma once

#include "shop/themes/ThemePopup.h"

// A theme that is for sale, in the light, with its price.
class BuyThemesLayer : public ThemePopup {
public:
    static BuyThemesLayer* create(CardThemeData* theme) { return stage::make<BuyThemesLayer>(theme); }
    bool init(CardThemeData* theme);
    void checkRefresView() override;
};
