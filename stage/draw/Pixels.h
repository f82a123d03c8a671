#pragma once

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
    // How many of these pixels lie along one of the artwork's: with 2 a picture is as large as one of half the width
    // and height, and twice as sharp.
    int fineness = 1;

    explicit operator bool() const { return !rgba.empty(); }
    const uint8_t* at(int x, int y) const { return &rgba[(size_t(y) * width + x) * 4]; }
};

// Told by its first bytes, never by the name: PNG, JPEG, WebP or the stage's packed form. Empty when damaged.
Pixels decodePicture(std::string_view bytes);
// The packed form: loads fastest, no loss.
std::string packPicture(const Pixels& pixels);
// Four 32-bit words, for enciphered packed pictures. Without them only plain ones can be read.
void setPictureKey(uint32_t a, uint32_t b, uint32_t c, uint32_t d);

// What the host's surface shows, bars included. To be taken after a frame was drawn and before it is swapped away.
Pixels capture();

bool writePng(const std::string& path, const Pixels& pixels);
// Without alpha, as JPEG when the path ends so, else as PNG.
bool writePicture(const std::string& path, const Pixels& pixels);

}
