#pragma once

#include "stage/base/Geometry.h"
#include "stage/base/Object.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace stage {

// A decoded picture: premultiplied RGBA rows from the top.
struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> rgba;
    explicit operator bool() const { return !rgba.empty(); }
};

// Told by its first bytes, never by the name: PNG, JPEG, WebP or the stage's packed form. Empty when damaged.
Pixels decodePicture(std::string_view bytes);
// Four 32-bit words, for enciphered packed pictures. Without them only plain ones can be read.
void setPictureKey(uint32_t a, uint32_t b, uint32_t c, uint32_t d);

// A picture on the graphics card, filtered linearly and clamped at its edge. It remembers where it came from, so that
// it can be built again after the GL context was lost.
class Texture : public Object {
public:
    explicit Texture(Pixels pixels, std::string file = {});
    ~Texture() override;

    int pixelWidth() const { return m_width; }
    int pixelHeight() const { return m_height; }
    // In points: pixels divided by the content scale.
    Size size() const;
    // Made on first use, on the stage thread with a context; 0 without one.
    unsigned handle() const;
    void forgetHandle() { m_handle = 0; }

private:
    int m_width;
    int m_height;
    std::string m_file;
    mutable Pixels m_pixels;
    mutable unsigned m_handle = 0;
};

// One texture per file, whether it is named directly or through its sheet.
class Textures {
public:
    static Textures& shared();
    // Null when missing or damaged.
    Texture* load(std::string_view file);
    // A picture decoded from memory, under a key of one's own.
    Texture* add(std::string_view key, std::string_view bytes);
    Texture* find(std::string_view key) const;
    // Takes only the cache's reference: what is in use keeps its pixels.
    void drop(std::string_view file);
    void dropUnused();
    // After a lost GL context.
    void rebuild();
};

// A rectangle of a texture that stands for a whole, untrimmed picture.
class Frame : public Object {
public:
    Frame(Texture* texture, Rect pixels, bool turned, Size untrimmed, Point topLeft);
    explicit Frame(Texture* texture);

    Texture* texture() const { return m_texture; }
    // The untrimmed size in points.
    Size size() const { return m_size; }
    // Where the drawn part lies inside the untrimmed picture, in points from the lower left.
    const Rect& part() const { return m_part; }
    // Texture coordinates of the drawn part's lower left, lower right, upper left and upper right corner.
    const Point (&corners() const)[4] { return m_corners; }
    // A part of this frame as a frame of its own: points from the top left of the untrimmed picture.
    Ref<Frame> cut(Rect fromTopLeft) const;

private:
    Ref<Texture> m_texture;
    Size m_size;
    Rect m_part;
    Point m_corners[4];
};

// Frames by name. Names are global and exact; of two sheets with the same name, the one loaded last counts.
class Sheets {
public:
    static Sheets& shared();
    // Loading again does no harm. False when the list or its texture is missing or damaged.
    bool load(std::string_view list);
    void drop(std::string_view list);
    // Brings a dropped sheet back by itself. Null, quietly, for an unknown name.
    Frame* frame(std::string_view name);
    void add(std::string_view name, Frame* frame);
};

}
