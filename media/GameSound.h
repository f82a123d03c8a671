#pragma once

#include "media/SoundEffect.h"
#include "stage/actions/Step.h"

#include <map>
#include <string>

// The game's music and sounds, as far as the player has them switched on.
class GameSound {
public:
    static GameSound* sharedGameSound();

    // Answers an id to stop it by, 0 when nothing sounds. Common effects are skipped when they follow too closely.
    int playEffect(SoundEffect effect, bool loop = false);
    void stopEffect(int id);
    // Climbs through ten sounds with the number of cards collected in a row, then starts again.
    void playSuitCollectSoundEffect(int count);

    void preloadEffect(SoundEffect effect);
    void unloadEffect(SoundEffect effect);
    // The sounds of a level, so that the first card makes no file load.
    void preloadEffectOnEnterGame();

    // Nothing when it plays already; stops the music while the player has it off.
    void playBackground(SoundBackground music);
    void stopBackground();
    // Starts again what the system has ended.
    void playLastBackgroundSound();
    // At once.
    void fadeToBackground(SoundBackground music, float volume);
    void preloadBackground(SoundBackground music);
    void setBackgroundVolume(float volume);
    SoundBackground getCurrentBackground() const { return m_current; }
    void pauseGameSound();
    void resumeGameSound();

    // Empty for a number without a sound.
    static std::string fileWithSoundEffect(SoundEffect effect);
    static std::string fileWithSuitCombeSound(int count);

private:
    GameSound();
    bool checkSoundEffectPlayEnable(SoundEffect effect);
    void start(SoundBackground music);

    // When the effects that often come in swarms were last played.
    std::map<SoundEffect, double> m_lastPlayed;
    SoundBackground m_current = SoundBackground::None;
};

// An effect as a word of a screen, and as a step of an action: sequence(wait(1), sound(SoundEffect::Bonus)).
void playSound(SoundEffect effect);
stage::Step sound(SoundEffect effect);
