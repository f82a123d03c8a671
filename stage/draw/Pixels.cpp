/*
 * Turns encoded pictures into premultiplied RGBA rows and back, and reads the drawn surface into
 * the same form. `decodePicture` looks at the first bytes: the packed form goes to `unpack`, the
 * rest through SDL_image and a premultiplying loop. The writers take the opposite way, through
 * `straight`, because PNG and JPEG files hold colours that are not multiplied by alpha. The key is
 * shared by all decoding, so it must be set before the first enciphered picture is read.
 */
#include "stage/draw/Pixels.h"

#include "stage/base/Rc4.h"
#include "stage/loop/View.h"

#include <GLES2/gl2.h>
#include <SDL_image.h>
#include <algorithm>
#include <cstring>
#include <memory>
#include <zstd.h>

namespace stage {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

static constexpr int LongestSide = 16384;
static std::string s_key;

void setPictureKey(uint32_t a, uint32_t b, uint32_t c, uint32_t d)
{
    s_key.clear();
    for (uint32_t word : { a, b, c, d }) {
        // Highest byte first, unlike the words of the packed header: 0x01020304 becomes the bytes
        // 1, 2, 3, 4.
        for (int shift = 24; shift >= 0; shift -= 8)
            s_key += char(word >> shift);
    }
}

static uint32_t littleEndian(const char* bytes)
{
    uint32_t value = 0;
    // From the last byte to the first, so 0, 1, 0, 0 gives 256. The cast keeps bytes above 127
    // from being extended with their sign.
    for (int i = 3; i >= 0; --i)
        value = value << 8 | uint8_t(bytes[i]);
    return value;
}

// The packed form: "STPK", width, height, flags, then a Zstandard frame of premultiplied rows.
static constexpr size_t HeaderSize = 16;
// Separate bits of the flags word: 3 means both. `packPicture` sets only Fine.
static constexpr uint32_t Enciphered = 1, Fine = 2;

std::string packPicture(const Pixels& pixels)
{
    static constexpr int Level = 17;
    std::string bytes = "STPK";
    for (uint32_t word : { uint32_t(pixels.width), uint32_t(pixels.height), pixels.fineness == 2 ? Fine : 0 }) {
        for (int shift = 0; shift < 32; shift += 8)
            bytes += char(word >> shift);
    }
    // Room for the worst case; the second resize cuts it down to what the compressor really wrote.
    bytes.resize(HeaderSize + ZSTD_compressBound(pixels.rgba.size()));
    std::unique_ptr<ZSTD_CCtx, decltype(&ZSTD_freeCCtx)> context(ZSTD_createCCtx(), ZSTD_freeCCtx);
    ZSTD_CCtx_setParameter(context.get(), ZSTD_c_compressionLevel, Level);
    // Tells a scrambled file.
    ZSTD_CCtx_setParameter(context.get(), ZSTD_c_checksumFlag, 1);
    bytes.resize(HeaderSize
        + ZSTD_compress2(
            context.get(), &bytes[HeaderSize], bytes.size() - HeaderSize, pixels.rgba.data(), pixels.rgba.size()));
    return bytes;
}

static Pixels unpack(std::string_view bytes)
{
    if (bytes.size() < HeaderSize)
        return {};
    uint32_t width = littleEndian(&bytes[4]), height = littleEndian(&bytes[8]), flags = littleEndian(&bytes[12]);
    bytes.remove_prefix(HeaderSize);
    // Bounds the memory a header can ask for: 16384 * 16384 * 4 is 2^30 bytes. It also lets both
    // sides fit an int.
    if (!width || !height || width > LongestSide || height > LongestSide)
        return {};

    std::string plain;
    if (flags & Enciphered) {
        // The cipher works in place, so it gets a copy. `plain` is declared outside this block
        // because `bytes` goes on pointing into it.
        plain = bytes;
        rc4(s_key, plain.data(), plain.size());
        bytes = plain;
    }
    size_t size = size_t(width) * height * 4;
    // Compared before the pixels are allocated. Zstandard's answers for "unknown" and "error" are
    // huge numbers that no permitted size equals, so they end here too, as does a frame deciphered
    // with the wrong key.
    if (ZSTD_getFrameContentSize(bytes.data(), bytes.size()) != size)
        return {};
    Pixels pixels { int(width), int(height), std::vector<uint8_t>(size), flags & Fine ? 2 : 1 };
    if (ZSTD_decompress(pixels.rgba.data(), size, bytes.data(), bytes.size()) != size)
        return {};
    return pixels;
}

// Gives the type name that SDL_image expects, or null, upon which nothing is decoded.
static const char* kind(std::string_view bytes)
{
    if (bytes.starts_with("\x89PNG"))
        return "PNG";
    // A picture that was cut off lacks the mark of its end; the decoder would fill the rest with grey.
    if (bytes.starts_with("\xff\xd8") && bytes.rfind("\xff\xd9") != bytes.npos)
        return "JPG";
    if (bytes.starts_with("RIFF") && bytes.substr(0, 12).ends_with("WEBP"))
        return "WEBP";
    return nullptr;
}

Pixels decodePicture(std::string_view bytes)
{
    if (bytes.starts_with("STPK"))
        return unpack(bytes);
    const char* type = kind(bytes);
    if (!type)
        return {};
    auto* source = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    Surface loaded(IMG_LoadTyped_RW(source, true, type), SDL_FreeSurface);
    if (!loaded || loaded->w > LongestSide || loaded->h > LongestSide)
        return {};
    // RGBA32 means the bytes R, G, B, A in memory on any processor, which the loop below relies
    // on.
    Surface surface(SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!surface)
        return {};

    Pixels pixels { surface->w, surface->h, std::vector<uint8_t>(size_t(surface->w) * surface->h * 4) };
    size_t rowSize = size_t(surface->w) * 4;
    for (int y = 0; y < surface->h; ++y) {
        auto* from = static_cast<const uint8_t*>(surface->pixels) + size_t(y) * surface->pitch;
        uint8_t* to = &pixels.rgba[y * rowSize];
        for (size_t i = 0; i < rowSize; i += 4) {
            unsigned alpha = from[i + 3];
            // Rounds to the nearest: 200 at alpha 128 gives (25600 + 127) / 255 = 100.
            for (size_t channel = i; channel < i + 3; ++channel)
                to[channel] = uint8_t((from[channel] * alpha + 127) / 255);
            to[i + 3] = uint8_t(alpha);
        }
    }
    return pixels;
}

Pixels capture()
{
    Size size = View::shared().getFrameSize();
    Pixels pixels { int(size.width), int(size.height), {} };
    size_t rowSize = size_t(pixels.width) * 4;
    pixels.rgba.resize(rowSize * pixels.height);
    glReadPixels(0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.rgba.data());
    // GL delivers the lowest row first. Rows are swapped in pairs from the outside in; the middle
    // one of an odd height stays.
    for (int top = 0, bottom = pixels.height - 1; top < bottom; ++top, --bottom) {
        auto* row = &pixels.rgba[top * rowSize];
        std::swap_ranges(row, row + rowSize, &pixels.rgba[bottom * rowSize]);
    }
    // What the window shows is opaque, whatever the blending left behind.
    for (size_t i = 3; i < pixels.rgba.size(); i += 4)
        pixels.rgba[i] = 255;
    return pixels;
}

static Surface straight(const Pixels& pixels)
{
    Surface surface(
        SDL_CreateRGBSurfaceWithFormat(0, pixels.width, pixels.height, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface);
    for (int y = 0; surface && y < pixels.height; ++y) {
        auto* to = static_cast<uint8_t*>(surface->pixels) + size_t(y) * surface->pitch;
        for (int x = 0; x < pixels.width; ++x, to += 4) {
            const uint8_t* from = pixels.at(x, y);
            to[3] = from[3];
            // Undoes the premultiplying, with rounding: 100 at alpha 128 gives (25500 + 64) / 128
            // = 199. Added light can exceed its alpha, so 200 at alpha 100 would be 510 and is
            // held at 255. Alpha 0 has no colour to recover and would divide by zero.
            for (int i = 0; i < 3; ++i)
                to[i] = from[3] ? uint8_t(std::min(255, (from[i] * 255 + from[3] / 2) / from[3])) : 0;
        }
    }
    return surface;
}

bool writePng(const std::string& path, const Pixels& pixels)
{
    Surface surface = straight(pixels);
    return pixels && surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

bool writePicture(const std::string& path, const Pixels& pixels)
{
    static constexpr int Quality = 90;
    if (!pixels)
        return false;
    Surface surface = straight(pixels);
    // Alpha is dropped only after the colours were divided by it: half-transparent white is
    // written as white, not as grey.
    Surface opaque(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGB24, 0), SDL_FreeSurface);
    bool jpeg = path.ends_with(".jpg") || path.ends_with(".jpeg");
    if (!opaque)
        return false;
    return (jpeg ? IMG_SaveJPG(opaque.get(), path.c_str(), Quality) : IMG_SavePNG(opaque.get(), path.c_str())) == 0;
}

}
