#pragma once

#include "framework/widgets/Resources.h"
#include "kit/TipBubble.h"
#include "kit/popups/HeroPopup.h"
#include "shop/themes/ThemesCardFaceItem.h"

// All card themes, to look at, buy and choose. Its preview and buy popups are pushed over it; its delegate hears
// "dismissed" then as well.
class ThemesLayer : public HeroPopup {
public:
    enum Code { NeedsGold = 1 };

    static ThemesLayer* create() { return stage::make<ThemesLayer>(); }
    void init();
    static stage::Size getScrollBonusSize();
    // Faces of tabs for choosing the two sides of the cards apart, which the popup does not offer at present.
    static stage::Node* getCardFaceSprite(bool gray);
    static stage::Node* getCardBackSprite(bool gray);

    void checkRefreshCardsView();
    void showGoldNotEnoughLayer() { report(NeedsGold); }

    void entered() override;
    using Popup::dismiss;
    void dismiss() override;

private:
    void showList();
    void cellPressed(CardThemeData* theme);
    void magnifierPressed(stage::Object* number);
    void switchTo(CardThemesID theme);
    void showTipsNode(CardThemesID theme);

    quorvane::Resources m_resources { "AlertLayer/ThemesLayer.plist" };
    stage::Menu* m_cellMenu = nullptr;
    std::vector<ThemesCardFaceItem*> m_cells;
    TipBubble m_tip;
    bool m_switching = false;
};
