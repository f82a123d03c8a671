/*
 * Keeps the entries of one operation in a growing list, and names the record's three fields with
 * the values they default to.
 */
#include "cards/RegretStackData.h"

#include "framework/core/Fields.h"

void RegretStackData::fields(quorvane::Fields& f)
{
    f("RegretStackIndex", stack, NoStack);
    f.records("RegretsArray", entries);
    f("DidUsedMagicStick", magicStick, false);
}

void RegretStackData::addRegretCard(const CardData* card, CardStackIndex to, int rank, bool magicStick)
{
    if (auto* entry = RegretData::create(card, to, rank, magicStick))
        entries.emplace_back(entry);
}

void RegretStackData::removeRegretCard(const RegretData* entry)
{
    // Compares addresses, not contents: an equal entry at another address stays.
    std::erase_if(entries, [=](auto& own) { return own.get() == entry; });
}
