/*
 * Describes one collection by its ID, its length in days and the steps of its ladder, which are
 * reached by index.
 */
#pragma once

#include "cards/CardTypes.h"
#include "data/events/CollectionItemConfig.h"

// The ladder of one collection.
class CollectionConfig final : public ConfigRow<CollectionConfig> {
public:
    using Items = std::vector<stage::Ref<CollectionItemConfig>>;

    using ConfigRow::ConfigRow;

    const Items& getAllCollectionItems() const { return items; }
    // Null past the end.
    CollectionItemConfig* getCollectionItemConfig(int index) const { return stage::itemAt(items, index); }
    // Null for an empty ladder, so callers have to check before they ask for its target.
    CollectionItemConfig* getLastCollectionItemCfg() const { return items.empty() ? nullptr : items.back().get(); }

    READ_PROPERTY(CollectionID, CurCollectionID, id) = number("ActiveID");
    READ_PROPERTY(int, DurationTimeDay, days) = number("DurationDay");

private:
    // The position in this list is the step index that CollectionData counts with.
    Items items = rows<CollectionItemConfig>("CollectionItems");
};
