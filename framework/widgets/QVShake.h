#pragma once

#include "stage/actions/Actions.h"

// Jitters a node around its place, ever more strongly, and puts it back in the end.
class QVShake : public stage::TimedAction {
public:
    // The strength is points to each side.
    static QVShake* create(double seconds, float strength) { return createWithStrength(seconds, strength, strength); }
    static QVShake* createWithStrength(double seconds, float strengthX, float strengthY)
    {
        return stage::pooled(new QVShake(seconds, { strengthX, strengthY }));
    }
    static float shakeRangeRand(float min, float max);
    void start(stage::Node* node) override;
    void update(float progress) override;
    void stop() override;
    stage::Ref<stage::Action> copy() const override { return createWithStrength(length(), m_strength.x, m_strength.y); }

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
        return stage::pooled(new QVShakeScale(seconds, stage::scaleTo(seconds, scaleX, scaleY)));
    }
    void start(stage::Node* node) override;
    void update(float progress) override { m_scaling->seek(progress * length()); }
    void stop() override;
    stage::Ref<stage::Action> copy() const override
    {
        return stage::pooled(new QVShakeScale(length(), m_scaling.copy()));
    }

private:
    QVShakeScale(double seconds, stage::Step scaling)
        : TimedAction(seconds)
        , m_scaling(std::move(scaling))
    { }
    stage::Step m_scaling;
    float m_scaleX = 1;
    float m_scaleY = 1;
};
