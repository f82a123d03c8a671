/*
 * Shrinks pictures and lays them out in grids that go to PNG files. writeSheets cuts its list into
 * portions of columns times rows, and sheetOf copies each portion into one large picture. Four
 * bytes make a pixel throughout.
 */
#include "desktop/PictureSheets.h"

#include <algorithm>
#include <filesystem>

using stage::Pixels;

namespace desktop {

Pixels shrunk(Pixels picture, int times)
{
    if (times == 1)
        return picture;
    // Whole division drops what is left over at the right and at the far rows: 5 pixels shrunk 2
    // times give 2.
    Pixels small { picture.width / times, picture.height / times, {} };
    for (int y = 0; y < small.height; ++y) {
        for (int byte = 0; byte < small.width * 4; ++byte) {
            int sum = 0;
            // Each channel has its own mean. With times = 2, byte 4 is the first channel of small
            // pixel 1 and adds up columns 2 and 3 of two rows.
            for (int part = 0; part < times * times; ++part)
                sum += picture.at(byte / 4 * times + part % times, y * times + part / times)[byte % 4];
            small.rgba.push_back(uint8_t(sum / (times * times)));
        }
    }
    return small;
}

static Pixels sheetOf(std::span<const Pixels> pictures, int columns)
{
    int count = int(pictures.size()), width = pictures[0].width, height = pictures[0].height;
    // Rows are rounded up: 5 pictures in 2 columns need (5 + 1) / 2 = 3. Fewer pictures than
    // columns make a narrower sheet.
    Pixels sheet { std::min(columns, count) * width, (count + columns - 1) / columns * height, {} };
    // Fills with zeros, so places without a picture stay transparent.
    sheet.rgba.resize(size_t(sheet.width) * sheet.height * 4);
    for (int i = 0; i < count; ++i) {
        for (int y = 0; y < height; ++y) {
            size_t start = size_t(i / columns * height + y) * sheet.width + i % columns * width;
            std::copy_n(pictures[i].at(0, y), width * 4, &sheet.rgba[start * 4]);
        }
    }
    return sheet;
}

bool writeSheets(const std::string& file, std::span<const Pixels> pictures, int columns, int rows)
{
    for (int number = 1; !pictures.empty(); ++number) {
        size_t count = std::min(pictures.size(), size_t(columns) * rows);
        std::filesystem::path name = file;
        // "a.png" is followed by "a-2.png" in the same folder.
        if (number > 1)
            name.replace_filename(name.stem().string() + "-" + std::to_string(number) + name.extension().string());
        if (!stage::writePng(name, sheetOf(pictures.first(count), columns)))
            return false;
        pictures = pictures.subspan(count);
    }
    return true;
}

}
