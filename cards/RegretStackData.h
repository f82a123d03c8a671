#pragma once

#include "cards/RegretData.h"

#include <vector>

// One operation, ready to be undone: an entry for every card that it touched, in the order in which it touched them.
class RegretStackData final : public quorvane::Record {
public:
    using Entries = std::vector<stage::Ref<RegretData>>;

    // For an operation that starts at this pile.
    static RegretStackData* create(CardStackIndex stack = NoStack) { return stage::pooled(new RegretStackData(stack)); }

    // Before the card changes pile or face: the entry copies both.
    void addRegretCard(const CardData* card, CardStackIndex to, int rank, bool magicStick = false);
    void removeRegretCard(const RegretData* entry);

    const Entries& getRegretsArray() const { return entries; }
    int getRegretsCount() const { return int(entries.size()); }
    bool isEmpty() const { return entries.empty(); }
    // Null outside the record.
    RegretData* getRegretCard(int index) const { return stage::itemAt(entries, index); }
    RegretData* getFirstRegretCard() const { return getRegretCard(0); }
    RegretData* getLastRegretCard() const { return getRegretCard(getRegretsCount() - 1); }

    bool isTableStack() const { return ::isTableStack(stack); }
    bool isSuitStack() const { return ::isSuitStack(stack); }
    bool isDeckStack() const { return stack == DeckStack; }
    bool isDiscardStack() const { return stack == DiscardStack; }

    READ_PROPERTY(CardStackIndex, RegretStackIndex, stack);
    PROPERTY(bool, DidUsedMagicStick, magicStick) = false;

private:
    explicit RegretStackData(CardStackIndex stack)
        : stack(stack)
    { }
    void fields(quorvane::Fields& f) override;

    Entries entries;
};
