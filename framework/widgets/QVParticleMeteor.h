#pragma once

#include "stage/nodes/ParticleNode.h"

enum class QVParticleMeteorColor { Blue, Purple };

// A glowing trail behind whatever flies. It starts at the window's centre; its owner places it, and removes it when the
// last spark is out.
class QVParticleMeteor : public stage::ParticleNode {
public:
    static QVParticleMeteor* create(float seconds, QVParticleMeteorColor color)
    {
        return createWithTotalParticles(120, seconds, color);
    }
    static QVParticleMeteor* createWithTotalParticles(int count, float seconds, QVParticleMeteorColor color)
    {
        return stage::make<QVParticleMeteor>(count, seconds, color);
    }
    bool init(int count, float seconds, QVParticleMeteorColor color);

    // A soft white spot.
    static stage::Texture* getParticleDefaultTexture();
};
