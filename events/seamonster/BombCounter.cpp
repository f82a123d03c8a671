/*
 * Arranges the parts that Counter::build makes, taking the well's size as its own. The battle
 * record has to be stored before refresh, which reads the bomb count from it.
 */
#include "events/seamonster/BombCounter.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;

bool BombCounter::init(SeaMonsterData* battle)
{
    if (!build(
            "CommonResources/mainMenuTopBg.png", "SeaMonsterLayer/bombTop.png", "CommonResources/mainGoldNum/", -1.5f))
        return false;
    m_battle = battle;
    setContentSize(m_well->getContentSize());
    put(m_well).centred();
    put(m_icon).within(0.06f, 0.58f).mirrored();
    put(m_number->getParent()).at(getContentSize().centre() + stage::Point { 10_px, 2_px }).mirrored();
    refresh();
    return true;
}
