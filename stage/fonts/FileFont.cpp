/*
 * Lays out and draws text from font files: FreeType gives outlines and pictures, raqm the order
 * and joining of letters. load() opens a file for one size and content scale, with the default
 * font behind it for characters it lacks. measure() and write() both go through eachGlyph, so both
 * take their advances from one place. draw() stacks shadow, outline and letter; for each, shape()
 * renders a glyph at its first use, blurs it if need be and puts it into the shared atlas.
 */
#include "stage/fonts/FileFont.h"

#include "stage/draw/Canvas.h"
#include "stage/files/Files.h"
#include "stage/loop/View.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H

#include <algorithm>
#include <cmath>
#include <map>
#include <raqm.h>
#include <tuple>

namespace stage {

// Has Latin and Chinese letters.
static constexpr std::string_view DefaultFont = "Font/Font_Zht.ttf";
// Added to the glyph numbers of the second face. Dividing by it gives the face, the remainder is
// FreeType's own index: 16777221 is glyph 5 of face 1.
static constexpr unsigned FaceBit = 1u << 24;
// Outlines and blurs are kept to a quarter of a pixel.
static constexpr float Fineness = 4;

static FT_Library library()
{
    static FT_Library library = [] {
        FT_Library made = nullptr;
        FT_Init_FreeType(&made);
        return made;
    }();
    return library;
}

static std::shared_ptr<const std::string> readShared(std::string_view file)
{
    // Weak, so the bytes go with the last face that uses them, while several sizes of one file
    // share a copy.
    static auto& files = *new std::map<std::string, std::weak_ptr<const std::string>>;
    auto& known = files[Files::shared().find(file)];
    if (auto bytes = known.lock())
        return bytes;
    auto bytes = Files::shared().read(file);
    auto kept = bytes ? std::make_shared<const std::string>(std::move(*bytes)) : nullptr;
    known = kept;
    return kept;
}

Ref<FileFont> FileFont::load(std::string_view file, float points)
{
    static auto& fonts = *new std::map<std::tuple<std::string, float, float>, Ref<FileFont>>;
    // Done before the key is made, so that names without a file share the default font's entry.
    if (!Files::shared().exists(file))
        file = DefaultFont;
    std::tuple key(Files::shared().find(file), points, View::shared().getContentScale());
    if (auto known = fonts.find(key); known != fonts.end())
        return known->second;
    auto font = Ref<FileFont>::adopt(new FileFont);
    if (!font->open(file, points))
        return nullptr;
    // One reference is the map's own, so nobody else uses that font. The new font is not in the
    // map yet and cannot be dropped here.
    std::erase_if(fonts, [](const auto& entry) { return entry.second->references() == 1; });
    fonts[key] = font;
    return font;
}

FileFont::~FileFont()
{
    for (Face& face : m_faces) {
        if (face.face)
            FT_Done_Face(face.face);
    }
}

FileFont::Face FileFont::openFace(std::string_view file) const
{
    Face face { readShared(file) };
    if (!face.bytes)
        return {};
    auto* bytes = reinterpret_cast<const FT_Byte*>(face.bytes->data());
    // FreeType does not copy the memory, which is why the Face holds a share in it: the bytes have
    // to outlive FT_Done_Face.
    if (FT_New_Memory_Face(library(), bytes, FT_Long(face.bytes->size()), 0, &face.face) != 0)
        return {};
    return face;
}

bool FileFont::open(std::string_view file, float points)
{
    m_scale = View::shared().getContentScale();
    m_faces[0] = openFace(file);
    if (file != DefaultFont && Files::shared().exists(DefaultFont))
        m_faces[1] = openFace(DefaultFont);
    for (Face& face : m_faces) {
        // In 64ths of a pixel. At 72 dots per inch a point is a pixel, so 12 points at scale 2
        // give 1536, which is 24 pixels.
        if (face.face)
            FT_Set_Char_Size(face.face, 0, std::max<FT_F26Dot6>(std::lround(points * m_scale * 64), 1), 72, 72);
    }
    FT_Face face = m_faces[0].face;
    if (!face || !FT_IS_SCALABLE(face))
        return false;
    // Arabic fonts keep room for piles of vowel marks: up to two ems a line, which would burst every panel.
    constexpr float TallestLine = 1.4f;
    // `descender` is negative, hence the minus. What the limit cuts off is taken equally from
    // above and below: at 20 points, with ascender 1100, descender -700 and 1000 units per em, 36
    // becomes 28 and the ascent drops from 22 to 18.
    float designed = points * (face->ascender - face->descender) / face->units_per_EM;
    m_em = points;
    m_lineHeight = std::min(designed, TallestLine * points);
    m_ascent = points * face->ascender / face->units_per_EM - (designed - m_lineHeight) / 2;
    readSimple();
    return true;
}

// Looks up glyph and advance once for the characters from the space up to the size of m_simple, so
// that text made of them needs no shaping. The faces must have their size by now, as FreeType
// gives the advance in scaled 64ths of a pixel. The first face that has the character wins.
void FileFont::readSimple()
{
    for (char32_t character = U' '; character < m_simple.size(); ++character) {
        for (unsigned i = 0; i < m_faces.size(); ++i) {
            FT_Face face = m_faces[i].face;
            unsigned glyph = face ? FT_Get_Char_Index(face, character) : 0;
            if (glyph == 0 || FT_Load_Glyph(face, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0)
                continue;
            m_simple[character] = { glyph + i * FaceBit, face->glyph->advance.x / 64.0f / m_scale };
            break;
        }
    }
}

static bool runsRightToLeft(char32_t c) { return (c >= 0x0590 && c < 0x0900) || (c >= 0xFB1D && c < 0xFF00); }

// Visits the glyphs from left to right with their number, the index of their character, and
// advance and offset in points. A ligature names just one of its characters, and several glyphs
// may name the same one.
template <class F> void FileFont::eachGlyph(std::u32string_view text, F&& visit) const
{
    // One glyph for each character, with its stored advance and no kerning. Empty text ends here
    // too and does not reach raqm.
    if (std::all_of(text.begin(), text.end(), [this](char32_t c) { return c < m_simple.size(); })) {
        for (size_t i = 0; i < text.size(); ++i) {
            if (const Simple& simple = m_simple[text[i]]; simple.glyph)
                visit(simple.glyph, i, simple.advance, Point {});
        }
        return;
    }

    raqm_t* shaper = raqm_create();
    raqm_set_text(shaper, reinterpret_cast<const uint32_t*>(text.data()), text.size());
    // One such letter turns the whole paragraph: its runs are then ordered from the right, while
    // Latin words inside still read left to right.
    bool leftwards = std::any_of(text.begin(), text.end(), runsRightToLeft);
    raqm_set_par_direction(shaper, leftwards ? RAQM_DIRECTION_RTL : RAQM_DIRECTION_LTR);
    raqm_set_freetype_load_flags(shaper, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP);
    raqm_set_freetype_face(shaper, m_faces[0].face);
    if (FT_Face other = m_faces[1].face) {
        for (size_t i = 0; i < text.size(); ++i) {
            // Has to follow the call that sets the face for the whole text. A character that
            // neither face has stays with the first, gets index 0 and is left out below.
            if (!FT_Get_Char_Index(m_faces[0].face, text[i]) && FT_Get_Char_Index(other, text[i]))
                raqm_set_freetype_face_range(shaper, other, i, 1);
        }
    }
    size_t count = 0;
    raqm_glyph_t* glyphs = raqm_layout(shaper) ? raqm_get_glyphs(shaper, &count) : nullptr;
    float unit = 1 / (64 * m_scale);
    for (size_t i = 0; glyphs && i < count; ++i) {
        const raqm_glyph_t& glyph = glyphs[i];
        if (glyph.index)
            visit(glyph.index + (glyph.ftface == m_faces[0].face ? 0 : FaceBit), glyph.cluster, glyph.x_advance * unit,
                Point { glyph.x_offset * unit, glyph.y_offset * unit });
    }
    raqm_destroy(shaper);
}

void FileFont::measure(std::u32string_view text, float spacing, std::vector<float>& advances)
{
    // Characters swallowed by a ligature keep this 0; one with several glyphs gets the sum.
    advances.assign(text.size(), 0);
    eachGlyph(text, [&](unsigned, size_t character, float advance, Point) {
        advances[character] += advance > 0 ? advance + spacing : 0;
    });
}

void FileFont::write(std::u32string_view line, Point pen, float spacing, std::vector<Letter>& letters)
{
    eachGlyph(line, [&](unsigned glyph, size_t, float advance, Point offset) {
        float way = advance > 0 ? advance + spacing : 0;
        letters.push_back({ pen + offset, glyph, way });
        pen.x += way;
    });
}

void FileFont::draw(Canvas& canvas, const Paint& paint, std::span<const Letter> letters, const TextLook& look)
{
    float outline = look.outline.a ? look.outlineWidth : 0;
    // From back to front, each layer for the whole text before the next, so an outline does not
    // cover the neighbouring letter. The shadow is cast by the outlined shape and therefore gets
    // the same width.
    if (look.shadow.a)
        drawLayer(canvas, paint, letters, look.shadow, look.shadowOffset, outline, look.shadowBlur);
    if (outline > 0)
        drawLayer(canvas, paint, letters, look.outline, {}, outline, 0);
    drawLayer(canvas, paint, letters, look.color, {}, 0, 0);
}

void FileFont::drawLayer(Canvas& canvas, const Paint& paint, std::span<const Letter> letters, ColorAlpha color,
    Point offset, float outline, float blur)
{
    Paint layer = paint;
    layer.color = { uint8_t(color.r * paint.color.r / 255), uint8_t(color.g * paint.color.g / 255),
        uint8_t(color.b * paint.color.b / 255) };
    layer.opacity = uint8_t(color.a * paint.opacity / 255);
    // Rounded to whole steps, so that nearly equal widths share a picture: 1.5 points at scale 2
    // are 12 steps.
    int outlineSteps = int(std::lround(outline * m_scale * Fineness));
    int blurSteps = int(std::lround(blur * m_scale * Fineness));
    // The pen is at the top of the line, but shapes are placed from the baseline.
    offset.y -= m_ascent;
    for (const Letter& letter : letters) {
        const Shape& shown = shape(letter.glyph, outlineSteps, blurSteps);
        if (shown.spot.page)
            canvas.quad(layer, shown.spot.page, { letter.pen + offset + shown.place.origin(), shown.place.size() },
                shown.spot.corners);
    }
}

// Three passes of a box come close to a bell curve.
static void soften(Mask& mask, int reach)
{
    if (reach <= 0)
        return;
    std::vector<uint8_t> line(std::max(mask.width, mask.height));
    auto pass = [&](uint8_t* first, int count, int step) {
        for (int i = 0; i < count; ++i)
            line[i] = first[i * step];
        int sum = 0;
        for (int i = 0; i < std::min(reach, count); ++i)
            sum += line[i];
        // The sum slides over the 2 * reach + 1 values around i, with zeros beyond the ends: reach
        // 1 turns 0 0 90 0 0 into 0 30 30 30 0. It reads the copy in `line`, as `first` is
        // overwritten on the way.
        for (int i = 0; i < count; ++i) {
            sum += (i + reach < count ? line[i + reach] : 0) - (i - reach > 0 ? line[i - reach - 1] : 0);
            first[i * step] = uint8_t(sum / (2 * reach + 1));
        }
    };
    for (int round = 0; round < 3; ++round) {
        for (int y = 0; y < mask.height; ++y)
            pass(&mask.cover[size_t(y) * mask.width], mask.width, 1);
        for (int x = 0; x < mask.width; ++x)
            pass(&mask.cover[x], mask.height, mask.width);
    }
}

const FileFont::Shape& FileFont::shape(unsigned glyph, int outline, int blur)
{
    // Outline and blur have 16 bits each in the key. The entry is made before rendering and stays
    // even when there is no picture, so a blank is not rendered again at each draw.
    auto [found, fresh] = m_shapes.try_emplace(uint64_t(glyph) << 32 | uint64_t(outline) << 16 | uint64_t(blur));
    Shape& shape = found->second;
    if (!fresh)
        return shape;
    int left = 0, top = 0;
    Mask mask = render(glyph, outline, left, top);
    if (mask.cover.empty())
        return shape;
    // The blur reaches as far as it is told to: a third of it in each pass.
    int reach = int(std::ceil(blur / Fineness / 3)), margin = reach * 3;
    // Room for the blur to run out: 24 steps are 6 pixels, so reach 2 and 6 more pixels on each
    // side.
    if (margin > 0) {
        Mask wide { mask.width + 2 * margin, mask.height + 2 * margin, {} };
        wide.cover.resize(size_t(wide.width) * wide.height);
        for (int y = 0; y < mask.height; ++y)
            std::copy_n(
                &mask.cover[size_t(y) * mask.width], mask.width, &wide.cover[size_t(y + margin) * wide.width + margin]);
        mask = std::move(wide);
        soften(mask, reach);
    }
    shape.spot = GlyphAtlas::shared().add(mask);
    // The lower left corner, upwards from the baseline: without blur, top 20 and height 24 at
    // scale 2 give -2 points.
    shape.place = { (left - margin) / m_scale, (top + margin - mask.height) / m_scale, mask.width / m_scale,
        mask.height / m_scale };
    return shape;
}

// `left` and `top` are the pixels from the pen to the mask's upper left corner, upwards.
Mask FileFont::render(unsigned glyph, int outline, int& left, int& top) const
{
    FT_Face face = m_faces[glyph / FaceBit].face;
    FT_Glyph drawn = nullptr;
    if (FT_Load_Glyph(face, glyph % FaceBit, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0
        || FT_Get_Glyph(face->glyph, &drawn) != 0)
        return {};
    if (outline > 0) {
        FT_Stroker stroker = nullptr;
        if (FT_Stroker_New(library(), &stroker) == 0) {
            // The radius is in 64ths of a pixel, 16 for each step, so 12 steps are 3 pixels. The
            // outer border alone, filled, is the letter grown and not a ring.
            FT_Stroker_Set(
                stroker, FT_Fixed(outline * 64 / Fineness), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
            FT_Glyph_StrokeBorder(&drawn, stroker, false, true);
            FT_Stroker_Done(stroker);
        }
    }
    Mask mask;
    if (FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
        auto* picture = reinterpret_cast<FT_BitmapGlyph>(drawn);
        left = picture->left;
        top = picture->top;
        mask.width = int(picture->bitmap.width);
        mask.height = int(picture->bitmap.rows);
        mask.cover.resize(size_t(mask.width) * mask.height);
        // Row by row, since `pitch` may be larger than the width.
        for (int y = 0; y < mask.height; ++y)
            std::copy_n(
                picture->bitmap.buffer + y * picture->bitmap.pitch, mask.width, &mask.cover[size_t(y) * mask.width]);
    }
    // Stroking and rendering each free the glyph they replace, so whichever `drawn` is now is the
    // one left to free.
    FT_Done_Glyph(drawn);
    return mask;
}

}
