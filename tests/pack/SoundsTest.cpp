/*
 * Renders the game's own sounds and measures their peaks, then packs a loop and plays no sound but
 * decodes it to compare its two ends. The last test feeds in bad lines and looks for the line
 * number in the fault.
 */
#include "tools/pack/Sounds.h"

#include "tests/pack/Content.h"
#include "tools/pack/sounds/Synth.h"

#include <SDL_mixer.h>
#include <cmath>
#include <set>

namespace pack {

// The largest swing in a stretch of the wave, cut off at the wave's end; an empty stretch gives 0.
static float peak(const Wave& wave, size_t from, size_t to)
{
    float most = 0;
    for (size_t i = from; i < std::min(to, wave.size()); i++)
        most = std::max(most, std::abs(wave[i]));
    return most;
}

// The game's own sounds: loud enough and never cut off, neither at the top nor at their ends.
TEST(SoundsTest, EverySoundIsCleanFromItsFirstToItsLastMoment)
{
    // Reads the real content by a relative path, so the test must run from the folder that holds
    // it. The packer is not run.
    Packer packer("content", stage::Files::shared().writableFolder() + "sounds");
    Job job(packer);
    std::set<std::string> names;
    float combo = 0;
    for (const std::string& list : packer.list("sounds", ".txt")) {
        // The instrument list holds no sounds, so an empty score stands in for it.
        auto score = list.ends_with("instruments.txt") ? Score() : readScore(job, list);
        ASSERT_TRUE(score);
        for (const Sound& sound : score->sounds) {
            EXPECT_TRUE(names.insert(sound.file).second) << sound.file << " stands twice";
            if (sound.file.starts_with("suitScore")) {
                EXPECT_GT(sound.notes[0].pitch, combo) << sound.file << " must be higher than the one before";
                combo = sound.notes[0].pitch;
            }
            // Loops are skipped after their name is counted, so they are part of the 59 below.
            if (sound.loop)
                continue; // rendering the music takes longer than everything else
            Wave wave = render(sound);
            float loudest = peak(wave, 0, wave.size());
            EXPECT_GT(loudest, 0.1f) << sound.file;
            EXPECT_LE(loudest, 0.71f) << sound.file;
            // At a peak of 0.5 the first 20 samples must stay below 0.05 and the last 20 below
            // 0.01.
            EXPECT_LT(peak(wave, 0, 20), 0.1f * loudest) << sound.file << " starts with a click";
            EXPECT_LT(peak(wave, wave.size() - 20, wave.size()), 0.02f * loudest) << sound.file << " ends with one";
        }
    }
    EXPECT_EQ(names.size(), 59u);
}

TEST(SoundsTest, ALoopComesBackWithoutGapOrClick)
{
    Content content;
    content.write("sounds/instruments.txt", "[horn]\nattack .1\nrelease .4\ntone 1\n");
    // The note begins in the last second and rings on into the first.
    content.write("sounds/loop.txt", "[loop.mp3]\nloop\nroom 0\nstep 1\nhorn . . A4\n");
    ASSERT_EQ(content.pack(addSounds), "");

    // Must be set before the audio is opened, so that no sound device is needed.
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    ASSERT_EQ(Mix_OpenAudio(SampleRate, AUDIO_S16SYS, 2, 1024), 0) << Mix_GetError();
    Mix_Chunk* chunk = Mix_LoadWAV(content.product("Sound/loop.mp3").c_str());
    ASSERT_TRUE(chunk) << Mix_GetError();
    auto* samples = reinterpret_cast<const int16_t*>(chunk->abuf);
    // The mixer converts to the opened format: two channels of two bytes make 4 bytes a moment.
    // Three steps of one second must give exactly three seconds, with no silence added by the MP3
    // coding.
    size_t count = chunk->alen / 4;
    EXPECT_EQ(count, size_t(3 * SampleRate));
    int step = 0;
    // The largest jump between neighbours in the left channel is the measure for the seam, where
    // the last sample meets the first.
    for (size_t i = 1; i < count; i++)
        step = std::max(step, std::abs(samples[2 * i] - samples[2 * i - 2]));
    // Looks 20 and 40 moments before the end, as a wave may pass through zero at one of them.
    // Silence there would make the seam smooth for nothing.
    EXPECT_GT(std::abs(samples[2 * count - 40]) + std::abs(samples[2 * count - 80]), 500)
        << "the note is sounding there";
    EXPECT_LE(std::abs(samples[0] - samples[2 * count - 2]), step * 3 / 2);
    Mix_FreeChunk(chunk);
    Mix_CloseAudio();
}

TEST(SoundsTest, FaultsNameTheLine)
{
    Content content;
    content.write("sounds/instruments.txt", "[bell]\ntone 1\n");
    // The third line of the list is good, so the fault must name the fourth. No instrument is
    // called drum here.
    for (const char* line : { "bell H4", "bell D4>H4", "drum D4", "loud much", "step" }) {
        content.write("sounds/list.txt", std::string("# a note\n[a.mp3]\nbell D4 F#5+A5 -\n") + line + "\n");
        EXPECT_NE(content.pack(addSounds).find("sounds/list.txt:4: cannot play '" + std::string(line) + "'"),
            std::string::npos)
            << line;
        EXPECT_FALSE(content.succeeded);
    }
}

}
