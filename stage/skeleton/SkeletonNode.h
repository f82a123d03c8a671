#pragma once

#include "stage/nodes/RenderTexture.h"
#include "stage/skeleton/SkeletonData.h"

namespace stage {

// Plays the animations of a skeleton, whose origin lies at the position. It goes on while its node is on the stage and
// not paused, hidden or not, and stopping actions does not stop it.
class SkeletonNode : public Node {
public:
    // Null when a file is missing or damaged.
    static SkeletonNode* create(std::string_view file, std::string_view atlas, float scale);
    static SkeletonNode* create(SkeletonData* data) { return make<SkeletonNode>(data); }
    using Node::init;
    bool init(SkeletonData* data);

    SkeletonData* getData() const { return m_data; }

    // Replaces what plays, from its start. Played once, it rests on its last pose. An unknown name changes nothing.
    void setAnimation(std::string_view name, bool loop);
    // Starts after the present one, which ends its round first; at once when there is none.
    void queueAnimation(std::string_view name, bool loop);
    // The change from one animation to another then takes this long; it is a hard cut otherwise.
    void setCrossFade(std::string_view from, std::string_view to, float seconds);

    void draw(Canvas& canvas, const Paint& paint) override;

protected:
    void tick(float seconds) override;

private:
    struct Playing {
        const SkeletonAnimation* animation;
        bool loop;
        float time = 0;
        // Until it has taken over from the one before.
        float fadeLength = 0;
        float fadeTime = 0;
    };
    struct CrossFade {
        const SkeletonAnimation* from;
        const SkeletonAnimation* to;
        float seconds;
    };
    void start(Playing next);
    void pose();
    void drawPictures(Canvas& canvas, const Paint& paint) const;
    void drawAsOne(Canvas& canvas, Paint paint);
    bool hasGlow() const;
    // Around all that shows.
    Rect area() const;

    Ref<SkeletonData> m_data;
    // The last one leads; those before it are fading away below it.
    std::vector<Playing> m_playing;
    std::vector<Playing> m_queue;
    std::vector<CrossFade> m_crossFades;
    unsigned long m_startFrame = 0;
    SkeletonPose m_pose;
    std::vector<Transform> m_bones;
    bool m_posed = false;
    // While half faded: parts that overlap would shine through each other.
    Ref<RenderTexture> m_whole;
};

}
