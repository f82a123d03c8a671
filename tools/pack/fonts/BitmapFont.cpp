/*
 * Builds one bitmap font in memory and writes it as a text of metrics and a PNG page. Each added
 * sign is shaped by the typeface, drawn in the label style and kept as a picture with its offset
 * from the pen. Kerning lines gather in a stream of their own, because they follow the signs in
 * the text. Signs have to be added before they are kerned, and writing comes last, since it lays
 * out just the pictures gathered so far.
 */
#include "tools/pack/fonts/BitmapFont.h"

#include "stage/base/Text.h"
#include "tools/pack/Layout.h"
#include "tools/pack/Svg.h"

#include <cmath>

namespace pack {

static constexpr float LineHeight = 1.25f; // ems

// Chinese, Japanese and Korean letters stand so far apart that no outline reaches a neighbour.
static bool standsAlone(char32_t sign) { return sign >= 0x2e80 && sign < 0xe000; }

static Words with(Words words, std::initializer_list<std::pair<const char*, std::string>> changes)
{
    for (const auto& [word, value] : changes)
        words[word] = value;
    return words;
}

BitmapFont::BitmapFont(Job& job, const std::string& name, Words words, const std::string& files)
    : m_job(job)
    , m_name(name)
    , m_typeface(job, files)
    , m_whole(job, words)
    , m_silhouette(job, with(words, { { "top", words["line"] }, { "bottom", words["line"] } }))
    , m_ink(job, with(words, { { "line", "none" }, { "outline", "0" }, { "drop", "0" } }))
{ }

bool BitmapFont::add(char32_t sign, const std::u32string& letters)
{
    auto outline = m_typeface.outline(letters, m_whole.em(), LetterSpacing);
    if (!outline)
        return false;
    m_advances[sign] = outline->advance;
    // A sign without ink, such as a space, still needs an entry for its advance, so it goes on
    // with an empty picture.
    if (outline->path.empty())
        return draw(sign, {});
    // Letters stand closer than their outlines are wide. Two pictures let the label lay all ink above all outlines.
    if (m_whole.outlined() && !standsAlone(sign))
        return draw(sign, m_silhouette.glyph(*outline)) && draw(sign, m_ink.glyph(*outline));
    return draw(sign, m_whole.glyph(*outline));
}

bool BitmapFont::draw(char32_t sign, const Label& label)
{
    auto picture = label.svg.empty() ? Picture() : render(label.svg, label.size);
    if (!picture) {
        std::string letter;
        stage::appendUtf8(letter, sign);
        return m_job.fail(m_name + ": '" + letter + "' cannot be drawn");
    }
    // The label tells where the baseline starts inside the picture; the font wants the way back. A
    // start 3 pixels in from the left edge gives an offset of -3.
    m_glyphs.push_back({ sign, -label.x, -label.y, std::move(*picture) });
    return true;
}

void BitmapFont::kern(char32_t left, char32_t right)
{
    if (!m_advances.contains(left) || !m_advances.contains(right))
        return;
    // Both advances already contain the letter spacing, so it cancels out and only the designer's
    // kerning is left. Signs of 10.4 and 8.4 that take 16.8 together give -2; what rounds to 0
    // writes no line.
    float together = m_typeface.outline({ left, right }, m_whole.em(), LetterSpacing)->advance;
    if (long amount = std::lround(together - m_advances[left] - m_advances[right]))
        m_kernings << "kerning first=" << uint32_t(left) << " second=" << uint32_t(right) << " amount=" << amount
                   << '\n';
}

bool BitmapFont::write()
{
    std::vector<Box> boxes;
    for (const Glyph& glyph : m_glyphs)
        boxes.push_back({ 0, 0, glyph.picture.width, glyph.picture.height });
    // The layout moves the boxes in place. They stay in the order of the glyphs, so that one index
    // serves both below.
    Box area = layOut(boxes);
    if (!area.width)
        return m_job.fail(m_name + ": too many letters for one picture");

    Picture page(area.width, area.height);
    float em = m_whole.em();
    // The capitals stand in the middle of the line.
    long height = std::lround(LineHeight * em), base = std::lround((LineHeight + Capitals) / 2 * em);
    std::string file = m_name.substr(m_name.rfind('/') + 1);
    std::ostringstream out;
    out << "info face=\"" << file << "\" size=" << em << " unicode=1\ncommon lineHeight=" << height << " base=" << base
        << " scaleW=" << area.width << " scaleH=" << area.height << " pages=1\npage id=0 file=\"" << file
        << ".png\"\nchars count=" << m_glyphs.size() << '\n';
    for (size_t i = 0; i < m_glyphs.size(); i++) {
        const Glyph& glyph = m_glyphs[i];
        const Picture& picture = glyph.picture;
        page.put(picture, boxes[i].x, boxes[i].y);
        out << "char id=" << uint32_t(glyph.sign) << " x=" << boxes[i].x << " y=" << boxes[i].y
            << " width=" << picture.width << " height=" << picture.height << " xoffset=" << glyph.x
            << " yoffset=" << float(base) + glyph.y << " xadvance=" << std::lround(m_advances[glyph.sign])
            << " page=0\n";
    }
    return m_job.write(Artwork + m_name + ".fnt", out.str() + m_kernings.str())
        && m_job.write(Artwork + m_name + ".png", packed(page));
}

}
