#pragma once

#include "events/collection/CollectionAdsItemSprite.h"
#include "framework/widgets/Resources.h"
#include "kit/TapPrompt.h"
#include "kit/VideoOffer.h"
#include "kit/popups/Popup.h"

// Offered during a level: stop the turntable and watch a video, and the level's items count two to five times.
class CollectionMultipleLayer : public Popup {
public:
    static CollectionMultipleLayer* create() { return stage::make<CollectionMultipleLayer>(); }
    bool init();

    bool onTouchBegan(stage::Touch*) override;
    void onBackKey() override { }

private:
    void turntablePressed();
    void multiply();

    quorvane::Resources m_resources { "AlertLayer/CollectionMultipleLayer.plist", "AlertLayer/CollectionLayer.plist" };
    CollectionAdsItemSprite* m_turntable = nullptr;
    VideoOffer* m_video = nullptr;
    TapPrompt* m_prompt = nullptr;
};
