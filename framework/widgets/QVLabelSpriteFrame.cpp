/*
 * Builds a text from one picture for each character, found by name among the loaded sprite frames.
 * Any change of text or spacing goes through updateFontChars(), which hides all pictures, has
 * show() reuse or create those it needs, and lays them out line by line. The size of the node
 * follows from that layout.
 */
#include "framework/widgets/QVLabelSpriteFrame.h"

#include "stage/base/Text.h"
#include "stage/files/Files.h"

using namespace stage;

namespace quorvane {

QVLabelSpriteFrame::QVLabelSpriteFrame()
{
    setAnchor({ 0.5f, 0.5f });
    setCascadesOpacity(true);
    setCascadesColor(true);
}

bool QVLabelSpriteFrame::init(std::string_view text, std::string_view prefix)
{
    // The prefix must be set before the text, because setting the text already looks up the
    // frames.
    m_prefix = prefix;
    setString(text);
    return Node::init();
}

void QVLabelSpriteFrame::setString(std::string_view text)
{
    if (text == m_text)
        return;
    m_text = text;
    updateFontChars();
}

void QVLabelSpriteFrame::setCharacterOffset(Point offset)
{
    if (offset == m_offset)
        return;
    m_offset = offset;
    updateFontChars();
}

Picture* QVLabelSpriteFrame::show(size_t index, char32_t character)
{
    m_frameName = m_prefix;
    appendUtf8(m_frameName, character);
    chooseVariant(character, m_frameName);
    m_frameName += ".png";
    // A prefix of "num_" and the character 7 ask for "num_7.png", unless chooseVariant() alters
    // the name.
    Frame* frame = Sheets::shared().frame(m_frameName);
    if (!frame) {
        // A space may do without a picture and becomes a plain gap; other characters are reported
        // as missing.
        if (character != ' ')
            Files::shared().missing(m_frameName);
        return nullptr;
    }
    // A reference to the slot, so a new picture is stored there and reused for whatever character
    // later stands at this index.
    auto*& picture = m_pictures[index];
    if (picture) {
        picture->setFrame(frame);
    } else {
        picture = Picture::create(frame);
        picture->setAnchor({});
        addChild(picture);
    }
    picture->setVisible(true);
    picture->setOpacity(255);
    return picture;
}

void QVLabelSpriteFrame::updateFontChars()
{
    for (auto* picture : m_pictures) {
        if (picture)
            picture->setVisible(false);
    }
    toCodepoints(m_text, m_characters);
    // Never shrinks: after a shorter text the pictures left over stay hidden, ready for a longer
    // one.
    m_pictures.resize(std::max(m_pictures.size(), m_characters.size()));

    struct Line {
        float width = 0;
        float height = 0;
        // Of the widest character so far: a gap is as wide.
        float widest = 0;
        float pen = 0;
        bool begun = false;
    } line;
    Size size;
    size_t first = 0;
    // Lines stand below each other from the top, and all go up by the height of the whole in the end.
    auto endLine = [&](size_t end) {
        size.height += line.height;
        for (; first < end; ++first) {
            if (auto* picture = m_pictures[first])
                picture->setPosition({ picture->getPosition().x, -size.height });
        }
        size.width = std::max(size.width, line.width);
        // Starts the next line with an empty pen and width; first already points past the
        // characters placed.
        line = {};
    };
    for (size_t i = 0; i < m_characters.size(); ++i) {
        if (m_characters[i] == '\n') {
            endLine(i);
            size.height += m_offset.y;
        } else if (auto* picture = show(i, m_characters[i])) {
            Size own = picture->getContentSize();
            picture->setPosition({ line.pen, 0 });
            // The offset counts only between characters: two that are 10 wide, 2 apart, make 22,
            // while the pen stands at 24 for the next one.
            line.width += own.width + (line.begun ? m_offset.x : 0);
            line.height = std::max(line.height, own.height);
            line.widest = std::max(line.widest, own.width);
            line.pen += own.width + m_offset.x;
            line.begun = true;
        } else {
            line.width += line.widest + m_offset.x;
            line.pen += line.widest;
        }
    }
    // The last line has no newline to end it, so it is closed here.
    endLine(m_characters.size());
    for (auto* picture : m_pictures) {
        if (picture)
            picture->setPosition(picture->getPosition() + Point { 0, size.height });
    }
    setContentSize(size);
}

}
