#pragma once

#include "kit/TabSwitch.h"

enum class FishShopSelectedType { Normal, Rare, Decorations };

// The three tabs at the head of each of the shop's lists, with that list's own as the open one.
class FishControlNode : public TabSwitch {
public:
    using Chosen = std::function<void(FishShopSelectedType)>;
    static FishControlNode* create(FishShopSelectedType open, Chosen chosen)
    {
        return stage::make<FishControlNode>(open, std::move(chosen));
    }
    void init(FishShopSelectedType open, Chosen chosen);

    // A red dot, while the profile says that a decoration is new and its tab is not the open one.
    void showDecorationRedPointSp();
    void hiddenDecorationRedPointSp();

private:
    FishShopSelectedType m_open = FishShopSelectedType::Normal;
    stage::Node* m_redPoint = nullptr;
};
