/*
 * Reads a text atlas into named regions with ready texture coordinates. init goes through the
 * lines and gathers one region at a time in a Draft; a blank line, the next name or the end of the
 * text closes it and hands it to add. add turns pixels into shares of the page and of the
 * untrimmed picture, and find looks the result up. Regions hold plain pointers to their pages,
 * which m_pages keeps alive.
 */
#include "stage/skeleton/SkeletonAtlas.h"

#include "stage/base/Text.h"
#include "stage/files/Files.h"

#include <array>
#include <cmath>

namespace stage {

// A region as its lines tell it, in pixels.
struct SkeletonAtlas::Draft {
    Size page;
    Rect place;
    Point offset;
    Size untrimmed;
    // Quarter turns to the left with which the picture lies on its page.
    int turns = 0;
};

// Drops a carriage return too, so a line holding nothing else counts as blank and ends the page.
static std::string_view trimmed(std::string_view text)
{
    size_t start = text.find_first_not_of(" \t\r");
    return start == text.npos ? std::string_view() : text.substr(start, text.find_last_not_of(" \t\r") + 1 - start);
}

// Reads up to four values parted by commas; those not given stay 0, so "4,8" leaves the last two
// at 0.
static std::array<float, 4> numbers(std::string_view text)
{
    std::array<float, 4> values {};
    for (float& value : values) {
        value = readFloat(text);
        // Without a comma all the rest goes. For an empty text both operands of min are the
        // largest size_t, and adding 1 wraps to 0, so nothing is removed.
        text.remove_prefix(std::min(text.find(','), text.size() - 1) + 1);
        if (text.empty())
            break;
    }
    return values;
}

bool SkeletonAtlas::init(std::string_view file)
{
    auto text = Files::shared().read(file);
    if (!text)
        return false;
    std::string_view rest = *text;
    std::string name;
    Draft draft;
    bool inPage = false, complete = true;
    while (!rest.empty() && complete) {
        size_t end = std::min(rest.find('\n'), rest.size());
        std::string_view line = trimmed(rest.substr(0, end));
        rest.remove_prefix(std::min(end + 1, rest.size()));
        size_t colon = line.find(':');
        // A line without a colon is a page or region name, or blank. Each of them ends the region
        // before it.
        if (line.empty() || colon == line.npos) {
            add(name, draft);
            name.clear();
            if (line.empty()) {
                inPage = false;
            } else if (inPage) {
                name = line;
                // The page size carries over to the next region; everything else starts afresh.
                draft = { draft.page, {}, {}, {}, 0 };
            } else {
                inPage = true;
                // The page lies beside the atlas: "a/b.atlas" gives the folder "a/". Without a
                // slash, npos + 1 wraps to 0 and the folder is empty.
                auto* page = Textures::shared().load(std::string(file.substr(0, file.rfind('/') + 1)).append(line));
                complete = page;
                m_pages.emplace_back(page);
                draft = {};
                if (page)
                    draft.page = { float(page->pixelWidth()), float(page->pixelHeight()) };
            }
            continue;
        }

        std::string_view key = trimmed(line.substr(0, colon)), value = trimmed(line.substr(colon + 1));
        auto [a, b, c, d] = numbers(value);
        if (name.empty()) {
            // The size for which the regions were measured; the picture itself may have been scaled since.
            if (key == "size" && a > 0 && b > 0)
                draft.page = { a, b };
        } else if (key == "xy") {
            // Position and size may come in either order, so each keeps the other's half.
            draft.place = { { a, b }, draft.place.size() };
        } else if (key == "size") {
            draft.place = { draft.place.origin(), { a, b } };
        } else if (key == "bounds") {
            draft.place = { a, b, c, d };
        } else if (key == "orig") {
            draft.untrimmed = { a, b };
        } else if (key == "offset") {
            draft.offset = { a, b };
        } else if (key == "offsets") {
            draft.offset = { a, b };
            draft.untrimmed = { c, d };
        } else if (key == "rotate") {
            // Masking with 3 also brings negative turns into range: 270 gives 3, and -90 gives -1
            // & 3 = 3.
            draft.turns = value == "true" ? 1 : int(std::fmod(a, 360.0f) / 90) & 3;
        }
    }
    // No line follows the last region to close it.
    add(name, draft);
    return complete && !m_regions.empty();
}

void SkeletonAtlas::add(const std::string& name, const Draft& draft)
{
    Size size = draft.place.size();
    // The name has to be tested first: before the first page m_pages is empty, and back() must not
    // be called on it.
    if (name.empty() || !m_pages.back() || size.width <= 0 || size.height <= 0)
        return;
    // An untrimmed picture has no original size of its own and fills its whole area. A part of 50
    // by 40 at offset 10, 0 in a whole of 100 by 80 becomes 0.1, 0, 0.5, 0.5.
    Size whole = draft.untrimmed.width > 0 && draft.untrimmed.height > 0 ? draft.untrimmed : size;
    Region region { m_pages.back(), whole,
        { draft.offset.x / whole.width, draft.offset.y / whole.height, size.width / whole.width,
            size.height / whole.height },
        {} };

    // The size is that of the upright picture, so after an odd number of turns 30 by 50 covers 50
    // by 30 on the page.
    Size lying = draft.turns % 2 ? Size { size.height, size.width } : size;
    float left = draft.place.x / draft.page.width, right = (draft.place.x + lying.width) / draft.page.width;
    float top = draft.place.y / draft.page.height, bottom = (draft.place.y + lying.height) / draft.page.height;
    // Around the place on the page counterclockwise, from its lower left; turned pictures start further on.
    const Point around[4] = { { left, bottom }, { right, bottom }, { right, top }, { left, top } };
    // Brings the circular order into that of Region::corners, where upper left precedes upper
    // right. With one turn the picture's lower left is found at the place's lower right.
    static constexpr int order[4] = { 0, 1, 3, 2 };
    for (int i = 0; i < 4; ++i)
        region.corners[i] = around[(order[i] + draft.turns) % 4];
    // Of several with one name, the first.
    m_regions.try_emplace(name, region);
}

const SkeletonAtlas::Region* SkeletonAtlas::find(std::string_view name) const
{
    auto found = m_regions.find(name);
    return found == m_regions.end() ? nullptr : &found->second;
}

}
