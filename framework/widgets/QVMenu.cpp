#include "framework/widgets/QVMenu.h"

#include "framework/widgets/QVClippedLayer.h"

using namespace stage;

namespace quorvane {

// Points that a finger may stray without dragging.
static constexpr float Tap = 10;

bool QVIgnoreMoveMenu::init(const std::vector<MenuItem*>& items)
{
    if (!QVMenu::init(items))
        return false;
    updateTouchListener(false);
    return true;
}

bool QVIgnoreMoveMenu::onTouchBegan(Touch* touch)
{
    for (Node* node = getParent(); m_clips && node; node = node->getParent()) {
        auto* view = as<QVClippedLayer>(node);
        if (view && !view->holds(touch->getLocation()))
            return false;
    }
    return QVMenu::onTouchBegan(touch);
}

void QVIgnoreMoveMenu::onTouchMoved(Touch* touch)
{
    if (touch->getLocation().distanceTo(touch->getStartLocation()) > Tap)
        hold(nullptr);
}

}
