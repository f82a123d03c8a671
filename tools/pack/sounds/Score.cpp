/*
 * Reads the instruments, then a score that plays them, into sounds made of notes with start and
 * length in seconds. Both texts go through readSections, which cuts them into named sections and
 * lines of words. A Scribe keeps the running step and the end of the current block, and lays each
 * voice from where the block before it ended. Notes point into the score's own map of instruments:
 * moving a Score keeps those pointers good, but the notes of a copy would still point into the
 * first one.
 */
#include "tools/pack/sounds/Score.h"

#include "tools/pack/Words.h"

#include <algorithm>
#include <cmath>
#include <sstream>

namespace pack {

using Tokens = std::vector<std::string>;

static std::optional<float> number(const std::string& word)
{
    char* end = nullptr;
    float value = std::strtof(word.c_str(), &end);
    // The whole word must be a number: "1.5x" gives null, and so does an empty word.
    return !word.empty() && !*end ? std::optional(value) : std::nullopt;
}

// "F#5" in hertz; 0 when it is no note.
static float pitchOf(const std::string& name)
{
    // The index is the count of semitones above C, with each "#" holding the place of a black key:
    // F is 5, A is 9.
    static const std::string steps = "C#D#EF#G#A#B";
    size_t step = name.empty() || name[0] == '#' ? std::string::npos : steps.find(name[0]);
    bool sharp = name.size() == 3 && name[1] == '#';
    if (step == std::string::npos || name.size() != (sharp ? 3 : 2) || !std::isdigit(name.back()))
        return 0;
    // Semitones from A4, which lies 9 above C4. "F#5" gives 12 + 5 + 1 - 9 = 9, so 440 * 2^(9/12),
    // about 740 hertz.
    int fromA4 = 12 * (name.back() - '4') + int(step) + sharp - 9;
    return 440 * std::exp2(float(fromA4) / 12);
}

// Calls `open` with each name in brackets and `line` with the words of every other line; an empty line has none.
template <class Open, class Line> static bool readSections(Job& job, const std::string& file, Open open, Line line)
{
    const std::string* text = job.read(file);
    if (!text)
        return false;
    bool succeeded = true;
    int number = 0;
    std::istringstream lines(*text);
    for (std::string written; std::getline(lines, written);) {
        number++;
        // Two spaces before "#", or "#" at the margin, start a remark, so "C#5  # high" keeps its
        // sharp. A line that is all remark ends up without words, like an empty one.
        if (size_t note = written.find("  #"); note != std::string::npos || (note = written.find('#')) == 0)
            written.resize(note); // any other "#" is a sharp
        std::istringstream in(written);
        Tokens words;
        for (std::string word; in >> word;)
            words.push_back(word);
        if (!words.empty() && words[0].front() == '[' && words[0].back() == ']')
            open(words[0].substr(1, words[0].size() - 2));
        else if (!line(words))
            succeeded = job.fail(file + ":" + std::to_string(number) + ": cannot play '" + written + "'");
    }
    return succeeded;
}

static bool readInstruments(Job& job, std::map<std::string, Instrument>& instruments)
{
    // Null until the first name in brackets, so values above it are refused.
    Instrument* it = nullptr;
    auto line = [&](const Tokens& words) {
        if (words.empty())
            return true;
        std::vector<float> values;
        // NAN marks a word that is no number; the check below then refuses the line.
        for (size_t i = 1; i < words.size(); i++)
            values.push_back(number(words[i]).value_or(NAN));
        if (!it || values.empty() || std::ranges::any_of(values, [](float value) { return std::isnan(value); }))
            return false;
        // Values left out count as 1: "tone 2" has ratio 2, level 1 and ring 1.
        auto value = [&](size_t i) { return i < values.size() ? values[i] : 1; };
        const std::string& what = words[0];
        // Tones and breaths add up over several lines; for the rest the last line wins.
        if (what == "tone")
            it->tones.push_back({ value(0), value(1), value(2) });
        else if (what == "breath")
            it->breaths.push_back({ value(0), value(1), value(2), value(3) });
        else if (what == "slide")
            it->slide = { value(0), value(1), value(2) };
        else if (what == "wobble")
            it->wobble = { value(0), value(1) };
        else if (what == "attack")
            it->attack = value(0);
        else if (what == "ring")
            it->ring = value(0);
        else if (what == "release")
            it->release = value(0);
        else if (what == "place")
            it->place = value(0);
        else
            return false;
        return true;
    };
    return readSections(
        job, "sounds/instruments.txt", [&](const std::string& name) { it = &instruments[name]; }, line);
}

namespace {

// Writes the lines of one sound after another. Voices without an empty line between them sound together.
class Scribe {
public:
    explicit Scribe(Score& score)
        : m_score(score)
    { }

    void open(const std::string& file)
    {
        // Must come before the new sound is added, since it writes the length to the last one.
        endBlock();
        m_score.sounds.emplace_back().file = file;
        m_step = 0.1f;
    }

    bool line(const Tokens& words)
    {
        if (words.empty())
            return endBlock();
        if (m_score.sounds.empty())
            return false;
        Sound& sound = m_score.sounds.back();
        if (words[0] == "loop")
            return sound.loop = true;
        // Asked before the settings below, so an instrument named "step" would hide that setting.
        if (m_score.instruments.contains(words[0]))
            return voice(sound, words);
        // A setting takes exactly one number; otherwise NAN makes the line fail.
        float value = words.size() == 2 ? number(words[1]).value_or(NAN) : NAN;
        if (words[0] == "step")
            m_step = value;
        else if (words[0] == "room")
            sound.room = value;
        else if (words[0] == "loud")
            sound.loud = value;
        else
            return false;
        return !std::isnan(value);
    }

    // The next block follows when the longest voice of this one ends.
    bool endBlock()
    {
        // m_end counts from the start of the sound, so it replaces the length. Once it is 0 again,
        // further empty lines change nothing.
        if (m_end > 0)
            m_score.sounds.back().length = m_end;
        m_end = 0;
        return true;
    }

private:
    bool voice(Sound& sound, const Tokens& words)
    {
        // A number after the instrument is the level of the whole voice; without it the level is 1
        // and notes start one word sooner.
        auto level = words.size() > 1 ? number(words[1]) : std::nullopt;
        // The length grows only in endBlock(), so all voices of a block start at the same time.
        float at = sound.length;
        size_t struck = 0; // how many notes a "-" holds
        for (size_t i = level ? 2 : 1; i < words.size(); i++) {
            if (words[i] == "|")
                continue;
            if (words[i] == "-") {
                // Lengthens every note of the last chord. At a step of 0.1, "C4+E4 - ." gives two
                // notes of 0.2 seconds and a voice that ends after 0.3. After a "." nothing is
                // struck, so "-" goes on with the silence.
                for (size_t k = 1; k <= struck; k++)
                    sound.notes[sound.notes.size() - k].length += m_step;
            } else {
                Tokens names = words[i] == "." ? Tokens() : split(words[i], "+");
                for (const std::string& name : names) {
                    float pitch = pitchOf(name.substr(0, name.find('>')));
                    // "C4>G4" glides from C4 to G4. Without a ">", npos + 1 wraps to 0 and the
                    // whole name is read again.
                    float toPitch = pitchOf(name.substr(name.find('>') + 1)); // the same without a ">"
                    if (!pitch || !toPitch)
                        return false;
                    // The instrument is known to exist, as line() looked it up, so [] adds none
                    // here.
                    sound.notes.push_back(
                        { &m_score.instruments[words[0]], at, m_step, pitch, toPitch, level.value_or(1) });
                }
                struck = names.size();
            }
            at += m_step;
        }
        m_end = std::max(m_end, at);
        return true;
    }

    Score& m_score;
    float m_step = 0.1f;
    float m_end = 0;
};

}

std::optional<Score> readScore(Job& job, const std::string& file)
{
    Score score;
    // Comes first, because the Scribe tells a voice by the name of its instrument.
    if (!readInstruments(job, score.instruments))
        return std::nullopt;
    Scribe scribe(score);
    if (!readSections(
            job, file, [&](const std::string& name) { scribe.open(name); },
            [&](const Tokens& words) { return scribe.line(words); }))
        return std::nullopt;
    // The text may end without an empty line, and the last block would then have no length.
    scribe.endBlock();
    return score;
}

}
