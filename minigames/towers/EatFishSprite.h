#pragma once

#include "minigames/MiniFishSprite.h"

enum class EatFishType { Role, Enemy };

// A fish of the tower game.
class EatFishSprite : public MiniFishSprite {
public:
    static EatFishSprite* create(EatFishType type, int life, bool facesLeft)
    {
        return stage::make<EatFishSprite>(type, life, facesLeft);
    }
    void init(EatFishType type, int life, bool facesLeft);

    int getLifeNum() const { return m_life; }
    // 1 to the right, -1 to the left.
    float getHeading() const { return m_facesLeft ? -1 : 1; }
    // Its number stays above its tail.
    void face(bool left);

    // Draws back, strikes a little beyond a place, stays for the fight, and is at the place after Lunge seconds.
    stage::Step lungeAt(stage::Point place) const;
    static constexpr double Lunge = 0.8;

    // The ends of a fight: for the role, and for an enemy, which leaves when it is beaten.
    void showAddLifeNum(int gain, double delay);
    void hiddenLifeNumForRole(double delay);
    void gloat(int gain, double delay);
    void flee(double delay);

private:
    EatFishType m_type = EatFishType::Enemy;
    int m_life = 0;
    bool m_facesLeft = false;
};
