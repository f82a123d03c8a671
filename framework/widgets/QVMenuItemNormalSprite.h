#pragma once

#include "framework/core/Property.h"
#include "stage/actions/Step.h"
#include "stage/nodes/MenuItem.h"

// How a button shows that it is held.
enum class ItemsSelectedChange { Shrink = 1, Darken, None };

// The button of every screen: any node as its picture. It shrinks while it is held, and one with an index breathes
// until it has been pressed, to draw the eye; higher indexes rest longer between breaths.
class QVMenuItemNormalSprite : public stage::PictureItem {
public:
    static constexpr float Still = -1;

    static QVMenuItemNormalSprite* create(stage::Node* image, stage::Callback callback = nullptr, float index = Still)
    {
        return create(image, nullptr, std::move(callback), index);
    }
    // The second image stands in while the button is disabled.
    static QVMenuItemNormalSprite* create(
        stage::Node* image, stage::Node* disabled, stage::Callback callback, float index = Still)
    {
        return stage::make<QVMenuItemNormalSprite>(image, disabled, std::move(callback), index);
    }
    bool init(stage::Node* image, stage::Callback callback, float index = Still)
    {
        return init(image, nullptr, std::move(callback), index);
    }
    bool init(stage::Node* image, stage::Node* disabled, stage::Callback callback, float index);

    void startRepeatForeverAction();
    void stopRepeatForeverAction();
    static stage::Step breath(float index);

    void selected() override;
    void unselected() override;
    void activate() override;

    PROPERTY(ItemsSelectedChange, SelectedChange, m_change) = ItemsSelectedChange::Shrink;

private:
    float m_index = Still;
};
