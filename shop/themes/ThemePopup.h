#pragma once

#include "cardgame/model/CardThemeData.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// The base of the two popups about one theme, which ThemesLayer pushes over itself. Each has one button.
class ThemePopup : public Popup {
public:
    // Away, and the list of themes does not come back.
    void layerForceDismiss() { dismiss(); }

protected:
    using Popup::init;
    // False without a record.
    bool init(CardThemeData* theme);

    void showOkItemSprite();
    void showBuyItemSprite(stage::Node* content);
    void showSelectItemSprite();

private:
    stage::Point getItemPos() const;
    void buy();
    void select();

    quorvane::Resources m_resources { "AlertLayer/ThemesLayer.plist" };
    stage::Ref<CardThemeData> m_theme;
};
