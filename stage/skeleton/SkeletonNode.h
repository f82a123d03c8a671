#pragma once

#include "stage/nodes/RenderTexture.h"
#include "stage/skeleton/SkeletonData.h"

#include <functional>

namespace stage {

// Plays the animations of a skeleton, whose origin lies at the position. It goes on while its node is on the stage and
// not paused, hidden or not, and stopping actions does not stop it.
class SkeletonNode : public Node {
public:
    // Null when a file is missing or damaged.
    static SkeletonNode* create(std::string_view file, std::string_view atlas, float scale);
    static SkeletonNode* create(SkeletonData* data) { return make<SkeletonNode>(data); }
    bool init(SkeletonData* data);

    SkeletonData* getData() const { return m_data; }

    // Replaces what plays, from its start, and answers its seconds. Played once, it rests on its last pose. An unknown
    // name changes nothing and answers 0. Several tracks play at once; a higher one has the last word on what its
    // animation moves.
    float setAnimation(std::string_view name, bool loop, int track = 0);
    // Starts after the present one, which ends its round first; at once when there is none.
    void queueAnimation(std::string_view name, bool loop, int track = 0);
    // Called with its name whenever an animation has ended, or a round of one that loops.
    void onEnded(std::function<void(std::string_view)> ended) { m_ended = std::move(ended); }
    // The change from one animation to another then takes this long; it is a hard cut otherwise.
    void setCrossFade(std::string_view from, std::string_view to, float seconds);

    void draw(Canvas& canvas, const Paint& paint) override;

protected:
    void tick(float seconds) override;

private:
    struct Playing {
        const SkeletonAnimation* animation;
        bool loop;
        double time = 0;
        // Those that are over and told.
        int rounds = 0;
        // Until it has taken over from the one before.
        float fadeLength = 0;
        float fadeTime = 0;
    };
    struct CrossFade {
        const SkeletonAnimation* from;
        const SkeletonAnimation* to;
        float seconds;
    };
    struct Track {
        // The last one leads; those before it are fading away below it.
        std::vector<Playing> playing;
        std::vector<Playing> queue;
        unsigned long startFrame = 0;
    };
    Track& track(int number);
    void start(Track& track, Playing next);
    void advance(Track& track, double seconds, std::vector<std::string_view>& ended);
    void pose();
    void drawPictures(Canvas& canvas, const Paint& paint) const;
    void drawAsOne(Canvas& canvas, Paint paint);
    bool hasGlow() const;
    // Around all that shows.
    Rect area() const;

    Ref<SkeletonData> m_data;
    std::vector<Track> m_tracks { 1 };
    std::function<void(std::string_view)> m_ended;
    std::vector<CrossFade> m_crossFades;
    SkeletonPose m_pose;
    std::vector<Transform> m_bones;
    bool m_posed = false;
    // While half faded: parts that overlap would shine through each other.
    Ref<RenderTexture> m_whole;
};

}
