/*
 * Sets up a glowing particle effect in purple or, for the other colour, blue. The sparks share one
 * soft spot that is drawn in code on first use and then kept; the base class takes the finished
 * settings and runs them.
 */
#include "framework/widgets/QVParticleMeteor.h"

#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

using namespace stage;

Texture* QVParticleMeteor::getParticleDefaultTexture()
{
    static Ref<Texture> spot;
    if (spot)
        return spot;
    constexpr int side = 32, brightest = 240;
    constexpr float radius = 14;
    Pixels pixels { side, side, std::vector<uint8_t>(side * side * 4) };
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            // Brightness falls with the square of the distance from the centre at 15.5. Pixel (15,
            // 15) gets 239; pixel (0, 15) lies beyond the radius, where the clamp keeps a negative
            // number from being turned into a byte.
            float away = Point { float(x), float(y) }.distanceTo({ (side - 1) / 2.0f, (side - 1) / 2.0f }) / radius;
            auto shade = uint8_t(brightest * std::max(1 - away * away, 0.0f));
            std::fill_n(&pixels.rgba[size_t(y * side + x) * 4], 4, shade);
        }
    }
    return spot = Ref<Texture>::adopt(new Texture(std::move(pixels)));
}

bool QVParticleMeteor::init(int count, float seconds, QVParticleMeteorColor color)
{
    bool purple = color == QVParticleMeteorColor::Purple;
    // With 2 seconds the life is 0.6, so 120 sparks give a rate of 200 a second. One frame as the
    // least life keeps that division finite when the duration is 0.
    float life = std::max(0.3f * seconds, float(Loop::shared().getFrameInterval()));
    ParticleSettings glow;
    glow.most = count;
    glow.duration = seconds;
    glow.life = { life, life / 2 };
    glow.rate = float(count) / life;
    glow.angle = { 90, 360 };
    glow.speed = { 40, 10 };
    glow.gravity = { 0, -100 };
    glow.startSize = { 40, 10 };
    glow.endSize = { 0.5f };
    glow.startColor = purple ? FloatColor { 0.8f, 0.2f, 0.9f, 1 } : FloatColor { 0.2f, 0.4f, 0.7f, 1 };
    glow.startColorVariance = purple ? FloatColor { 0.4f, 0, 0.5f, 0.1f } : FloatColor { 0, 0, 0.2f, 0.1f };
    glow.endColor = { 0, 0, 0, 1 };
    glow.blend = Blend::Add;
    glow.texture = getParticleDefaultTexture();
    setPosition(windowCentre());
    return ParticleNode::init(glow);
}
