/*
 * Maps effects and music to file names, checks the player's sound settings and hands the playing
 * to Sound. Common effects pass a time gate kept in m_lastPlayed, so that many cards moving at
 * once do not pile up the same noise. Music is steered by two fields: m_current prevents a restart
 * of what was started last, and m_last remembers what playLastBackgroundSound may bring back.
 */
#include "shell/media/GameSound.h"

#include "data/AppSetting.h"
#include "data/DataSource.h"
#include "stage/base/Clock.h"
#include "stage/sound/Sound.h"

#include <limits>

using stage::Sound;

static constexpr char Music[] = "background.mp3";
// The combo files run from suitScore1.mp3 to suitScore10.mp3; raising this number needs further
// files.
static constexpr int ComboSounds = 10;
// Seconds between two plays of a common effect.
static constexpr double ShortestGap = 0.06;

// By number.
static constexpr const char* Effects[] = { "", "button.mp3", "bubble.mp3", "gold.mp3", "moreGold.mp3", "shake.mp3",
    "magicStcikShow.mp3", "", "cardDeal.mp3", "cardDeal_FroMid.mp3", "singleCardDeal.ogg", "cardOpen.mp3",
    "cardTip.mp3", "bonus.mp3", "newStar.mp3", "newAquarium.mp3", "tipsShow.mp3", "purechase_complete.mp3",
    "starDown.mp3", "dailyChallenge.mp3", "touchFish.mp3", "touchDecorations.mp3", "lockBreak.mp3", "luckyCard.mp3",
    "luckyCard2.mp3", "collectionNum.mp3", "collectionBonus.mp3", "rareBox.mp3", "rareOpen.mp3", "gameSuccess.mp3",
    "gameSuccessWow.mp3", "shellHelp.mp3", "dailyBonusDisplay.mp3", "dailyBonusBox.mp3", "diceRotation.mp3",
    "LightFly.mp3", "specialBonus.mp3", "miniAttack.mp3", "miniFailed.mp3", "miniWin.mp3", "miniTowerUp.mp3",
    "feedFish.mp3", "feedGold.mp3", "jumpWater.mp3", "saveFail.mp3", "saveWater.mp3", "Warning.mp3", "bomb.mp3",
    "seaMonster.mp3", "seaMstBombFly.mp3" };

GameSound* GameSound::sharedGameSound()
{
    static auto* sound = new GameSound;
    return sound;
}

GameSound::GameSound()
{
    using enum SoundEffect;
    // Just the effects listed here are gated, since one without an entry is let through. Minus
    // infinity makes the first play pass whatever the clock says.
    for (auto effect : { SingleCardDeal, CardDeal, Gold, CardOpen, TipsShow, Bubble, TouchFish, TouchDecorations,
             Button, CollectionNumber })
        m_lastPlayed[effect] = -std::numeric_limits<double>::infinity();
}

std::string GameSound::fileWithSoundEffect(SoundEffect effect)
{
    auto number = size_t(effect);
    // A number past the end gives the same empty name as the gaps in the table, and callers take
    // that as "no file". A negative number becomes a huge size_t and ends here too.
    return number < std::size(Effects) ? Effects[number] : "";
}

std::string GameSound::fileWithSuitCombeSound(int count) { return "suitScore" + std::to_string(count) + ".mp3"; }

bool GameSound::checkSoundEffectPlayEnable(SoundEffect effect)
{
    auto last = m_lastPlayed.find(effect);
    if (last == m_lastPlayed.end())
        return true;
    double now = stage::steadyTime();
    if (now - last->second <= ShortestGap)
        return false;
    // Noted for allowed plays alone, so refused ones do not prolong the silence: of plays at 0,
    // 0.05 and 0.07 seconds the first and the third are heard.
    last->second = now;
    return true;
}

int GameSound::playEffect(SoundEffect effect, bool loop)
{
    std::string file = fileWithSoundEffect(effect);
    // The gate comes last because passing it records a time, which must not happen for an effect
    // that is switched off or has no file. The 0 means that nothing was played.
    if (file.empty() || !appSetting()->getIsEffectSoundOn() || !checkSoundEffectPlayEnable(effect))
        return 0;
    return Sound::shared().playEffect(file, loop);
}

void GameSound::stopEffect(int id) { Sound::shared().stopEffect(id); }

void GameSound::playSuitCollectSoundEffect(int count)
{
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
    std::string file = fileWithSoundEffect(effect);
    // Does not ask for the setting, unlike preloading: the file may have been loaded before the
    // player switched effects off.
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
    // Noted for any value, though Music is the one that has a file to start.
    m_current = music;
    if (music == SoundBackground::Music)
        Sound::shared().playMusic(Music, true);
}

void GameSound::playBackground(SoundBackground music)
{
    // Asking for None and asking while music is switched off both stop what is playing.
    if (music == SoundBackground::None || !appSetting()->getIsBackgroundSoundOn())
        return stopBackground();
    // Lets screens ask for the same music repeatedly without starting it from the beginning.
    if (music == m_current)
        return;
    m_last = music;
    start(music);
}

void GameSound::stopBackground()
{
    Sound::shared().stopMusic();
    // Forgetting both lets the same music start again later, and keeps playLastBackgroundSound
    // silent until playBackground has started something.
    m_current = m_last = SoundBackground::None;
}

void GameSound::playLastBackgroundSound()
{
    if (m_last != SoundBackground::None && appSetting()->getIsBackgroundSoundOn() && !Sound::shared().isMusicPlaying())
        start(m_last);
}

void GameSound::fadeToBackground(SoundBackground music, float volume)
{
    // Set first, so that new music begins at this volume. It also applies when the same music
    // simply plays on.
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
