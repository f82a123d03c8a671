#pragma once

#include "stage/nodes/PictureBatch.h"

#include <vector>

namespace quorvane {

// A short text, mostly a number, set from one picture for each character: the frame named prefix + character + ".png".
// Some sets have letters that stand for a sign or a word. A character without a picture leaves a gap.
class QVLabelSpriteFrame : public stage::PictureBatch {
public:
    static QVLabelSpriteFrame* create(std::string_view text, std::string_view prefix)
    {
        return stage::make<QVLabelSpriteFrame>(text, prefix);
    }
    // The second prefix stands between the first and the character.
    static QVLabelSpriteFrame* createWithPrefixes(
        std::string_view text, std::string_view prefix, std::string_view second)
    {
        return create(text, std::string(prefix).append(second));
    }
    QVLabelSpriteFrame();
    bool init(std::string_view text, std::string_view prefix);

    const std::string& getString() const { return m_text; }
    void setString(std::string_view text);
    // Added between characters, and between lines. Drawn digits often overlap a little.
    void setCharacterOffset(stage::Point offset);

protected:
    // Turns the name of a character's picture, without ".png", into that of another.
    virtual void chooseVariant(char32_t, std::string&) const { }
    void updateFontChars();

private:
    stage::Picture* show(size_t index, char32_t character);

    std::string m_text;
    std::string m_prefix;
    stage::Point m_offset { 0, 1 };
    // One for each character; those left over are hidden and wait.
    std::vector<stage::Picture*> m_pictures;
    // Kept from text to text, so that a running counter allocates nothing.
    std::u32string m_characters;
    std::string m_frameName;
};

}
