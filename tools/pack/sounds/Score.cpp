#include "Score.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <optional>
#include <sstream>

namespace pack {

namespace {

    std::optional<float> number(const std::string& word)
    {
        char* end = nullptr;
        float value = std::strtof(word.c_str(), &end);
        return !word.empty() && !*end ? std::optional(value) : std::nullopt;
    }

    // "F#5" in hertz; 0 when it is no note.
    float pitchOf(const std::string& name)
    {
        static const std::string letters = "C D EF G A B";
        size_t step = name.empty() ? std::string::npos : letters.find(name[0]);
        if (step == std::string::npos || name[0] == ' ')
            return 0;
        size_t at = 1;
        int shift = 0;
        if (at < name.size() && (name[at] == '#' || name[at] == 'b'))
            shift = name[at++] == '#' ? 1 : -1;
        if (at + 1 != name.size() || !std::isdigit(static_cast<unsigned char>(name[at])))
            return 0;
        int semitones = 12 * (name[at] - '4') + static_cast<int>(step) + shift - 9;
        return 440 * std::pow(2.0f, static_cast<float>(semitones) / 12);
    }

    std::vector<std::string> split(const std::string& text, char separator)
    {
        std::vector<std::string> parts;
        std::istringstream stream(text);
        for (std::string part; std::getline(stream, part, separator);)
            parts.push_back(part);
        return parts;
    }

    // One text file: sections in brackets, their lines told apart by the first word.
    class Reader {
    public:
        Reader(const std::filesystem::path& path, Orchestra& orchestra, std::vector<std::string>& mistakes)
            : path_(path)
            , orchestra_(orchestra)
            , mistakes_(mistakes)
        {
        }

        void read(bool instruments)
        {
            std::ifstream file(path_);
            for (std::string text; std::getline(file, text); ) {
                ++line_;
                size_t note = text.find("  #"); // "#" alone is a sharp
                if (note != std::string::npos || (note = text.find('#')) == 0)
                    text.resize(note);
                std::istringstream stream(text);
                std::vector<std::string> words;
                for (std::string word; stream >> word;)
                    words.push_back(word);
                if (words.empty())
                    endOfBlock();
                else if (words[0].front() == '[' && words[0].back() == ']')
                    open(words[0].substr(1, words[0].size() - 2), instruments);
                else if (instruments ? !instrumentLine(words) : !soundLine(words))
                    mistake("cannot read \"" + text + "\"");
            }
            endOfBlock();
        }

    private:
        void mistake(const std::string& what)
        {
            mistakes_.push_back(path_.filename().string() + ":" + std::to_string(line_) + ": " + what);
        }

        void open(const std::string& name, bool instruments)
        {
            endOfBlock();
            if (instruments) {
                instrument_ = &orchestra_.instruments[name];
                return;
            }
            orchestra_.sounds.emplace_back().file = name;
            step_ = 0.1f;
        }

        bool instrumentLine(const std::vector<std::string>& words)
        {
            std::vector<float> values;
            for (size_t i = 1; i < words.size(); ++i) {
                if (!number(words[i]))
                    return false;
                values.push_back(*number(words[i]));
            }
            size_t count = values.size();
            if (!instrument_ || !count)
                return false;
            values.resize(4, 1);
            Instrument& it = *instrument_;
            const std::string& key = words[0];
            if (key == "tone" && count <= 3)
                it.tones.push_back({values[0], values[1], values[2]});
            else if (key == "breath")
                it.breaths.push_back({values[0], values[1], values[2], values[3]});
            else if (key == "attack" && count == 1)
                it.attack = values[0];
            else if (key == "ring" && count == 1)
                it.ring = values[0];
            else if (key == "release" && count == 1)
                it.release = values[0];
            else if (key == "place" && count == 1)
                it.place = values[0];
            else if (key == "slide" && count == 3)
                it.slideFrom = values[0], it.slideTo = values[1], it.slideTime = values[2];
            else if (key == "wobble" && count == 2)
                it.wobbleDepth = values[0], it.wobbleRate = values[1];
            else
                return false;
            return true;
        }

        bool soundLine(const std::vector<std::string>& words)
        {
            if (orchestra_.sounds.empty())
                return false;
            Sound& sound = orchestra_.sounds.back();
            std::optional<float> value = words.size() == 2 ? number(words[1]) : std::nullopt;
            if (words[0] == "loop" && words.size() == 1)
                sound.loop = true;
            else if (words[0] == "step" && value)
                endOfBlock(), step_ = *value;
            else if (words[0] == "room" && value)
                sound.room = *value;
            else if (words[0] == "loud" && value)
                sound.loud = *value;
            else
                return voice(sound, words);
            return true;
        }

        // "marimba 0.8  D5 . F#5+A5 - | A4>D5": a step each; "." is silence, "-" holds on, "+" sounds together.
        bool voice(Sound& sound, const std::vector<std::string>& words)
        {
            auto found = orchestra_.instruments.find(words[0]);
            if (found == orchestra_.instruments.end())
                return false;
            size_t first = 1;
            float level = 1;
            if (words.size() > 1 && number(words[1]))
                level = *number(words[first++]);
            float at = sound.length;
            size_t held = 0; // how many notes a "-" makes longer
            for (size_t i = first; i < words.size(); ++i) {
                const std::string& word = words[i];
                if (word == "|")
                    continue;
                if (word == "-") {
                    for (size_t k = 0; k < held; ++k)
                        sound.notes[sound.notes.size() - 1 - k].length += step_;
                } else {
                    held = 0;
                    for (const std::string& name : word == "." ? std::vector<std::string>() : split(word, '+')) {
                        auto ends = split(name, '>');
                        float pitch = pitchOf(ends.front());
                        float toPitch = pitchOf(ends.back());
                        if (!pitch || !toPitch)
                            return false;
                        sound.notes.push_back({&found->second, at, step_, pitch, toPitch, level});
                        ++held;
                    }
                }
                at += step_;
            }
            blockEnd_ = std::max(blockEnd_, at);
            return true;
        }

        // Voices without an empty line between them sound together; the next block follows when they end.
        void endOfBlock()
        {
            if (blockEnd_ > 0)
                orchestra_.sounds.back().length = blockEnd_;
            blockEnd_ = 0;
        }

        std::filesystem::path path_;
        Orchestra& orchestra_;
        std::vector<std::string>& mistakes_;
        Instrument* instrument_ = nullptr;
        int line_ = 0;
        float step_ = 0.1f;
        float blockEnd_ = 0;
    };

} // namespace

Orchestra readScores(const std::filesystem::path& folder, std::vector<std::string>& mistakes)
{
    Orchestra orchestra;
    Reader(folder / "instruments.txt", orchestra, mistakes).read(true);
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".txt" && entry.path().filename() != "instruments.txt")
            files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    for (const auto& file : files)
        Reader(file, orchestra, mistakes).read(false);
    return orchestra;
}

} // namespace pack
