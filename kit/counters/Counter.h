#pragma once

#include "framework/widgets/QVLabelSpriteFrame.h"

// What the counters of gold, shells and crystals have in common: a well with an icon and a number.
class Counter : public stage::Node {
public:
    stage::Node* icon() const { return m_icon; }
    quorvane::QVLabelSpriteFrame* number() const { return m_number; }

protected:
    // False without its pictures.
    bool build(std::string_view well, std::string_view icon, std::string_view digits, float gap);
    // Shows the amount now and after each such notification.
    void follow(const char* notification, std::function<void()> refresh);
    void showNumber(int amount);
    // On the icon, in its space.
    void addPlus(stage::Point place);

    stage::Node* m_well = nullptr;
    stage::Node* m_icon = nullptr;
    quorvane::QVLabelSpriteFrame* m_number = nullptr;
};
