#pragma once

#include "data/cards/CardThemeData.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/HeroPopup.h"

// The base of the two popups about one theme, which ThemesLayer pushes over itself. Each has one button.
class ThemePopup : public HeroPopup {
public:
    // Away, and the list of themes does not come back.
    void layerForceDismiss() { dismiss(); }
    // Shows the button that fits the theme's status now.
    virtual void checkRefresView() = 0;
    // Whichever it is: OK, buy or select.
    void hiddenItemSprite();

protected:
    // False without a record.
    bool init(CardThemeData* theme);

    CardThemeData* theme() const { return m_theme; }
    // Of the view into the theme's home, in which its cards are shown.
    stage::Point stageMiddle() const;
    // Each takes the place of the one before.
    void showOkItemSprite();
    void showBuyItemSprite(stage::Node* content);
    void showSelectItemSprite();

private:
    stage::Point getItemPos() const;
    void showItem(stage::Node* button);
    void buy();
    void select();

    quorvane::Resources m_resources { "AlertLayer/ThemesLayer.plist" };
    stage::Ref<CardThemeData> m_theme;
    stage::Node* m_button = nullptr;
};
