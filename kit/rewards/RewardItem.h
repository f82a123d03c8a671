#pragma once

#include "media/SoundEffect.h"
#include "stage/skeleton/SkeletonNode.h"

// Something won, on its light, and as large as its picture. Its amount is put on it like anything else.
class RewardItem : public stage::Node {
public:
    static RewardItem* create(stage::Node* picture, float lightScale = 1.2f)
    {
        return stage::make<RewardItem>(picture, lightScale);
    }
    void init(stage::Node* picture, float lightScale);

    // From nothing, with a burst of its light.
    void showLightAnimation(float delay, SoundEffect sound = SoundEffect::None);
    // In a curve to the corner of the counters, where it is removed.
    void flyToCorner(float delay);
    static constexpr float Flight = 0.6f;

private:
    void shine(const char* animation, bool loop);

    stage::SkeletonNode* m_light = nullptr;
};
