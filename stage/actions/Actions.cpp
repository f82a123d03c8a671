/*
 * Builds the steps that change a node, on two templates. A tween works in two stages: at its start
 * one function reads what it needs from the node and answers a second one, which update() then
 * calls with the progress. An instant calls its function once. Because start values are read at
 * the start and not when the step is written, a step later in a sequence sets out from where the
 * earlier ones left the node.
 */
#include "stage/actions/Actions.h"

#include "stage/nodes/Node.h"

#include <optional>

namespace stage {

namespace {

struct NoWayBack {
    Step operator()() const { return {}; }
};

// begin(node) reads the start values and answers the change: a function of node and progress.
template <class Begin, class Back> class Tween : public TimedAction {
public:
    using Change = std::invoke_result_t<Begin, Node*>;

    Tween(double seconds, Begin begin, Back back)
        : TimedAction(seconds)
        , m_begin(begin)
        , m_back(back)
    { }
    void start(Node* node) override
    {
        TimedAction::start(node);
        // Closures that capture cannot be assigned, so emplace() builds a new one. A repeated step
        // thus gets new start values each round.
        m_change.emplace(m_begin(node));
    }
    void update(float progress) override { (*m_change)(node(), progress); }
    // Copies the two functions and not m_change, so the copy has to be started before its first
    // update.
    Ref<Action> copy() const override { return Ref<Action>::adopt(new Tween(length(), m_begin, m_back)); }
    Ref<Action> backwards() const override { return m_back().get(); }

private:
    Begin m_begin;
    Back m_back;
    std::optional<Change> m_change;
};

template <class Begin, class Back = NoWayBack> Step tween(double seconds, Begin begin, Back back = {})
{
    return Ref<Action>::adopt(new Tween<Begin, Back>(seconds, begin, back));
}

// Has no way back, so a sequence or group that holds one has none either.
template <class Happen> class Instant : public InstantAction {
public:
    explicit Instant(Happen happen)
        : m_happen(std::move(happen))
    { }
    void happen() override { m_happen(node()); }
    Ref<Action> copy() const override { return Ref<Action>::adopt(new Instant(m_happen)); }

private:
    Happen m_happen;
};

template <class Happen> Step instant(Happen happen)
{
    return Ref<Action>::adopt(new Instant<Happen>(std::move(happen)));
}

// The end is handed out as it is, since the sum can miss it by a rounding. A progress of 1.1 goes
// past it: 0 to 10 gives 11.
float mix(float from, float to, float progress) { return progress == 1 ? to : from + (to - from) * progress; }

uint8_t mixByte(uint8_t from, uint8_t to, float progress)
{
    // An easing may overshoot: from 200 to 255 at progress 1.2 gives 266, which is held at 255
    // instead of wrapping to 10.
    return uint8_t(std::clamp(std::lround(mix(from, to, progress)), 0l, 255l));
}

}

Step wait(double seconds)
{
    // The way back is a wait of the same length, so a sequence with pauses can still run
    // backwards.
    return tween(
        seconds, [](Node*) { return [](Node*, float) {}; }, [=] { return wait(seconds); });
}

Step call(Callback callback)
{
    return instant([callback = std::move(callback)](Node* node) { callback(node); });
}

Step show()
{
    return instant([](Node* node) { node->setVisible(true); });
}

Step hide()
{
    return instant([](Node* node) { node->setVisible(false); });
}

Step place(Point position)
{
    return instant([=](Node* node) { node->setPosition(position); });
}

Step setOpacity(uint8_t opacity)
{
    return instant([=](Node* node) { node->setOpacity(opacity); });
}

Step removeSelf(bool cleanUp)
{
    return instant([=](Node* node) { node->removeFromParent(cleanUp); });
}

Step scaleTo(double seconds, float scale) { return scaleTo(seconds, scale, scale); }

Step scaleTo(double seconds, float x, float y)
{
    return tween(seconds, [=](Node* node) {
        return [=, fromX = node->getScaleX(), fromY = node->getScaleY()](
                   Node* node, float p) { node->setScale(mix(fromX, x, p), mix(fromY, y, p)); };
    });
}

Step rotateBy(double seconds, float degrees)
{
    return tween(
        seconds,
        [=](Node* node) {
            return [=, from = node->getRotation()](Node* node, float p) { node->setRotation(from + degrees * p); };
        },
        [=] { return rotateBy(seconds, -degrees); });
}

Step rotateTo(double seconds, float degrees)
{
    return tween(seconds, [=](Node* node) {
        // remainder() gives a way between -180 and 180: from 350 to 10 it is 20, not -340. The
        // rotation then runs up towards 370, and the last update sets 10.
        float from = node->getRotation(), way = std::remainder(degrees - from, 360.0f);
        // Exactly half a turn, give or take the rounding, goes clockwise.
        if (way < -179.999f)
            way += 360;
        return [=](Node* node, float p) { node->setRotation(p == 1 ? degrees : from + way * p); };
    });
}

Step turnBy(double seconds, float from, float degrees)
{
    // Sets out from the given angle, whatever the node has at the time. The way back from 0 by 90
    // is from 90 by -90.
    return tween(
        seconds, [=](Node*) { return [=](Node* node, float p) { node->setTurn(from + degrees * p); }; },
        [=] { return turnBy(seconds, from + degrees, -degrees); });
}

Step turnTo(double seconds, float degrees)
{
    return tween(seconds, [=](Node* node) {
        return [=, from = node->getTurn()](Node* node, float p) { node->setTurn(mix(from, degrees, p)); };
    });
}

Step turnTo(double seconds, float, float y, float z) { return together(turnTo(seconds, y), rotateTo(seconds, z)); }

Step runNumber(double seconds, float from, float to, std::function<void(float)> target)
{
    return tween(
        seconds, [=, target = std::move(target)](Node*) { return [=](Node*, float p) { target(mix(from, to, p)); }; });
}

Step fadeTo(double seconds, uint8_t opacity)
{
    return tween(seconds, [=](Node* node) {
        return [=, from = node->getOpacity()](Node* node, float p) { node->setOpacity(mixByte(from, opacity, p)); };
    });
}

Step fadeIn(double seconds) { return fadeTo(seconds, 255); }
Step fadeOut(double seconds) { return fadeTo(seconds, 0); }

Step tintTo(double seconds, Color color)
{
    return tween(seconds, [=](Node* node) {
        return [=, from = node->getColor()](Node* node, float p) {
            node->setColor({ mixByte(from.r, color.r, p), mixByte(from.g, color.g, p), mixByte(from.b, color.b, p) });
        };
    });
}

Step blink(double seconds, int times)
{
    return tween(seconds, [=](Node*) {
        // Hidden in the first half of each blink, seen in the second: with 2 times, hidden up to
        // progress 0.25 and seen up to 0.5. At 1 the fraction would be 0 and hide the node, so the
        // end is tested apart.
        return [=](Node* node, float p) { node->setVisible(p == 1 || std::fmod(p * float(times), 1.0f) >= 0.5f); };
    });
}

}
