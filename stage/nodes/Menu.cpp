/*
 * Follows one finger from touch to lift and presses the item beneath it. A touch that starts on an
 * item sets m_following and is claimed. Moves pass the press from item to item through hold(), the
 * one place that changes m_held. The lift clears both, then activates the last held item if it can
 * still be pressed.
 */
#include "stage/nodes/Menu.h"

#include "stage/loop/View.h"

namespace stage {

bool Menu::init(const std::vector<MenuItem*>& items)
{
    Layer::init();
    setPosition(windowCentre());
    setCascadesOpacity(true);
    setCascadesColor(true);
    for (size_t i = 0; i < items.size(); ++i)
        addChild(items[i], int(i));
    setTouchEnabled(true);
    return true;
}

bool Menu::canPress(const MenuItem* item) const
{
    // Asked after unselected() has run, which may have disabled, hidden or removed the item.
    return m_enabled && isOnStage() && item->getParent() == this && item->isEnabled() && item->isShown();
}

MenuItem* Menu::itemAt(Point world) const
{
    for (const auto& child : children()) {
        auto* item = as<MenuItem>(child.get());
        if (item && item->isVisible() && item->isEnabled() && item->holds(world))
            return item;
    }
    return nullptr;
}

void Menu::hold(MenuItem* item)
{
    if (item == m_held)
        return;
    // Either call may change the menu, or hold another item.
    Ref<MenuItem> last = m_held;
    m_held = item;
    if (last)
        last->unselected();
    // If unselected() led to a nested hold(), the newer item keeps the press and this one must not
    // look pressed too.
    if (item && m_held == item)
        item->selected();
}

bool Menu::onTouchBegan(Touch* touch)
{
    if (m_following || !m_enabled || !isShown())
        return false;
    MenuItem* item = itemAt(touch->getLocation());
    if (!item)
        return false;
    m_following = true;
    hold(item);
    return true;
}

void Menu::onTouchMoved(Touch* touch)
{
    if (m_following)
        hold(m_enabled && isShown() ? itemAt(touch->getLocation()) : nullptr);
}

void Menu::onTouchEnded(Touch*)
{
    // The press may remove the menu and everything around it.
    Ref<MenuItem> item = m_held;
    m_following = false;
    hold(nullptr);
    if (item && canPress(item))
        item->activate();
}

void Menu::onTouchCancelled(Touch*)
{
    m_following = false;
    hold(nullptr);
}

void Menu::left()
{
    // A menu that leaves in mid-touch would otherwise keep m_following and refuse the next finger.
    onTouchCancelled(nullptr);
    Layer::left();
}

void Menu::stack(float gap)
{
    std::vector<MenuItem*> items;
    // Each item adds one gap, so one is taken off beforehand. Heights 40 and 60 with gap 5 give
    // 105: top is 52.5 and the items sit at 32.5 and -22.5.
    float height = -gap;
    for (const auto& child : children()) {
        if (auto* item = as<MenuItem>(child.get())) {
            items.push_back(item);
            height += item->storedSize().height * item->getScaleY() + gap;
        }
    }
    float top = height / 2;
    for (auto* item : items) {
        float own = item->storedSize().height * item->getScaleY();
        item->setPosition({ 0, top - own / 2 });
        top -= own + gap;
    }
}

}
