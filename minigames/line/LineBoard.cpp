/*
 * Holds the state of a line level without drawing anything: life, place, scrolls and the targets
 * still to be had. A caller gets a target from targetAt() or hint() and passes it to attack(),
 * which changes all of these and answers how the move ended. The targets point into the level's
 * configuration, which must outlive the board.
 */
#include "minigames/line/LineBoard.h"

using namespace stage;

LineLifeType getLineFishLifeType(MiniLineFishID id)
{
    if (id == 4 || (id >= 10 && id <= 14))
        return LineLifeType::Multiply;
    return id >= 15 && id <= 17 ? LineLifeType::Divide : LineLifeType::Add;
}

static int lifeAfter(int life, const MiniFishConfig& meal)
{
    int number = meal.getLifeNum();
    switch (getLineFishLifeType(meal.getFishID())) {
    case LineLifeType::Multiply:
        return life * number;
    case LineLifeType::Divide:
        // Rounded up, so 7 by 2 leaves 4. attack() has turned away a number of 0 before this.
        return int(std::ceil(double(life) / number));
    default:
        return life + number;
    }
}

// A drag that overshoots the first fish or the princess still reaches them.
static bool isHit(const MiniFishConfig& fish, Point place)
{
    auto [width, height] = fish.getFishSize();
    Point off = place - fish.getFishPos();
    if (fish.getFishID() == kLinePrincess && off.x > 0 && std::abs(off.y) <= 0.8f * height)
        return true;
    // With a width of 100, a first fish is hit up to 100 right of its middle, others up to 50.
    float reach = fish.getIsFirstMonster() ? width : width / 2;
    return off.x >= -width / 2 && off.x <= reach && std::abs(off.y) <= height / 2;
}

LineBoard::LineBoard(const MiniLevelConfig* level)
{
    if (!level)
        return;
    for (const auto& entry : *level->getAllFishDic()) {
        auto* fish = static_cast<const MiniFishConfig*>(entry.value.get());
        if (fish->getFishID() == kLineRole) {
            m_life = fish->getLifeNum();
            m_place = fish->getFishPos();
        } else {
            m_targets.push_back(fish);
        }
    }
}

bool LineBoard::beats(const MiniFishConfig& target) const
{
    int number = target.getLifeNum();
    // The sign doesn't count: -4 needs a life above 4, as 4 does, so adding it leaves at least 1.
    // An equal number loses.
    return number != 0 && m_life > std::abs(number);
}

const MiniFishConfig* LineBoard::targetAt(Point place) const
{
    auto hit = std::ranges::find_if(m_targets, [&](auto* fish) { return isHit(*fish, place); });
    return hit == m_targets.end() ? nullptr : *hit;
}

const MiniFishConfig* LineBoard::hint() const
{
    auto princess = std::ranges::find(m_targets, kLinePrincess, &MiniFishConfig::getFishID);
    // After the last scroll a princess who can be beaten comes before nearer fish.
    if (m_scrolls == MostScrolls && princess != m_targets.end() && beats(**princess))
        return *princess;
    auto next = std::ranges::find_if(m_targets, [&](auto* fish) {
        return getLineFishLifeType(fish->getFishID()) != LineLifeType::Divide && fish->getFishPos().x >= m_place.x
            && beats(*fish);
    });
    return next == m_targets.end() ? nullptr : *next;
}

LineBoard::Outcome LineBoard::attack(const MiniFishConfig& target)
{
    if (!beats(target))
        return Outcome::Lost;
    // Worked out before m_place changes. A target straight above or below the role is eaten
    // without an advance.
    bool advances = target.getFishPos().x > m_place.x && m_scrolls < MostScrolls;
    m_life = lifeAfter(m_life, target);
    m_place = target.getFishPos();
    std::erase(m_targets, &target);
    if (advances) {
        ++m_scrolls;
        std::erase_if(m_targets, [&](auto* fish) { return fish->getFishPos().x < m_place.x; });
    }
    // Comes before the advance, so Won can hide a scroll that has been counted.
    if (target.getFishID() == kLinePrincess)
        return Outcome::Won;
    return advances ? Outcome::Advanced : Outcome::Eaten;
}
