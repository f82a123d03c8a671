#pragma once

#include "framework/core/Property.h"
#include "minigames/towers/TowerSprite.h"
#include "stage/nodes/Layer.h"

class EatFishLayerDelegate {
public:
    virtual void eatFishLayerDelegate_GameFailed() = 0;
    virtual void eatFishLayerDelegate_GameSuccess() = 0;
    virtual void eatFishLayerDelegate_IsLock() = 0;
    virtual void eatFishLayerDelegate_IsUnlock() = 0;

protected:
    ~EatFishLayerDelegate() = default;
};

// The tower game: it plays back the turns of EatFishTowers. The player drags his fish onto a tile, or taps the tile. It
// is locked until it is told otherwise, during each turn, and for good after the last.
class EatFishLayer : public stage::Layer {
public:
    static EatFishLayer* create() { return stage::make<EatFishLayer>(); }
    bool init() override;

    // A finger shows the first move. Answers the seconds after which the player may begin.
    double startGameGuide();
    void layerIsLock();
    void layerIsUnlock();

    TowerSprite* getTowerSpriteForIndex(EatFishTowerType type) const { return m_towers[size_t(type)]; }
    EatFishSprite* getRoleFish() const { return m_role; }

    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;
    void onTouchEnded(stage::Touch* touch) override;
    void onTouchCancelled(stage::Touch* touch) override { onTouchEnded(touch); }

    PROPERTY(EatFishLayerDelegate*, Delegate, m_delegate) = nullptr;
    READ_PROPERTY(bool, IsLock, m_locked) = true;

private:
    template <class Test> EatFishTileSprite* findTile(Test test) const;
    EatFishTileSprite* tileWithID(EatFishTowers::TileID id) const;
    EatFishTileSprite* tileUnder(const stage::Touch* touch) const;
    stage::Point roleSpot(const EatFishTileSprite* tile) const;

    // The scenes of a turn. Each lasts as long as the next must wait.
    stage::Step playTurn(EatFishTileSprite* target);
    stage::Step cancleMoveBackAction();
    stage::Step gainTile(EatFishTileSprite* tile, int lift);
    stage::Step playFishAttackAction(EatFishTileSprite* target, bool wins);
    stage::Step leaveLastTile(EatFishTileSprite* tile, int lift);
    stage::Step startNewTowerAction();
    void scrollToRightTower();

    EatFishTowers m_rules;
    stage::Node* m_background = nullptr;
    std::array<TowerSprite*, 3> m_towers {};
    EatFishSprite* m_role = nullptr;
    stage::Node* m_finger = nullptr;
    stage::Point m_dragStart;
    bool m_dragging = false;
};
