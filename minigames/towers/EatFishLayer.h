#pragma once

#include "minigames/EatFishGame.h"
#include "minigames/towers/TowerSprite.h"

// The tower game: it plays back the turns of EatFishTowers. The player drags his fish onto a tile, or taps the tile.
class EatFishLayer : public EatFishGame {
public:
    static EatFishLayer* create() { return stage::make<EatFishLayer>(); }
    void init();

    // A finger shows the first move.
    double startPrepareGameAction() override;

    TowerSprite* getTowerSpriteForIndex(EatFishTowerType type) const { return m_towers[size_t(type)]; }
    EatFishSprite* getRoleFish() const { return m_role; }

    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;
    void onTouchEnded(stage::Touch* touch) override;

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
