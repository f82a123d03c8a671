/*
 * Copies, measures and encodes pictures held as 32-bit pixels. Boxes and positions count in the
 * picture's size and are multiplied by its fineness where pixels are touched. Rows follow each
 * other without gaps, so a row takes columns times four bytes for each encoder. Boxes and parts
 * must lie inside the picture.
 */
#include "tools/pack/Picture.h"

#include "stage/draw/Pixels.h"

#include <algorithm>
#include <cairo.h>
#include <webp/encode.h>

namespace pack {

Picture Picture::cut(Box box) const
{
    Picture part(box.width, box.height, fineness);
    // At fineness 2, a box at 3,5 starts at column 6 of row 10.
    for (int row = 0; row < part.rows(); row++)
        std::copy_n(
            &pixels[size_t((box.y * fineness + row) * columns() + box.x * fineness)], part.columns(), &part.at(0, row));
    return part;
}

void Picture::put(const Picture& part, int x, int y)
{
    // Replaces pixels without blending, so transparent ones in the part clear what lay there.
    for (int row = 0; row < part.rows(); row++)
        std::copy_n(&part.pixels[size_t(row * part.columns())], part.columns(), &at(x * fineness, y * fineness + row));
}

Box inkOf(const Picture& picture, Box within)
{
    // The box starts inside out, so the first pixel that shows sets all four sides. If none does,
    // right is still 0.
    int left = within.x + within.width, top = within.y + within.height, right = 0, bottom = 0;
    for (int row = within.y * picture.fineness; row < (within.y + within.height) * picture.fineness; row++) {
        for (int column = within.x * picture.fineness; column < (within.x + within.width) * picture.fineness;
             column++) {
            if (picture.at(column, row) == 0)
                continue;
            // Fine pixels round down to the unit that holds them, which then counts whole: at
            // fineness 2, column 7 gives x 3 and a right side of at least 4.
            int x = column / picture.fineness, y = row / picture.fineness;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = std::max(bottom, y + 1);
        }
    }
    return right ? Box { left, top, right - left, bottom - top } : Box { within.x, within.y, 1, 1 };
}

void swapRedAndBlue(std::vector<uint32_t>& pixels)
{
    // Green and alpha stay in place: 0xff112233 becomes 0xff332211. A second call restores the
    // pixels.
    for (uint32_t& p : pixels)
        p = (p & 0xff00ff00) | (p & 0xff) << 16 | (p >> 16 & 0xff);
}

std::string packed(const Picture& picture)
{
    auto* bytes = reinterpret_cast<const uint8_t*>(picture.pixels.data());
    return stage::packPicture(
        { picture.columns(), picture.rows(), { bytes, bytes + picture.pixels.size() * 4 }, picture.fineness });
}

std::string png(const Picture& picture)
{
    std::vector<uint32_t> swapped = picture.pixels;
    swapRedAndBlue(swapped);
    // The surface uses this memory without copying it, so swapped must outlive it.
    cairo_surface_t* surface = cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(swapped.data()),
        CAIRO_FORMAT_ARGB32, picture.columns(), picture.rows(), picture.columns() * 4);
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
    // WebP expects colours that are not premultiplied. For opaque pixels the two forms are the
    // same.
    size_t size = WebPEncodeRGBA(reinterpret_cast<const uint8_t*>(picture.pixels.data()), picture.columns(),
        picture.rows(), picture.columns() * 4, quality, &data);
    std::string bytes(reinterpret_cast<const char*>(data), size);
    // The encoder allocated this buffer, so its own function has to free it.
    WebPFree(data);
    return bytes;
}

}
