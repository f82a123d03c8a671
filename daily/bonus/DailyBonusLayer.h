#pragma once

#include "daily/bonus/DailyBonusSprite.h"
#include "framework/widgets/Resources.h"
#include "kit/TipBubble.h"
#include "kit/VideoButton.h"
#include "kit/popups/Popup.h"

#include <array>

class VideoOffer;

// The bonus of seven days in a row. It pays today's gold and shells, twice for a video. A fish it only reports, with
// its id as the code: the delegate hands it over, books the day and dismisses the popup.
class DailyBonusLayer : public Popup {
public:
    static DailyBonusLayer* create() { return stage::make<DailyBonusLayer>(); }
    bool init();

    DailyBonusSprite* tile(DailyBonusDay day) const { return m_tiles[day - 1]; }
    bool canClose() const override { return m_phase == Phase::Finished && Popup::canClose(); }

private:
    enum class Phase { Offering, Paying, Finished };

    bool showDailyBonusSprite();
    void addVideo();
    void showStarted() override;
    void dailyBonusShowDone();
    void showSureItemSprite();

    void claimItemAction();
    void payVideo();
    void collect(float growth);
    void showPayment();
    float flyToCounters();

    void cellItemAction(DailyBonusDay day);
    void showFishTipsNode(DailyBonusDay day);
    void showNextTip();

    quorvane::Resources m_resources { "AlertLayer/DailyBonusLayer.plist" };
    std::array<DailyBonusSprite*, LastBonusDay> m_tiles {};
    DailyBonusSprite* m_today = nullptr;
    bool m_isFishDay = false;
    Phase m_phase = Phase::Offering;
    stage::MenuItem* m_claim = nullptr;
    VideoButton m_double;
    VideoOffer* m_video = nullptr;
    TipBubble m_tip;
};
