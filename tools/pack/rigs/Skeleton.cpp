/*
 * Collects the parts of a skeleton and writes them out as one JSON text. Bones and pictures are
 * known by the number that adding them returned, while slots are known by their position, which is
 * also the drawing order. A later addSlot can shift those positions, so json() names slots only
 * when it writes. Bone 0 is the root: centre() moves it, after area() has measured the slots, so
 * slots and a mirrored root must be in place before that call.
 */
#include "tools/pack/rigs/Skeleton.h"

#include "tools/pack/Words.h"

#include <algorithm>
#include <cmath>
#include <set>

namespace pack {

int Skeleton::addBone(const std::string& name, int parent, Point place)
{
    m_bones.push_back({ name, parent, place });
    return int(m_bones.size()) - 1;
}

int Skeleton::addPicture(Picture picture)
{
    m_pictures.push_back(std::move(picture));
    return int(m_pictures.size()) - 1;
}

void Skeleton::addSlot(Slot slot, const std::vector<int>& under)
{
    // Goes in before the first slot whose bone is in `under`, or at the end when there is none.
    // With slots on bones 1, 2, 3 and `under` 3, 2 it lands between those of 1 and 2.
    m_slots.insert(std::ranges::find_first_of(m_slots, under, {}, &Slot::bone), slot);
}

Skeleton::Area Skeleton::area() const
{
    // Empty until the first visible slot, so that the origin is not counted in when nothing is
    // drawn there.
    std::optional<Area> all;
    for (const Slot& slot : m_slots) {
        if (slot.hidden)
            continue;
        Point middle = slot.middle;
        // Stops before the root, whose place is left out; centre() can therefore run again with
        // the same result.
        for (int bone = slot.bone; bone > 0; bone = m_bones[size_t(bone)].parent)
            middle = middle + m_bones[size_t(bone)].place;
        // A slot of 4 by 6 with its middle at 2,0 on a bone at 10,5 covers 10 to 14 and 2 to 8.
        // The first slot is compared with itself.
        Area own { middle - slot.size.centre(), middle + slot.size.centre() }, other = all.value_or(own);
        all = Area { { std::min(own.least.x, other.least.x), std::min(own.least.y, other.least.y) },
            { std::max(own.most.x, other.most.x), std::max(own.most.y, other.most.y) } };
    }
    return all.value_or(Area {});
}

void Skeleton::centre()
{
    auto [least, most] = area();
    // A mirrored root turns x over, so its shift changes sign: a middle at 12,5 needs -12,-5, or
    // 12,-5 when mirrored.
    m_bones[0].place = { -m_bones[0].scaleX * (least.x + most.x) / 2, -(least.y + most.y) / 2 };
}

static std::string number(float value)
{
    char text[32];
    // Four significant digits: 123.456 becomes 123.5. Rounding tiny values to 0 also avoids "-0".
    std::snprintf(text, sizeof text, "%.4g", double(std::abs(value) < 0.0005f ? 0 : value));
    return text;
}

// Nothing is escaped, so names must hold no quotes or backslashes.
static std::string quoted(const std::string& text) { return "\"" + text + "\""; }

static std::string list(const std::vector<std::string>& items) { return joined(items, ","); }

static std::string keyText(Skeleton::Channel channel, const Key& key)
{
    std::string text = "{\"time\":" + number(key.time);
    if (channel == Skeleton::Turn) {
        text += ",\"angle\":" + number(key.value[0]);
    } else if (channel == Skeleton::Fade) {
        char colour[16];
        // White with the value as its opacity: 0.5 gives 127.5, rounded to 128, so "ffffff80". The
        // clamp keeps it to two hex digits.
        std::snprintf(
            colour, sizeof colour, "ffffff%02x", unsigned(std::lround(std::clamp(key.value[0], 0.f, 1.f) * 255)));
        text += ",\"color\":" + quoted(colour);
    } else {
        text += ",\"x\":" + number(key.value[0]) + ",\"y\":" + number(key.value[1]);
    }
    if (key.pace != Pace::Even)
        text += key.pace == Pace::Smooth ? ",\"curve\":[0.37,0,0.63,1]" : ",\"curve\":[0.1,0.6,0.4,1]";
    return text + "}";
}

std::string Skeleton::json() const
{
    std::vector<std::string> boneTexts, slotTexts, skinTexts, animationTexts;
    // Parents and slots refer to bones by name here, not by number, so each bone needs a name of
    // its own.
    for (const Bone& bone : m_bones)
        boneTexts.push_back("{\"name\":" + quoted(bone.name)
            + (bone.parent < 0 ? "" : ",\"parent\":" + quoted(m_bones[size_t(bone.parent)].name))
            + ",\"x\":" + number(bone.place.x) + ",\"y\":" + number(bone.place.y)
            + (bone.scaleX < 0 ? ",\"scaleX\":-1" : "") + "}");
    for (size_t i = 0; i < m_slots.size(); i++) {
        const Slot& slot = m_slots[i];
        std::string name = quoted(std::to_string(i)), shown = quoted(std::to_string(slot.picture));
        slotTexts.push_back("{\"name\":" + name + ",\"bone\":" + quoted(m_bones[size_t(slot.bone)].name)
            + (slot.hidden ? "" : ",\"attachment\":" + shown) + (slot.additive ? ",\"blend\":\"additive\"" : "") + "}");
        // Place and size lie under the slot, so two slots can show one picture differently. Hidden
        // slots are listed too, since an animation may show them.
        skinTexts.push_back(name + ":{" + shown + ":{\"x\":" + number(slot.middle.x) + ",\"y\":" + number(slot.middle.y)
            + ",\"width\":" + number(slot.size.width) + ",\"height\":" + number(slot.size.height) + "}}");
    }

    for (const auto& [name, animation] : m_animations) {
        std::map<int, std::vector<std::string>> byBone;
        std::map<size_t, std::vector<std::string>> bySlot;
        std::set<int> moved;
        for (const auto& [target, keys] : animation) {
            auto [bone, channel] = target;
            std::vector<std::string> texts;
            for (const Key& key : keys)
                texts.push_back(keyText(channel, key));
            // In the order of Channel; change both together.
            static const char* names[] = { "rotate", "translate", "scale", "color" };
            std::string line = quoted(names[channel]) + ":[" + list(texts) + "]";
            moved.insert(bone);
            if (channel != Fade)
                byBone[bone].push_back(line);
            // Colour belongs to slots rather than bones, so a fade is copied to each slot of its
            // bone. Other channels skip the loop.
            for (size_t i = 0; i < m_slots.size() && channel == Fade; i++)
                if (m_slots[i].bone == bone)
                    bySlot[i].push_back(line);
        }
        // Needs `moved` complete, so it follows the loop over all channels. A key in any channel
        // of the bone shows its hidden slots from time 0.
        for (size_t i = 0; i < m_slots.size(); i++)
            if (m_slots[i].hidden && moved.contains(m_slots[i].bone))
                bySlot[i].push_back(
                    "\"attachment\":[{\"time\":0,\"name\":" + quoted(std::to_string(m_slots[i].picture)) + "}]");
        std::vector<std::string> boneLines, slotLines;
        for (const auto& [bone, lines] : byBone)
            boneLines.push_back(quoted(m_bones[size_t(bone)].name) + ":{" + list(lines) + "}");
        for (const auto& [slot, lines] : bySlot)
            slotLines.push_back(quoted(std::to_string(slot)) + ":{" + list(lines) + "}");
        animationTexts.push_back(
            quoted(name) + ":{\"bones\":{" + list(boneLines) + "},\"slots\":{" + list(slotLines) + "}}");
    }
    // Size at rest; what animations reach beyond it does not count.
    auto [least, most] = area();
    return "{\"skeleton\":{\"width\":" + number(most.x - least.x) + ",\"height\":" + number(most.y - least.y)
        + "},\n\"bones\":[" + list(boneTexts) + "],\n\"slots\":[" + list(slotTexts) + "],\n\"skins\":{\"default\":{"
        + list(skinTexts) + "}},\n\"animations\":{" + list(animationTexts) + "}}\n";
}

}
