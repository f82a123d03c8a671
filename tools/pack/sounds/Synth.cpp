/*
 * Renders a list of notes into one stereo wave and measures how loud a wave seems. Each note gets
 * a short-lived Player, which adds its sines and filtered noise onto a Tape shared by all notes.
 * The mix then gets its echo, one gain for the whole wave and, unless it loops, a trimmed end.
 * That order matters: loudness is measured with the echo in it, and trimming judges silence at the
 * final level.
 */
#include "tools/pack/sounds/Synth.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace pack {

namespace {

constexpr float UsualLoudness = -13; // leaves room for several sounds and the music at once
constexpr float HighestPeak = 0.7f;
constexpr float Pi = std::numbers::pi_v<float>;
constexpr size_t Chunk = 32; // samples between two looks at pitch

// Where notes are written to: a line that grows, or a ring of fixed length.
class Tape {
public:
    explicit Tape(size_t ring)
        : m_length(ring)
        , wave(2 * ring)
    { }

    // Adds instead of overwriting, so notes may overlap. A ring of 44100 puts sample 44110 at 10,
    // which lets a note's tail sound over the loop's start; without a ring the wave grows a second
    // further than needed.
    void add(size_t at, float left, float right)
    {
        if (m_length)
            at %= m_length;
        else if (2 * at >= wave.size())
            wave.resize(2 * at + 2 * SampleRate);
        wave[2 * at] += left;
        wave[2 * at + 1] += right;
    }

private:
    size_t m_length;

public:
    Wave wave;
};

// A band of noise whose middle can move; equally loud whatever its width. Two filters in a row, or it hisses.
class Band {
public:
    // The + 1 turns seed 0 into state 1; a state of zero would stay zero through every shift and
    // give no noise.
    explicit Band(uint32_t seed)
        : m_seed(seed * 2654435761u + 1)
    { }

    void tune(float middle, float octaves)
    {
        middle = std::clamp(middle, 20.0f, 0.45f * SampleRate);
        // Width as damping: one octave gives 1.414 - 0.707 = 0.707. It must be above zero, because
        // the gain below divides by it.
        m_damp = std::pow(2.0f, octaves / 2) - std::pow(2.0f, -octaves / 2);
        m_g = std::tan(Pi * middle / SampleRate);
        m_scale = 1 / (1 + m_g * (m_g + m_damp));
        m_gain = std::sqrt(6 * SampleRate / (Pi * middle * m_damp));
    }

    float next()
    {
        m_seed ^= m_seed << 13, m_seed ^= m_seed >> 17, m_seed ^= m_seed << 5;
        return m_gain * pass(m_stages[1], pass(m_stages[0], static_cast<float>(m_seed) / 2147483648.0f - 1));
    }

private:
    struct Stage {
        float band = 0, low = 0;
    };

    float pass(Stage& stage, float in) const
    {
        float band = m_scale * (m_g * (in - stage.low) + stage.band);
        float low = stage.low + m_g * band;
        stage.band = 2 * band - stage.band;
        stage.low = 2 * low - stage.low;
        return m_damp * band;
    }

    uint32_t m_seed;
    float m_g = 0, m_damp = 1, m_scale = 1, m_gain = 1;
    std::array<Stage, 2> m_stages;
};

class Player {
public:
    // Place -1 is hard left and 1 hard right; at 0 both sides get 0.707 of the level, so the
    // summed power stays the same.
    Player(const Note& note, uint32_t seed, Tape& tape)
        : m_note(note)
        , m_instrument(*note.instrument)
        , m_seed(seed)
        , m_tape(tape)
        , m_start(std::lround(note.start * SampleRate))
        , m_left(note.level * std::cos(Pi / 4 * (1 + m_instrument.place)))
        , m_right(note.level * std::sin(Pi / 4 * (1 + m_instrument.place)))
    { }

    void play()
    {
        for (const Tone& tone : m_instrument.tones)
            sing(tone);
        for (const Breath& breath : m_instrument.breaths)
            breathe(breath);
    }

private:
    float pitch(float time) const
    {
        float way = std::min(time / m_note.length, 1.0f);
        // Glides by equal ratios: 440 to 880 passes 622 halfway. Both pitches and the length must
        // be above zero. Past the note's length the last pitch holds.
        float pitch = m_note.pitch * std::pow(m_note.toPitch / m_note.pitch, way);
        if (m_instrument.slide.time > 0) {
            float slid = std::min(time / m_instrument.slide.time, 1.0f);
            pitch *= m_instrument.slide.from * std::pow(m_instrument.slide.to / m_instrument.slide.from, slid);
        }
        if (m_instrument.wobble.depth > 0)
            pitch *= std::exp2(m_instrument.wobble.depth / 12 * std::sin(2 * Pi * m_instrument.wobble.rate * time));
        return pitch;
    }

    // Loudness over time: a soft rise, then a hold with a release, or a long dying away.
    float shape(float time, float ring) const
    {
        float rise = time < m_instrument.attack ? 0.5f - 0.5f * std::cos(Pi * time / m_instrument.attack) : 1;
        if (m_instrument.release <= 0)
            return rise * std::pow(10.0f, -3 * time / ring);
        float over = (time - m_note.length) / m_instrument.release;
        return over <= 0 ? rise : over >= 1 ? 0 : rise * (0.5f + 0.5f * std::cos(Pi * over));
    }

    float life(float ring) const
    {
        // A ringing note stops at 1.2 times its ring, where shape is down to about 0.00025.
        return m_instrument.release > 0 ? m_note.length + m_instrument.release : ring * 1.2f;
    }

    float ringOf(float share) const
    {
        // Low notes ring longer: 130 Hz about twice as long as 523 Hz, which is also the limit,
        // and 2092 Hz half as long. The floor keeps shape from dividing by zero.
        return std::max(m_instrument.ring * share * std::sqrt(std::min(523 / m_note.pitch, 4.0f)), 0.005f);
    }

    // Runs a source that has tune and next, tuning it before each chunk. Loudness moves in a
    // straight line between chunk ends, so it does not step. The last chunk is written whole: a
    // count of 100 yields 128 samples.
    template <class Source> void write(float ring, float level, Source source)
    {
        auto count = static_cast<size_t>(life(ring) * SampleRate);
        float now = shape(0, ring);
        for (size_t at = 0; at < count; at += Chunk) {
            source.tune(pitch(static_cast<float>(at) / SampleRate));
            float next = shape(static_cast<float>(at + Chunk) / SampleRate, ring);
            for (size_t i = 0; i < Chunk; ++i) {
                float sample = source.next() * level * (now + (next - now) * i / Chunk);
                m_tape.add(m_start + at + i, sample * m_left, sample * m_right);
            }
            now = next;
        }
    }

    void sing(const Tone& tone)
    {
        struct Sine {
            float ratio;
            float x = 1, y = 0; // a point going round the circle
            float turnX = 1, turnY = 0;
            void tune(float pitch)
            {
                float angle = 2 * Pi * pitch * ratio / SampleRate;
                turnX = std::cos(angle), turnY = std::sin(angle);
                // Rounding slowly moves the point off the circle; this puts it back, so the level
                // cannot creep.
                float drift = 1 / std::hypot(x, y);
                x *= drift, y *= drift;
            }
            float next()
            {
                float nextX = x * turnX - y * turnY;
                y = x * turnY + y * turnX;
                x = nextX;
                return y;
            }
        };
        // A tone that would reach 17640 Hz at either end of the glide is left out, well before
        // 22050 Hz, where it would fold back as a false lower one.
        if (std::max(m_note.pitch, m_note.toPitch) * tone.ratio < 0.4f * SampleRate)
            write(ringOf(tone.ring), tone.level, Sine { tone.ratio });
    }

    void breathe(const Breath& breath)
    {
        struct Air {
            Band band;
            const Breath& breath;
            void tune(float pitch) { band.tune(pitch * breath.ratio, breath.width); }
            float next() { return band.next(); }
        };
        // Breaths of one note start from the same seed, while notes differ by their index, so a
        // sound renders alike each time.
        write(ringOf(breath.ring), breath.level, Air { Band(m_seed), breath });
    }

    const Note& m_note;
    const Instrument& m_instrument;
    uint32_t m_seed;
    Tape& m_tape;
    size_t m_start;
    float m_left, m_right;
};

// A small tiled room: eight delays that feed each other, the high notes dying first.
class Room {
public:
    void hear(float left, float right, float& outLeft, float& outRight)
    {
        std::array<float, 8> heard;
        float sum = 0;
        for (size_t i = 0; i < m_lines.size(); ++i) {
            Line& line = m_lines[i];
            // Goes 45% of the way to the delayed sample, so high notes lose more on every trip
            // round.
            line.soft += 0.45f * (line.samples[line.at] - line.soft);
            heard[i] = line.soft;
            sum += line.soft;
        }
        outLeft = outRight = 0;
        for (size_t i = 0; i < m_lines.size(); ++i) {
            Line& line = m_lines[i];
            (i % 2 ? outRight : outLeft) += heard[i] * (i % 4 < 2 ? 1 : -1);
            // Taking a quarter of the sum from each of eight lines mixes them without changing
            // their total energy, so only the 0.84 and the softening make the echo die.
            line.samples[line.at] = (i % 2 ? right : left) + 0.84f * (heard[i] - sum / 4);
            line.at = (line.at + 1) % line.samples.size();
        }
    }

private:
    struct Line {
        explicit Line(size_t length)
            : samples(length)
        { }
        std::vector<float> samples;
        size_t at = 0;
        float soft = 0;
    };
    // Prime lengths, 27 to 52 ms, so that echoes seldom fall together.
    std::array<Line, 8> m_lines { Line(1193), Line(1319), Line(1493), Line(1607), Line(1789), Line(1949), Line(2137),
        Line(2311) };
};

void addRoom(Wave& wave, const Sound& sound)
{
    if (!sound.loop)
        wave.resize(wave.size() + static_cast<size_t>(sound.room > 0 ? SampleRate * 1.5f : 0) * 2);
    Room room;
    Wave echo(wave.size());
    for (int pass = sound.loop ? 0 : 1; pass < 2; ++pass) // a loop is entered with its own end still in the air
        for (size_t i = 0; i < wave.size(); i += 2)
            room.hear(wave[i], wave[i + 1], echo[i], echo[i + 1]);
    for (size_t i = 0; i < wave.size(); ++i)
        wave[i] += echo[i] * sound.room;
}

// Cuts the end that nobody hears and lets the rest close softly.
void trim(Wave& wave)
{
    size_t end = wave.size();
    while (end > 0 && std::abs(wave[end - 1]) < 0.0006f)
        --end;
    // Rounds up to whole pairs: 7 becomes 8, and left and right stay in step.
    wave.resize((end + 1) / 2 * 2);
    size_t fade = std::min<size_t>(wave.size() / 2, SampleRate / 100);
    for (size_t i = 0; i < 2 * fade; ++i)
        wave[wave.size() - 1 - i] *= static_cast<float>(i / 2) / fade;
}

// Remembers its last two inputs and outputs, so each channel needs its own.
struct Filter {
    float b0, b1, b2, a1, a2;
    float x1 = 0, x2 = 0, y1 = 0, y2 = 0;
    float next(float x)
    {
        float y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        x2 = x1, x1 = x, y2 = y1, y1 = y;
        return y;
    }
};

}

float loudness(const Wave& wave)
{
    // The ear's weighting of broadcast loudness (ITU-R BS.1770), coefficients for 44100 Hz.
    std::array<Filter, 2> shelf, bass;
    shelf.fill({ 1.53084f, -2.65098f, 1.16907f, -1.66365f, 0.71258f });
    bass.fill({ 1, -2, 1, -1.98917f, 0.98920f });
    const size_t window = SampleRate / 10, hop = window / 4;
    // Power is gathered per quarter window, and four neighbours make up 0.1 s; the spare slots
    // give even an empty wave four to sum.
    std::vector<double> power(wave.size() / 2 / hop + 5);
    for (size_t i = 0; i < wave.size(); ++i) {
        float heard = bass[i % 2].next(shelf[i % 2].next(wave[i]));
        power[i / 2 / hop] += heard * heard;
    }
    double most = 1e-12;
    for (size_t i = 0; i + 3 < power.size(); ++i)
        most = std::max(most, power[i] + power[i + 1] + power[i + 2] + power[i + 3]);
    return 10 * std::log10(static_cast<float>(most / window));
}

Wave render(const Sound& sound)
{
    Tape tape(sound.loop ? std::lround(sound.length * SampleRate) : 0);
    for (uint32_t i = 0; i < sound.notes.size(); ++i)
        Player(sound.notes[i], i, tape).play();
    Wave& wave = tape.wave;
    addRoom(wave, sound);

    float peak = 0;
    for (float sample : wave)
        peak = std::max(peak, std::abs(sample));
    // Silence leaves here, before the peak becomes a divisor.
    if (peak == 0)
        return wave;
    float gain = std::pow(10.0f, (UsualLoudness + sound.loud - loudness(wave)) / 20);
    // A wave at -25 with loud 0 wants 12 dB, about 3.98 times; with a peak of 0.5 the cap is 1.4
    // and wins.
    gain = std::min(gain, HighestPeak / peak);
    for (float& sample : wave)
        sample *= gain;
    // Cutting or fading a loop would leave a gap where it starts again.
    if (!sound.loop)
        trim(wave);
    return wave;
}

}
