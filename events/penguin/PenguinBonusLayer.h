#pragma once

#include "data/events/PenguinData.h"
#include "events/Prize.h"
#include "events/penguin/PenguinBonusSprite.h"
#include "framework/widgets/Resources.h"
#include "kit/TipBubble.h"
#include "kit/VideoOffer.h"
#include "kit/popups/Popup.h"
#include "stage/skeleton/SkeletonNode.h"

// A chest of the Penguin jumps in and opens. It is paid as the popup is made, and once more for a video.
class PenguinBonusLayer : public Popup {
public:
    static PenguinBonusLayer* create(PenguinBoxType box) { return stage::make<PenguinBonusLayer>(box); }
    void init(PenguinBoxType box);

    bool canClose() const override { return Popup::canClose() && !m_finishing; }

private:
    void playChest(const char* animation, bool loop);
    void showStarted() override;
    void showAllBonusSprite();
    void openingEnded();
    void showButtons();

    void claim();
    void offerVideo();
    void showWaitingNote();
    void payDouble();
    void startBonusFlyAction();
    void goAway() override { startBonusFlyAction(); }

    quorvane::Resources m_resources { "AlertLayer/PenguinLayer.plist" };
    PenguinBoxType m_box = 1;
    Prize m_prize;
    stage::SkeletonNode* m_chest = nullptr;
    std::vector<PenguinBonusSprite*> m_amounts;
    std::vector<stage::Node*> m_buttons;
    TipBubble m_note;
    VideoOffer* m_video = nullptr;
    bool m_loggedVideo = false;
    // Its end is decided; the second: the amounts are on their way to the counters.
    bool m_finishing = false;
    bool m_flying = false;
};
