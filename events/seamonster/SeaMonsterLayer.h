#pragma once

#include "events/BonusLayer.h"
#include "events/seamonster/SeaCannonItemSprite.h"
#include "events/seamonster/SeaMonsterBombLayer.h"
#include "events/seamonster/SeaMonsterLayerDelegate.h"
#include "events/seamonster/SeaMonsterSprite.h"
#include "events/seamonster/SeaMonsterTopLayer.h"
#include "kit/guides/GuideLayerDelegate.h"
#include "kit/popups/Popups.h"

class FireCountNode;
class IAPProduct;

// The battle with the Sea Monster. SeaMonsterRules.h says what a shot does; SeaMonsterShot.cpp plays it back, from the
// press on the cannon to the last coin, and during that time the screen is locked and does not close.
class SeaMonsterLayer : public Popup,
                        QVAlertLayerDelegate,
                        GuideLayerDelegate,
                        BonusDelegate,
                        SeaCannonItemDelegate,
                        SeaMonsterSpDelegate,
                        SeaMonsterTopDelegate,
                        SeaMonsterBombLayerDelegate {
public:
    static constexpr int Tag = 1011;

    static SeaMonsterLayer* create() { return stage::make<SeaMonsterLayer>(); }
    void init();

    bool canClose() const override;
    void onBackKey() override;

    // The fish won on this visit, or 0. It is in the player's store.
    FishID getBonusFishID() const { return m_spoils.prizeFish; }
    PROPERTY(SeaMonsterLayerDelegate*, SeaMonsterDelegate, m_hub) = nullptr;
    PROPERTY(bool, IsForceDisplay, m_forced) = false;

private:
    static stage::Point getCannonItemPos();
    void addButtons();
    void setLocked(bool locked) override;
    void showStarted() override;
    void panelArrived() override;
    void goAway() override;
    void didDismissActionDone() override;
    void alertLayerDelegateDidDismiss(QVAlertLayer* layer) override { m_popups.dismissed(layer); }
    void alertLayerDelegateDidPressMenuItem(QVAlertLayer*, int) override { }
    void seaMonsterTopDelegate_CloseItemAction() override { close(); }

    void showGuideLayer();
    void guideLayerDidEndGuide(GuideLayerItem item) override;

    // More bombs.
    void cannonItemAction();
    void showSeaMonsterBombLayer();
    void packOfferClosed();
    void refreshPackButton();
    void didPurchaseProduct(IAPProduct* product);
    void bombChangeAction();
    void seaMonsterBombLayerDelegate_PlayGameAction() override;
    void seaMonsterBombLayerDelegate_BonusBomb(int count) override;
    void showBigPrizeBonusLayer(BonusLayer::Rewards rewards, BonusLayerFromType from);
    void bonusDelegate_DidDismiss(BonusLayerFromType from) override;

    // A shot, in the order of events.
    void startFireAction();
    void seaCannonItemDelegate_FireAction(int fireLevel, bool isCrit) override;
    void throwBomb(int order, bool big, stage::Callback landed);
    void hit(int fireLevel, bool isCrit);
    void showFireTextSprite(int count);
    void hiddenFireTextSprite();
    void seaMonsterTopDelegate_BonusAction(int gold) override;
    void seaMonsterSpDelegate_AttcktedActionDone() override;
    void seaMonsterSpDelegate_MonsterDied() override;
    bool isAlive() const { return m_battle->getLifeNum() > 0; }
    bool isInShot() const { return m_shooting || (isAlive() && m_battle->getIsBonusAttack()); }
    void unlockAfterShot();

    quorvane::Resources m_resources { "AlertLayer/SeaMonster/SeaMonsterLayer.plist" };
    Popups m_popups { this, this };
    stage::Ref<SeaMonsterData> m_battle;
    // Of the last shot.
    Spoils m_spoils;
    // Until the monster has reacted. The gold's flight is the record's IsBonusAttack.
    bool m_shooting = false;
    bool m_leavingForLevel = false;
    bool m_packOpenedByCannon = false;

    SeaMonsterTopLayer* m_top = nullptr;
    SeaMonsterSprite* m_monster = nullptr;
    SeaCannonItemSprite* m_cannon = nullptr;
    stage::Node* m_packButton = nullptr;
    FireCountNode* m_fireCount = nullptr;
};
