/*
 * Links nodes into a tree and carries them on and off the stage. A child is linked first and then
 * brought up to its parent's state, in two passes: enter() goes down the tree, and finishEntry()
 * follows once the parent has finished its own entry. Hooks may change the tree at each of these
 * points, so the links and marks are checked again after them and before each child. Order is by
 * z, then by arrival, and is restored only when children() is asked for.
 */
#include "stage/nodes/Node.h"

#include "stage/loop/Loop.h"
#include "stage/loop/Ticker.h"

#include <algorithm>

namespace stage {

void Node::setZ(int z)
{
    if (m_z == z)
        return;
    m_z = z;
    if (m_parent)
        m_parent->m_unsorted = true;
}

void Node::addChild(Node* child)
{
    if (child)
        addChild(child, child->m_z, child->m_tag);
}

void Node::addChild(Node* child, int z)
{
    if (child)
        addChild(child, z, child->m_tag);
}

void Node::addChild(Node* child, int z, int tag)
{
    if (!child || child == this)
        return;
    // The former parent's reference goes with removeFromParent(), so one is held here.
    Ref<Node> kept(child);
    if (child->m_parent)
        child->removeFromParent(false);
    static unsigned arrivals = 0;
    child->m_z = z;
    child->m_tag = tag;
    // Counts over all nodes, so a child added again comes after its siblings of the same z.
    child->m_arrival = ++arrivals;
    child->m_parent = this;
    m_children.emplace_back(child);
    m_unsorted = true;
    if (m_onStage)
        child->enterWith(this);
}

void Node::enterWith(Node* parent)
{
    if (!m_onStage)
        enter();
    // enter() may have taken the node away again. If the parent is still entering, its own
    // entryFinished() reaches this child later.
    if (m_onStage && m_parent == parent && parent->m_finished && !m_finished)
        finishEntry();
}

void Node::removeChild(Node* child, bool cleanUp)
{
    if (!child || child->m_parent != this)
        return;
    // The hooks below and the erasing may drop the other references while the child is still in
    // use.
    keepForFrame(child);
    if (child->m_onStage)
        child->leave();
    if (cleanUp)
        child->cleanUp();
    // A hook may have taken the child out already.
    if (child->m_parent != this)
        return;
    child->m_parent = nullptr;
    auto place = std::find(m_children.begin(), m_children.end(), child);
    if (place != m_children.end())
        m_children.erase(place);
}

void Node::removeAllChildren(bool cleanUp)
{
    // The copy holds its children, and removeChild() passes over those that a hook has already
    // taken out.
    auto leaving = m_children;
    for (auto& child : leaving)
        Node::removeChild(child, cleanUp);
}

void Node::removeFromParent(bool cleanUp)
{
    if (m_parent)
        m_parent->removeChild(this, cleanUp);
}

Node* Node::childByTag(int tag) const
{
    for (auto& child : children()) {
        if (child->m_tag == tag)
            return child;
    }
    return nullptr;
}

void Node::sortChildren() const
{
    m_unsorted = false;
    auto before = [](const Ref<Node>& a, const Ref<Node>& b) {
        // Arrivals differ, so equal z leaves no ties and std::sort need not be stable.
        return a->m_z != b->m_z ? a->m_z < b->m_z : a->m_arrival < b->m_arrival;
    };
    // Mostly one child has moved: cheap when nearly sorted already.
    if (!std::is_sorted(m_children.begin(), m_children.end(), before))
        std::sort(m_children.begin(), m_children.end(), before);
}

const std::vector<Ref<Node>>& Node::children() const
{
    if (m_unsorted)
        sortChildren();
    return m_children;
}

// The marks are set before the hooks, which may take the node away again.
void Node::enter()
{
    m_onStage = true;
    m_enteredFrame = Loop::shared().frameNumber();
    if (m_ticking)
        Ticker::shared().add(this);
    entered();
}

void Node::finishEntry()
{
    m_finished = true;
    entryFinished();
}

void Node::leave()
{
    // Cleared before the hook, so that a setTicking() in left() leaves Ticker alone.
    m_onStage = false;
    m_finished = false;
    if (m_ticking)
        Ticker::shared().remove(this);
    left();
}

void Node::entered()
{
    eachChild([this](Node* child) {
        if (m_onStage && child->m_parent == this && !child->m_onStage)
            child->enter();
    });
}

void Node::entryFinished()
{
    eachChild([this](Node* child) {
        if (m_finished && child->m_parent == this && child->m_onStage && !child->m_finished)
            child->finishEntry();
    });
}

void Node::left()
{
    eachChild([this](Node* child) {
        if (child->m_parent == this && child->m_onStage)
            child->leave();
    });
}

}
