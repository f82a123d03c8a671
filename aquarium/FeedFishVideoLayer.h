#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/NoticePopup.h"

class VideoOffer;

// Offers a video that ends the wait until the next feeding, and a box to tick for not being asked again.
class FeedFishVideoLayer : public NoticePopup {
public:
    static FeedFishVideoLayer* create() { return stage::make<FeedFishVideoLayer>(); }
    void init();

private:
    void showHungryFish();
    stage::Node* makeToggle();
    void watch();

    quorvane::Resources m_resources { "AlertLayer/FeedFishVideoLayer.plist" };
    VideoOffer* m_video = nullptr;
};
