/*
 * Reads particle settings from a property list, then emits, moves and draws the particles. init()
 * switches ticking on, and entered() notes where the emitter starts. Each tick moves the living
 * particles, removes the expired ones and only then emits, so places freed in a frame can be
 * filled in the same frame. draw() changes no particle: it works out size, spin and colour from
 * the share of life that has passed.
 */
#include "stage/nodes/ParticleNode.h"

#include "stage/base/Text.h"
#include "stage/files/PropertyList.h"

#include <algorithm>
#include <cmath>
#include <random>
#include <utility>

namespace stage {

// Of one node; a list that asks for more is damaged.
static constexpr int MostParticles = 10000;

bool ParticleSettings::read(std::string_view list)
{
    auto values = loadPropertyList(list);
    if (!values)
        return false;
    auto number = [&](std::string_view key) {
        // A missing key counts as 0 and replaces the field's default. With a lifespan of 0, tick()
        // emits nothing.
        auto* text = values->get<Text>(key);
        return text ? float(readNumber(text->str())) : 0;
    };
    auto vary = [&](std::string_view key, std::string_view variance) { return Vary { number(key), number(variance) }; };
    auto color = [&](const std::string& key) {
        return FloatColor { number(key + "Red"), number(key + "Green"), number(key + "Blue"), number(key + "Alpha") };
    };
    // Clamped before the cast, because converting a float beyond the range of int is undefined.
    most = int(std::clamp(number("maxParticles"), 0.0f, float(MostParticles)));
    duration = number("duration");
    life = vary("particleLifespan", "particleLifespanVariance");
    spread = { number("sourcePositionVariancex"), number("sourcePositionVariancey") };
    angle = vary("angle", "angleVariance");
    speed = vary("speed", "speedVariance");
    gravity = { number("gravityx"), number("gravityy") };
    radial = vary("radialAcceleration", "radialAccelVariance");
    tangential = vary("tangentialAcceleration", "tangentialAccelVariance");
    startSize = vary("startParticleSize", "startParticleSizeVariance");
    endSize = vary("finishParticleSize", "finishParticleSizeVariance");
    startSpin = vary("rotationStart", "rotationStartVariance");
    endSpin = vary("rotationEnd", "rotationEndVariance");
    startColor = color("startColor");
    startColorVariance = color("startColorVariance");
    endColor = color("finishColor");
    endColorVariance = color("finishColorVariance");
    // Colours are premultiplied here, whatever the file was made for.
    blend = number("blendFuncDestination") == Blend::Add.destination ? Blend::Add : Blend::Normal;
    auto* file = values->get<Text>("textureFileName");
    // "fx/fire.plist" gives the folder "fx/". Without a slash rfind() gives npos, and npos + 1
    // wraps to 0, which leaves the folder empty.
    texture = file ? Textures::shared().load(std::string(list.substr(0, list.rfind('/') + 1)) + file->str()) : nullptr;
    // When only the texture is missing, the other fields have been overwritten all the same.
    return texture;
}

ParticleNode* ParticleNode::create(std::string_view list)
{
    ParticleSettings settings;
    return settings.read(list) ? create(settings) : nullptr;
}

bool ParticleNode::init(const ParticleSettings& settings)
{
    m_settings = settings;
    // A negative count would turn into a huge size.
    m_particles.reserve(std::max(settings.most, 0));
    setTicking(true);
    return Node::init();
}

// Its own chances, so that the game's draws do not depend on what is on the screen.
static float chance()
{
    // Shared by all particle nodes and never destroyed. It starts from the default seed, so each
    // run of the program draws the same sequence.
    static auto& generator = *new std::minstd_rand;
    return std::uniform_real_distribution<float>(-1, 1)(generator);
}

// A value of 8 with a variance of 2 gives 6 to 10.
static float any(Vary vary) { return vary.value + vary.variance * chance(); }

static FloatColor any(const FloatColor& color, const FloatColor& variance)
{
    auto part = [](float value, float variance) { return std::clamp(any({ value, variance }), 0.0f, 1.0f); };
    return { part(color.r, variance.r), part(color.g, variance.g), part(color.b, variance.b),
        part(color.a, variance.a) };
}

void ParticleNode::entered()
{
    // Without this, the first tick would spread its particles along the way from an outdated
    // place.
    m_lastPlace = worldPoint({});
    Node::entered();
}

// Adds one particle; `back` moves its birth towards where the emitter was a frame ago.
void ParticleNode::emit(const Transform& world, Point back)
{
    const ParticleSettings& s = m_settings;
    float angle = radians(any(s.angle)), speed = any(s.speed);
    Point place { s.spread.x * chance(), s.spread.y * chance() };
    // The values follow the order of Particle's fields: the way starts empty and the age at 0.
    // Sizes are kept from going below 0.
    m_particles.push_back(
        { world(place) + back, {}, Point { std::cos(angle), std::sin(angle) } * speed, any(s.radial), any(s.tangential),
            0, any(s.life), std::max(any(s.startSize), 0.0f), std::max(any(s.endSize), 0.0f), any(s.startSpin),
            any(s.endSpin), any(s.startColor, s.startColorVariance), any(s.endColor, s.endColorVariance) });
}

void ParticleNode::tick(float seconds)
{
    Transform world = toWorld();
    Point place = world(Point {});
    // Points backwards, from the place now to the last one, and stores the new place in the same
    // step.
    Point way = std::exchange(m_lastPlace, place) - place;
    for (Particle& particle : m_particles) {
        particle.age += seconds;
        float length = particle.way.length();
        // At its place of birth a particle has no outward direction, so only gravity acts on it
        // there.
        Point outwards = length > 0 ? particle.way / length : Point {};
        // The outward direction turned by a quarter: (1, 0) becomes (0, 1).
        Point around { -outwards.y, outwards.x };
        particle.speed += (m_settings.gravity + outwards * particle.radial + around * particle.tangential) * seconds;
        particle.way += particle.speed * seconds;
    }
    std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.life; });

    // Asked before the time moves on, so even a duration shorter than one frame emits once.
    bool emits = m_settings.duration < 0 || m_time < m_settings.duration;
    m_time += seconds;
    if (!emits || m_settings.life.value <= 0)
        return;
    // With 100 at most and a life of 2 seconds, 50 are due each second. At 60 frames a second that
    // is 0.83 a frame: none in the first, one in the second, and 0.67 is carried on.
    m_due += seconds * (m_settings.rate > 0 ? m_settings.rate : m_settings.most / m_settings.life.value);
    // Spread along the way of this frame, or a fast emitter would leave lumps.
    for (int due = int(m_due), i = 0; i < due; ++i) {
        // With four due, they are set back by 0, 1/4, 1/2 and 3/4 of the way. Those above the
        // limit are lost, not put off: only the fraction of m_due is kept.
        if (int(m_particles.size()) < m_settings.most)
            emit(world, way * (float(i) / due));
    }
    m_due -= std::floor(m_due);
}

void ParticleNode::draw(Canvas& canvas, const Paint& paint)
{
    static constexpr Point whole[4] = { { 0, 1 }, { 1, 1 }, { 0, 0 }, { 1, 0 } };
    // Only place of birth and scale come from the node.
    float scale = std::sqrt(std::fabs(toWorld().determinant()));
    for (const Particle& particle : m_particles) {
        float share = particle.age / particle.life;
        auto between = [share](float start, float end) { return start + (end - start) * share; };
        // Adding 0.5 rounds to the nearest: 0.5 of 255 is 127.5 and becomes 128.
        auto part
            = [&](float start, float end, uint8_t around) { return uint8_t(between(start, end) * around + 0.5f); };
        const FloatColor &start = particle.startColor, &end = particle.endColor;
        float side = between(particle.startSize, particle.endSize) * scale;
        float spin = radians(-between(particle.startSpin, particle.endSpin));
        Point place = particle.birth + particle.way * scale;
        float sine = std::sin(spin), cosine = std::cos(spin);
        Paint own { { cosine, sine, -sine, cosine, place.x, place.y }, nullptr,
            { part(start.r, end.r, paint.color.r), part(start.g, end.g, paint.color.g),
                part(start.b, end.b, paint.color.b) },
            part(start.a, end.a, paint.opacity) };
        // The square lies around its own origin, so it spins about its centre.
        canvas.quad(own, m_settings.texture, { -side / 2, -side / 2, side, side }, whole, m_settings.blend);
    }
}

}
