/*
 * Declares the builder that turns the lines of a RigText into a Skeleton. It hands its job on to
 * the drawings, which give the pictures, and gathers bones, slots and keys in one skeleton.
 * Between lines the members carry what there is so far: the parts by name, the places of bones by
 * number, the current animation and its seconds.
 */
#pragma once

#include "tools/pack/Drawings.h"
#include "tools/pack/rigs/RigText.h"
#include "tools/pack/rigs/Skeleton.h"

namespace pack {

// Builds a skeleton from its text, line by line.
class Rig {
public:
    // `detail`: pixels of its pictures to one of the canvas.
    Rig(Job& job, float detail)
        : m_job(job)
        , m_drawings(job)
        , m_detail(detail)
    { }

    // Null after reporting a fault.
    std::optional<Skeleton> build(const RigText& text);

private:
    // Puts bones under one name, so that swing, beat and the others below take them all in one
    // call.
    struct Part {
        std::vector<int> bones;
        bool chain = false; // each bone carries the next
        bool hidden = false;
        Words words = {};
    };

    bool read(const Line& line);
    bool addPart(const Line& line, const std::string& name, const Words& words, const std::string& recipe);
    std::optional<Picture> draw(const Line& line, const std::string& name, const std::string& recipe);
    void addPiece(Part& part, const std::string& name, int parent, const Picture& picture);
    void addChain(Part& part, const std::string& name, int parent, const Picture& picture);
    int addBone(const std::string& name, int parent, Point pivot);
    void addSlot(const Part& part, int bone, int picture, const Box& box);
    bool startAnimation(const std::vector<std::string>& words);
    bool addMove(Part& part, const std::vector<std::string>& words);
    bool addKeys(const Part& part, const std::vector<std::string>& words);

    // The canvas counts y downwards and the skeleton upwards, so y is turned over as well as
    // moved. With the origin at 50,80 the canvas point 60,30 becomes 10,50. The answer depends on
    // m_origin, which must be set before.
    Point inSkeleton(Point canvas) const { return { canvas.x - m_origin.x, m_origin.y - canvas.y }; }
    Point middleOf(const Box& box) const;
    float secondsOf(const std::string& time) const;
    void key(int bone, Skeleton::Channel channel, float time, float x, float y = 0, Pace pace = Pace::Smooth);
    void swing(const Part& part, float beat, float each, float last, float lag);
    void beat(const Part& part, float seconds);
    void blink(const Part& part);
    void burst(const Part& part, const Words& words);
    void drift(const Part& part, const Words& words);

    Job& m_job;
    Drawings m_drawings;
    float m_detail;
    // Not owned; the text must outlive its use here.
    const RigText* m_text = nullptr;
    Skeleton m_skeleton;
    Size m_canvas;
    Point m_origin;
    std::map<std::string, Part> m_parts;
    std::map<int, Point> m_places; // of bones, in the skeleton
    std::map<std::string, float> m_lengths; // of animations
    std::string m_animation;
    float m_seconds = 0;
};

}
