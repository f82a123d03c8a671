#pragma once

// What a step, a card, a tile or a chest of an event pays.
struct Prize {
    int gold = 0;
    int shells = 0;

    explicit operator bool() const { return gold > 0 || shells > 0; }
    bool operator==(const Prize&) const = default;
    Prize operator+(Prize other) const { return { gold + other.gold, shells + other.shells }; }

    // Into the profile. The counters hear of it only by announce().
    Prize pay() const;
    void announce() const;
};
