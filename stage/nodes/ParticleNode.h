#pragma once

#include "stage/draw/Canvas.h"
#include "stage/nodes/Node.h"

#include <string_view>
#include <vector>

namespace stage {

struct Vary {
    float value = 0;
    // At most this much more or less.
    float variance = 0;
};

// What a particle node emits. Lengths are points, angles degrees counterclockwise from the right.
struct ParticleSettings {
    // At one time.
    int most = 0;
    // Seconds of emitting; below 0 it never ends.
    float duration = -1;
    // Particles a second; 0 keeps `most` alive.
    float rate = 0;
    Vary life { 1 };
    // Around the emitter, where they are born.
    Point spread;
    Vary angle;
    Vary speed;
    Point gravity;
    // Accelerations away from the place of birth, and around it counterclockwise.
    Vary radial;
    Vary tangential;
    Vary startSize { 8 };
    Vary endSize { 8 };
    Vary startSpin;
    Vary endSpin;
    FloatColor startColor;
    FloatColor startColorVariance { 0, 0, 0, 0 };
    FloatColor endColor;
    FloatColor endColorVariance { 0, 0, 0, 0 };
    Blend blend = Blend::Normal;
    // White squares without one.
    Ref<Texture> texture;

    // From a property list in the usual layout of particle editors; its texture lies beside it. False when either is
    // missing.
    bool read(std::string_view list);
};

// Emits particles, which stay where they were born while the node moves on; their size follows its scale. After its
// duration it lets the last ones live out, and stays until it is removed.
class ParticleNode : public Node {
public:
    static ParticleNode* create(std::string_view list);
    static ParticleNode* create(const ParticleSettings& settings) { return make<ParticleNode>(settings); }
    bool init(const ParticleSettings& settings);

    // May be changed at any time; counts for the particles born next.
    ParticleSettings& settings() { return m_settings; }
    int count() const { return int(m_particles.size()); }

    void entered() override;
    void draw(Canvas& canvas, const Paint& paint) override;

protected:
    void tick(float seconds) override;

private:
    struct Particle {
        // In the window.
        Point birth;
        // From there, at the scale 1.
        Point way;
        Point speed;
        float radial;
        float tangential;
        float age;
        float life;
        float startSize;
        float endSize;
        float startSpin;
        float endSpin;
        FloatColor startColor;
        FloatColor endColor;
    };
    void emit(const Transform& world, Point back);

    ParticleSettings m_settings;
    std::vector<Particle> m_particles;
    // Where the emitter was a frame ago, in the window.
    Point m_lastPlace;
    float m_time = 0;
    // Particles due, with the fraction carried on.
    float m_due = 0;
};

}
