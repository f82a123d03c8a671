/*
 * Moves or scales a node for a set time, remembering in start() what stop() gives back.
 */
#include "framework/widgets/QVShake.h"

#include "framework/core/QVRandomHelper.h"
#include "stage/nodes/Node.h"

using namespace stage;
using quorvane::QVRandomHelper;

float QVShake::shakeRangeRand(float min, float max) { return min + (max - min) * QVRandomHelper::random0_1(); }

void QVShake::start(Node* node)
{
    TimedAction::start(node);
    m_place = node->getPosition();
}

void QVShake::update(float progress)
{
    float x = shakeRangeRand(-m_strength.x, m_strength.x), y = shakeRangeRand(-m_strength.y, m_strength.y);
    // Measured from the remembered place, so the jitter does not add up: strength 10 at progress
    // 0.5 strays up to 5.
    node()->setPosition(m_place + Point { x, y } * progress);
}

void QVShake::stop() { node()->setPosition(m_place); }

void QVShakeScale::start(Node* node)
{
    // The node's own scale is read before the inner scaling starts.
    TimedAction::start(node);
    m_scaleX = node->getScaleX();
    m_scaleY = node->getScaleY();
    m_scaling->start(node);
}

void QVShakeScale::stop() { node()->setScale(m_scaleX, m_scaleY); }
