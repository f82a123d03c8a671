/*
 * Sizes a layer to the window and hands its touches to virtual handlers through a single listener.
 */
#include "stage/nodes/Layer.h"

#include "stage/loop/View.h"

namespace stage {

Layer::Layer()
{
    setAnchor({ 0.5f, 0.5f });
    setIgnoresAnchor(true);
}

bool Layer::init()
{
    setContentSize(windowSize());
    return true;
}

void Layer::setTouchEnabled(bool on, bool swallow)
{
    // The old listener goes first, so enabling twice never leaves two that both report the same
    // finger.
    stopListening(m_listener);
    m_listener = nullptr;
    if (!on)
        return;
    m_listener = TouchListener::create(swallow);
    m_listener->began = [this](Touch* touch) { return onTouchBegan(touch); };
    m_listener->moved = [this](Touch* touch) { onTouchMoved(touch); };
    m_listener->ended = [this](Touch* touch) { onTouchEnded(touch); };
    m_listener->cancelled = [this](Touch* touch) { onTouchCancelled(touch); };
    listen(m_listener);
}

}
