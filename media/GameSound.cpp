/*
 * Plays effects and music through Sound as far as the player's settings allow. An effect's number
 * finds its file, and a common effect is also held back if it was played a moment ago. m_current
 * remembers the chosen music: start sets it and stopBackground clears it, so that asking for the
 * same music again doesn't restart it.
 */
#include "media/GameSound.h"

#include "data/AppSetting.h"
#include "stage/actions/Actions.h"
#include "stage/base/Clock.h"
#include "stage/sound/Sound.h"

#include <limits>

using stage::Sound;

static constexpr char Music[] = "background.mp3";
static constexpr int ComboSounds = 10;
// Seconds between two plays of a common effect.
static constexpr double ShortestGap = 0.06;

// Indexed by the number of the effect. The empty entry takes index 0, so those of GAME_SOUNDS
// begin at 1.
static constexpr const char* Effects[] = { "",
#define ENTRY(name, file) file,
    GAME_SOUNDS(ENTRY)
#undef ENTRY
};

GameSound* GameSound::sharedGameSound()
{
    static auto* sound = new GameSound;
    return sound;
}

GameSound::GameSound()
{
    using enum SoundEffect;
    // Only the effects entered here are held to ShortestGap. Minus infinity makes the gap before
    // the first play endless, so it passes.
    for (auto effect : { SingleCardDeal, CardDeal, Gold, CardOpen, TipsShow, Bubble, TouchFish, TouchDecorations,
             Button, CollectionNumber })
        m_lastPlayed[effect] = -std::numeric_limits<double>::infinity();
}

std::string GameSound::fileWithSoundEffect(SoundEffect effect)
{
    auto number = size_t(effect);
    return number < std::size(Effects) ? Effects[number] : "";
}

std::string GameSound::fileWithSuitCombeSound(int count) { return "suitScore" + std::to_string(count) + ".mp3"; }

// Not a mere question: a yes also notes the time. After a play at 0, one at 0.05 is refused and
// leaves the time alone, so one at 0.07 passes.
bool GameSound::checkSoundEffectPlayEnable(SoundEffect effect)
{
    auto last = m_lastPlayed.find(effect);
    if (last == m_lastPlayed.end())
        return true;
    double now = stage::steadyTime();
    if (now - last->second <= ShortestGap)
        return false;
    last->second = now;
    return true;
}

int GameSound::playEffect(SoundEffect effect, bool loop)
{
    std::string file = fileWithSoundEffect(effect);
    // The check of the gap comes last because it notes the time; an effect that is switched off
    // must not count as played.
    if (file.empty() || !appSetting()->getIsEffectSoundOn() || !checkSoundEffectPlayEnable(effect))
        return 0;
    return Sound::shared().playEffect(file, loop);
}

void GameSound::stopEffect(int id) { Sound::shared().stopEffect(id); }

void GameSound::playSuitCollectSoundEffect(int count)
{
    // After the tenth sound the count begins again: 10 gives 10, and 11 gives 1.
    if (count >= 1 && appSetting()->getIsEffectSoundOn())
        Sound::shared().playEffect(fileWithSuitCombeSound((count - 1) % ComboSounds + 1));
}

void GameSound::preloadEffect(SoundEffect effect)
{
    std::string file = fileWithSoundEffect(effect);
    if (!file.empty() && appSetting()->getIsEffectSoundOn())
        Sound::shared().preloadEffect(file);
}

void GameSound::unloadEffect(SoundEffect effect)
{
    // The setting isn't asked here, since the effect may have been loaded before it was switched
    // off.
    std::string file = fileWithSoundEffect(effect);
    if (!file.empty())
        Sound::shared().unloadEffect(file);
}

void GameSound::preloadEffectOnEnterGame()
{
    using enum SoundEffect;
    for (auto effect : { CardDeal, SingleCardDeal, CardOpen, Shake, Gold, NewStar, Bubble, Bonus, TipsShow, CardTip,
             TouchFish, Button })
        preloadEffect(effect);
    for (int i = 1; i <= ComboSounds; ++i)
        Sound::shared().preloadEffect(fileWithSuitCombeSound(i));
}

void GameSound::start(SoundBackground music)
{
    m_current = music;
    if (music == SoundBackground::Music)
        Sound::shared().playMusic(Music, true);
}

void GameSound::playBackground(SoundBackground music)
{
    // Stopping also resets m_current, so the same music counts as new and starts once it is asked
    // for with the setting on.
    if (music == SoundBackground::None || !appSetting()->getIsBackgroundSoundOn())
        return stopBackground();
    if (music != m_current)
        start(music);
}

void GameSound::stopBackground()
{
    Sound::shared().stopMusic();
    m_current = SoundBackground::None;
}

void GameSound::playLastBackgroundSound()
{
    if (appSetting()->getIsBackgroundSoundOn() && !Sound::shared().isMusicPlaying())
        start(m_current);
}

void GameSound::fadeToBackground(SoundBackground music, float volume)
{
    // The volume comes first, so that music starting now is heard at it from its first moment.
    setBackgroundVolume(volume);
    playBackground(music);
}

void GameSound::preloadBackground(SoundBackground music)
{
    if (music == SoundBackground::Music)
        Sound::shared().preloadMusic(Music);
}

void GameSound::setBackgroundVolume(float volume) { Sound::shared().setMusicVolume(volume); }
void GameSound::pauseGameSound() { Sound::shared().pauseMusic(); }
void GameSound::resumeGameSound() { Sound::shared().resumeMusic(); }

void playSound(SoundEffect effect) { GameSound::sharedGameSound()->playEffect(effect); }

// The setting and the gap are looked at when the step runs, not when the sequence is built.
stage::Step sound(SoundEffect effect)
{
    return stage::call([=] { playSound(effect); });
}
