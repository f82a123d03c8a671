#pragma once

#include "kit/VideoButton.h"

// A rewarded video, from the press to its payment:
//
//     auto watch = captionButton(..., [this] { m_video->play(); }).on(menu()).at(place);
//     auto waiting = buttonFace(..., waitingRow()).on(panel()).at(place).hidden();
//     m_video = VideoOffer::on(this,
//         { .event = "Video_Gift", .button = { watch, waiting }, .reward = [this] { pay(); } });
//
// An offer hears only of the video that it has started. From then until the reward or the early close it is busy: no
// offer starts another video, and the popups around it do not close.
class VideoOffer : public stage::Node {
public:
    struct Hooks {
        // For analytics, once a video has been watched.
        const char* event = nullptr;
        // Whether a video is asked for when the owner comes on the stage and none is at hand.
        bool prepares = false;
        // The offer dims it while a video plays, lets it wait while none is at hand, and wakes it again.
        VideoButton button {};
        stage::Callback started {};
        // None was at hand; one has been asked for.
        stage::Callback unavailable {};
        // Watched to its end, and half a second later the reward: exactly once; at once if the owner leaves the stage
        // or the answer is late.
        stage::Callback completed {};
        stage::Callback reward {};
        // Also when it failed to play, or nothing was heard of it for some seconds.
        stage::Callback closedEarly {};
        // A video has been loaded while this offer is not busy.
        stage::Callback cached {};
    };

    // It lives as a child of its owner.
    static VideoOffer* on(stage::Node* owner, Hooks hooks);
    ~VideoOffer() override;
    void init(Hooks hooks);

    // True when a video starts. While any offer is busy nothing happens at all.
    bool play();
    bool isBusy() const;
    bool isWatched() const { return m_state == State::Watched; }
    static bool isBusyIn(const stage::Node* screen);
    // What the reward makes of it.
    void showButton(VideoButton::Look look) const { m_hooks.button.show(look); }

    static bool isAvailable();
    // Asks for a video unless one is at hand.
    static void prepare();

    void entered() override;
    void left() override;

private:
    // Overdue is no longer busy, and still pays if the answer comes after all.
    enum class State { Idle, Playing, Overdue, Watched };

    void complete();
    void close(State next);
    void pay();

    Hooks m_hooks;
    State m_state = State::Idle;
};
