#pragma once

#include "aquarium/fishshop/FishScrollNode.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// The tab screen in which fish and decorations are chosen. It buys nothing itself: it reports the id of an unlocked
// cell, which is a decoration's on the last tab and a fish's on the others.
class FishShopLayer : public Popup, public FishScrollNodeDelegate {
public:
    static constexpr int Tag = 1004;
    enum Code { OpenStore = -1, ShellsHelp = -2 };

    // The tutorial has the first fish hidden until showClownFish().
    static FishShopLayer* create(bool showClownFish, FishShopSelectedType tab)
    {
        return stage::make<FishShopLayer>(showClownFish, tab);
    }
    void init(bool showClownFish, FishShopSelectedType tab);

    void showClownFish();
    // After a buy popup has been open.
    void refreshNewSprite() { list()->refreshNewSprite(); }
    // That of the open tab.
    FishScrollNode* list() const { return m_lists[int(m_tab)]; }

    void fishScrollNodeDelegate_SelectedCell(ShopCell* cell) override;
    void fishScrollNodeDelegate_ControlSelectedItem(FishShopSelectedType tab) override;

    READ_PROPERTY(FishShopSelectedType, FishShopSelectedType, m_tab) = FishShopSelectedType::Normal;

private:
    void showStarted() override;
    void showTab(FishShopSelectedType tab);
    void showAllFishAction();
    void setLocked(bool locked) override;

    quorvane::Resources m_resources { "MainMenu/FishShopLayer.plist", "MainMenu/MainMenu.plist" };
    stage::Node* m_awning = nullptr;
    stage::Node* m_gold = nullptr;
    stage::Node* m_shells = nullptr;
    stage::Node* m_help = nullptr;
    // Each is made when its tab is first opened.
    std::array<FishScrollNode*, 3> m_lists {};
    bool m_showsClownFish = true;
};
