/*
 * Reads property lists of frame rectangles and answers for the frames by name. A sheet keeps its
 * frames in its own vector, and the map of names keeps for each frame the sheet it came from.
 * Dropping lets go of the frames but not of that link, so that asking for a dropped name reads the
 * list again. What no sheet knows is tried, by the free function at the end, as a picture file.
 */
#include "stage/draw/Sheets.h"

#include "stage/base/Text.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"
#include "stage/loop/View.h"

#include <cmath>

namespace stage {

Sheets& Sheets::shared()
{
    static auto* sheets = new Sheets;
    return *sheets;
}

// Pixel counts; what is no sensible number counts as 0.
static float number(const Dictionary* from, const char* key)
{
    auto* text = from->get<Text>(key);
    double value = text ? readNumber(text->str()) : 0;
    // The comparison fails for NaN and infinities too; 12.7 becomes 12, 70000 becomes 0.
    return std::fabs(value) < 65536 ? float(std::trunc(value)) : 0;
}

static Ref<Frame> readFrame(Texture* texture, const Dictionary* from)
{
    Rect pixels { number(from, "x"), number(from, "y"), number(from, "w"), number(from, "h") };
    // Limits are artwork pixels, not stored ones: a picture stored 2048 wide with fineness 2 ends
    // at 1024. A missing width or height counts as 0 and is refused.
    bool inside = pixels.x >= 0 && pixels.y >= 0 && pixels.width > 0 && pixels.height > 0
        && pixels.right() <= texture->pixelWidth() && pixels.top() <= texture->pixelHeight();
    if (!inside)
        return {};
    auto* turned = from->get<Text>("turned");
    return Ref<Frame>::adopt(new Frame(texture, pixels, turned && turned->str() == "1",
        { number(from, "width"), number(from, "height") }, { number(from, "left"), number(from, "top") }));
}

bool Sheets::read(Entry& entry)
{
    auto& [list, sheet] = entry;
    auto root = loadPropertyList(list);
    auto* file = root ? root->get<Text>("texture") : nullptr;
    auto* frames = root ? root->get<Dictionary>("frames") : nullptr;
    if (!file || !frames)
        return false;
    // The texture is named relative to the list: "cards/a.plist" with "a.png" gives "cards/a.png".
    auto* texture = Textures::shared().load(list.substr(0, list.rfind('/') + 1) + file->str());
    if (!texture)
        return false;
    // Only now, so that a failed read leaves the earlier frames in place.
    sheet.frames.clear();
    sheet.frames.reserve(frames->count());
    for (const auto& item : *frames) {
        auto* fields = as<Dictionary>(item.value.get());
        if (auto frame = fields ? readFrame(texture, fields) : nullptr)
            sheet.frames.emplace_back(item.text, frame);
    }
    return true;
}

bool Sheets::load(std::string_view list)
{
    // Nodes of a std::map do not move, so pointers to the entry may be kept in m_names and m_last.
    auto& entry = *m_sheets.try_emplace(std::string(list)).first;
    Sheet& sheet = entry.second;
    std::string path = Files::shared().find(list);
    float contentScale = View::shared().getContentScale();
    bool fresh = sheet.frames.empty() || sheet.path != path || sheet.contentScale != contentScale;
    // An unchanged sheet that was not the last one loaded still goes on, to take its names back
    // from later sheets.
    if (!fresh && m_last == &entry)
        return true;
    if (fresh && !read(entry))
        return false;
    sheet.path = path;
    sheet.contentScale = contentScale;
    for (auto& [name, frame] : sheet.frames)
        m_names[name] = { frame, &entry };
    m_last = &entry;
    return true;
}

void Sheets::drop(std::string_view list)
{
    auto found = m_sheets.find(list);
    if (found == m_sheets.end())
        return;
    for (auto& [name, frame] : found->second.frames) {
        // A name that a later sheet took over keeps its frame.
        if (Owner& owner = m_names[name]; owner.sheet == &*found)
            owner.frame = nullptr;
    }
    found->second.frames.clear();
}

Frame* Sheets::frame(std::string_view name)
{
    auto found = m_names.find(name);
    if (found == m_names.end())
        return nullptr;
    // Stays where it is while names are added.
    Owner& wanted = found->second;
    if (wanted.frame || !wanted.sheet)
        return wanted.frame;
    // The names that other sheets have taken since stay theirs.
    Entry* entry = wanted.sheet;
    // After a failure the link to the sheet stays, so the next call tries again.
    if (!read(*entry))
        return nullptr;
    for (auto& [each, frame] : entry->second.frames) {
        if (Owner& owner = m_names[each]; !owner.sheet || owner.sheet == entry)
            owner = { frame, entry };
    }
    return wanted.frame;
}

void Sheets::add(std::string_view name, Frame* frame) { m_names[std::string(name)] = { frame, nullptr }; }

Frame* findFrame(std::string_view name)
{
    if (Frame* frame = Sheets::shared().frame(name))
        return frame;
    Texture* texture = Textures::shared().load(name);
    return texture ? pooled(new Frame(texture)) : nullptr;
}

}
