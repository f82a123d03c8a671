/*
 * Plays one music and up to 32 overlapping effects through SDL_mixer. What should sound is kept
 * apart from the device, in the tune and the voices, so that close() can note how far each has got
 * and open() can start it again from there. Calls to the mixer depend on the device being open.
 * Loaded effects outlive a closing, while the music is freed and loaded anew.
 */
#include "stage/sound/Sound.h"

#include "stage/base/Clock.h"
#include "stage/files/Files.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>

namespace stage {

// Samples a second, and the bytes of one for both ears.
static constexpr int Rate = 44100, SampleBytes = 4;
// Samples mixed at once: a fiftieth of a second behind the picture.
static constexpr int Chunk = 1024;

Sound& Sound::shared()
{
    // Never deleted, so no destructor calls the mixer while the program ends.
    static auto* sound = new Sound;
    return *sound;
}

Sound::Sound()
{
    // An app on a phone has no main() for SDL to wait for.
    SDL_SetMainReady();
    open();
}

void Sound::open()
{
    // The mixer counts its openings, and a second one would need a second close.
    if (m_open)
        return;
    // Effects keep the form in which they were loaded: another device has to take it, too.
    m_open = Mix_OpenAudioDevice(Rate, AUDIO_S16SYS, 2, Chunk, nullptr, 0) == 0;
    if (!m_open)
        return;
    Mix_AllocateChannels(Voices);
    startMusic();
    for (int i = 0; i < Voices; ++i) {
        // close() left minus the time already heard. An effect begun at 100 and closed at 103
        // holds -3; opened at 200 it counts as begun at 197.
        m_voices[i].began += steadyTime();
        startVoice(i);
    }
}

void Sound::close()
{
    if (!m_open)
        return;
    for (int i = 0; i < Voices; ++i) {
        m_voices[i].began -= steadyTime();
        // Has run out, so open() must not consider it again.
        if (!Mix_Playing(i))
            m_voices[i].id = 0;
    }
    // True for paused music, too. The position has to be read before the music is freed.
    if (Mix_PlayingMusic())
        m_tune->position = Mix_GetMusicPosition(m_music.get());
    else
        m_tune.reset();
    // Its decoder belongs to the device.
    m_music = nullptr;
    Mix_CloseAudio();
    m_open = false;
}

bool Sound::loadMusic(std::string_view file)
{
    if (m_music && m_musicFile == file)
        return true;
    auto bytes = m_open ? Files::shared().read(file) : std::nullopt;
    if (!bytes)
        return false;
    // The old music reads from the bytes, so it has to go before they are replaced.
    m_music = nullptr;
    m_musicFile = file;
    m_musicBytes = std::move(*bytes);
    // The bytes are not copied; the 1 lets the mixer free only the reader around them.
    m_music.reset(Mix_LoadMUS_RW(SDL_RWFromConstMem(m_musicBytes.data(), int(m_musicBytes.size())), 1));
    return m_music != nullptr;
}

void Sound::preloadMusic(std::string_view file)
{
    // What sounds, or waits to go on, is not cut off for it.
    if (m_open && !Mix_PlayingMusic())
        loadMusic(file);
}

void Sound::playMusic(std::string_view file, bool loop)
{
    // With the device closed this is merely remembered, and open() starts it.
    m_tune = { std::string(file), loop, 0 };
    startMusic();
}

void Sound::startMusic()
{
    if (!m_tune || !loadMusic(m_tune->file))
        return;
    // A volume set while the device was closed has not reached the mixer yet.
    setMusicVolume(m_volume);
    // A fade of no length, since this call accepts a position to start from.
    Mix_FadeInMusicPos(m_music.get(), m_tune->loops ? -1 : 1, 0, m_tune->position);
}

void Sound::stopMusic()
{
    m_tune.reset();
    if (m_open)
        Mix_HaltMusic();
}

void Sound::pauseMusic()
{
    if (m_open)
        Mix_PauseMusic();
}

void Sound::resumeMusic()
{
    if (m_open)
        Mix_ResumeMusic();
}

bool Sound::isMusicPlaying() const { return m_open && Mix_PlayingMusic() && !Mix_PausedMusic(); }

void Sound::setMusicVolume(float volume)
{
    m_volume = std::clamp(volume, 0.0f, 1.0f);
    if (m_open)
        Mix_VolumeMusic(int(std::lround(m_volume * MIX_MAX_VOLUME)));
}

Mix_Chunk* Sound::effect(std::string_view file)
{
    if (!m_open)
        return nullptr;
    if (auto known = m_effects.find(file); known != m_effects.end())
        return known->second.get();
    auto bytes = Files::shared().read(file);
    Mix_Chunk* chunk = bytes ? Mix_LoadWAV_RW(SDL_RWFromConstMem(bytes->data(), int(bytes->size())), 1) : nullptr;
    if (chunk)
        m_effects[std::string(file)].reset(chunk);
    // A failure is not remembered, so the next call reads the file again.
    return chunk;
}

void Sound::unloadEffect(std::string_view file)
{
    if (auto known = m_effects.find(file); known != m_effects.end())
        m_effects.erase(known);
}

int Sound::freeVoice()
{
    int oldest = -1;
    for (int i = 0; i < Voices; ++i) {
        if (!Mix_Playing(i))
            return i;
        // Ids only grow, so the lowest belongs to the oldest. When all voices loop, none is given
        // up and the answer is -1.
        if (!m_voices[i].loops && (oldest < 0 || m_voices[i].id < m_voices[oldest].id))
            oldest = i;
    }
    if (oldest >= 0)
        Mix_HaltChannel(oldest);
    return oldest;
}

bool Sound::startVoice(int number)
{
    const Voice& voice = m_voices[number];
    Mix_Chunk* chunk = voice.id ? effect(voice.file) : nullptr;
    if (!chunk)
        return false;
    // Rounded to whole samples before the bytes are counted, so that left and right do not swap:
    // half a second is 22050 * 4 = 88200 bytes.
    auto heard = Uint32((steadyTime() - voice.began) * Rate) * SampleBytes;
    // Only the place within the present round matters.
    if (voice.loops)
        heard %= chunk->alen;
    if (heard >= chunk->alen)
        return false;
    auto share = [](float part, int whole) { return int(std::lround(std::clamp(part, 0.0f, 1.0f) * whole)); };
    Mix_Volume(number, share(voice.gain, MIX_MAX_VOLUME));
    // In the middle both sides are full, and panning only lowers the far one: 0.5 gives 128 left
    // and 255 right.
    Mix_SetPanning(number, Uint8(share(1 - voice.pan, 255)), Uint8(share(1 + voice.pan, 255)));
    // The mixer looks only now where it begins.
    chunk->abuf += heard;
    chunk->alen -= heard;
    bool started = Mix_PlayChannel(number, chunk, voice.loops ? -1 : 0) >= 0;
    // Later rounds begin at the chunk's own start, and freeing it needs that address.
    chunk->abuf -= heard;
    chunk->alen += heard;
    return started;
}

int Sound::playEffect(std::string_view file, bool loop, float pan, float gain)
{
    // The file is loaded first, so a missing one does not cost another effect its voice.
    int voice = effect(file) ? freeVoice() : -1;
    if (voice < 0)
        return 0;
    m_voices[voice] = { ++m_lastId, std::string(file), loop, pan, gain, steadyTime() };
    return startVoice(voice) ? m_lastId : 0;
}

void Sound::stopEffect(int id)
{
    for (int i = 0; i < Voices; ++i) {
        // 0 marks a voice without an effect and must not match.
        if (id <= 0 || m_voices[i].id != id)
            continue;
        // Cleared with the device closed as well, or open() would start it again.
        m_voices[i].id = 0;
        if (m_open)
            Mix_HaltChannel(i);
    }
}

}
