#pragma once

#include "stage/actions/Action.h"
#include "stage/actions/Step.h"
#include "stage/base/Geometry.h"

// Jitters a node around its place, ever more strongly, and puts it back in the end.
class QVShake : public stage::TimedAction {
public:
    // The strength is points to each side.
    static QVShake* create(double seconds, float strength) { return createWithStrength(seconds, strength, strength); }
    static QVShake* createWithStrength(double seconds, float strengthX, float strengthY)
    {
        return stage::pooled(new QVShake(seconds, { strengthX, strengthY }));
    }
    void start(stage::Node* node) override;
    void update(float progress) override;
    void stop() override;

private:
    QVShake(double seconds, stage::Point strength)
        : TimedAction(seconds)
        , m_strength(strength)
    { }
    stage::Point m_strength;
    stage::Point m_place;
};

// Scales a node, and gives it its own scale back in the end.
class QVShakeScale : public stage::TimedAction {
public:
    static QVShakeScale* create(double seconds, float scale) { return createWithStrength(seconds, scale, scale); }
    static QVShakeScale* createWithStrength(double seconds, float scaleX, float scaleY)
    {
        return stage::pooled(new QVShakeScale(seconds, scaleX, scaleY));
    }
    void start(stage::Node* node) override;
    void update(float progress) override { m_scaling->seek(progress * length()); }
    void stop() override;

private:
    QVShakeScale(double seconds, float scaleX, float scaleY);
    stage::Step m_scaling;
    float m_scaleX = 1;
    float m_scaleY = 1;
};
