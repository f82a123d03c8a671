#pragma once

class SeaMonsterLayerDelegate {
public:
    // For more bombs. The battle screen stays, locked.
    virtual void seaMonsterLayerDelegate_PlayGame() = 0;
    // The screen has closed, and is still its parent's child.
    virtual void seaMonsterLayerDelegate_DidDismiss() = 0;

protected:
    ~SeaMonsterLayerDelegate() = default;
};
