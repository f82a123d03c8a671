/*
 * Lays out the strip above the battle and passes events between its parts and the screen. The
 * close button and the life bar's report of gold both go up to the delegate; calls for new bombs,
 * life and gold come down to the counters.
 */
#include "events/seamonster/SeaMonsterTopLayer.h"

#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Points.
static constexpr float Height = 129, CounterLine = 99.6f;

void SeaMonsterTopLayer::init(SeaMonsterData* battle, SeaMonsterTopDelegate* delegate)
{
    m_delegate = delegate;
    float width = windowSize().width;
    put(this).size({ width, Height }).cascadingOpacity();
    m_gold = put(GoldSprite::create(GoldSpFrom::Plain)).on(this, 2).at(164_px, CounterLine).mirrored();
    m_bombs = put(BombCounter::create(battle)).on(this).at(464_px, CounterLine).mirrored();
    m_menu = put(Menu::create()).size(getContentSize()).cascadingOpacity().on(this).at(0, 0);
    button(roomy("CommonResources/closeRed.png"), [this] { m_delegate->seaMonsterTopDelegate_CloseItemAction(); })
        .on(m_menu)
        .at(width - 51_px, CounterLine + 2)
        .mirrored();
    m_lifeBar = put(SeaMonsterLifeBarSprite::create(battle)).on(this).anchor(0.5f, 0).within(0.5f, 0);
    // Without this the life bar could not report the gold, and its flight would never start.
    m_lifeBar->setDelegate(this);
}

void SeaMonsterTopLayer::startGoldBonusAction(int gold)
{
    // A point in the window. The flash is a child of this strip and needs it converted; the gold
    // counter is given it as it is.
    Point from { windowCentre().x, 720_px };
    flash("GameEffect/SeaMonster_BonusFire/SeaMonster_BonusFire", "active", 1.1).on(this).at(ownPoint(from));
    if (m_gold)
        m_gold->showClaimGoldUIAction(gold, from);
}
