#pragma once

#include "shop/themes/ThemePopup.h"

// A theme's cards in large, whatever its status, with the button that fits.
class ThemesDiplayLayer : public ThemePopup {
public:
    static ThemesDiplayLayer* create(CardThemeData* theme) { return stage::make<ThemesDiplayLayer>(theme); }
    bool init(CardThemeData* theme);
    void checkRefresView() override;

private:
    quorvane::Resources m_pictures { "AlertLayer/ThemesDisplayLayer.plist" };
};
