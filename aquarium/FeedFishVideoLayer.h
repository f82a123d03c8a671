#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

class VideoOffer;

// Offers a video that ends the wait until the next feeding, and a box to tick for not being asked again.
class FeedFishVideoLayer : public Popup {
public:
    static FeedFishVideoLayer* create() { return stage::make<FeedFishVideoLayer>(); }
    bool init() override;

private:
    enum class Button { Ready, Playing, Waiting };

    void addToggle(stage::Point place);
    void showButton(Button state);
    void watch();

    quorvane::Resources m_resources { "AlertLayer/FeedFishVideoLayer.plist" };
    VideoOffer* m_video = nullptr;
    stage::MenuItem* m_button = nullptr;
    stage::Node* m_waiting = nullptr;
};
