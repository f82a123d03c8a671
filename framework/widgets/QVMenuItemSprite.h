#pragma once

#include "framework/core/Property.h"
#include "stage/actions/Step.h"
#include "stage/nodes/MenuItem.h"

class QVMenuItemSpriteDelegte {
public:
    virtual void menuItemSpriteSelected() = 0;
    virtual void menuItemSpriteUnselected() = 0;

protected:
    ~QVMenuItemSpriteDelegte() = default;
};

// What a button does while nobody touches it.
enum class ItemsAction { Breathe = 1, Pulse };

// A livelier button: it bounces when it is pressed, and one with an index is never quite still.
class QVMenuItemSprite : public stage::PictureItem {
public:
    static QVMenuItemSprite* createWithData(stage::Node* normal, stage::Node* selected, stage::Callback callback,
        float index, bool bounces, ItemsAction idle)
    {
        return stage::make<QVMenuItemSprite>(normal, selected, nullptr, std::move(callback), bounces, index, idle);
    }
    static QVMenuItemSprite* createWithNormal(
        stage::Node* normal, stage::Node* selected, stage::Node* disabled, stage::Callback callback, bool bounces)
    {
        return stage::make<QVMenuItemSprite>(
            normal, selected, disabled, std::move(callback), bounces, 0.0f, ItemsAction::Breathe);
    }
    static QVMenuItemSprite* createWithNormal(
        stage::Node* normal, stage::Node* selected, stage::Callback callback, bool bounces)
    {
        return createWithNormal(normal, selected, nullptr, std::move(callback), bounces);
    }
    static QVMenuItemSprite* createWithNormal(stage::Node* normal, stage::Node* selected, bool bounces)
    {
        return createWithNormal(normal, selected, nullptr, bounces);
    }
    bool init(stage::Node* normal, stage::Node* selected, stage::Node* disabled, stage::Callback callback, bool bounces,
        float index, ItemsAction idle);

    // These two are placed by their scale, so that a larger one hangs over on all sides; the disabled one stands in the
    // corner. Neither of the others may be the normal one.
    void setNormalImage(stage::Node* image);
    void setSelectedImage(stage::Node* image);
    void setDisabledImage(stage::Node* image);

    // Ends the bounce, at the scale of the normal image.
    void stopSelectedAction();
    void repeatForeverAction();
    // An endless, gentle swelling, for whoever wants to run it.
    static stage::Step slowlyScaleAction();

    void selected() override;
    void unselected() override;

    PROPERTY(bool, SelectedAction, m_bounces) = false;
    PROPERTY(QVMenuItemSpriteDelegte*, Delegate, m_delegate) = nullptr;

private:
    void bounce();

    float m_index = 0;
    ItemsAction m_idle = ItemsAction::Breathe;
};
