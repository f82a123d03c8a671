#include "stage/sound/Sound.h"

#include "stage/files/Files.h"

#include <SDL.h>
#include <algorithm>
#include <cmath>

namespace stage {

static constexpr int Rate = 44100;
// Samples mixed at once: a fiftieth of a second behind the picture.
static constexpr int Chunk = 1024;

Sound& Sound::shared()
{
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
    if (m_open)
        return;
    // Effects keep the form in which they were loaded: another device has to take it, too.
    m_open = Mix_OpenAudioDevice(Rate, AUDIO_S16SYS, 2, Chunk, nullptr, 0) == 0;
    if (!m_open)
        return;
    Mix_AllocateChannels(Voices);
    startMusic();
}

void Sound::close()
{
    if (!m_open)
        return;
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
    m_music = nullptr;
    m_musicFile = file;
    m_musicBytes = std::move(*bytes);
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
    m_tune = { std::string(file), loop, 0 };
    startMusic();
}

void Sound::startMusic()
{
    if (!m_tune || !loadMusic(m_tune->file))
        return;
    setMusicVolume(m_volume);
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
        if (!m_voices[i].loops && (oldest < 0 || m_voices[i].id < m_voices[oldest].id))
            oldest = i;
    }
    if (oldest >= 0)
        Mix_HaltChannel(oldest);
    return oldest;
}

int Sound::playEffect(std::string_view file, bool loop, float pan, float gain)
{
    Mix_Chunk* chunk = effect(file);
    int voice = chunk ? freeVoice() : -1;
    if (voice < 0)
        return 0;
    auto share = [](float part, int whole) { return int(std::lround(std::clamp(part, 0.0f, 1.0f) * whole)); };
    Mix_Volume(voice, share(gain, MIX_MAX_VOLUME));
    Mix_SetPanning(voice, Uint8(share(1 - pan, 255)), Uint8(share(1 + pan, 255)));
    if (Mix_PlayChannel(voice, chunk, loop ? -1 : 0) < 0)
        return 0;
    m_voices[voice] = { ++m_lastId, loop };
    return m_lastId;
}

void Sound::stopEffect(int id)
{
    for (int i = 0; i < Voices; ++i) {
        if (id > 0 && m_voices[i].id == id)
            Mix_HaltChannel(i);
    }
}

}
