#pragma once

#include "stage/base/Geometry.h"
#include "tools/pack/Picture.h"

#include <array>
#include <map>
#include <optional>

namespace pack {

using stage::Point;

// How a value goes on to the next key: evenly, gently at both ends, or fast at first.
enum class Pace { Even, Smooth, Fast };

struct Key {
    float time;
    std::array<float, 2> value;
    Pace pace = Pace::Smooth;
};

// A skeleton as its editors would export it: bones that carry pictures, and how they move. Lengths are pixels, y grows
// upwards, angles count counterclockwise.
class Skeleton {
public:
    // Places count from the parent's; -1 is the skeleton's origin.
    int addBone(const std::string& name, int parent, Point place);
    void mirror(int bone) { m_bones[size_t(bone)].scaleX = -1; }

    struct Slot {
        int bone;
        int picture; // as addPicture answered
        Point middle; // from the bone
        stage::Size size;
        bool additive = false, hidden = false;
    };
    int addPicture(Picture picture);
    // Later slots lie above earlier ones, but below those of the bones in `under`.
    void addSlot(Slot slot, const std::vector<int>& under);
    // Moves the whole so that the origin is the middle of what shows at rest.
    void centre();

    enum Channel { Turn, Move, Scale, Fade };
    // Keys of one channel come in order; a hidden slot shows in the animations that fade or move its bone.
    void addKey(const std::string& animation, int bone, Channel channel, Key key)
    {
        m_animations[animation][{ bone, channel }].push_back(key);
    }

    // The skeleton's text. It calls its pictures 0, 1, 2 and so on.
    std::string json() const;
    const std::vector<Picture>& getPictures() const { return m_pictures; }

private:
    struct Bone {
        std::string name;
        int parent;
        Point place;
        float scaleX = 1;
    };
    using Animation = std::map<std::pair<int, Channel>, std::vector<Key>>;

    // Around what shows at rest, from the root and before it mirrors.
    struct Area {
        Point least, most;
    };
    Area area() const;

    std::vector<Bone> m_bones;
    std::vector<Picture> m_pictures;
    std::vector<Slot> m_slots;
    std::map<std::string, Animation> m_animations;
};

}
