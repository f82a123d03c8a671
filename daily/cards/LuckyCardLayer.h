#pragma once

#include "daily/cards/LuckyCardNode.h"
#include "framework/widgets/Resources.h"
#include "kit/TipBubble.h"
#include "kit/popups/Popup.h"

#include <array>

class VideoOffer;

// Three cards of gold are shown, turned over and shuffled. One pick is free; a video opens another card, or doubles
// those that are open. The gold is pending: the hub flies it in when the popup has gone.
class LuckyCardLayer : public Popup {
public:
    static LuckyCardLayer* create() { return stage::make<LuckyCardLayer>(); }
    bool init();

    // It closes by its own buttons only.
    void onBackKey() override { }

private:
    stage::Point cardPlace(int position) const;
    void addVideo();

    void showStarted() override;
    void panelArrived() override { showAllCardFlyAction(); }
    void showAllCardFlyAction();
    void showCardSwitchAction();
    void switchActionDone();
    void showSelectedCardText();

    void luckyCardItemAction(LuckyCardNode* card);
    void showButtons();
    void claimItemAction();
    void watchVideoFor(LuckyCardNode* card);
    void showLoadingSprite();
    void payVideo();

    quorvane::Resources m_resources { "AlertLayer/LuckyCardLayer.plist" };
    // By type.
    std::array<LuckyCardNode*, 3> m_cards {};
    stage::Node* m_title = nullptr;
    stage::Node* m_prompt = nullptr;
    TipBubble m_waiting;
    bool m_didPick = false;

    VideoOffer* m_video = nullptr;
    // What the last video was started for; null for the doubling.
    LuckyCardNode* m_videoCard = nullptr;
    bool m_didWatchVideo = false;
};
