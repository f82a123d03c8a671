#pragma once

#include "kit/VideoButton.h"
#include "kit/VideoOffer.h"
#include "kit/popups/HeroPopup.h"

// The base of the dialogs that offer two ways to more of an event's currency: a video, or a level. It has the layout,
// the two buttons and their flow; the panel's picture is each dialog's own.
class EarnMoreLayer : public HeroPopup {
protected:
    struct Offer {
        stage::Node* title = nullptr;
        const char* textId = nullptr;
        // Frames: the folder that holds close.png, greenBtn.png and blueBtn.png, the currency's sign, and its digits.
        std::string folder;
        std::string icon;
        std::string digits;
        // What each way pays.
        int forVideo = 0;
        int forLevel = 0;
        // For analytics.
        const char* event = nullptr;
    };
    void init(Offer offer, Look look);

    virtual bool hasVideosLeft() const = 0;
    // A video has been watched: count it and pay. Half a second later the dialog has that shown, and leaves.
    virtual void payVideo(int amount) = 0;
    virtual void showPayment(int amount) = 0;
    // The dialog stays, locked, while the screens change.
    virtual void playLevel() = 0;

private:
    void addButtons();
    void checkRefreshView(bool videoAtHand);
    quorvane::Placed<stage::Node> offerRow(stage::Node* words, int amount) const;
    void videoItemAction();
    void playGameItemAction();

    Offer m_offer;
    VideoOffer* m_video = nullptr;
    VideoButton m_videoButton;
    stage::Node* m_playButton = nullptr;
};
