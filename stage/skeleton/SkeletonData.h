#pragma once

#include "stage/draw/Canvas.h"
#include "stage/skeleton/SkeletonAtlas.h"

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace stage {

// What moves on a skeleton, as it stands at one moment.
struct SkeletonPose {
    // x, y, rotation, scale x, scale y, in the parent bone's space. Rotation in degrees, counterclockwise.
    using Bone = std::array<float, 5>;
    struct Slot {
        // Red, green, blue, alpha.
        std::array<float, 4> tint;
        // A place in the data's pictures, or NoPicture.
        int picture;
    };
    static constexpr int NoPicture = -1;

    std::vector<Bone> bones;
    std::vector<Slot> slots;
    // Places of slots, the hindmost first.
    std::vector<uint16_t> order;

    // Goes some of the way towards another pose of the same skeleton.
    void approach(const SkeletonPose& other, float share);
};

// Some values over time, each key going over to the next in a line, a step or a curve.
struct SkeletonTimeline {
    enum Kind : uint8_t { Bone, Tint, Picture, Order };
    // Places in the data's list of curves.
    enum : uint16_t { Line, Step, FirstCurve };

    Kind kind;
    // The bone or slot, and the first of its values.
    uint16_t target = 0;
    uint8_t first = 0;
    // Values a key.
    uint8_t width = 1;
    std::vector<float> times;
    std::vector<float> values;
    std::vector<uint16_t> curves;
    // For Picture one, for Order one for each slot.
    std::vector<int> places;
};

struct SkeletonAnimation {
    std::string name;
    float length = 0;
    std::vector<SkeletonTimeline> timelines;
};

// A skeleton file, read once and shared by any number of nodes. It keeps its atlas alive.
class SkeletonData : public Object {
public:
    // Null when the file is missing or damaged.
    static SkeletonData* create(std::string_view file, SkeletonAtlas* atlas, float scale)
    {
        return make<SkeletonData>(file, atlas, scale);
    }
    bool init(std::string_view file, SkeletonAtlas* atlas, float scale);

    struct Picture {
        Texture* page;
        // In the bone's space: lower left, lower right and upper left; the fourth follows.
        Point place[3];
        Point texture[4];
        std::array<float, 4> tint;
    };
    struct Slot {
        uint16_t bone;
        Blend blend;
    };

    const std::vector<int>& parents() const { return m_parents; }
    const std::vector<Slot>& slots() const { return m_slots; }
    const std::vector<Picture>& pictures() const { return m_pictures; }
    const SkeletonPose& setUpPose() const { return m_setUp; }

    // Null for an unknown name.
    const SkeletonAnimation* find(std::string_view name) const;
    // Brings a pose to a moment of an animation. Values without a key stay.
    void apply(const SkeletonAnimation& animation, float time, SkeletonPose& pose) const;

private:
    friend class SkeletonReader;
    // Progress at equal steps of time, from 0 to 1.
    static constexpr int CurveSteps = 16;
    using Curve = std::array<float, CurveSteps + 1>;
    float bend(uint16_t curve, float progress) const;

    Ref<SkeletonAtlas> m_atlas;
    // Parents come before their children; the root has -1.
    std::vector<int> m_parents;
    std::vector<Slot> m_slots;
    std::vector<Picture> m_pictures;
    SkeletonPose m_setUp;
    std::vector<Curve> m_curves;
    std::map<std::string, SkeletonAnimation, std::less<>> m_animations;
};

}
