#pragma once

#include "cards/CardStackConfig.h"
#include "stage/base/Array.h"

namespace stage {
class Dictionary;
}

// A designed deal: which card lies where. A record holds "LevelID", "LevelType" and "Cards", one text per pile.
class LevelConfig : public stage::Object {
public:
    // The id of the tutorial's level.
    static constexpr int Tutorial = 0;

    // Null for a null record.
    static LevelConfig* create(const stage::Dictionary* record);

    int getLevelID() const { return m_id; }
    void setLevelID(int id) { m_id = id; }
    LevelType getLevelType() const { return m_type; }
    void setLevelType(LevelType type) { m_type = type; }

    // The table piles and the deck; null for a pile that the layout lacks.
    CardStackConfig* getCardStackConfig(CardStackIndex stack) const { return stage::itemAt(piles(), stack); }
    int getCardStackCount() const;
    bool isExistCardConfig(const CardConfig* card) const;
    // False at the first difference between piles that both layouts hold.
    bool isSameConfig(const LevelConfig* other) const;

    // All 52 cards at random, in the shape of a level.
    void crateRandomAllCards();

private:
    using Piles = std::array<stage::Ref<CardStackConfig>, DeckStack + 1>;

    // Read from the rows when first asked for: most levels of an archive are never dealt.
    Piles& piles() const;

    int m_id = 0;
    LevelType m_type = LevelType::DrawOne;
    mutable stage::Ref<stage::Array> m_rows;
    CardStackIndex m_firstPile = 0;
    mutable Piles m_piles;
};
