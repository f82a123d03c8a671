#pragma once

#include "stage/fonts/Typeface.h"
#include "stage/nodes/Node.h"

#include <string>

namespace stage {

enum class Align { Left, Centre, Right };
enum class VerticalAlign { Top, Centre, Bottom };

// A text in one font. Font, line width, spacing, looks and text are set in any order and at any time, and the size is
// right at once: the text block without shadow and outline. Colour and shown opacity always reach the letters.
class Label : public Node {
public:
    explicit Label(Align align = Align::Left, VerticalAlign vertical = VerticalAlign::Top);

    const std::string& getString() const { return m_text; }
    void setString(std::string_view text);

    // False when the font is missing or unreadable; the label then keeps the one it has.
    bool setBitmapFont(std::string_view file);
    // A font file, with its size in points. A name that is no file takes the default font.
    void setFontName(std::string_view file);
    void setFontSize(float points);
    // Of either kind of font; 0 without one.
    float getFontSize() const { return m_typeface ? m_typeface->em() : 0; }
    // How a font file's letters look; a bitmap font brings its own colours.
    void setTextColor(ColorAlpha color) { m_look.color = color; }
    void setShadow(ColorAlpha color, Point offset, float blur);
    void setOutline(ColorAlpha color, float width);

    // Lines wrap at this width; 0 never wraps.
    void setLineWidth(float points);
    // Added to each line's height, and between letters; may be negative.
    void setLineSpacing(float points);
    void setLetterSpacing(float points);
    // Breaks a word that is longer than the line.
    void setBreaksAnywhere(bool on);
    // A fixed box instead of the text's own size. A side of 0 still follows the text.
    void setBox(Size box);

    // From the first call on the letters are nodes of their own, in reading order, which can move and take actions. A
    // new text makes new ones.
    const std::vector<Ref<Node>>& letterNodes();

    void draw(Canvas& canvas, const Paint& paint) override;

private:
    struct Line {
        size_t start;
        size_t length;
        float width;
    };
    template <class T> void change(T& member, const T& value);
    void loadFontFile();
    void arrange();
    void breakLines();
    void endLine(size_t start, size_t end);
    void makeLetterNodes();

    Align m_align;
    VerticalAlign m_vertical;
    std::string m_text;
    std::string m_fontName;
    float m_fontSize = 12;
    TextLook m_look;
    float m_lineWidth = 0;
    float m_lineSpacing = 0;
    float m_letterSpacing = 0;
    bool m_breaksAnywhere = false;
    Size m_box;

    Ref<Typeface> m_typeface;
    // Kept from text to text, so that a counter allocates nothing.
    std::u32string m_characters;
    std::vector<float> m_advances;
    std::vector<Line> m_lines;
    std::vector<Typeface::Letter> m_letters;
    bool m_hasLetterNodes = false;
    std::vector<Ref<Node>> m_letterNodes;
};

// A label with a bitmap font from the start; null when the font is missing.
class BitmapLabel : public Label {
public:
    using Label::Label;
    static BitmapLabel* create(std::string_view font, std::string_view text, Align align = Align::Left);
};

// A label set from a font file.
class FontLabel : public Label {
public:
    using Label::Label;
    static FontLabel* create(std::string_view font, float size, std::string_view text, Align align = Align::Left);
};

}
