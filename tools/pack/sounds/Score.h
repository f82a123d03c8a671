#pragma once

#include "tools/pack/Packer.h"

#include <optional>

namespace pack {

// One partial of an instrument: its pitch against the note, its loudness, how long it rings against the whole.
struct Tone {
    float ratio = 1;
    float level = 1;
    float ring = 1;
};

// Air, paper, water: noise around a pitch, `width` octaves wide.
struct Breath {
    float ratio = 1;
    float level = 1;
    float ring = 1;
    float width = 1;
};

struct Instrument {
    float attack = 0.003f; // seconds
    float ring = 0.6f; // seconds until C5 has died away; higher notes die sooner
    float release = 0; // seconds; above 0 the note is held for its written length instead of dying away
    float place = 0; // -1 left to 1 right
    struct {
        float from = 1, to = 1, time = 0; // pitch ratios, seconds
    } slide;
    struct {
        float depth = 0, rate = 1; // semitones, times a second
    } wobble;
    std::vector<Tone> tones;
    std::vector<Breath> breaths;
};

struct Note {
    const Instrument* instrument;
    float start, length; // seconds
    float pitch, toPitch; // hertz; the note glides from one to the other
    float level;
};

struct Sound {
    std::string file;
    float room = 0.12f; // share of the echo
    float loud = 0; // decibels against the usual loudness
    bool loop = false; // what still rings at the end goes on at the start
    float length = 0;
    std::vector<Note> notes;
};

// One text of content/sounds/, whose README.md describes it, with the instruments that its notes point to.
struct Score {
    std::map<std::string, Instrument> instruments;
    std::vector<Sound> sounds;
};

// Null after reporting every mistake with its line.
std::optional<Score> readScore(Job& job, const std::string& file);

}
