#pragma once

#include "stage/fonts/GlyphAtlas.h"
#include "stage/fonts/Typeface.h"

#include <array>
#include <memory>
#include <string>
#include <unordered_map>

struct FT_FaceRec_;

namespace stage {

// Letters of a font file at one size. What it lacks comes from the default font.
class FileFont : public Typeface {
public:
    // Kept while anybody uses it. A name that is no font file gives the default font; null when that is missing too.
    static Ref<FileFont> load(std::string_view file, float points);
    ~FileFont() override;

    float em() const override { return m_em; }
    float lineHeight() const override { return m_lineHeight; }
    void measure(std::u32string_view text, float spacing, std::vector<float>& advances) override;
    void write(std::u32string_view line, Point start, float spacing, std::vector<Letter>& letters) override;
    void draw(Canvas& canvas, const Paint& paint, std::span<const Letter> letters, const TextLook& look) override;

private:
    struct Face {
        std::shared_ptr<const std::string> bytes;
        FT_FaceRec_* face = nullptr;
    };
    // A letter as one layer of a text shows it.
    struct Shape {
        // From the pen on the baseline.
        Rect place;
        GlyphAtlas::Spot spot;
    };
    struct Simple {
        unsigned glyph = 0;
        float advance = 0;
    };

    bool open(std::string_view file, float points);
    Face openFace(std::string_view file) const;
    void readSimple();
    // Every letter in the order in which it is seen: visit(glyph, place of its character, advance, offset).
    template <class F> void eachGlyph(std::u32string_view text, F&& visit) const;
    void drawLayer(Canvas& canvas, const Paint& paint, std::span<const Letter> letters, ColorAlpha color, Point offset,
        float outline, float blur);
    const Shape& shape(unsigned glyph, int outline, int blur);
    Mask render(unsigned glyph, int outline, int& left, int& top) const;

    // Pixels per point.
    float m_scale = 1;
    float m_em = 0;
    float m_lineHeight = 0;
    float m_ascent = 0;
    // The font itself, then the default font where that is another one.
    std::array<Face, 2> m_faces;
    // Digits and signs, which need no shaping: counters do without its cost.
    std::array<Simple, 65> m_simple;
    std::unordered_map<uint64_t, Shape> m_shapes;
};

}
