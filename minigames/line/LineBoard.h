#pragma once

#include "data/minigames/MiniLevelConfig.h"

#include <vector>

// Which figure of the line game it is; each stands once in a level.
using MiniLineFishID = int;
inline constexpr MiniLineFishID kLineRole = 1, kLinePrincess = 22;

// What a figure's number does to the life of the one who eats it. The last two are bubbles.
enum class LineLifeType { Add, Multiply, Divide };
LineLifeType getLineFishLifeType(MiniLineFishID id);

// The rules of the line game: the player's fish, the role, eats its way from left to right up to the princess. Places
// are those of the configuration.
class LineBoard {
public:
    static constexpr int MostScrolls = 3;

    // Without a level the board is empty.
    explicit LineBoard(const MiniLevelConfig* level);

    int getLife() const { return m_life; }
    stage::Point getPlace() const { return m_place; }
    int getScrolls() const { return m_scrolls; }

    // Both are null for none. Fish that were eaten or left behind do not count.
    const MiniFishConfig* targetAt(stage::Point place) const;
    const MiniFishConfig* hint() const;

    enum class Outcome { Lost, Eaten, Advanced, Won };
    Outcome attack(const MiniFishConfig& target);

private:
    bool beats(const MiniFishConfig& target) const;

    // In the order of the level, which decides between several for a touch or a hint.
    std::vector<const MiniFishConfig*> m_targets;
    int m_life = 0;
    stage::Point m_place;
    int m_scrolls = 0;
};
