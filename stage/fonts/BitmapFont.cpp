/*
 * Reads a font described by text lines, with its pictures on texture pages, and lays out and draws
 * text with it. load() keeps fonts by file and content scale; a new one reads its pages first,
 * then its glyphs and kernings. write() turns characters into letters at pen positions, and draw()
 * puts their quads on the canvas. Lengths are divided by the content scale as they are read, so
 * what is kept is in points, while a glyph's corners are fractions of its page.
 */
#include "stage/fonts/BitmapFont.h"

#include "stage/base/Text.h"
#include "stage/draw/Canvas.h"
#include "stage/files/Files.h"
#include "stage/fonts/LineBreaks.h"
#include "stage/loop/View.h"

#include <algorithm>
#include <map>

namespace stage {

// `name` comes with the space before it and the sign of equality behind.
static std::string_view field(std::string_view line, std::string_view name)
{
    // With both marks " x=" cannot be found inside " xoffset=". A quoted value may hold blanks:
    // file="my page.png" gives my page.png.
    size_t start = line.find(name);
    if (start == line.npos)
        return {};
    line.remove_prefix(start + name.size());
    if (line.starts_with('"')) {
        line.remove_prefix(1);
        return line.substr(0, line.find('"'));
    }
    return line.substr(0, line.find_first_of(" \t\r"));
}

static float number(std::string_view line, std::string_view name) { return readFloat(field(line, name)); }

// Of a character or a page; -1 for what can be neither.
static int code(std::string_view line, std::string_view name)
{
    float value = readFloat(field(line, name), -1);
    return value >= 0 && value <= 0x10FFFF ? int(value) : -1;
}

template <class F> static void eachLine(std::string_view text, F&& visit)
{
    while (!text.empty()) {
        // When the last line has no line break, `end` is the size, and the second min keeps the
        // cut inside the text.
        size_t end = std::min(text.find('\n'), text.size());
        visit(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
}

// The left character takes the upper half, so A before V and V before A are two keys.
static uint64_t pair(char32_t left, char32_t right) { return uint64_t(left) << 32 | right; }

// By file and content scale.
using Fonts = std::map<std::pair<std::string, float>, Ref<BitmapFont>>;

static Fonts& loadedFonts()
{
    static auto* fonts = new Fonts;
    return *fonts;
}

Ref<BitmapFont> BitmapFont::load(std::string_view file)
{
    Fonts& fonts = loadedFonts();
    std::pair key(Files::shared().find(file), View::shared().getContentScale());
    if (auto known = fonts.find(key); known != fonts.end())
        return known->second;
    auto text = Files::shared().read(file);
    auto font = Ref<BitmapFont>::adopt(new BitmapFont);
    // A font that fails is not kept, so the next call tries the file anew.
    if (!text || !font->read(*text, file.substr(0, file.rfind('/') + 1)))
        return nullptr;
    fonts[key] = font;
    return font;
}

bool BitmapFont::read(std::string_view text, std::string_view folder)
{
    m_scale = View::shared().getContentScale();
    // Has to come before the glyphs: readGlyph checks its page number against the list and needs
    // the page's size in pixels.
    if (!readPages(text, folder))
        return false;
    eachLine(text, [this](std::string_view line) {
        if (line.starts_with("char "))
            readGlyph(line);
        else if (line.starts_with("kerning "))
            m_kernings[pair(char32_t(code(line, " first=")), char32_t(code(line, " second=")))]
                = number(line, " amount=") / m_scale;
    });
    return !m_glyphs.empty();
}

bool BitmapFont::readPages(std::string_view text, std::string_view folder)
{
    bool complete = true;
    eachLine(text, [&](std::string_view line) {
        if (line.starts_with("info ")) {
            m_em = number(line, " size=") / m_scale;
        } else if (line.starts_with("common ")) {
            m_lineHeight = number(line, " lineHeight=") / m_scale;
        } else if (line.starts_with("page ")) {
            size_t id = size_t(code(line, " id="));
            auto* page = Textures::shared().load(std::string(folder).append(field(line, " file=")));
            // Glyphs name their page by its place in the list, so the ids have to run 0, 1, 2 in
            // the order of the file.
            complete = complete && page && id == m_pages.size();
            m_pages.emplace_back(page);
        }
    });
    return complete && !m_pages.empty() && m_lineHeight > 0;
}

void BitmapFont::readGlyph(std::string_view line)
{
    int page = code(line, " page=");
    if (page < 0 || page >= int(m_pages.size()))
        return;
    float x = number(line, " x="), y = number(line, " y=");
    float width = number(line, " width="), height = number(line, " height=");
    // The page counts y downwards, `place` upwards from the pen, so the quad starts at its lower
    // edge: yoffset 4 and height 20 at scale 2 give y -12 and height 10, from 12 to 2 points below
    // the pen.
    float down = number(line, " yoffset=") + height;
    float left = x / m_pages[page]->pixelWidth(), right = (x + width) / m_pages[page]->pixelWidth();
    float top = y / m_pages[page]->pixelHeight(), bottom = (y + height) / m_pages[page]->pixelHeight();
    int place = int(m_glyphs.size()), layer = 0;
    auto [known, fresh] = m_places.try_emplace(char32_t(code(line, " id=")), place);
    // m_places stays with the first picture; a further one goes to the end of the chain, one layer
    // up. `below` must be done with before push_back, which may move the glyphs; hence the links
    // are indices.
    if (!fresh) {
        Glyph* below = &m_glyphs[known->second];
        while (below->above != Nothing)
            below = &m_glyphs[below->above];
        below->above = place;
        layer = below->layer + 1;
    }
    m_layers = std::max(m_layers, layer + 1);
    m_glyphs.push_back({ { number(line, " xoffset=") / m_scale, -down / m_scale, width / m_scale, height / m_scale },
        { { left, bottom }, { right, bottom }, { left, top }, { right, top } }, number(line, " xadvance=") / m_scale,
        page, layer, Nothing });
}

const BitmapFont::Glyph* BitmapFont::find(char32_t character) const
{
    auto found = m_places.find(character);
    return found == m_places.end() ? nullptr : &m_glyphs[found->second];
}

float BitmapFont::advance(std::u32string_view text, size_t place, float spacing) const
{
    const Glyph* glyph = find(text[place]);
    // A mark without advance gets no spacing either and so stays on its letter.
    if (!glyph || glyph->advance == 0)
        return 0;
    float way = glyph->advance + spacing;
    if (m_kernings.empty() || place + 1 == text.size())
        return way;
    // Kerning changes the way behind the left character: advance 10, spacing 1 and kerning -2 make
    // 9.
    auto kerning = m_kernings.find(pair(text[place], text[place + 1]));
    return kerning == m_kernings.end() ? way : way + kerning->second;
}

void BitmapFont::measure(std::u32string_view text, float spacing, std::vector<float>& advances)
{
    advances.clear();
    for (size_t i = 0; i < text.size(); ++i)
        advances.push_back(advance(text, i, spacing));
}

void BitmapFont::write(std::u32string_view line, Point pen, float spacing, std::vector<Letter>& letters)
{
    for (size_t i = 0; i < line.size(); ++i) {
        const Glyph* glyph = find(line[i]);
        if (!glyph && line[i] > ' ' && line[i] != WordMark)
            Files::shared().missing(format("letter U+%04X", unsigned(line[i])));
        float way = advance(line, i, spacing);
        // One letter for each layer, at the same pen, which moves once behind them. A picture
        // without width adds no letter, but the pen still moves.
        for (int place = glyph ? int(glyph - m_glyphs.data()) : Nothing; place != Nothing;
             place = m_glyphs[place].above) {
            if (m_glyphs[place].place.width > 0)
                letters.push_back({ pen, unsigned(place), way });
        }
        pen.x += way;
    }
}

void BitmapFont::draw(Canvas& canvas, const Paint& paint, std::span<const Letter> letters, const TextLook&)
{
    // Page by page, so that a text over several pages still goes out in one call for each.
    int pages = int(m_pages.size());
    // Lower layers go first, whatever their page: with 3 pages, layer 1 on page 2 is pass 1 * 3 +
    // 2 = 5, after passes 0 to 2 for layer 0.
    for (int pass = 0; pass < m_layers * pages; ++pass) {
        for (const Letter& letter : letters) {
            const Glyph& glyph = m_glyphs[letter.glyph];
            if (glyph.layer * pages + glyph.page == pass)
                canvas.quad(paint, m_pages[glyph.page], { letter.pen + glyph.place.origin(), glyph.place.size() },
                    glyph.corners);
        }
    }
}

}
