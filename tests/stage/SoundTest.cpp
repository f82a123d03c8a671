/*
 * Checks effects and music by asking SDL_mixer what really plays. Each test shares the one Sound,
 * reads a generated tone from the writable folder, and silences everything at the end so that the
 * next starts quiet. The last test closes and reopens the device, once with a driver that cannot
 * start, to see what is taken up again.
 */
#include "stage/sound/Sound.h"
#include "stage/files/Files.h"
#include "tests/support/Screen.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <cstdlib>

using namespace stage;

class Sounds : public testing::Test {
protected:
    void SetUp() override
    {
        Files::shared().setSearchFolders({ Files::shared().writableFolder() });
        // The kind is told by the content, not by the name.
        writeFile("tone.mp3", tone());
    }
    void TearDown() override
    {
        Mix_HaltChannel(-1);
        sound.stopMusic();
        Files::shared().setSearchFolders({});
    }
    Sound& sound = Sound::shared();
};

TEST_F(Sounds, OverlapUntilTheOldestHasToEnd)
{
    EXPECT_EQ(sound.playEffect("nowhere.mp3"), 0);
    int looping = sound.playEffect("tone.mp3", true);
    int oldest = sound.playEffect("tone.mp3");
    ASSERT_GT(looping, 0);
    EXPECT_NE(oldest, looping);
    // With the two before, this makes 33 effects for 32 channels. The one that loops is older
    // still but has to be spared.
    for (int i = 2; i < 33; ++i)
        EXPECT_GT(sound.playEffect("tone.mp3"), 0);
    EXPECT_EQ(Mix_Playing(-1), 32);
    // The oldest has ended already, the one that loops has not.
    sound.stopEffect(oldest);
    EXPECT_EQ(Mix_Playing(-1), 32);
    sound.stopEffect(looping);
    EXPECT_EQ(Mix_Playing(-1), 31);
}

TEST_F(Sounds, ResumeOnlyWhatWasPaused)
{
    sound.resumeMusic();
    sound.preloadMusic("tone.mp3");
    EXPECT_FALSE(sound.isMusicPlaying());
    sound.playMusic("tone.mp3", true);
    EXPECT_TRUE(sound.isMusicPlaying());
    sound.pauseMusic();
    EXPECT_FALSE(sound.isMusicPlaying());
    sound.resumeMusic();
    EXPECT_TRUE(sound.isMusicPlaying());
    // Stopping must also forget the pause, or resuming would bring the music back.
    sound.pauseMusic();
    sound.stopMusic();
    sound.resumeMusic();
    EXPECT_FALSE(sound.isMusicPlaying());
    sound.playMusic("nowhere.mp3", true);
    EXPECT_FALSE(sound.isMusicPlaying());
    sound.setMusicVolume(0.25f);
    EXPECT_EQ(sound.getMusicVolume(), 0.25f);
}

TEST_F(Sounds, GoOnWhereTheyWereOnceTheLoudspeakerIsFree)
{
    sound.playMusic("Sound/background.mp3", true);
    int stopped = sound.playEffect("tone.mp3"), tone = sound.playEffect("tone.mp3");
    // Waits until the music has got somewhere, so that a start from the beginning can be told from
    // going on.
    while (Mix_GetMusicPosition(nullptr) < 0.1)
        SDL_Delay(10);
    sound.close();
    // Stopped while the device is closed, this one must not come back; later just one effect
    // plays.
    sound.stopEffect(stopped);
    EXPECT_EQ(Mix_QuerySpec(nullptr, nullptr, nullptr), 0) << "a phone stays awake for it";

    // Somebody is on the phone.
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    setenv("SDL_AUDIODRIVER", "taken", 1);
    sound.open();
    EXPECT_FALSE(sound.isMusicPlaying());
    EXPECT_EQ(sound.playEffect("tone.mp3"), 0);

    setenv("SDL_AUDIODRIVER", "dummy", 1);
    sound.open();
    EXPECT_TRUE(sound.isMusicPlaying());
    EXPECT_GE(Mix_GetMusicPosition(nullptr), 0.1);
    EXPECT_EQ(Mix_Playing(-1), 1);
    // The number given before the device was closed still stands for the same effect.
    sound.stopEffect(tone);
    EXPECT_EQ(Mix_Playing(-1), 0);

    sound.stopMusic();
    sound.close();
    sound.open();
    EXPECT_FALSE(sound.isMusicPlaying());
}
