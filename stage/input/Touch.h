#pragma once

#include "stage/base/Geometry.h"
#include "stage/base/Object.h"

#include <functional>

namespace stage {

class Node;

// One finger from down to lift. Places are window points, on the bars also outside the window.
class Touch : public Object {
public:
    Touch(int finger, Point place)
        : m_finger(finger)
        , m_start(place)
        , m_last(place)
        , m_place(place)
    { }
    int finger() const { return m_finger; }
    Point getStartLocation() const { return m_start; }
    Point getLocation() const { return m_place; }
    Point getDelta() const { return m_place - m_last; }
    void moveTo(Point place)
    {
        m_last = m_place;
        m_place = place;
    }

private:
    int m_finger;
    Point m_start;
    Point m_last;
    Point m_place;
};

// Hears the fingers that it claims. Listeners are asked in reverse drawing order of their nodes, also of hidden ones; a
// swallowing one that claims ends the asking. Each claimed finger gets exactly one `ended` or `cancelled`.
class TouchListener : public Object {
public:
    static TouchListener* create(bool swallow) { return pooled(new TouchListener(swallow)); }
    explicit TouchListener(bool swallow)
        : m_swallows(swallow)
    { }

    std::function<bool(Touch*)> began;
    std::function<void(Touch*)> moved;
    std::function<void(Touch*)> ended;
    std::function<void(Touch*)> cancelled;

    bool swallows() const { return m_swallows; }
    // Counts from the next finger.
    void setSwallows(bool on) { m_swallows = on; }
    Node* node() const { return m_node; }

private:
    friend class Node;
    Node* m_node = nullptr;
    bool m_swallows;
};

}
