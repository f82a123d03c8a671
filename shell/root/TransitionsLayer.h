#pragma once

#include "kit/popups/Popup.h"
#include "stage/skeleton/SkeletonNode.h"

// The curtain behind which the root scene changes what it shows. It leaves by itself.
class TransitionsLayer : public Popup {
public:
    static constexpr int Tag = 1100;
    // Seconds from its showing until it begins to lift.
    static constexpr float Closed = 1.2f;

    static TransitionsLayer* create() { return stage::make<TransitionsLayer>(); }
    void init();
    virtual void transitionDismiss();

private:
    void showStarted() override;
    void panelArrived() override;

    stage::Ref<stage::SkeletonNode> m_creature;
};
