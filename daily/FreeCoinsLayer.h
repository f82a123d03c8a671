#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

class GoldSprite;
class VideoOffer;

// Gold for one video. It goes by itself when the coins have arrived.
class FreeCoinsLayer : public Popup {
public:
    static constexpr int Gold = 150;

    static FreeCoinsLayer* create() { return stage::make<FreeCoinsLayer>(); }
    bool init();

    bool canClose() const override { return !m_isPaying && Popup::canClose(); }

private:
    void startGoldBonusAction();

    quorvane::Resources m_resources { "AlertLayer/FreeCoinsLayer.plist" };
    GoldSprite* m_counter = nullptr;
    VideoOffer* m_video = nullptr;
    bool m_isPaying = false;
};
