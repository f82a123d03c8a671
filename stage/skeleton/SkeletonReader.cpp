/*
 * Turns the JSON of a skeleton into bones, slots, pictures, curves and animations that refer to
 * each other by index instead of by name. The passes build on each other: slots look up bones,
 * pictures look up slots, and the timelines need all of these and the set-up pose. Lengths are
 * scaled while reading, and key values become absolute instead of relative to the set-up pose. A
 * bone or slot that hangs on nothing fails the whole load, while an attachment or timeline that
 * cannot be used is dropped and the rest still loads.
 */
#include "stage/files/Files.h"
#include "stage/files/Json.h"
#include "stage/skeleton/SkeletonData.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace stage {

// Turns a skeleton file into the data that nodes play. The layout has changed over the years of its editors; where they
// differ, both forms are read.
class SkeletonReader {
public:
    SkeletonReader(SkeletonData& data, float scale)
        : m_data(data)
        , m_scale(scale)
    { }
    bool read(Json root)
    {
        // After a failure the data stays partly filled with what was read before the bad entry.
        if (!root["bones"].isArray() || !readBones(root["bones"]) || !readSlots(root["slots"]))
            return false;
        // Skins come before the first pictures and the animations, since both look pictures up by
        // the names that skins give them.
        readSkins(root["skins"]);
        showFirstPictures(root["slots"]);
        for (Json animation : root["animations"])
            readAnimation(animation);
        return true;
    }

private:
    bool readBones(Json bones);
    bool readSlots(Json slots);
    void readSkins(Json skins);
    void readSkin(Json attachments);
    void showFirstPictures(Json slots);
    int picture(int slot, const std::string& name) const;
    void readAnimation(Json animation);
    void readBoneTimelines(Json timelines, int bone, SkeletonAnimation& animation);
    void readSlotTimelines(Json timelines, int slot, SkeletonAnimation& animation);
    void readOrder(Json keys, SkeletonAnimation& animation);
    void readCurves(Json keys, SkeletonTimeline& timeline, bool isAngle = false);
    uint16_t curve(std::array<float, 4> controls);
    void add(SkeletonTimeline timeline, SkeletonAnimation& animation);

    static int find(const std::vector<std::string>& names, const std::string& name)
    {
        auto found = std::find(names.begin(), names.end(), name);
        return found == names.end() ? -1 : int(found - names.begin());
    }

    SkeletonData& m_data;
    float m_scale;
    std::vector<std::string> m_bones;
    std::vector<std::string> m_slots;
    // From slot and attachment name to the index in the data's pictures; the same name in two
    // slots means two pictures.
    std::map<std::pair<int, std::string>, int> m_pictures;
    // The control points behind each curve of the data, at the same index, so that equal curves
    // share one table.
    std::vector<std::array<float, 4>> m_controls;
};

bool SkeletonData::init(std::string_view file, SkeletonAtlas* atlas, float scale)
{
    auto text = atlas ? Files::shared().read(file) : std::nullopt;
    if (!text)
        return false;
    // Set before reading, because readSkin() looks its regions up in it.
    m_atlas = atlas;
    JsonText json(std::move(*text));
    return SkeletonReader(*this, scale).read(json.root());
}

bool SkeletonReader::readBones(Json bones)
{
    for (Json bone : bones) {
        std::string parent = bone["parent"].text();
        // Only bones read so far are searched, so a parent has to be listed before its children. A
        // parent's index is therefore lower than its child's, and a root has -1.
        m_data.m_parents.push_back(find(m_bones, parent));
        if (!parent.empty() && m_data.m_parents.back() < 0)
            return false;
        m_bones.push_back(bone["name"].text());
        // The bone timelines address these five values by number: x 0, y 1, rotation 2, scaleX 3,
        // scaleY 4.
        m_data.m_setUp.bones.push_back({ bone["x"].number() * m_scale, bone["y"].number() * m_scale,
            bone["rotation"].number(), bone["scaleX"].number(1), bone["scaleY"].number(1) });
    }
    return !m_bones.empty();
}

// Six or eight hexadecimal digits.
static std::array<float, 4> tint(const std::string& text)
{
    // What the text lacks stays 1: "ff0000" gives 1, 0, 0 and an alpha of 1, and an empty text
    // gives opaque white.
    std::array<float, 4> values { 1, 1, 1, 1 };
    for (size_t i = 0; i < values.size() && i * 2 + 2 <= text.size(); ++i) {
        // Stays 255 when the two characters are no digits.
        int byte = 255;
        std::from_chars(text.data() + i * 2, text.data() + i * 2 + 2, byte, 16);
        values[i] = byte / 255.0f;
    }
    return values;
}

bool SkeletonReader::readSlots(Json slots)
{
    for (Json slot : slots) {
        int bone = find(m_bones, slot["bone"].text());
        if (bone < 0)
            return false;
        // At rest the slots are drawn in the order of the file, so place n holds slot n.
        m_data.m_setUp.order.push_back(uint16_t(m_slots.size()));
        m_slots.push_back(slot["name"].text());
        m_data.m_slots.push_back({ uint16_t(bone), slot["blend"].text() == "additive" ? Blend::Add : Blend::Normal });
        // The picture follows in showFirstPictures(), once the skins are known.
        m_data.m_setUp.slots.push_back({ tint(slot["color"].text()), SkeletonPose::NoPicture });
    }
    return true;
}

void SkeletonReader::readSkins(Json skins)
{
    // The default skin goes before the others, which fill in what it lacks.
    for (bool isDefault : { true, false }) {
        for (Json skin : skins) {
            // In an array each skin carries its name and attachments as members; otherwise its key
            // is the name and its value holds the attachments.
            std::string name = skins.isArray() ? skin["name"].text() : skin.name();
            if ((name == "default") == isDefault)
                readSkin(skins.isArray() ? skin["attachments"] : skin);
        }
    }
}

void SkeletonReader::readSkin(Json skin)
{
    for (Json attachments : skin) {
        int slot = find(m_slots, attachments.name());
        for (Json attachment : attachments) {
            std::string name = attachment.name();
            // The region goes by the path, without one by the attachment's name, and without that
            // by its key.
            auto* region = m_data.m_atlas->find(attachment["path"].text(attachment["name"].text(name)));
            // A name dropped here is later answered with NoPicture, so the slot shows nothing for
            // it.
            if (slot < 0 || !region || attachment["type"].text("region") != "region")
                continue;

            float angle = radians(attachment["rotation"].number());
            float width = attachment["width"].number(region->size.width) * attachment["scaleX"].number(1) * m_scale;
            float height = attachment["height"].number(region->size.height) * attachment["scaleY"].number(1) * m_scale;
            // Maps a square of side 1 around 0, 0 to the picture's place on its bone. Turned by 90
            // degrees with a width of 40, the point 0.5, 0 lands 20 above the attachment's
            // position.
            Transform place { std::cos(angle) * width, std::sin(angle) * width, -std::sin(angle) * height,
                std::cos(angle) * height, attachment["x"].number() * m_scale, attachment["y"].number() * m_scale };
            // The part is in fractions of the whole picture; taking off a half moves 0, 0 to the
            // middle. In a picture 100 wide, a part that begins at 0.1 and is 0.5 wide reaches
            // from -40 to 10.
            Rect part { region->part.origin() - Point { 0.5f, 0.5f }, region->part.size() };
            // Three corners are enough, as the fourth of a parallelogram follows from them.
            SkeletonData::Picture picture { region->page,
                { place(part.origin()), place({ part.right(), part.y }), place({ part.x, part.top() }) }, {},
                tint(attachment["color"].text()) };
            std::copy_n(region->corners, 4, picture.texture);
            // The index is the one the picture gets when it is appended. A name already taken for
            // this slot appends nothing, so the earlier skin wins and indices stay right.
            if (m_pictures.try_emplace({ slot, name }, int(m_data.m_pictures.size())).second)
                m_data.m_pictures.push_back(picture);
        }
    }
}

int SkeletonReader::picture(int slot, const std::string& name) const
{
    auto found = m_pictures.find({ slot, name });
    return found == m_pictures.end() ? SkeletonPose::NoPicture : found->second;
}

void SkeletonReader::showFirstPictures(Json slots)
{
    // Counts along the same array that readSlots() went through, so each place has its slot in the
    // pose.
    int place = 0;
    for (Json slot : slots) {
        m_data.m_setUp.slots[place].picture = picture(place, slot["attachment"].text());
        ++place;
    }
}

void SkeletonReader::readAnimation(Json json)
{
    // The length starts at 0 and grows with each timeline that add() accepts.
    SkeletonAnimation animation { json.name(), 0, {} };
    for (Json timelines : json["bones"]) {
        if (int bone = find(m_bones, timelines.name()); bone >= 0)
            readBoneTimelines(timelines, bone, animation);
    }
    for (Json timelines : json["slots"]) {
        if (int slot = find(m_slots, timelines.name()); slot >= 0)
            readSlotTimelines(timelines, slot, animation);
    }
    readOrder(json["drawOrder"] ? json["drawOrder"] : json["draworder"], animation);
    // A later animation of the same name replaces the earlier one. The key is taken before the
    // assignment moves the name away.
    m_data.m_animations[animation.name] = std::move(animation);
}

void SkeletonReader::add(SkeletonTimeline timeline, SkeletonAnimation& animation)
{
    // Without keys there is no last time to read below, and keys out of order are refused as a
    // whole. Equal times may follow each other.
    if (timeline.times.empty() || !std::is_sorted(timeline.times.begin(), timeline.times.end()))
        return;
    // An animation lasts until the last key of its longest timeline: with timelines of 0.5 and 1.2
    // seconds, it lasts 1.2.
    animation.length = std::max(animation.length, timeline.times.back());
    animation.timelines.push_back(std::move(timeline));
}

void SkeletonReader::readBoneTimelines(Json timelines, int bone, SkeletonAnimation& animation)
{
    // Which of the bone's five values a timeline moves, how many from there on, and what a key
    // calls them.
    struct Channel {
        std::string_view name;
        uint8_t first, width;
        std::string_view values[2];
    };
    static constexpr Channel channels[] = { { "translate", 0, 2, { "x", "y" } }, { "translatex", 0, 1, { "value" } },
        { "translatey", 1, 1, { "value" } }, { "rotate", 2, 1, { "value" } }, { "scale", 3, 2, { "x", "y" } },
        { "scalex", 3, 1, { "value" } }, { "scaley", 4, 1, { "value" } } };
    for (const Channel& channel : channels) {
        Json keys = timelines[channel.name];
        bool isLength = channel.first < 2;
        bool isScale = channel.first > 2;
        bool isAngle = false;
        SkeletonTimeline line { SkeletonTimeline::Bone, uint16_t(bone), channel.first, channel.width, {}, {}, {}, {} };
        for (Json key : keys) {
            line.times.push_back(key["time"].number());
            // What a key leaves out means no change from the set-up pose: a factor of 1 for
            // scales, an offset of 0 for the rest.
            for (int k = 0; k < channel.width; ++k)
                line.values.push_back(key[channel.values[k]].number(isScale ? 1 : 0));
            // The other form of a rotation key; its number replaces the default just pushed.
            if (Json angle = key["angle"]) {
                line.values.back() = angle.number();
                isAngle = true;
            }
        }
        // Angles of this form mean the shorter way from key to key.
        for (size_t i = 1; i < line.values.size() && isAngle; ++i)
            line.values[i] = line.values[i - 1] + std::remainder(line.values[i] - line.values[i - 1], 360.0f);
        // Has to come before the values are converted, because a curve's own control points are in
        // the file's values.
        readCurves(keys, line, isAngle);

        // The file counts from the set-up pose.
        for (size_t i = 0; i < line.values.size(); ++i) {
            // Values of one key lie side by side: with a width of 2, even places are x and odd
            // ones y.
            float rest = m_data.m_setUp.bones[bone][channel.first + i % channel.width];
            float& value = line.values[i];
            // The set-up position is scaled already, the key is not yet: at scale 2, a bone set up
            // at 10 with a key of 5 gives 20 + 5 * 2 = 30.
            value = isScale ? rest * value : rest + value * (isLength ? m_scale : 1);
        }
        add(std::move(line), animation);
    }
}

void SkeletonReader::readSlotTimelines(Json timelines, int slot, SkeletonAnimation& animation)
{
    SkeletonTimeline pictures { SkeletonTimeline::Picture, uint16_t(slot), 0, 1, {}, {}, {}, {} };
    for (Json key : timelines["attachment"]) {
        pictures.times.push_back(key["time"].number());
        // Pictures switch at their key with nothing in between, so this timeline gets no curves.
        pictures.places.push_back(picture(slot, key["name"].text()));
    }
    add(std::move(pictures), animation);

    struct TintChannel {
        std::string_view name;
        uint8_t first, width;
    };
    // The first two are names for the same four values; the others move the colour without its
    // alpha, or the alpha alone.
    static constexpr TintChannel channels[]
        = { { "color", 0, 4 }, { "rgba", 0, 4 }, { "rgb", 0, 3 }, { "alpha", 3, 1 } };
    for (const TintChannel& channel : channels) {
        SkeletonTimeline line { SkeletonTimeline::Tint, uint16_t(slot), channel.first, channel.width, {}, {}, {}, {} };
        for (Json key : timelines[channel.name]) {
            line.times.push_back(key["time"].number());
            auto values = tint(key["color"].text());
            // An alpha key holds a plain number instead of digits. It goes to the front because
            // only the first value is copied below.
            if (channel.width == 1)
                values[0] = key["value"].number(1);
            line.values.insert(line.values.end(), values.begin(), values.begin() + channel.width);
        }
        readCurves(timelines[channel.name], line);
        add(std::move(line), animation);
    }
}

void SkeletonReader::readOrder(Json keys, SkeletonAnimation& animation)
{
    SkeletonTimeline line { SkeletonTimeline::Order, 0, 0, 1, {}, {}, {}, {} };
    int count = int(m_slots.size());
    for (Json key : keys) {
        // Some slots move by a number of places; the others keep their order around them.
        std::vector<int> order(count, -1);
        std::vector<bool> moved(count);
        for (Json offset : key["offsets"]) {
            int slot = find(m_slots, offset["slot"].text());
            // Clamped before the conversion, so that a huge number cannot overflow an int. A shift
            // by the full count is out of range anyway.
            int place = slot + int(std::clamp(offset["offset"].number(), float(-count), float(count)));
            // A second move of a slot, a place already taken and one outside the list are ignored,
            // so each slot still occurs exactly once.
            if (slot >= 0 && place >= 0 && place < count && !moved[slot] && order[place] < 0) {
                order[place] = slot;
                moved[slot] = true;
            }
        }
        // As many places are free as slots have not moved, so this never runs past the last slot.
        int next = 0;
        for (int& place : order) {
            while (next < count && moved[next])
                ++next;
            if (place < 0)
                place = next++;
        }
        line.times.push_back(key["time"].number());
        // Each key adds one full order, so that of key k starts at k times the number of slots.
        line.places.insert(line.places.end(), order.begin(), order.end());
    }
    add(std::move(line), animation);
}

// One curve for all of a key's values, between 0 and 1; or one for each value, in its own times and values.
void SkeletonReader::readCurves(Json keys, SkeletonTimeline& line, bool isAngle)
{
    size_t place = 0;
    for (Json key : keys) {
        Json shape = key["curve"];
        std::vector<float> points;
        for (Json point : shape)
            points.push_back(point.number());
        // Four numbers for a single value can mean either form. Keys with an angle use the shared
        // one, between 0 and 1; other single values have their own.
        bool own = points.size() == 4u * line.width && (line.width > 1 || !isAngle);
        for (int k = 0; k < line.width; ++k) {
            uint16_t known = SkeletonTimeline::Line;
            if (shape.text() == "stepped") {
                known = SkeletonTimeline::Step;
            } else if (own && place + 1 < line.times.size()) {
                const float* point = &points[k * 4];
                float start = line.times[place], length = line.times[place + 1] - start;
                float low = line.values[place * line.width + k], rise = line.values[(place + 1) * line.width + k] - low;
                // Brought to the range from one key to the next: between 10 at 1 second and 30 at
                // 3 seconds, a control point at 2 and 20 becomes 0.5, 0.5. Without a span or a
                // change there is nothing to divide by, and the line stays straight.
                if (length > 0 && rise != 0)
                    known = curve({ (point[0] - start) / length, (point[1] - low) / rise, (point[2] - start) / length,
                        (point[3] - low) / rise });
            } else if (!own && points.size() == 4) {
                known = curve({ points[0], points[1], points[2], points[3] });
            } else if (shape && !shape.isArray()) {
                // Here the first control is the number itself and the other three are members
                // beside it.
                known = curve({ shape.number(), key["c2"].number(0), key["c3"].number(1), key["c4"].number(1) });
            }
            // One entry for each value of each key, the last key included, so curves and values
            // share their indices.
            line.curves.push_back(known);
        }
        ++place;
    }
}

uint16_t SkeletonReader::curve(std::array<float, 4> controls)
{
    auto known = std::find(m_controls.begin(), m_controls.end(), controls);
    // For a new curve this is the index it is about to get, as both lists grow together.
    uint16_t place = uint16_t(SkeletonTimeline::FirstCurve + (known - m_controls.begin()));
    if (known != m_controls.end())
        return place;
    m_controls.push_back(controls);

    // A cubic Bézier from 0 to 1 in one coordinate; the term of its start is 0 and drops out.
    auto along = [](float a, float b, float t) {
        float rest = 1 - t;
        return 3 * rest * rest * t * a + 3 * rest * t * t * b + t * t * t;
    };
    auto [x1, y1, x2, y2] = controls;
    // Within 0 and 1 time never runs backwards along the curve, so the search below finds one
    // place. The values may overshoot.
    x1 = std::clamp(x1, 0.0f, 1.0f);
    x2 = std::clamp(x2, 0.0f, 1.0f);
    SkeletonData::Curve steps;
    for (int i = 0; i <= SkeletonData::CurveSteps; ++i) {
        float time = float(i) / SkeletonData::CurveSteps, low = 0, high = 1;
        // Halves the range until the curve's time matches; twenty rounds leave about a millionth
        // of it.
        for (int round = 0; round < 20; ++round) {
            float middle = (low + high) / 2;
            (along(x1, x2, middle) < time ? low : high) = middle;
        }
        // The share of the change reached at that time. With controls 0, 0, 1, 1 it is about the
        // time itself.
        steps[i] = along(y1, y2, (low + high) / 2);
    }
    m_data.m_curves.push_back(steps);
    return place;
}

}
