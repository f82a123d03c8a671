/*
 * Stacks two nodes for each tab at one place and shows the one that fits the selected number. A
 * press only reports its tab; the looks change in select().
 */
#include "kit/TabSwitch.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

void TabSwitch::init(Size size, std::function<void(int)> pressed)
{
    m_pressed = std::move(pressed);
    put(this).size(size).anchor(0.5f, 0.5f).cascadingOpacity();
}

void TabSwitch::addTab(int tab, Point place, Node* button, Node* chosen)
{
    if (!button || !chosen)
        return;
    put(button).on(this, 1).anchor(0.5f, 0.5f).at(place);
    put(chosen).on(this, 1).anchor(0.5f, 0.5f).at(place).hidden();
    m_tabs.push_back({ tab, button, chosen, PressArea::on(button, [=, this] { m_pressed(tab); }) });
}

void TabSwitch::select(int number)
{
    // A number that no tab has leaves them all as buttons, with none chosen.
    for (const Tab& tab : m_tabs) {
        tab.button->setVisible(tab.number != number);
        tab.chosen->setVisible(tab.number == number);
    }
}

void TabSwitch::setTouchEnable(bool on)
{
    for (const Tab& tab : m_tabs)
        tab.area->setEnabled(on);
}
