/*
 * Breaks a text into lines and places its letters. Setters that affect the layout store their
 * value and call arrange(), which builds m_lines and m_letters anew: the typeface measures the
 * characters, breakLines() cuts them into lines, and the typeface writes each line at its place.
 * draw() paints all letters at once until letterNodes() is first called; from then on child nodes
 * show them, and arrange() replaces these as well.
 */
#include "stage/nodes/Label.h"

#include "stage/base/Text.h"
#include "stage/fonts/BitmapFont.h"
#include "stage/fonts/FileFont.h"
#include "stage/fonts/LineBreaks.h"

#include <algorithm>

namespace stage {

Label::Label(Align align, VerticalAlign vertical)
    : m_align(align)
    , m_vertical(vertical)
{
    setAnchor({ 0.5f, 0.5f });
}

template <class T> void Label::change(T& member, const T& value)
{
    // Arranging again for an equal value would also replace the letter nodes.
    if (member == value)
        return;
    member = value;
    arrange();
}

void Label::setLineWidth(float points) { change(m_lineWidth, points); }
void Label::setLineSpacing(float points) { change(m_lineSpacing, points); }
void Label::setLetterSpacing(float points) { change(m_letterSpacing, points); }
void Label::setBreaksAnywhere(bool on) { change(m_breaksAnywhere, on); }
void Label::setBox(Size box) { change(m_box, box); }

void Label::setString(std::string_view text)
{
    if (m_text == text)
        return;
    m_text = text;
    // Lines and advances count in code points, not in bytes.
    toCodepoints(text, m_characters);
    arrange();
}

bool Label::setBitmapFont(std::string_view file)
{
    auto font = BitmapFont::load(file);
    // The former typeface and layout stay.
    if (!font)
        return false;
    m_typeface = font;
    arrange();
    return true;
}

void Label::setFontName(std::string_view file)
{
    m_fontName = file;
    loadFontFile();
}

void Label::setFontSize(float points)
{
    m_fontSize = points;
    // Under a bitmap font the size is only stored, until setFontName() loads a file with it.
    if (as<FileFont>(m_typeface.get()))
        loadFontFile();
}

void Label::loadFontFile()
{
    m_typeface = FileFont::load(m_fontName, m_fontSize);
    arrange();
}

void Label::setShadow(ColorAlpha color, Point offset, float blur)
{
    m_look.shadow = color;
    m_look.shadowOffset = offset;
    m_look.shadowBlur = blur;
}

void Label::setOutline(ColorAlpha color, float width)
{
    m_look.outline = color;
    m_look.outlineWidth = width;
}

void Label::arrange()
{
    m_lines.clear();
    m_letters.clear();
    Size size;
    float lineHeight = m_typeface ? m_typeface->lineHeight() + m_lineSpacing : 0;
    if (m_typeface && !m_characters.empty()) {
        m_typeface->measure(m_characters, m_letterSpacing, m_advances);
        breakLines();
        for (const Line& line : m_lines)
            size.width = std::max(size.width, line.width);
        // A negative line spacing may outweigh the line height; the size stays at 0 then.
        size.height = std::max(lineHeight * m_lines.size(), 0.0f);
    }
    float textHeight = size.height;
    // A side of the box above 0 replaces that of the text, which may stick out of it.
    if (m_box.width > 0)
        size.width = m_box.width;
    if (m_box.height > 0)
        size.height = m_box.height;
    setContentSize(size);

    // The alignment's number counts halves of the free height. For a text 60 high in a box of 100,
    // 0 starts at 100, 1 at 80 and 2 at 60.
    float top = size.height - (size.height - textHeight) * int(m_vertical) / 2;
    for (const Line& line : m_lines) {
        float left = (size.width - line.width) * int(m_align) / 2;
        m_typeface->write(std::u32string_view(m_characters).substr(line.start, line.length), { left, top },
            m_letterSpacing, m_letters);
        top -= lineHeight;
    }
    if (m_hasLetterNodes)
        makeLetterNodes();
}

// Fills each line as far as it goes and cuts at the last place allowed. Needs m_advances for all
// characters. Without a limit only line feeds end a line.
void Label::breakLines()
{
    float limit = m_lineWidth > 0 ? m_lineWidth : m_box.width;
    size_t count = m_characters.size();
    // The last place where the line may end; none while it equals the start.
    size_t start = 0, place = 0;
    float width = 0;
    for (size_t i = 0; i < count; ++i) {
        char32_t character = m_characters[i];
        if (character == U'\n') {
            endLine(start, i);
            start = place = i + 1;
            width = 0;
            continue;
        }
        if (i > start && mayBreak(m_characters[i - 1], character))
            place = i;
        width += m_advances[i];
        // A space may pass the limit, since a break after it drops it.
        if (limit <= 0 || width <= limit || character == U' ')
            continue;
        // A word too long for the line is cut before this character. The first character of a line
        // stays even if it is too wide alone, so every line gets on.
        if (place == start && m_breaksAnywhere && !clings(character))
            place = i;
        // With advances of 10 and a limit of 50, "abc defg" is too wide at the "e". If the place
        // is before the "d", the line becomes "abc", 30 wide, and the next one begins with "de",
        // 20 wide.
        if (place > start) {
            // Spaces at the break belong to neither line.
            size_t end = place;
            while (end > start && m_characters[end - 1] == U' ')
                --end;
            endLine(start, end);
            start = place;
            width = 0;
            for (size_t k = start; k <= i; ++k)
                width += m_advances[k];
        }
    }
    // A text that ends with a line feed gets an empty last line.
    endLine(start, count);
}

void Label::endLine(size_t start, size_t end)
{
    // Summed anew, because the running width also holds the dropped spaces and what moved on to
    // the next line.
    float width = 0;
    for (size_t i = start; i < end; ++i)
        width += m_advances[i];
    m_lines.push_back({ start, end - start, width });
}

namespace {
// One letter of a label as a node, to be moved or turned by itself. It has its own copy of the
// letter's pictures, as the label rebuilds its list; there must be at least one.
class LetterNode : public Node {
public:
    LetterNode(Typeface* typeface, std::span<const Typeface::Letter> letters, Size size, const TextLook& look)
        : m_typeface(typeface)
        , m_letters(letters.begin(), letters.end())
        , m_look(look)
    {
        // The pen is at the letter's upper left. With a pen of (30, 100) and a size of 10 x 20 the
        // corner is (30, 80), the pen becomes (0, 20) and the node's position (35, 90).
        Point corner = m_letters[0].pen - Point { 0, size.height };
        for (auto& letter : m_letters)
            letter.pen -= corner;
        setAnchor({ 0.5f, 0.5f });
        setContentSize(size);
        setPosition(corner + size.centre());
    }
    void draw(Canvas& canvas, const Paint& paint) override { m_typeface->draw(canvas, paint, m_letters, m_look); }

private:
    Ref<Typeface> m_typeface;
    std::vector<Typeface::Letter> m_letters;
    TextLook m_look;
};
}

// There is no way back to drawing in one go. The next arrangement replaces the nodes in this list,
// so it must be read again after a change.
const std::vector<Ref<Node>>& Label::letterNodes()
{
    if (!m_hasLetterNodes) {
        m_hasLetterNodes = true;
        // The letters are children now, and the label's opacity and colour have to reach them.
        setCascadesOpacity(true);
        setCascadesColor(true);
        makeLetterNodes();
    }
    return m_letterNodes;
}

void Label::makeLetterNodes()
{
    for (auto& node : m_letterNodes)
        node->removeFromParent();
    m_letterNodes.clear();
    for (size_t i = 0, next; i < m_letters.size(); i = next) {
        // Several pictures at one place are one letter.
        Point pen = m_letters[i].pen;
        for (next = i + 1; next < m_letters.size() && m_letters[next].pen == pen;)
            ++next;
        auto* node = pooled(new LetterNode(m_typeface, std::span(m_letters).subspan(i, next - i),
            { m_letters[i].advance, m_typeface->lineHeight() }, m_look));
        addChild(node);
        m_letterNodes.emplace_back(node);
    }
}

void Label::draw(Canvas& canvas, const Paint& paint)
{
    if (m_typeface && !m_hasLetterNodes)
        m_typeface->draw(canvas, paint, m_letters, m_look);
}

BitmapLabel* BitmapLabel::create(std::string_view font, std::string_view text, Align align)
{
    auto* label = pooled(new BitmapLabel(align));
    // The pool takes care of the label that is given up.
    if (!label->setBitmapFont(font))
        return nullptr;
    label->setString(text);
    return label;
}

FontLabel* FontLabel::create(std::string_view font, float size, std::string_view text, Align align)
{
    auto* label = pooled(new FontLabel(align));
    // The size goes first, so that the file is loaded once, and with this size.
    label->setFontSize(size);
    label->setFontName(font);
    label->setString(text);
    return label;
}

}
