#pragma once

#include "framework/widgets/Placing.h"

// The button of a video, and what stands in its place while one is loading.
struct VideoButton {
    enum class Look { Ready, Dimmed, Waiting, Gone };

    QVMenuItemNormalSprite* button = nullptr;
    stage::Node* waiting = nullptr;

    bool isWaiting() const { return waiting && waiting->isVisible(); }
    void show(Look look) const
    {
        quorvane::put(waiting).visible(look == Look::Waiting);
        if (!button)
            return;
        button->setVisible(look == Look::Ready || look == Look::Dimmed);
        button->setEnabled(look == Look::Ready);
        button->setColor(look == Look::Dimmed ? stage::Color { 120, 120, 120 } : stage::White);
    }
};
