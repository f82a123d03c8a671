#pragma once

#include "tools/pack/Drawings.h"
#include "tools/pack/rigs/Skeleton.h"

namespace pack {

// One rig of content/rigs/ as it is written there.
struct RigText {
    std::string name;
    std::string head; // the first line after the name
    std::string where;
    Lines lines;
};

// Builds a skeleton from such a text, line by line.
class Rig {
public:
    explicit Rig(Job& job)
        : m_job(job)
        , m_drawings(job)
    { }

    // Null after reporting a fault.
    std::optional<Skeleton> build(const RigText& text);

private:
    struct Part {
        std::vector<int> bones;
        bool chain = false; // each bone carries the next
        bool hidden = false;
    };

    bool read(const Line& line);
    bool addPart(const Line& line, const std::string& name, const Words& words, const std::string& recipe);
    void addChain(Part& part, const std::string& name, int parent, const Picture& picture,
        const std::vector<float>& cuts, bool across);
    bool addMove(Part& part, const std::vector<std::string>& words);
    bool addKeys(const Part& part, const std::vector<std::string>& words);

    Point inSkeleton(Point canvas) const { return { canvas.x - m_origin.x, m_origin.y - canvas.y }; }
    Point fromParent(int parent, Point place);
    void key(int bone, Skeleton::Channel channel, float time, float x, float y = 0, Pace pace = Pace::Smooth);
    void swing(const Part& part, float beat, float each, float last, float lag);
    void burst(const Part& part, const Words& words);
    void drift(const Part& part, const Words& words);

    Job& m_job;
    Drawings m_drawings;
    Skeleton m_skeleton;
    Size m_canvas;
    Point m_origin;
    std::map<std::string, Part> m_parts;
    std::map<int, Point> m_places; // of bones, in the skeleton
    std::string m_animation;
    float m_seconds = 0;
};

}
