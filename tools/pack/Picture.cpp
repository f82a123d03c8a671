#include "tools/pack/Picture.h"

#include <algorithm>
#include <cairo.h>
#include <cstring>
#include <webp/encode.h>
#include <zlib.h>

namespace pack {

Box inkOf(const Picture& picture, Box within)
{
    int left = within.x + within.width, top = within.y + within.height, right = 0, bottom = 0;
    for (int y = within.y; y < within.y + within.height; y++) {
        for (int x = within.x; x < within.x + within.width; x++) {
            if (picture.at(x, y) == 0)
                continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = std::max(bottom, y + 1);
        }
    }
    return right ? Box { left, top, right - left, bottom - top } : Box { within.x, within.y, 1, 1 };
}

Picture cut(const Picture& picture, Box box)
{
    Picture part(box.width, box.height);
    for (int y = 0; y < box.height; y++)
        std::copy_n(&picture.pixels[size_t((box.y + y) * picture.width + box.x)], box.width, &part.at(0, y));
    return part;
}

std::string packed(const Picture& picture)
{
    uLong size = picture.pixels.size() * 4;
    uLongf room = compressBound(size);
    std::string bytes(16 + room, '\0');
    uint32_t header[3] = { uint32_t(picture.width), uint32_t(picture.height), 0 };
    std::memcpy(bytes.data(), "STPK", 4);
    std::memcpy(bytes.data() + 4, header, 12);
    compress2(reinterpret_cast<Bytef*>(bytes.data()) + 16, &room, reinterpret_cast<const Bytef*>(picture.pixels.data()),
        size, 9);
    bytes.resize(16 + room);
    return bytes;
}

std::string png(const Picture& picture)
{
    // cairo keeps blue in the lowest byte.
    std::vector<uint32_t> swapped = picture.pixels;
    for (uint32_t& p : swapped)
        p = (p & 0xff00ff00) | (p & 0xff) << 16 | (p >> 16 & 0xff);
    cairo_surface_t* surface = cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(swapped.data()),
        CAIRO_FORMAT_ARGB32, picture.width, picture.height, picture.width * 4);
    std::string bytes;
    auto append = [](void* to, const unsigned char* data, unsigned length) {
        static_cast<std::string*>(to)->append(reinterpret_cast<const char*>(data), length);
        return CAIRO_STATUS_SUCCESS;
    };
    cairo_surface_write_to_png_stream(surface, append, &bytes);
    cairo_surface_destroy(surface);
    return bytes;
}

std::string webp(const Picture& picture, float quality)
{
    uint8_t* data = nullptr;
    size_t size = WebPEncodeRGBA(reinterpret_cast<const uint8_t*>(picture.pixels.data()), picture.width, picture.height,
        picture.width * 4, quality, &data);
    std::string bytes(reinterpret_cast<const char*>(data), size);
    WebPFree(data);
    return bytes;
}

}
