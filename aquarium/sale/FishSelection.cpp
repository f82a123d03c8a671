/*
 * Keeps the chosen fish as slot numbers and looks them up in the bowl whenever they are needed.
 * Both the preview totals and the removal go through leaving(), so what is shown beforehand
 * matches what is then taken out.
 */
#include "aquarium/sale/FishSelection.h"

#include "data/GameUser.h"
#include "data/SaveNow.h"

std::vector<FishData*> FishSelection::candidates() const
{
    std::vector<FishData*> all;
    for (int slot = 1; slot <= FishbowlData::FishSlots; ++slot) {
        if (auto* fish = m_bowl->getFishDataForKey(slot); fish && fish->getFishConfig())
            all.push_back(fish);
    }
    std::ranges::stable_sort(all, {}, &FishData::getFishID);
    return all;
}

// Erasing a chosen slot ends the expression with false; only a slot that was not there gets
// inserted.
bool FishSelection::toggle(int slot) { return !m_slots.erase(slot) && m_slots.insert(slot).second; }

std::vector<FishData*> FishSelection::leaving(bool selling) const
{
    std::vector<FishData*> chosen;
    for (int slot : m_slots) {
        if (auto* fish = m_bowl->getFishDataForKey(slot); fish && (!selling || isForSale(fish)))
            chosen.push_back(fish);
    }
    return chosen;
}

FishSelection::Totals FishSelection::totals(bool selling) const
{
    Totals totals;
    for (auto* fish : leaving(selling)) {
        ++totals.fish;
        totals.experience += fish->getBonusExpNum();
        if (selling)
            (fish->isRareFish() ? totals.shells : totals.gold) += fish->getDiscountPrice();
    }
    return totals;
}

void FishSelection::takeOut(bool selling)
{
    // The totals have to be read while the fish are still in the bowl. When selling, chosen event
    // fish stay there and only lose their mark.
    m_bowl->addLastSubExpNum(-totals(selling).experience);
    for (auto* fish : leaving(selling)) {
        if (!selling)
            gameUser()->addSaveFishNum(fish->getFishID(), 1);
        m_bowl->removeFishDataForKey(fish->getFishRankIndex());
    }
    m_slots.clear();
    markChanged();
}
