#pragma once

#include "stage/nodes/Layer.h"

namespace quorvane {

// A screen that makes room for the banner. It is told once for each change, and at once when a banner shows already.
class QVAdLayer : public stage::Layer {
public:
    QVAdLayer();
    void entered() override;

protected:
    virtual void willChangeToAdUI() = 0;
    virtual void willChangeToNormalUI() = 0;

private:
    void willShowAd();
    void willDismissAd();

    bool m_showsAd = false;
};

}
