#pragma once

#include <SDL_mixer.h>
#include <array>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace stage {

// One music and many effects, by file name. A missing file and a machine without sound are silent, never an error.
class Sound {
public:
    static Sound& shared();

    // The loudspeaker. A phone stays awake for as long as it is open, also when nothing sounds. What sounded goes on
    // with the next open(), or with the one after it when somebody else has the loudspeaker then.
    void open();
    void close();

    void preloadMusic(std::string_view file);
    void playMusic(std::string_view file, bool loop);
    // The music stays loaded.
    void stopMusic();
    void pauseMusic();
    // Goes on with what pauseMusic() stopped; anything else stays silent.
    void resumeMusic();
    bool isMusicPlaying() const;
    // 0 to 1.
    float getMusicVolume() const { return m_volume; }
    void setMusicVolume(float volume);

    // Pan from -1, left, to 1, right. The answer is an id to stop it by, 0 when nothing started. One effect may overlap
    // itself; when too many sound at once, the oldest that does not loop ends.
    int playEffect(std::string_view file, bool loop = false, float pan = 0, float gain = 1);
    void stopEffect(int id);
    void preloadEffect(std::string_view file) { effect(file); }
    void unloadEffect(std::string_view file);

private:
    static constexpr int Voices = 32;
    struct Voice {
        int id = 0;
        std::string file {};
        bool loops = false;
        float pan = 0, gain = 1;
        // By the steady clock; while the loudspeaker is closed, from then on.
        double began = 0;
    };
    struct Free {
        void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
        void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
    };

    // The music that plays or is paused.
    struct Tune {
        std::string file;
        bool loops;
        // Where open() takes it up, in seconds.
        double position;
    };

    Sound();
    void startMusic();
    bool loadMusic(std::string_view file);
    Mix_Chunk* effect(std::string_view file);
    int freeVoice();
    // From where it has got to.
    bool startVoice(int number);

    bool m_open = false;
    float m_volume = 1;
    std::optional<Tune> m_tune;
    std::string m_musicFile;
    // The music is read from here while it plays.
    std::string m_musicBytes;
    std::unique_ptr<Mix_Music, Free> m_music;
    std::map<std::string, std::unique_ptr<Mix_Chunk, Free>, std::less<>> m_effects;
    std::array<Voice, Voices> m_voices;
    int m_lastId = 0;
};

}
