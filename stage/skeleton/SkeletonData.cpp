/*
 * Works out what a skeleton's animations do to a pose. apply writes the values of one moment over
 * a pose, using bend for the progress between two keys, and approach mixes two finished poses for
 * fades. Neither resets anything, so the caller has to start from a pose that is already filled.
 */
#include "stage/skeleton/SkeletonData.h"

#include <cmath>

namespace stage {

void SkeletonPose::approach(const SkeletonPose& other, float share)
{
    constexpr size_t Rotation = 2;
    for (size_t i = 0; i < bones.size(); ++i) {
        for (size_t k = 0; k < bones[i].size(); ++k) {
            // Both poses need the same number of bones and slots. From 350 to 10 degrees the way
            // is -340, which becomes 20, so the bone turns on to 370 and not back through 180.
            float way = other.bones[i][k] - bones[i][k];
            // Round by the shorter side.
            if (k == Rotation)
                way = std::remainder(way, 360.0f);
            bones[i][k] += way * share;
        }
    }
    for (size_t i = 0; i < slots.size(); ++i) {
        for (size_t k = 0; k < slots[i].tint.size(); ++k)
            slots[i].tint[k] += (other.slots[i].tint[k] - slots[i].tint[k]) * share;
        // Pictures and order have no halfway, so they are taken over whole at any share, however
        // small.
        slots[i].picture = other.slots[i].picture;
    }
    order = other.order;
}

const SkeletonAnimation* SkeletonData::find(std::string_view name) const
{
    auto found = m_animations.find(name);
    return found == m_animations.end() ? nullptr : &found->second;
}

float SkeletonData::bend(uint16_t curve, float progress) const
{
    if (curve == SkeletonTimeline::Line)
        return progress;
    // Holds the earlier key's value until the next key is reached.
    if (curve == SkeletonTimeline::Step)
        return 0;
    const Curve& steps = m_curves[curve - SkeletonTimeline::FirstCurve];
    float place = progress * CurveSteps;
    // At a progress of 1 the place is 16; staying at step 15 keeps step + 1 inside the table and
    // still yields its last value.
    int step = std::min(int(place), CurveSteps - 1);
    return steps[step] + (steps[step + 1] - steps[step]) * (place - step);
}

void SkeletonData::apply(const SkeletonAnimation& animation, float time, SkeletonPose& pose) const
{
    for (const SkeletonTimeline& line : animation.timelines) {
        // Counts the keys up to this time, which must be in ascending order. A key exactly at this
        // time counts as reached; before the first one the pose keeps what it had.
        size_t next = 0;
        while (next < line.times.size() && line.times[next] <= time)
            ++next;
        if (next == 0)
            continue;
        size_t key = next - 1;
        if (line.kind == SkeletonTimeline::Picture) {
            pose.slots[line.target].picture = line.places[key];
            continue;
        }
        if (line.kind == SkeletonTimeline::Order) {
            // Each key holds a full row with one place for every slot.
            const int* places = line.places.data() + key * pose.order.size();
            std::copy_n(places, pose.order.size(), pose.order.begin());
            continue;
        }

        float* shown = line.kind == SkeletonTimeline::Bone ? &pose.bones[line.target][line.first]
                                                           : &pose.slots[line.target].tint[line.first];
        const float* from = &line.values[key * line.width];
        // Past the last key its values stay, as there is no next key to go to.
        if (next == line.times.size()) {
            std::copy_n(from, line.width, shown);
            continue;
        }
        // The next key lies after time and this one not, so the divisor is above zero.
        float progress = (time - line.times[key]) / (line.times[next] - line.times[key]);
        const uint16_t* curves = &line.curves[key * line.width];
        // Every value has a curve of its own, even within one key.
        for (int k = 0; k < line.width; ++k)
            shown[k] = from[k] + (from[line.width + k] - from[k]) * bend(curves[k], progress);
    }
}

}
