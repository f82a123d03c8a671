#pragma once

#include "framework/core/Property.h"
#include "stage/nodes/Node.h"

class PressArea;

class ShopMoreCellNodeDelegate {
public:
    virtual ~ShopMoreCellNodeDelegate() = default;
    virtual void shopMoreCellNodeDelegate_DidSelected() = 0;
};

// The row that asks for the rest of the packages. It can be pressed once.
class ShopMoreCellNode : public stage::Node {
public:
    static ShopMoreCellNode* create() { return stage::make<ShopMoreCellNode>(); }
    bool init();

    PROPERTY(ShopMoreCellNodeDelegate*, Delegate, m_delegate) = nullptr;

private:
    PressArea* m_press = nullptr;
};
