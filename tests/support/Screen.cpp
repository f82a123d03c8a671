/*
 * Draws nodes into a window that outlives the single test, reads the pixels back and compares them
 * with expected colours. The constructor sizes the view and lets the writable folder be searched,
 * so what writeFile puts there is found by its name. A picture has to be shown before a colour can
 * be expected, as show() fills the pixels that expect() reads. The free functions make input for
 * such tests: files, damaged text, pictures and a sound.
 */
#include "tests/support/Screen.h"

#include "desktop/Window.h"
#include "stage/draw/Context.h"
#include "stage/files/Files.h"
#include "stage/loop/View.h"

#include <random>

using namespace stage;

Screen::Screen()
{
    // One for all tests of a program, and never closed: the driver would leave its memory behind.
    static auto* window = new desktop::Window("test", { 960, 960 }, true);
    // A window that could not be opened stays in the static, so later tests report its error too.
    EXPECT_TRUE(*window) << window->error();
    resize({ 480, 800 }, { 480, 800 });
    Files::shared().setSearchFolders({ Files::shared().writableFolder() });
}

Screen::~Screen()
{
    // Nodes waiting in the pool may still hold textures; emptied later, they would keep them from
    // being dropped as unused.
    emptyPool();
    // The next test writes files of the same names.
    Textures::shared().dropUnused();
    Files::shared().setSearchFolders({});
}

void Screen::resize(Size pixels, Size points)
{
    View::shared().setFrameSize(pixels);
    View::shared().setDesignSize(points);
}

void Screen::show(Node* node)
{
    node->visit(canvas, {});
    canvas.send();
    seen = capture();
}

void Screen::expect(Color expected, float x, float y, std::source_location where) const
{
    Rect area = View::shared().viewport();
    float scale = View::shared().pixelsPerPoint();
    // Points count rows from the other end than the capture does: in a view of 480 x 800 at scale
    // 1, y = 10 reads row 789.
    const uint8_t* found = seen.at(int(area.x + x * scale), seen.height - 1 - int(area.y + y * scale));
    int wanted[3] = { expected.r, expected.g, expected.b };
    for (int i = 0; i < 3; ++i) {
        if (std::abs(found[i] - wanted[i]) <= 2)
            continue;
        ADD_FAILURE_AT(where.file_name(), where.line())
            << "at " << x << ", " << y << ": " << int(found[0]) << ' ' << int(found[1]) << ' ' << int(found[2])
            << " in place of " << wanted[0] << ' ' << wanted[1] << ' ' << wanted[2];
        return;
    }
}

void Screen::loseContext()
{
    // Asked for first, since no window is current once its context has been deleted.
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    context::lost();
    SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
    ASSERT_TRUE(SDL_GL_CreateContext(window)) << SDL_GetError();
    context::made();
}

void writeFile(const std::string& name, std::string_view bytes)
{
    std::string path = Files::shared().writableFolder() + name;
    Files::shared().createFolder(path.substr(0, path.rfind('/')));
    ASSERT_TRUE(Files::shared().write(path, bytes, false));
}

std::string damaged(std::string text, unsigned number)
{
    // The generator's raw numbers are fixed by the C++ standard, so a failing number can be
    // repeated on another machine. Multiples of 4 cut the text, by at least one byte; the others
    // change one to six places, which may coincide. The text must not be empty, for its size is a
    // divisor.
    std::mt19937 random(number);
    if (number % 4 == 0)
        return text.substr(0, random() % text.size());
    for (unsigned changes = 1 + random() % 6; changes--;) {
        // What stands elsewhere in the text gets further than noise.
        bool isNoise = random() % 4 == 0;
        char byte = isNoise ? char(random()) : text[random() % text.size()];
        text[random() % text.size()] = byte;
    }
    return text;
}

std::string packedPicture(int width, int height, const std::function<ColorAlpha(int x, int y)>& color)
{
    Pixels pixels { width, height, {} };
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            ColorAlpha pixel = color(x, y);
            pixels.rgba.insert(pixels.rgba.end(), { pixel.r, pixel.g, pixel.b, pixel.a });
        }
    }
    return packPicture(pixels);
}

std::string packedPicture(int width, int height, ColorAlpha color)
{
    return packedPicture(width, height, [color](int, int) { return color; });
}

std::string tone()
{
    constexpr int rate = 44100;
    std::string bytes;
    auto number = [&](uint32_t value, int size) {
        for (int i = 0; i < size; ++i)
            bytes += char(value >> (8 * i));
    };
    bytes += "RIFF";
    // The size of all that follows this field: 36 bytes of headers and 88200 of samples, two for
    // each.
    number(36 + rate * 2, 4);
    bytes += "WAVEfmt ";
    for (auto [value, size] :
        { std::pair(16, 4), { 1, 2 }, { 1, 2 }, { rate, 4 }, { rate * 2, 4 }, { 2, 2 }, { 16, 2 } })
        number(value, size);
    bytes += "data";
    number(rate * 2, 4);
    // A sawtooth that starts again after 100 samples, which makes 441 Hz, and climbs to 1980 of a
    // possible 32767.
    for (int i = 0; i < rate; ++i)
        number(uint32_t(i % 100 * 20), 2);
    return bytes;
}
