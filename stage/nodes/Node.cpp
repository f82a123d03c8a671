#include "stage/nodes/Node.h"

#include "stage/draw/Canvas.h"
#include "stage/input/Touch.h"
#include "stage/loop/Actions.h"
#include "stage/loop/Loop.h"
#include "stage/loop/Scheduler.h"
#include "stage/loop/View.h"

#include <algorithm>

namespace stage {

static constexpr std::string_view UpdateName = "update";

Node::Node() = default;

Node::~Node()
{
    stopAllActions();
    unscheduleAll();
    if (m_ticking && m_onStage)
        Ticker::shared().remove(this);
    for (auto& child : m_children)
        child->m_parent = nullptr;
    if (m_life) {
        for (auto& listener : m_life->listeners)
            listener->m_node = nullptr;
    }
}

Node::Life& Node::life()
{
    if (!m_life)
        m_life = std::make_unique<Life>();
    return *m_life;
}

void Node::setPosition(Point position)
{
    m_position = position;
    m_moved = true;
}

void Node::setScale(float x, float y)
{
    m_scaleX = x;
    m_scaleY = y;
    m_moved = true;
}

void Node::setRotation(float degrees)
{
    m_rotation = degrees;
    m_moved = true;
}

void Node::setTurn(float degrees) { m_turn = degrees; }

void Node::setAnchor(Point fraction)
{
    m_anchor = fraction;
    m_moved = true;
}

void Node::setIgnoresAnchor(bool on)
{
    m_ignoresAnchor = on;
    m_moved = true;
}

void Node::setContentSize(Size size)
{
    m_size = size;
    m_moved = true;
}

// The way into the parent's space without the turn.
const Transform& Node::flat() const
{
    if (!m_moved)
        return m_flat;
    m_moved = false;
    float a = m_scaleX, b = 0, c = 0, d = m_scaleY;
    if (m_rotation != 0) {
        float angle = radians(m_rotation), sine = std::sin(angle), cosine = std::cos(angle);
        a = cosine * m_scaleX;
        b = -sine * m_scaleX;
        c = sine * m_scaleY;
        d = cosine * m_scaleY;
    }
    Point pivot { m_anchor.x * m_size.width, m_anchor.y * m_size.height };
    Point place = m_ignoresAnchor ? m_position + pivot : m_position;
    m_flat = { a, b, c, d, place.x - a * pivot.x - c * pivot.y, place.y - b * pivot.x - d * pivot.y };
    return m_flat;
}

Transform Node::toParent() const
{
    if (m_turn == 0)
        return flat();
    float narrow = std::cos(radians(m_turn));
    // Edge on there is nothing to hit, not even a line.
    if (std::fabs(narrow) < 1e-6f)
        narrow = 0;
    float pivot = m_anchor.x * m_size.width;
    return flat() * Transform { narrow, 0, 0, 1, pivot - narrow * pivot, 0 };
}

Transform Node::toWorld() const
{
    Transform way = toParent();
    for (const Node* node = m_parent; node; node = node->m_parent)
        way = node->toParent() * way;
    return way;
}

bool Node::holds(Point world) const
{
    Transform way = toWorld();
    return way.determinant() != 0 && bounds().contains(way.inverted()(world));
}

bool Node::isShown() const
{
    for (const Node* node = this; node; node = node->m_parent) {
        if (!node->m_visible)
            return false;
    }
    return true;
}

uint8_t Node::shownOpacity() const
{
    bool cascades = m_parent && m_parent->m_cascadesOpacity;
    return cascades ? uint8_t(m_opacity * m_parent->shownOpacity() / 255) : m_opacity;
}

static Color tinted(Color own, Color around)
{
    return { uint8_t(own.r * around.r / 255), uint8_t(own.g * around.g / 255), uint8_t(own.b * around.b / 255) };
}

Color Node::shownColor() const
{
    bool cascades = m_parent && m_parent->m_cascadesColor;
    return cascades ? tinted(m_color, m_parent->shownColor()) : m_color;
}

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
    Ref<Node> kept(child);
    if (child->m_parent)
        child->removeFromParent(false);
    static unsigned arrivals = 0;
    child->m_z = z;
    child->m_tag = tag;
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
        entered();
    if (m_onStage && m_parent == parent && parent->m_finished && !m_finished)
        entryFinished();
}

void Node::removeChild(Node* child, bool cleanUp)
{
    if (!child || child->m_parent != this)
        return;
    child->retain();
    pool(child);
    if (child->m_onStage)
        child->left();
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

void Node::entered()
{
    m_onStage = true;
    m_enteredFrame = Loop::shared().frameNumber();
    if (m_ticking)
        Ticker::shared().add(this);
    eachChild([this](Node* child) {
        if (m_onStage && child->m_parent == this && !child->m_onStage)
            child->entered();
    });
}

void Node::entryFinished()
{
    m_finished = true;
    eachChild([this](Node* child) {
        if (m_finished && child->m_parent == this && child->m_onStage && !child->m_finished)
            child->entryFinished();
    });
}

void Node::left()
{
    m_onStage = false;
    m_finished = false;
    if (m_ticking)
        Ticker::shared().remove(this);
    eachChild([this](Node* child) {
        if (child->m_parent == this && child->m_onStage)
            child->left();
    });
}

void Node::cleanUp()
{
    stopAllActions();
    unscheduleAll();
    for (auto& child : std::vector(m_children))
        child->cleanUp();
}

Action* Node::run(const Step& step)
{
    if (step)
        Actions::shared().start(this, step.get());
    return step.get();
}

void Node::stopAction(Action* action)
{
    if (!m_life)
        return;
    for (RunningAction* running : std::vector(m_life->actions)) {
        if (running->action == action)
            return Actions::shared().stop(running);
    }
}

void Node::stopAction(int tag) { stopAction(findAction(tag)); }

void Node::stopAllActions()
{
    if (!m_life)
        return;
    for (RunningAction* running : std::vector(m_life->actions))
        Actions::shared().stop(running);
}

Action* Node::findAction(int tag) const
{
    if (m_life) {
        for (RunningAction* running : m_life->actions) {
            if (running->action->getTag() == tag)
                return running->action;
        }
    }
    return nullptr;
}

int Node::actionCount() const { return m_life ? int(m_life->actions.size()) : 0; }

void Node::schedule(std::string_view name, double interval, std::function<void(float)> callback)
{
    Scheduler::shared().add(this, name, interval, false, std::move(callback));
}

void Node::scheduleOnce(std::string_view name, double delay, std::function<void()> callback)
{
    Scheduler::shared().add(this, name, delay, true, [callback = std::move(callback)](float) { callback(); });
}

void Node::unschedule(std::string_view name)
{
    if (Schedule* schedule = Scheduler::shared().find(this, name))
        Scheduler::shared().drop(schedule);
}

void Node::unscheduleAll()
{
    if (!m_life)
        return;
    for (Schedule* schedule : std::vector(m_life->schedules))
        Scheduler::shared().drop(schedule);
}

bool Node::isScheduled(std::string_view name) const { return Scheduler::shared().find(this, name); }

void Node::setUpdating(bool on)
{
    if (!on)
        unschedule(UpdateName);
    else if (!isScheduled(UpdateName))
        schedule(UpdateName, 0, [this](float seconds) { update(seconds); });
}

void Node::setTicking(bool on)
{
    if (m_ticking == on)
        return;
    m_ticking = on;
    if (m_onStage && on)
        Ticker::shared().add(this);
    else if (m_onStage)
        Ticker::shared().remove(this);
}

void Node::listen(TouchListener* listener)
{
    if (!listener || listener->m_node == this)
        return;
    Ref<TouchListener> kept(listener);
    if (listener->m_node)
        listener->m_node->stopListening(listener);
    listener->m_node = this;
    life().listeners.emplace_back(listener);
}

void Node::stopListening(TouchListener* listener)
{
    if (!listener || listener->m_node != this)
        return;
    listener->m_node = nullptr;
    // Its own callback may be running.
    listener->retain();
    pool(listener);
    std::erase(m_life->listeners, listener);
}

const std::vector<Ref<TouchListener>>& Node::listeners() const
{
    static const std::vector<Ref<TouchListener>> none;
    return m_life ? m_life->listeners : none;
}

Paint Node::paintHere(const Paint& around, Lens& lens) const
{
    Paint here { around.transform * flat(), around.lens, m_color, m_opacity };
    if (around.opacity != 255)
        here.opacity = uint8_t(m_opacity * around.opacity / 255);
    if (around.color != White)
        here.color = tinted(m_color, around.color);
    float turn = m_turn == 0 ? 0 : std::fmod(m_turn, 360.0f);
    if (turn == 0)
        return here;
    // Seen from one window height away, straight in front of the anchor.
    Point pivot { m_anchor.x * m_size.width, m_anchor.y * m_size.height };
    Transform toPivot = here.transform * Transform { 1, 0, 0, 1, pivot.x, pivot.y };
    float scale = std::sqrt(std::fabs(around.transform.determinant())) * std::fabs(m_scaleX);
    float sine = std::sin(radians(turn)), cosine = std::cos(radians(turn));
    Lens turned;
    turned.m[0] = cosine;
    turned.m[6] = sine * scale / windowSize().height;
    lens = Lens {}.after(toPivot).after(turned).after(Transform { 1, 0, 0, 1, -pivot.x, -pivot.y });
    if (around.lens)
        lens = around.lens->after(lens);
    here.transform = {};
    here.lens = &lens;
    return here;
}

Paint Node::paintBelow(const Paint& here) const
{
    return { here.transform, here.lens, m_cascadesColor ? here.color : White,
        m_cascadesOpacity ? here.opacity : uint8_t(255) };
}

void Node::visit(Canvas& canvas, const Paint& around)
{
    if (!m_visible)
        return;
    Lens lens;
    Paint here = paintHere(around, lens);
    if (m_children.empty()) {
        draw(canvas, here);
        return;
    }
    visitChildren(canvas, here, true);
    draw(canvas, here);
    visitChildren(canvas, here, false);
}

void Node::visitChildren(Canvas& canvas, const Paint& here, bool behind)
{
    Paint below = paintBelow(here);
    // By place: a child may come or go while another one is drawn.
    for (size_t i = 0; i < children().size(); ++i) {
        Node* child = m_children[i];
        bool isBehind = child->m_z < 0;
        // They are sorted: none that follows lies behind.
        if (behind && !isBehind)
            return;
        if (isBehind == behind)
            child->visit(canvas, below);
    }
}

}
