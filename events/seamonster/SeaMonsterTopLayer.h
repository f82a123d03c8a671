#pragma once

#include "events/seamonster/BombCounter.h"
#include "events/seamonster/SeaMonsterLifeBarSprite.h"
#include "kit/counters/GoldSprite.h"
#include "stage/nodes/Menu.h"

class SeaMonsterTopDelegate {
public:
    virtual void seaMonsterTopDelegate_CloseItemAction() = 0;
    // For bars that were emptied. The player has it already.
    virtual void seaMonsterTopDelegate_BonusAction(int gold) = 0;

protected:
    ~SeaMonsterTopDelegate() = default;
};

// The strip across the top of the battle: gold, bombs, the way out, and the monster's life.
class SeaMonsterTopLayer : public stage::Node, SeaMonsterLifeBarDelegate {
public:
    static SeaMonsterTopLayer* create(SeaMonsterData* battle, SeaMonsterTopDelegate* delegate)
    {
        return stage::make<SeaMonsterTopLayer>(battle, delegate);
    }
    void init(SeaMonsterData* battle, SeaMonsterTopDelegate* delegate);

    void layerIsLock() { m_menu->setEnabled(false); }
    void layerIsUnlock() { m_menu->setEnabled(true); }

    void updateBombLabel() { m_bombs->refresh(); }
    void startLifeUpdate(int gold) { m_lifeBar->startUpdateLifeBar(gold); }
    // Coins burst from the monster and fly into the counter.
    void startGoldBonusAction(int gold);

private:
    void seaMonsterLifeBarDelegate_BonusAction(int gold) override
    {
        m_delegate->seaMonsterTopDelegate_BonusAction(gold);
    }

    SeaMonsterTopDelegate* m_delegate = nullptr;
    stage::Menu* m_menu = nullptr;
    GoldSprite* m_gold = nullptr;
    BombCounter* m_bombs = nullptr;
    SeaMonsterLifeBarSprite* m_lifeBar = nullptr;
};
