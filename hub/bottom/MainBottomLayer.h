#pragma once

#include "aquarium/DecorationOPNode.h"
#include "hub/bottom/BtmItemSprite.h"
#include "hub/bottom/BtmSelectedItemSprite.h"
#include "hub/bottom/FeedFishItemSprite.h"
#include "stage/nodes/Menu.h"

class MainBottomDelegate {
public:
    virtual void mainBottomDelegate_IsLock() = 0;
    virtual void mainBottomDelegate_IsUnlock() = 0;
    // The open tab at every review, also when it has not changed; or a command.
    virtual void mainBottomDelegate_SelectedItemType(MainBottomItemType type) = 0;
    virtual void mainBottomDelegate_PlayGame() = 0;
    // From the toolbar of a decoration. The target is a point of the window.
    virtual void mainBottomDelegate_SavedDecorations(int tag, stage::Point target, DecorationOPItemType operation) = 0;
    virtual void mainBottomDelegate_SaleDecorations(int tag, int price, int exp) = 0;

protected:
    ~MainBottomDelegate() = default;
};

// The hub's five tabs, of which one is open, and what stands above them: the feed button while Play is open, and the
// toolbar of a decoration. Its lower 80 points lie behind the banner, or below the window.
class MainBottomLayer : public stage::Layer, DecorationOPNodeDelegate, FeedFishItemDelegate {
public:
    static MainBottomLayer* create() { return stage::make<MainBottomLayer>(); }
    bool init();

    // In the window, above a banner of this height.
    static stage::Point placeAbove(float banner);
    // A closed tab in the window, while Play is open and there is no banner.
    static stage::Point tabPlace(MainBottomItemType type);

    // Opens a tab, or with None the open one again, and reports it. The bar is locked while its backdrop slides.
    void checkReviewItem(MainBottomItemType type);
    void forceSelectedMiniGameItem();

    void bottomLayerIsLock();
    // Refused until the entry chain is done, and once the hub is being left.
    void bottomLayerIsUnlock();
    bool isLocked() const { return !m_menu->isEnabled(); }

    // Each takes one of a tab's two buttons away until the next review: the narrow one, the wide one.
    void hiddenItem(MainBottomItemType type);
    void hiddenSelectedItem(MainBottomItemType type);

    void checkShowFeedFishItem();
    void checkFeedFishItemView();
    void updateFeedFishNumLabel();
    void stopAllUpdate();

    void showSelectedDecorationSp(DecorationSprite* decoration);
    void hiddenSelectedDecorationSp();

    // Where a closed tab rests while Play is open, in the bar's space; 0,0 for anything else.
    stage::Point getItemPosForItemType(MainBottomItemType type) const;
    // For something that arrives at a tab after the delay: answers the tab's point in the window, and marks the tab
    // then.
    stage::Point receiveAt(MainBottomItemType type, float delay);
    void showBreakAnimation(float delay, MainBottomItemType type);
    // Each answers the seconds that it takes.
    float showBreakAnimation(stage::Point place);
    float showFishStoredAction();
    float showGainCrownTipsAction();

    bool onTouchBegan(stage::Touch* touch) override;

    PROPERTY(MainBottomItemType, CurSelectedBottomItem, m_current) = MainBottomItemType::Play;
    PROPERTY(MainBottomDelegate*, Delegate, m_delegate) = nullptr;
    PROPERTY(bool, IsDoNextActionDone, m_chainDone) = false;
    PROPERTY(bool, IsForceLock, m_forceLock) = false;
    PROPERTY(bool, IsFeedWaiting, m_feedWaiting) = false;

private:
    struct Buttons {
        BtmItemSprite* closed;
        BtmSelectedItemSprite* open;
    };

    void decorationOPNodeDelegate_SavedAction(int tag, DecorationOPItemType operation) override;
    void feedFishItemDelegate_ShowLoading() override { report(MainBottomItemType::LoadingTip); }

    Buttons& buttons(MainBottomItemType type) { return m_tabs[tabIndex(type)]; }
    static stage::Point placeOf(int index, MainBottomItemType open);
    void report(MainBottomItemType type);
    void tabPressed(MainBottomItemType type);
    void playPressed();
    void review(bool pop);
    void showSelectedSprite();
    void showFeedFishItem();
    void hiddenFeedFishItem();
    void feedFishItemAction();
    float flyToTab(const char* image, MainBottomItemType type, float size);

    quorvane::Resources m_resources { "MainMenu/MainMenu.plist" };
    stage::Menu* m_menu = nullptr;
    std::array<Buttons, Tabs.size()> m_tabs {};
    stage::Ref<stage::Node> m_backdrop;
    stage::Ref<DecorationOPNode> m_toolbar;
    stage::Ref<FeedFishItemSprite> m_feed;
};
