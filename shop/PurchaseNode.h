#pragma once

#include "kit/rewards/RewardItem.h"

enum class PurchaseNodeType { Gold, RemovedAds, Shells };
// Whose pictures and digits it borrows. That screen's sheet has to be there.
enum class PurchaseNodeFrom { Shop, SpecialSale };

// One thing that a purchase has paid, with its amount if it has one.
class PurchaseNode : public RewardItem {
public:
    static PurchaseNode* create(PurchaseNodeType type, int number, PurchaseNodeFrom from)
    {
        return stage::make<PurchaseNode>(type, number, from);
    }
    void init(PurchaseNodeType type, int number, PurchaseNodeFrom from);

private:
    void showNumberLabel(int number);

    PurchaseNodeFrom m_from = PurchaseNodeFrom::Shop;
};
