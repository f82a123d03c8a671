#pragma once

#include "aquarium/DecorationSprite.h"
#include "framework/widgets/Resources.h"
#include "stage/nodes/MenuItem.h"

enum class DecorationOPItemType { Store = 1, Sell };

class DecorationOPNodeDelegate {
public:
    virtual ~DecorationOPNodeDelegate() = default;
    // The decoration with this tag is to leave the bowl.
    virtual void decorationOPNodeDelegate_SavedAction(int tag, DecorationOPItemType operation) = 0;
};

// The toolbar of the decoration that the player has tapped: grow, shrink, flip, store, sell.
class DecorationOPNode : public stage::Node {
public:
    // Null without a decoration.
    static DecorationOPNode* create(DecorationSprite* decoration) { return stage::make<DecorationOPNode>(decoration); }
    bool init(DecorationSprite* decoration);
    // A finger between two buttons does not reach the water.
    virtual bool onTouchBegan(stage::Touch* touch) { return isShown() && holds(touch->getLocation()); }

    void showSelectedAnimation() { m_decoration->showSelectedAnimation(); }
    void hiddenSelectedAnimation() { m_decoration->hiddenSelectedAnimation(); }
    int getDiscountPrice() const { return m_decoration->getDiscountPrice(); }
    int getExpNum() const { return m_decoration->getExpNum(); }
    // Offers growing and shrinking as far as there are sizes left.
    void checkRefreshView();
    // Where it stands unless it would cover its decoration there; then it floats above that.
    void setUsualPlace(stage::Point place);

    READ_PROPERTY(stage::Ref<DecorationSprite>, SelectedItemSp, m_decoration);
    PROPERTY(DecorationOPNodeDelegate*, Delegate, m_delegate) = nullptr;

private:
    void update(float seconds) override;
    stage::Point clearPlace() const;
    void resize(int step);
    void report(DecorationOPItemType operation);

    quorvane::Resources m_resources { "MainMenu/DecorationOPNode.plist" };
    stage::Point m_usualPlace;
    stage::Ref<stage::MenuItem> m_grow;
    stage::Ref<stage::MenuItem> m_shrink;
};
