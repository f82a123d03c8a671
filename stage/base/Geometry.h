/*
 * Small value types for places, sizes, rectangles, affine transforms and colours, with their
 * arithmetic inline. Apart from the compound assignments of Point, operations return new values
 * and leave their operands alone. Transform ties the geometry together: it maps points and
 * rectangles, and combines with or undoes other transforms.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace stage {

// Points of the window: 480 wide, origin bottom left, y up.
struct Point {
    float x = 0;
    float y = 0;

    Point operator+(Point p) const { return { x + p.x, y + p.y }; }
    Point operator-(Point p) const { return { x - p.x, y - p.y }; }
    Point operator*(float factor) const { return { x * factor, y * factor }; }
    Point operator/(float factor) const { return { x / factor, y / factor }; }
    Point operator-() const { return { -x, -y }; }
    Point& operator+=(Point p) { return *this = *this + p; }
    Point& operator-=(Point p) { return *this = *this - p; }
    // Compares exactly, without tolerance, so a rounding difference makes two points unequal.
    bool operator==(const Point&) const = default;

    float length() const { return std::sqrt(x * x + y * y); }
    float distanceTo(Point p) const { return (p - *this).length(); }
    // Share 0 stays here and 1 reaches p; values outside that range go beyond the two points.
    Point towards(Point p, float share) const { return *this + (p - *this) * share; }
};

struct Size {
    float width = 0;
    float height = 0;

    Size operator*(float factor) const { return { width * factor, height * factor }; }
    Size operator/(float factor) const { return { width / factor, height / factor }; }
    bool operator==(const Size&) const = default;
    // Measured from the size's own lower left corner.
    Point centre() const { return { width / 2, height / 2 }; }
};

// Contains the points on its edges.
struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    Rect() = default;
    Rect(float x, float y, float width, float height)
        : x(x)
        , y(y)
        , width(width)
        , height(height)
    { }
    Rect(Point origin, Size size)
        : Rect(origin.x, origin.y, size.width, size.height)
    { }

    Rect operator/(float factor) const { return { x / factor, y / factor, width / factor, height / factor }; }
    bool operator==(const Rect&) const = default;
    Point origin() const { return { x, y }; }
    Size size() const { return { width, height }; }
    float right() const { return x + width; }
    float top() const { return y + height; }
    Point centre() const { return { x + width / 2, y + height / 2 }; }
    bool contains(Point p) const { return p.x >= x && p.x <= right() && p.y >= y && p.y <= top(); }
    // Touching edges count as meeting, so cut may return a rectangle without width: 0 to 10 and 10
    // to 15 share the strip at 10 of width 0.
    bool intersects(const Rect& r) const { return r.x <= right() && x <= r.right() && r.y <= top() && y <= r.top(); }
    // The common part; empty (0 x 0) when there is none.
    Rect cut(const Rect& r) const
    {
        // Without this, rectangles that lie apart would give a negative width or height.
        if (!intersects(r))
            return {};
        float left = std::max(x, r.x), bottom = std::max(y, r.y);
        return { left, bottom, std::min(right(), r.right()) - left, std::min(top(), r.top()) - bottom };
    }
    // An empty rectangle still counts as a point: a default one joined with { 100, 100, 10, 10 }
    // gives { 0, 0, 110, 110 }.
    Rect joined(const Rect& r) const
    {
        float left = std::min(x, r.x), bottom = std::min(y, r.y);
        return { left, bottom, std::max(right(), r.right()) - left, std::max(top(), r.top()) - bottom };
    }
};

// x' = a x + c y + tx, y' = b x + d y + ty
struct Transform {
    float a = 1;
    float b = 0;
    float c = 0;
    float d = 1;
    float tx = 0;
    float ty = 0;

    Point operator()(Point p) const { return { a * p.x + c * p.y + tx, b * p.x + d * p.y + ty }; }
    // First the other one, then this.
    Transform operator*(const Transform& t) const
    {
        // The order matters. A shift by 10 times a scale by 2 takes x = 3 to 16; the other way
        // round gives 26.
        return { a * t.a + c * t.b, b * t.a + d * t.b, a * t.c + c * t.d, b * t.c + d * t.d, a * t.tx + c * t.ty + tx,
            b * t.tx + d * t.ty + ty };
    }
    // The factor by which areas grow; negative when the transform mirrors.
    float determinant() const { return a * d - b * c; }
    // Flattened to a line or a point there is no way back: everything then maps to the origin.
    Transform inverted() const
    {
        float area = determinant();
        if (area == 0)
            return { 0, 0, 0, 0, 0, 0 };
        // The last two terms undo the shift after the linear part is reversed. For a scale by 2
        // and tx = 10 they give scale 0.5 and tx = -5, which takes 16 back to 3.
        return { d / area, -b / area, -c / area, a / area, (c * ty - d * tx) / area, (b * tx - a * ty) / area };
    }
    // The upright rectangle around a rectangle's four corners.
    Rect operator()(const Rect& r) const
    {
        // All four corners are needed, since turning or mirroring changes which one lies furthest
        // out. A turned rectangle therefore gets a larger box: a unit square at 45 degrees becomes
        // about 1.41 wide.
        Point p[4] = { (*this)(r.origin()), (*this)({ r.right(), r.y }), (*this)({ r.x, r.top() }),
            (*this)({ r.right(), r.top() }) };
        // Given a list, std::minmax returns copies, so the results outlive the temporary list.
        auto [left, right] = std::minmax({ p[0].x, p[1].x, p[2].x, p[3].x });
        auto [bottom, top] = std::minmax({ p[0].y, p[1].y, p[2].y, p[3].y });
        return { left, bottom, right - left, top - bottom };
    }
};

struct Color {
    uint8_t r = 255;
    uint8_t g = 255;
    uint8_t b = 255;

    bool operator==(const Color&) const = default;
};

// Opaque white unless told otherwise.
struct ColorAlpha {
    uint8_t r = 255;
    uint8_t g = 255;
    uint8_t b = 255;
    uint8_t a = 255;

    bool operator==(const ColorAlpha&) const = default;
    // Drops the alpha without blending it into the colour.
    Color solid() const { return { r, g, b }; }
};

struct FloatColor {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;
};

// Takes its value from the defaults of Color; changing those would change White too.
inline constexpr Color White;
inline constexpr Color Black { 0, 0, 0 };

// The factor is pi / 180, so 180 degrees give about 3.1416.
inline float radians(float degrees) { return degrees * 0.017453292519943295f; }
inline float degrees(float radians) { return radians * 57.29577951308232f; }

}
