#pragma once

#include <array>

// 1 to 5, clockwise.
using SpinBonusType = int;

// The lucky wheel as numbers: its slices, the draw, and how it turns.
class Wheel {
public:
    struct Slice {
        int gold;
        int weight;
    };
    static constexpr std::array<Slice, 5> Slices { {
        { 350, 54 },
        { 100, 150 },
        { 250, 100 },
        { 150, 130 },
        { 200, 125 },
    } };

    static int gold(SpinBonusType type) { return Slices[type - 1].gold; }
    // Of its middle, in degrees clockwise from the top.
    static float angle(SpinBonusType type) { return float(36 + 72 * (type - 1)); }
    // Each slice has as many of the numbers from 1 on as it weighs.
    static SpinBonusType sliceOfNumber(int number);
    static SpinBonusType draw();

    // Degrees, clockwise.
    float rotation() const { return m_rotation; }
    // From now on it slows down, for one to two turns, until this slice is at the top.
    void stopAt(SpinBonusType type);
    // For a sixtieth of a second. False when it has come to rest.
    bool turn();

private:
    float m_rotation = 0;
    // Degrees a step.
    float m_speed = 0;
    bool m_isStopping = false;
    float m_target = 0;
    float m_remaining = 0;
};
