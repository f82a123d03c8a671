#pragma once

#include "stage/draw/Texture.h"
#include "stage/fonts/Typeface.h"

#include <unordered_map>

namespace stage {

// Drawn letters on texture pages, described by a text file beside them. A character listed twice has two pictures, one
// above the other: outlines then never cover the letter before.
class BitmapFont : public Typeface {
public:
    // Read once and kept while anybody uses it. Null when the file or one of its pages is missing or damaged.
    static Ref<BitmapFont> load(std::string_view file);

    float em() const override { return m_em; }
    float lineHeight() const override { return m_lineHeight; }
    void measure(std::u32string_view text, float spacing, std::vector<float>& advances) override;
    void write(std::u32string_view line, Point start, float spacing, std::vector<Letter>& letters) override;
    void draw(Canvas& canvas, const Paint& paint, std::span<const Letter> letters, const TextLook& look) override;

private:
    struct Glyph {
        // From the pen at the top of the line.
        Rect place;
        Point corners[4];
        float advance;
        int page;
        int layer;
        // The same character's picture on the next layer.
        int above;
    };
    static constexpr int Nothing = -1;
    bool read(std::string_view text, std::string_view folder);
    bool readPages(std::string_view text, std::string_view folder);
    void readGlyph(std::string_view line);
    const Glyph* find(char32_t character) const;
    float advance(std::u32string_view text, size_t place, float spacing) const;

    float m_scale;
    float m_em = 0;
    float m_lineHeight = 0;
    int m_layers = 0;
    std::vector<Ref<Texture>> m_pages;
    std::vector<Glyph> m_glyphs;
    std::unordered_map<char32_t, unsigned> m_places;
    std::unordered_map<uint64_t, float> m_kernings;
};

}
