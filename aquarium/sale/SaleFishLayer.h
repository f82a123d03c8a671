#pragma once

#include "aquarium/sale/FishSelection.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

class AquariumSprite;
class GoldSprite;
class SaleFishBar;
class SaleFishItemSprite;
class SaleFishList;

// The screen in which fish of a bowl are chosen, to be stored or sold. Its buttons ask the delegate for a confirmation
// with alertLayerDelegateStored(type, gold, experience, fish, shells); confirmed, it does the deed and dismisses
// itself.
class SaleFishLayer : public Popup {
public:
    // The screen closes with nothing stored or sold.
    enum Code { BackToBowls = 1 };

    // Null for a bowl without a record.
    static SaleFishLayer* create(FishbowlID bowl) { return stage::make<SaleFishLayer>(bowl); }
    bool init(FishbowlID bowl);

    // Only the first of these calls does anything.
    void startStoredFishAction();
    void startSaleFishAction();

    bool canClose() const override { return Popup::canClose() && !m_busy; }
    // The banner ad has come or gone.
    void bottomBgChangeToUI();

    // Nothing was stored or sold.
    bool getDisplayAquarium() const { return !m_busy; }

    void hiddenGoldSprite();
    // Parts of the bar, each until the choice of fish changes.
    void hiddenSelectFishText();
    void hiddenSaleItemSprite();
    void hiddenSaleDisableSprite();
    void hiddenStoredNode();
    void hiddenSaleNode();

    READ_PROPERTY(FishbowlID, FishbowlID, m_bowl) = 0;
    READ_PROPERTY(bool, FishSale, m_sold) = false;

private:
    void goAway() override;
    void fishTapped(SaleFishItemSprite* cell);
    void askToConfirm(SaleTipsType type, const FishSelection::Totals& totals);
    bool begin();
    float payShells(int shells, stage::Point from);
    void setLocked(bool locked) override;

    quorvane::Resources m_resources { "AlertLayer/SaleFishLayer.plist", "MainMenu/MainMenu.plist" };
    FishSelection m_selection;
    AquariumSprite* m_bowlButton = nullptr;
    GoldSprite* m_gold = nullptr;
    SaleFishList* m_list = nullptr;
    SaleFishBar* m_bar = nullptr;
    bool m_busy = false;
};
