#pragma once

#include "ads/QVAdLayer.h"
#include "events/seamonster/SeaMonsterLayerDelegate.h"
#include "hub/BowlFlows.h"
#include "hub/EntryChain.h"
#include "hub/GuideFlows.h"
#include "hub/MainMenuLayerDelegate.h"
#include "hub/bottom/MainBottomLayer.h"
#include "hub/top/MainTopLayer.h"
#include "kit/popups/Popups.h"

enum class CommonLayerType;
enum class FishbowlType;
enum class FishShopSelectedType;
enum class FishUnlockLayerType;

// Coming from a mini-game, the hub opens on their tab, and holds its entry chain back until Play is chosen.
enum class MainMenuFrom { Normal, MiniGame };

// The hub: two bars over the aquarium, and the parent of every popup that opens between levels. It lives for one stay.
//
//   EntryChain.cpp          what is announced on arrival, in order
//   MainMenuCommands.cpp    what the buttons and tabs open
//   MainMenuOpeners.cpp     how each popup is opened
//   MainMenuPopups.cpp      what follows each popup's reports; MainMenuAquariumPopups.cpp has the aquarium's
//   MainMenuBackKey.cpp     what the back key closes, in order
//   BowlFlows.cpp           buying, selling, feeding, moving to another bowl
//   GuideFlows.cpp          what a guide's steps do
class MainMenuLayer : public quorvane::QVAdLayer,
                      public QVAlertLayerDelegate,
                      MainBottomDelegate,
                      MainTopLayerDelegate,
                      SeaMonsterLayerDelegate {
public:
    static MainMenuLayer* create(MainMenuFrom from) { return stage::make<MainMenuLayer>(from); }
    bool init(MainMenuFrom from);

    // --- For the scene that holds it

    // Right before it is removed.
    void unloadResources();
    void showSelectedDecorationSp(DecorationSprite* decoration);
    void hiddenSelectedDecorationSp() { m_bottom->hiddenSelectedDecorationSp(); }
    void checkHiddenStarTipsSprite() { m_top->hiddenStarTipsSprite(); }
    // The player's pending gold flies into the counter, and the entry chain runs. False when nothing was pending.
    bool goldFlyChangeAction();
    // The pending gold alone, from a point of the window. Answers the seconds.
    float goldFlyChangeActionForPos(stage::Point from) { return flyPendingGold(from); }
    void subFishOrDecorationsExpStarAction() { m_top->startSubAquariumStarAction(); }

    void layerIsLock() { m_bottom->bottomLayerIsLock(); }
    void layerIsUnlock() { m_bottom->bottomLayerIsUnlock(); }
    bool isLayerTouchEnable() const { return m_chain.isDone(); }
    // Asking closes the star's tip, as opening one would.
    bool isDidShowAlertLayer();
    void showMainTopLayer() { m_top->setVisible(true); }
    void hiddenMainTopLayer() { m_top->setVisible(false); }
    // The gold for one feeding, from this point of the window.
    void startFeedBonusAction(stage::Point from);

    // --- Its parts

    MainTopLayer* topBar() const { return m_top; }
    MainBottomLayer* bottomBar() const { return m_bottom; }
    Popups& popups() { return m_popups; }
    EntryChain& chain() { return m_chain; }
    BowlFlows& bowl() { return m_bowl; }
    GuideFlows& guides() { return m_guides; }

    void doNextAction() { m_chain.run(); }
    void continueDoNextAction() { m_chain.goOn(); }
    void after(double seconds, stage::Callback then);
    // Asks for the next level.
    void playGame();
    // The same, with the bars locked for good.
    void lockAndPlayGame();

    // --- Opening things

    // Null when its tag is taken.
    template <class T, class... Args> T* open(Args&&... args)
    {
        return m_popups.show(prepare<T>(std::forward<Args>(args)...));
    }
    // The same without showing it: it is set up, and popups().show() follows.
    template <class T, class... Args> T* prepare(Args&&... args)
    {
        checkHiddenStarTipsSprite();
        return m_popups.prepare<T>(std::forward<Args>(args)...);
    }
    // The screens of the tabs lie below the bars, one at a time.
    template <class T, class... Args> void showTabScreen(Args&&... args)
    {
        hiddenMainTopLayer();
        if (!stage::as<T>(tabScreen()))
            replaceTabScreen(m_popups.show(T::create(std::forward<Args>(args)...)));
    }
    QVAlertLayer* tabScreen() const { return m_tabScreen && m_tabScreen->getParent() ? m_tabScreen.get() : nullptr; }
    void replaceTabScreen(QVAlertLayer* screen);
    // Closes it if it is of this class. The tabs stay as they are.
    template <class T> void hiddenTabScreen()
    {
        if (stage::as<T>(tabScreen()))
            replaceTabScreen(nullptr);
    }

    // Without a type, on the page of the bowl in use.
    void showAquariumLayer(std::optional<FishbowlType> type = {});
    void showFishShopLayer(bool showClownFish, FishShopSelectedType tab);
    void showSelectedPlayGameStatus();
    void showDailyChallengeLayer();
    void showMiniMapLayer();
    void hiddenAquariumLayer();
    void hiddenFishShopLayer();
    void hiddenDailyChallengeLayer();
    void hiddenMiniMapLayer();

    // Each of these opens nothing while its popup's tag is taken.
    void showSettingLayer();
    void showQuitLayer();
    void showHowToPlayGameLayer();
    void showShopLayer();
    void showThemeLayer();
    void showSpecialSaleLayer();

    void showBuyFishLayer(FishID id, bool hideBuyButton);
    void showBuyDecorationLayer(DecorationsID id);
    void showCommonLayer(CommonLayerType type);
    void showSaleTipsLayer(SaleTipsType type, int gold, int exp, int fish, int shells, int decorationTag);
    void showFeedFishVideoLayer();
    void showUnlockFishLayer(int id, FishUnlockLayerType type);
    // False when it did not open.
    bool showUniqueFishUnlockLayer();
    void showNewStarLayer();

    void showCollectionLayer();
    void showOceanPassUnlockLayer();
    void showOceanPassLayer(bool byChain);
    void showPenguinUnlockLayer();
    void showPenguinLayer(bool byChain);
    void showSeaMonsterLayer(bool force);
    void showFrogLayer(bool force);
    void showEndlessTreasureLayer(bool force);
    void showMapEventsShopLayer();
    void showMapEventsPackageLayer();
    // Only for a bowl of the map events.
    void showUnlockMEAquariumLayer(FishbowlID id);

    void showLuckyCardLayer();
    void showDailyBonueLayer();
    void showDailyChallengeHelpLayer();
    // No button leads to it.
    void showGashaponLayer();
    void showMiniLevelTipsLayer(int wins);

    // Over whatever is open.
    void showSeaShellHelpLayer();
    // A few words in the middle of the screen: that a video is loading, or how many games the daily challenge needs.
    void showTipsSprite(bool gamesTip);
    void hiddenTipsSprite() { removeChild(m_tip); }

    void entryFinished() override;
    void onBackKey() override;

    PROPERTY(MainMenuLayerDelegate*, Delegate, m_delegate) = nullptr;
    // While the hub lies behind the curtain, or is about to go.
    PROPERTY(bool, DidLock, m_didLock) = false;
    READ_PROPERTY(MainMenuFrom, MainMenuFrom, m_from) {};

private:
    void willChangeToAdUI() override { bottomLayerChangeToAdUI(); }
    void willChangeToNormalUI() override { bottomLayerChangeToAdUI(); }
    void bottomLayerChangeToAdUI();
    float flyPendingGold(std::optional<stage::Point> from);

    void mainBottomDelegate_IsLock() override { m_top->layerIsLock(); }
    void mainBottomDelegate_IsUnlock() override { m_top->layerIsUnlock(); }
    void mainBottomDelegate_SelectedItemType(MainBottomItemType type) override;
    void mainBottomDelegate_PlayGame() override { playGame(); }
    void mainBottomDelegate_SavedDecorations(int tag, stage::Point target, DecorationOPItemType operation) override;
    void mainBottomDelegate_SaleDecorations(int tag, int price, int exp) override;

    void mainTopLayerDelegate_SelectedItem(MainTopItem item) override;
    void mainTopLayerDelegate_DisplayStarChange() override;
    void mainTopLayerDelegate_AddExpActionDone() override;
    void mainTopLayerDelegate_DoNextAction() override { m_chain.goOn(); }
    void mainTopLayerDelegate_showBonusLayer(
        CollectionBonusType type, int amount, stage::Point from, int multiple) override;
    void mainTopLayerDelegate_showOceanPassLayer() override;

    void seaMonsterLayerDelegate_PlayGame() override { lockAndPlayGame(); }
    void seaMonsterLayerDelegate_DidDismiss() override;

    void addPopupRows();
    void addAquariumRows();
    void alertLayerDelegateDidShow(QVAlertLayer*) override { hiddenSelectedDecorationSp(); }
    void alertLayerDelegateDidDismiss(QVAlertLayer* layer) override { m_popups.dismissed(layer); }
    void alertLayerDelegateDidPressMenuItem(QVAlertLayer* layer, int code) override { m_popups.pressed(layer, code); }
    void alertLayerDelegatePlayGameForLevelConfig(QVAlertLayer*, int year, int month, int day) override;
    void alertLayerDelegateBuyFish(QVAlertLayer* layer, FishID id, int price) override;
    void alertLayerDelegateBuyDecorations(QVAlertLayer* layer, DecorationsID id, int price) override;
    void alertLayerDelegateBuyMapEventsFishFull(QVAlertLayer* layer, int code, FishID id) override;
    void alertLayerDelegateBuyMapEventsDecoFull(QVAlertLayer* layer, int code, DecorationsID id) override;
    void alertLayerDelegateStored(QVAlertLayer*, SaleTipsType type, int gold, int exp, int fish, int shells) override;
    stage::Point alertLayerDelegateGetTargetPos(QVAlertLayer*, int tab, float delay) override;

    MainTopLayer* m_top = nullptr;
    MainBottomLayer* m_bottom = nullptr;
    stage::Ref<QVAlertLayer> m_tabScreen;
    stage::Ref<stage::Node> m_tip;
    Popups m_popups { this, this };
    EntryChain m_chain { *this };
    BowlFlows m_bowl { *this };
    GuideFlows m_guides { *this };
};
