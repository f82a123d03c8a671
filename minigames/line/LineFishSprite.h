#pragma once

#include "minigames/MiniFishSprite.h"
#include "minigames/line/LineBoard.h"

// One figure of the line game, and its part in a move.
class LineFishSprite : public MiniFishSprite {
public:
    static LineFishSprite* create(const MiniFishConfig* config) { return stage::make<LineFishSprite>(config); }
    bool init(const MiniFishConfig* config);

    MiniLineFishID getFishID() const { return m_id; }
    int getMoveCol() const { return m_column; }
    bool isBubble() const { return getLineFishLifeType(m_id) != LineLifeType::Add; }

    // The role swims to a target, and answers the seconds until it is there.
    double startMoveAction(stage::Point target, MiniLineFishID id, bool wins);
    // Beaten, it is back where it came from.
    void startFaildMoveAction();
    // Takes a target's number, which leaves the figure with this life.
    void showAddBonusLife(int number, LineLifeType type, int life);

    // A bubble bursts as the role arrives, whoever wins; the others leave when they are beaten.
    void hiddenMultipleBubbleAction(double arrival);
    void hiddenFishAction(double delay);

private:
    MiniLineFishID m_id = 0;
    int m_column = -1;
    stage::Point m_cameFrom;
};
