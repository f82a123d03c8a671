#pragma once

#include "data/events/OceanPassData.h"
#include "framework/widgets/QVProgressSprite.h"
#include "kit/Motions.h"

class OceanPassTopProgressDelegate {
public:
    // Once, when the cakes are used up or the track is complete.
    virtual void oceanPassTopProgress_ActionDone() = 0;

protected:
    ~OceanPassTopProgressDelegate() = default;
};

// The fish cakes of the present step. It pours in those that wait, and is the only place where steps are completed.
class OceanPassTopProgressSprite : public stage::Node {
public:
    static OceanPassTopProgressSprite* create() { return stage::make<OceanPassTopProgressSprite>(); }
    bool init();

    bool checkStartOceanPassAction() const;
    void startProgressAction();

    PROPERTY(OceanPassTopProgressDelegate*, Delegate, m_delegate) = nullptr;

private:
    void startUpdateCollectionNum();
    void fillEnded();
    void showProgressFullAnimation();
    void showCakes();
    void showStep();
    void reportDone();

    stage::Ref<OceanPassData> m_pass;
    stage::Node* m_well = nullptr;
    QVProgressSprite* m_bar = nullptr;
    quorvane::QVLabelSpriteFrame* m_step = nullptr;
    quorvane::QVLabelSpriteFrame* m_count = nullptr;
    RunningNumber m_cakes;
};
