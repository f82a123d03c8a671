#include "tools/pack/Outline.h"

#include <algorithm>
#include <cstdio>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include FT_BBOX_H

namespace pack {

namespace {

struct Pen {
    std::string path;
    float scale, x;

    void write(const char* command, std::initializer_list<FT_Vector> points)
    {
        path += command;
        for (FT_Vector point : points) {
            char text[64];
            std::snprintf(
                text, sizeof text, "%.2f %.2f ", double(x + float(point.x) * scale), -double(float(point.y) * scale));
            path += text;
        }
    }
};

}

std::optional<Outline> outline(Job& job, const std::string& font, const std::string& text, float em, float spacing)
{
    const std::string* bytes = job.read(font);
    if (!bytes)
        return std::nullopt;
    struct Freetype {
        FT_Library library = nullptr;
        FT_Face face = nullptr;
        ~Freetype()
        {
            FT_Done_Face(face);
            FT_Done_FreeType(library);
        }
    } type;
    FT_Init_FreeType(&type.library);
    if (FT_New_Memory_Face(
            type.library, reinterpret_cast<const FT_Byte*>(bytes->data()), FT_Long(bytes->size()), 0, &type.face)) {
        job.fail(font + ": not a font");
        return std::nullopt;
    }

    Outline result;
    float scale = em / float(type.face->units_per_EM);
    Pen pen { "", scale, 0 };
    FT_Outline_Funcs draw {};
    draw.move_to = [](const FT_Vector* to, void* pen) {
        static_cast<Pen*>(pen)->write("zM", { *to });
        return 0;
    };
    draw.line_to = [](const FT_Vector* to, void* pen) {
        static_cast<Pen*>(pen)->write("L", { *to });
        return 0;
    };
    draw.conic_to = [](const FT_Vector* a, const FT_Vector* to, void* pen) {
        static_cast<Pen*>(pen)->write("Q", { *a, *to });
        return 0;
    };
    draw.cubic_to = [](const FT_Vector* a, const FT_Vector* b, const FT_Vector* to, void* pen) {
        static_cast<Pen*>(pen)->write("C", { *a, *b, *to });
        return 0;
    };

    FT_UInt before = 0;
    bool any = false;
    for (size_t i = 0; i < text.size();) {
        // UTF-8: the first byte tells the length.
        auto first = static_cast<unsigned char>(text[i]);
        size_t length = first < 0x80 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
        FT_ULong code = length == 1 ? first : first & (0x7fu >> length);
        for (size_t k = 1; k < length && i + k < text.size(); k++)
            code = code << 6 | (static_cast<unsigned char>(text[i + k]) & 0x3fu);

        FT_UInt glyph = FT_Get_Char_Index(type.face, code);
        if (!glyph || FT_Load_Glyph(type.face, glyph, FT_LOAD_NO_SCALE)) {
            job.fail(font + ": no letter for '" + text.substr(i, length) + "'");
            return std::nullopt;
        }
        FT_Vector kern {};
        FT_Get_Kerning(type.face, before, glyph, FT_KERNING_UNSCALED, &kern);
        pen.x += float(kern.x) * scale;
        FT_Outline_Decompose(&type.face->glyph->outline, &draw, &pen);
        if (type.face->glyph->outline.n_points) {
            FT_BBox box;
            FT_Outline_Get_BBox(&type.face->glyph->outline, &box);
            float left = pen.x + float(box.xMin) * scale, right = pen.x + float(box.xMax) * scale;
            float top = -float(box.yMax) * scale, bottom = -float(box.yMin) * scale;
            result.left = any ? std::min(result.left, left) : left;
            result.right = any ? std::max(result.right, right) : right;
            result.top = any ? std::min(result.top, top) : top;
            result.bottom = any ? std::max(result.bottom, bottom) : bottom;
            any = true;
        }
        pen.x += float(type.face->glyph->advance.x) * scale + spacing;
        before = glyph;
        i += length;
    }
    // Every contour closes the one before it.
    if (!pen.path.empty())
        result.path = pen.path.substr(1) + "z";
    result.advance = pen.x;
    return result;
}

}
