#include "stage/input/Touches.h"

#include "stage/nodes/Layer.h"

#include <algorithm>

namespace stage {

void Touches::move(int finger, Point place)
{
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

void Touches::offer(Node* root, Point place, int finger)
{
    std::vector<Ref<TouchListener>> asked;
    for (auto& node : frontFirst(root))
        asked.insert(asked.end(), node->listeners().begin(), node->listeners().end());

    auto touch = Ref<Touch>::adopt(new Touch(finger, place));
    m_claims.push_back({ touch, {} });
    for (auto& listener : asked) {
        if (!hears(listener) || listener->node()->isPaused() || !listener->began)
            continue;
        bool claimed = listener->began(touch);
        // The call may have cancelled everything, as an ad over the game does.
        auto claim
            = std::find_if(m_claims.begin(), m_claims.end(), [&](const Claim& claim) { return claim.touch == touch; });
        if (claim == m_claims.end())
            return;
        if (claimed && hears(listener))
            claim->claimants.push_back(listener);
        if (claimed && listener->swallows())
            break;
    }
}

void Touches::report(const Event& event)
{
    auto claim = std::find_if(
        m_claims.begin(), m_claims.end(), [&](const Claim& claim) { return claim.touch->finger() == event.finger; });
    if (claim == m_claims.end())
        return;
    Claim held = *claim;
    bool last = event.kind != Event::Move;
    if (last)
        m_claims.erase(claim);
    if (event.kind != Event::Cancel)
        held.touch->moveTo(event.place);
    for (auto& listener : held.claimants) {
        if (!hears(listener))
            continue;
        auto& handler = event.kind == Event::Move ? listener->moved
            : event.kind == Event::Lift           ? listener->ended
                                                  : listener->cancelled;
        if (handler)
            handler(held.touch);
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
    auto events = std::move(m_events);
    m_events.clear();
    for (const Event& event : events) {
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
}

void Touches::cancelAll()
{
    m_events.clear();
    while (!m_claims.empty())
        report({ Event::Cancel, m_claims.front().touch->finger(), {} });
}

}
