#pragma once

// How the level screen leaves.
class GameLayerDelegate {
public:
    // The screen may be gone when the call returns.
    virtual void gameLayerDelegate_GoHome() = 0;

protected:
    ~GameLayerDelegate() = default;
};
