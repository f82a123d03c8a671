#pragma once

#include "stage/actions/Step.h"

#include <limits>

namespace stage {

class Node;

// What an action answers when it went on: nothing while it runs, at its end the time left over. It travels in one
// register, which thousands of actions a frame feel.
class TimeLeft {
public:
    TimeLeft() = default;
    TimeLeft(double seconds)
        : m_seconds(seconds)
    { }
    explicit operator bool() const { return m_seconds != Running; }
    double operator*() const { return m_seconds; }

private:
    static constexpr double Running = -std::numeric_limits<double>::infinity();
    double m_seconds = Running;
};

// Something that happens to a node over time. Time is summed in doubles, and an action has ended when less than a tenth
// of a millisecond is missing: chains of equal total length end in the same frame.
class Action : public Object {
public:
    static constexpr double Endless = std::numeric_limits<double>::infinity();
    static constexpr double Tolerance = 1e-4;

    int getTag() const { return m_tag; }
    void setTag(int tag) { m_tag = tag; }
    Node* node() const { return m_node; }

    // Seconds: the sum of a sequence, the longest of a group, times n of a repetition.
    virtual double length() const = 0;
    // False when the next thing to happen is a call, a show, a place: such steps still run behind a call that stopped
    // their chain.
    virtual bool takesTime() const = 0;

    virtual void start(Node* node) { m_node = node; }
    // Goes on by some seconds. Nothing while it runs, at its end the time left over.
    virtual TimeLeft advance(double seconds) = 0;
    // Goes to a moment of its own time; an easing may reach beyond both ends.
    virtual void seek(double moment) = 0;
    // After the end, and when stopped early.
    virtual void stop() { }

    // Another one of the same, also of all that is in it.
    virtual Ref<Action> copy() const = 0;
    // The way from the end to the start; null where there is none.
    virtual Ref<Action> backwards() const { return nullptr; }

protected:
    // True once the running chain was stopped by one of its own steps.
    static bool interrupted();

private:
    int m_tag = -1;
    Node* m_node = nullptr;
};

// The base of everything that changes a node bit by bit: update() gets the progress from 0 to 1, the last time
// exactly 1.
class TimedAction : public Action {
public:
    explicit TimedAction(double seconds)
        : m_length(seconds > 0 ? seconds : 0)
    { }
    double length() const override { return m_length; }
    bool takesTime() const override { return true; }
    void start(Node* node) override;
    TimeLeft advance(double seconds) override;
    void seek(double moment) override { update(m_length > 0 ? float(moment / m_length) : 1); }
    virtual void update(float progress) = 0;
    double elapsed() const { return m_elapsed; }

private:
    double m_length;
    double m_elapsed = 0;
};

// Happens at once, exactly once in its turn.
class InstantAction : public Action {
public:
    double length() const override { return 0; }
    bool takesTime() const override { return false; }
    void start(Node* node) override
    {
        Action::start(node);
        m_done = false;
    }
    TimeLeft advance(double seconds) override
    {
        seek(0);
        return seconds;
    }
    void seek(double) override
    {
        if (!m_done) {
            m_done = true;
            happen();
        }
    }
    virtual void happen() = 0;

private:
    bool m_done = false;
};

}
