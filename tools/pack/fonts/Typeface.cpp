/*
 * Opens a list of font files with FreeType, lets Raqm shape texts with them and turns the shaped
 * glyphs into one SVG path with its bounds and advance. Each letter is given to the first font
 * that has it, so one text may mix several. FreeType measures in 64ths of a pixel with y upwards;
 * the results are in pixels with y downwards. The files' order is thus their order of preference.
 */
#include "tools/pack/fonts/Typeface.h"

#include "stage/base/Text.h"

#include <algorithm>
#include <cstdio>
#include <raqm.h>
#include <sstream>
#include FT_OUTLINE_H
#include FT_BBOX_H

namespace pack {

namespace {

// Writes contours as path data; every contour closes the one before it.
struct Pen {
    std::string path;
    float x = 0, y = 0;

    int write(const char* command, std::initializer_list<const FT_Vector*> points)
    {
        path += command;
        for (const FT_Vector* point : points) {
            char text[64];
            // With the pen at (5, 0), the point (640, 320) is written as "15.00 -5.00".
            std::snprintf(
                text, sizeof text, "%.2f %.2f ", double(x + float(point->x) / 64), double(y - float(point->y) / 64));
            path += text;
        }
        // Zero tells FreeType to go on with the outline.
        return 0;
    }
};

}

static std::string written(std::u32string_view letters)
{
    std::string text;
    for (char32_t letter : letters)
        stage::appendUtf8(text, letter);
    return text;
}

Typeface::Typeface(Job& job, const std::string& files)
    : m_job(job)
{
    FT_Init_FreeType(&m_library);
    std::istringstream names(files);
    for (std::string name; names >> name;) {
        size_t tilde = name.find('~');
        // "a.ttf#2~.04" is taken apart from its end: swell .04 first, then face 2, which leaves
        // "a.ttf". Hence the tilde has to follow the hash.
        float swell = tilde == std::string::npos ? 0 : std::strtof(name.c_str() + tilde + 1, nullptr);
        name.resize(std::min(tilde, name.size()));
        size_t hash = name.find('#');
        const std::string* bytes = job.read(name.substr(0, hash));
        FT_Long index = hash == std::string::npos ? 0 : std::atol(name.c_str() + hash + 1);
        FT_Face font;
        // A file that cannot be read is left out, and the next ones stand in for it.
        if (!bytes)
            continue;
        // FreeType does not copy the bytes but reads from them as long as the face is open, so the
        // job must keep them that long.
        if (FT_New_Memory_Face(
                m_library, reinterpret_cast<const FT_Byte*>(bytes->data()), FT_Long(bytes->size()), index, &font))
            job.fail(name + ": not a font");
        else
            m_fonts.push_back({ font, swell });
    }
}

Typeface::~Typeface()
{
    // The faces go first, because closing the library would take them along.
    for (const Font& font : m_fonts)
        FT_Done_Face(font.face);
    FT_Done_FreeType(m_library);
}

const Typeface::Font* Typeface::fontOf(char32_t letter) const
{
    // Glyph 0 is the one for missing letters.
    auto font
        = std::ranges::find_if(m_fonts, [&](const Font& font) { return FT_Get_Char_Index(font.face, letter) != 0; });
    return font == m_fonts.end() ? nullptr : &*font;
}

std::optional<Outline> Typeface::outline(const std::u32string& text, float em, float spacing)
{
    struct Shaper {
        raqm_t* raqm = raqm_create();
        ~Shaper() { raqm_destroy(raqm); }
    } shaper;
    static_assert(sizeof(char32_t) == sizeof(uint32_t));
    // Raqm needs the text before it can be told the fonts of its ranges.
    raqm_set_text(shaper.raqm, reinterpret_cast<const uint32_t*>(text.data()), text.size());
    raqm_set_freetype_load_flags(shaper.raqm, FT_LOAD_NO_HINTING);
    Outline result;
    // The shaping takes its measures from the faces, so their size has to be set before the
    // layout. With no resolution given FreeType assumes 72 dpi, where a point is a pixel.
    for (const Font& font : m_fonts)
        FT_Set_Char_Size(font.face, 0, FT_F26Dot6(em * 64), 0, 0);
    for (size_t i = 0; i < text.size(); i++) {
        const Font* font = fontOf(text[i]);
        if (!font) {
            m_job.fail("no font file has the letter '" + written({ &text[i], 1 }) + "' of '" + written(text) + "'");
            return std::nullopt;
        }
        raqm_set_freetype_face_range(shaper.raqm, font->face, i, 1);
        // A text has a single stroke, so the thickest swell among its fonts counts for all its
        // letters.
        result.swell = std::max(result.swell, font->swell * em);
    }

    if (text.empty() || !raqm_layout(shaper.raqm))
        return result;
    FT_Outline_Funcs draw {};
    // Each contour starts by closing the one before. The stray "z" at the very front is cut off at
    // the end, where the last contour gets its own.
    draw.move_to = [](const FT_Vector* to, void* pen) { return static_cast<Pen*>(pen)->write("zM", { to }); };
    draw.line_to = [](const FT_Vector* to, void* pen) { return static_cast<Pen*>(pen)->write("L", { to }); };
    draw.conic_to = [](const FT_Vector* a, const FT_Vector* to, void* pen) {
        return static_cast<Pen*>(pen)->write("Q", { a, to });
    };
    draw.cubic_to = [](const FT_Vector* a, const FT_Vector* b, const FT_Vector* to, void* pen) {
        return static_cast<Pen*>(pen)->write("C", { a, b, to });
    };

    Pen pen;
    float advance = 0;
    size_t count;
    const raqm_glyph_t* glyphs = raqm_get_glyphs(shaper.raqm, &count);
    for (size_t i = 0; i < count; i++) {
        const raqm_glyph_t& glyph = glyphs[i];
        FT_Load_Glyph(glyph.ftface, glyph.index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP);
        FT_Outline& shape = glyph.ftface->glyph->outline;
        pen.x = advance + float(glyph.x_offset) / 64;
        pen.y = -float(glyph.y_offset) / 64;
        if (shape.n_points) {
            FT_BBox box;
            FT_Outline_Get_BBox(&shape, &box);
            float left = pen.x + float(box.xMin) / 64, right = pen.x + float(box.xMax) / 64;
            float top = pen.y - float(box.yMax) / 64, bottom = pen.y - float(box.yMin) / 64;
            // Glyphs without points, such as spaces, leave the path empty, so the bounds start
            // with the first real ink and not at 0.
            bool first = pen.path.empty();
            result.left = first ? left : std::min(result.left, left);
            result.right = first ? right : std::max(result.right, right);
            result.top = first ? top : std::min(result.top, top);
            result.bottom = first ? bottom : std::max(result.bottom, bottom);
            FT_Outline_Decompose(&shape, &draw, &pen);
        }
        // Marks that do not advance get no spacing, or they would push the next letter away. Two
        // letters of 10 and 8 with a spacing of 0.4 advance 18.8, the last one included.
        advance += float(glyph.x_advance) / 64 + (glyph.x_advance ? spacing : 0);
    }
    if (!pen.path.empty())
        result.path = pen.path.substr(1) + "z";
    result.advance = advance;
    return result;
}

}
