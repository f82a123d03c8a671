/*
 * Queues finger and key events and hands them out when a frame delivers them. A press makes a
 * claim: the listeners below the root are asked from front to back, and those that accept are
 * remembered. Later moves, lifts and cancels go to these, found by the finger's number. Handlers
 * may change the nodes or cancel everything in the middle of a loop, so the loops hold references
 * and look again before they call.
 */
#include "stage/input/Touches.h"

#include "stage/nodes/Layer.h"

#include <algorithm>

namespace stage {

void Touches::move(int finger, Point place)
{
    // Looks back for the finger's latest event. A waiting move is overwritten, but a press, lift
    // or cancel ends the search, so a move never slips in front of one: press, move, lift, press,
    // move keeps both moves.
    for (auto event = m_events.rbegin(); event != m_events.rend(); ++event) {
        if (event->finger != finger || event->kind == Event::BackKey)
            continue;
        if (event->kind != Event::Move)
            break;
        event->place = place;
        return;
    }
    m_events.push_back({ Event::Move, finger, place });
}

// In reverse drawing order: children of z 0 and above before their parent, those behind it after.
static void collect(Node* node, std::vector<Ref<Node>>& found)
{
    // Relies on children sorted by z: with -1, 0 and 2 the order found is 2, 0, the node itself,
    // -1.
    auto& children = node->children();
    auto child = children.rbegin();
    for (; child != children.rend() && (*child)->getZ() >= 0; ++child)
        collect(*child, found);
    found.emplace_back(node);
    for (; child != children.rend(); ++child)
        collect(*child, found);
}

static std::vector<Ref<Node>> frontFirst(Node* root)
{
    std::vector<Ref<Node>> found;
    if (root)
        collect(root, found);
    return found;
}

static bool hears(const TouchListener* listener) { return listener->node() && listener->node()->isOnStage(); }

void Touches::tell(TouchListener* listener, Event::Kind kind, Touch* touch)
{
    auto& handler = kind == Event::Move ? listener->moved : kind == Event::Lift ? listener->ended : listener->cancelled;
    if (handler && hears(listener))
        handler(touch);
}

void Touches::offer(Node* root, Point place, int finger)
{
    std::vector<Ref<TouchListener>> asked;
    for (auto& node : frontFirst(root))
        asked.insert(asked.end(), node->listeners().begin(), node->listeners().end());

    // Listed before anybody is asked, so that a cancelAll from within `began` finds the claim and
    // marks it as over.
    auto claim = Ref<Claim>::adopt(new Claim);
    claim->touch = Ref<Touch>::adopt(new Touch(finger, place));
    m_claims.push_back(claim);
    for (auto& listener : asked) {
        if (!hears(listener) || listener->node()->isPaused() || !listener->began)
            continue;
        bool claimed = listener->began(claim->touch);
        // A listener may take itself or its node away while it answers; then it is not remembered.
        if (claimed && hears(listener))
            claim->claimants.push_back(listener);
        if (claim->over) {
            // The call has cancelled everything, as an ad over the game does.
            if (claimed)
                tell(listener, Event::Cancel, claim->touch);
            return;
        }
        if (claimed && listener->swallows())
            return;
    }
}

void Touches::report(const Event& event)
{
    auto found = std::find_if(
        m_claims.begin(), m_claims.end(), [&](const auto& claim) { return claim->touch->finger() == event.finger; });
    if (found == m_claims.end())
        return;
    // Holds the claim beyond its removal from the list. It is removed before the handlers run, so
    // a cancelAll from one of them does not report the same finger again.
    Ref<Claim> claim = *found;
    if (event.kind != Event::Move) {
        claim->over = true;
        m_claims.erase(found);
    }
    // A cancel carries no place; the touch stays where it last was.
    if (event.kind != Event::Cancel)
        claim->touch->moveTo(event.place);
    for (auto& listener : claim->claimants) {
        // Whoever heard of a move may have cancelled everything: the others know already.
        if (event.kind == Event::Move && claim->over)
            return;
        tell(listener, event.kind, claim->touch);
    }
}

void Touches::pressBackKey(Node* root)
{
    for (auto& node : frontFirst(root)) {
        auto* layer = as<Layer>(node.get());
        if (layer && layer->hearsKeys() && layer->isOnStage())
            layer->onBackKey();
    }
}

void Touches::deliver(Node* root, bool asleep)
{
    m_due.swap(m_events);
    // By place: a call may cancel everything, and with it what still waits.
    for (size_t i = 0; i < m_due.size(); ++i) {
        // A copy, because cancelAll empties m_due while a handler runs and a reference into it
        // would dangle.
        Event event = m_due[i];
        if (event.kind == Event::Press) {
            // A finger that comes down twice was lifted out of our sight.
            report({ Event::Cancel, event.finger, {} });
            if (!asleep)
                offer(root, event.place, event.finger);
        } else if (event.kind != Event::BackKey) {
            report(event);
        } else if (!asleep) {
            pressBackKey(root);
        }
    }
    m_due.clear();
}

void Touches::cancelAll()
{
    // Emptying both lists also ends a delivery that is under way: its loop finds no further index.
    m_events.clear();
    m_due.clear();
    while (!m_claims.empty())
        report({ Event::Cancel, m_claims.front()->touch->finger(), {} });
}

}
