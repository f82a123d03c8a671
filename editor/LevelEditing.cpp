/*
 * Swaps two cards of a level, finds a gap in its deck, and finds another level with the same
 * layout. The functions keep no state between calls. Only exchangeCards() changes the level it is
 * given; the two searches stop at their first hit.
 */
#include "editor/LevelEditing.h"

#include "cards/CardSet.h"
#include "data/GameLevels.h"
#include "data/LevelSet.h"

using namespace stage;

void exchangeCards(LevelConfig& level, CardSlot one, CardSlot other)
{
    auto *onePile = level.getCardStackConfig(one.stack), *otherPile = level.getCardStackConfig(other.stack);
    // Held by Ref, so that oneCard outlives its removal from the first pile until the second call
    // stores it.
    Ref<CardConfig> oneCard = onePile ? onePile->getCardConfigIndex(one.position) : nullptr;
    Ref<CardConfig> otherCard = otherPile ? otherPile->getCardConfigIndex(other.position) : nullptr;
    if (!oneCard || !otherCard)
        return;
    onePile->replaceCardConfigForIndex(one.position, otherCard);
    otherPile->replaceCardConfigForIndex(other.position, oneCard);
}

CardConfig* firstMissingCard(const LevelConfig& level)
{
    CardSet present;
    for (CardStackIndex stack = 0; stack <= DeckStack; ++stack) {
        if (auto* pile = level.getCardStackConfig(stack)) {
            for (const auto& card : pile->getCardsArray())
                present |= CardSet::of(card->getCardSuitType(), card->getCardNumTypes());
        }
    }
    for (CardSuitTypes suit = Clubs; suit <= Diamonds; ++suit) {
        for (CardNumTypes number = Ace; number <= King; ++number) {
            // The result is a new record, not one of the level's own cards.
            if (!present.has(cardIndex(suit, number)))
                return CardConfig::create(suit, number);
        }
    }
    return nullptr;
}

static std::optional<int> findDuplicate(const LevelConfig& saved, std::span<const LevelSet> sets)
{
    for (int id = sets.front().first; id <= sets.back().last; ++id) {
        // Without the id test a level within the range would match itself.
        if (id != saved.getLevelID() && saved.isSameConfig(GameLevels::getEditLevelConfig(id)))
            return id;
    }
    return std::nullopt;
}

std::optional<int> findDuplicate(const LevelConfig& saved)
{
    if (saved.getLevelType() == LevelType::DrawThree)
        return findDuplicate(saved, levelsets::DrawThree);
    // Any other type is tried against the DrawOne levels first. The Daily range follows only if
    // that found nothing and the level's own id lies in it.
    auto twin = findDuplicate(saved, levelsets::DrawOne);
    if (!twin && levelsets::Daily.holds(saved.getLevelID()))
        return findDuplicate(saved, { &levelsets::Daily, 1 });
    return twin;
}
