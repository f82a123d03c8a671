/*
 * Works out where a node lies and how it is drawn. Changes of position, scale, rotation, anchor or
 * size set m_moved, and flat() rebuilds its cached matrix at the next read. Hit tests go through
 * toParent() and toWorld(), drawing through paintHere(), which adds perspective. visit() carries a
 * Paint down the tree, and shownOpacity() and shownColor() follow the same cascade rules upwards.
 */
#include "stage/nodes/Node.h"

#include "stage/draw/Canvas.h"
#include "stage/loop/View.h"

namespace stage {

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

// The cached matrix leaves the turn out, so m_moved stays as it is.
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
        // Clockwise with y upwards: at 90 degrees and scale 1, the point (1, 0) goes to (0, -1).
        a = cosine * m_scaleX;
        b = -sine * m_scaleX;
        c = sine * m_scaleY;
        d = cosine * m_scaleY;
    }
    Point pivot { m_anchor.x * m_size.width, m_anchor.y * m_size.height };
    Point place = m_ignoresAnchor ? m_position + pivot : m_position;
    // The offset puts the pivot on `place`. Size 100 by 50 with a middle anchor and scale 2 at (0,
    // 0) has its corner at (-100, -50). Ignoring the anchor, `place` is (50, 25) and the corner
    // (-50, -25).
    m_flat = { a, b, c, d, place.x - a * pivot.x - c * pivot.y, place.y - b * pivot.x - d * pivot.y };
    return m_flat;
}

Transform Node::toParent() const
{
    if (m_turn == 0)
        return flat();
    // In floats the cosine of 90 degrees need not be exactly 0; rounding it lets holds() recognise
    // the case by its determinant.
    float narrow = std::cos(radians(m_turn));
    // Edge on there is nothing to hit, not even a line.
    if (std::fabs(narrow) < 1e-6f)
        narrow = 0;
    float pivot = m_anchor.x * m_size.width;
    // Narrows around the pivot: width 100, middle anchor and 60 degrees take x from 0..100 to
    // 25..75.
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
    // A scale of 0 or an edge-on turn, here or in an ancestor, leaves no inverse, so this is
    // tested first.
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
    // Ends at the first parent that does not cascade. Rounds down at each level: 128 under 128
    // gives 64.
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

Paint Node::paintHere(const Paint& around, Lens& lens) const
{
    Paint here { around.transform * flat(), around.lens, m_color, m_opacity };
    if (around.opacity != 255)
        here.opacity = uint8_t(m_opacity * around.opacity / 255);
    if (around.color != White)
        here.color = tinted(m_color, around.color);
    // Whole turns become exactly 0 and need no lens, while the sine of 360 degrees in floats may
    // leave a trace.
    float turn = m_turn == 0 ? 0 : std::fmod(m_turn, 360.0f);
    if (turn == 0)
        return here;
    // Seen from one window height away, straight in front of the anchor.
    Point pivot { m_anchor.x * m_size.width, m_anchor.y * m_size.height };
    Transform toPivot = here.transform * Transform { 1, 0, 0, 1, pivot.x, pivot.y };
    // Turns own lengths into those of the surrounding space, so that depth can be measured against
    // the window's height.
    float scale = std::sqrt(std::fabs(around.transform.determinant())) * std::fabs(m_scaleX);
    float sine = std::sin(radians(turn)), cosine = std::cos(radians(turn));
    Lens turned;
    turned.m[0] = cosine;
    turned.m[6] = sine * scale / windowSize().height;
    // Works from the last step to the first: the pivot moves to the origin, the turn happens
    // there, and toPivot puts it in place.
    lens = Lens {}.after(toPivot).after(turned).after(Transform { 1, 0, 0, 1, -pivot.x, -pivot.y });
    if (around.lens)
        lens = around.lens->after(lens);
    // The lens already contains this transform, which would otherwise count twice. The result
    // points to the caller's `lens`, which must outlive the drawing of the whole subtree.
    here.transform = {};
    here.lens = &lens;
    return here;
}

Paint Node::paintBelow(const Paint& here) const
{
    // White and 255 are neutral in the products, so without cascading the children start afresh.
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
    auto& all = children();
    for (size_t i = 0; i < all.size(); ++i) {
        Node* child = all[i];
        bool isBehind = child->m_z < 0;
        // They are sorted: none that follows lies behind.
        if (behind && !isBehind)
            return;
        // The second pass meets the negative children again and skips them.
        if (isBehind == behind)
            child->visit(canvas, below);
    }
}

}
