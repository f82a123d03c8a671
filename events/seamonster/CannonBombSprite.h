#pragma once

#include "stage/nodes/Node.h"

// A bomb on its way to the monster. Whoever makes it moves it.
class CannonBombSprite : public stage::Node {
public:
    static constexpr double Explosion = 0.67;

    static CannonBombSprite* create(bool big) { return stage::make<CannonBombSprite>(big); }
    void init(bool big);

    // It shrinks into the distance, and bursts as a flight of so many seconds ends.
    void startBombScaleAction(double flight);

private:
    void explode();

    stage::Node* m_picture = nullptr;
};
