#pragma once

#include "stage/input/Touch.h"

#include <vector>

namespace stage {

// Fingers and keys as the host reports them. They wait for the next frame, in order; moves of one finger within a frame
// arrive as one.
class Touches {
public:
    void press(int finger, Point place) { m_events.push_back({ Event::Press, finger, place }); }
    void move(int finger, Point place);
    void lift(int finger, Point place) { m_events.push_back({ Event::Lift, finger, place }); }
    // Taken away by the system.
    void cancel(int finger) { m_events.push_back({ Event::Cancel, finger, {} }); }
    void backKey() { m_events.push_back({ Event::BackKey, 0, {} }); }

    // Offers what waits to the nodes below the root; no new finger and no key while `asleep` (a scene fades).
    void deliver(Node* root, bool asleep);
    // Every open touch is cancelled at once: the app leaves the screen.
    void cancelAll();

private:
    struct Event {
        enum Kind { Press, Move, Lift, Cancel, BackKey } kind;
        int finger;
        Point place;
    };
    struct Claim : Object {
        Ref<Touch> touch;
        std::vector<Ref<TouchListener>> claimants;
        // Lifted or cancelled.
        bool over = false;
    };
    static void tell(TouchListener* listener, Event::Kind kind, Touch* touch);
    void offer(Node* root, Point place, int finger);
    void report(const Event& event);
    void pressBackKey(Node* root);

    std::vector<Event> m_events;
    // Those of the frame that is being delivered.
    std::vector<Event> m_due;
    std::vector<Ref<Claim>> m_claims;
};

}
