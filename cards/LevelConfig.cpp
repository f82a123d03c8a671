/*
 * Holds the layout of a deal, either read from a record or dealt at random. create() keeps the
 * rows as they are, and piles() turns them into CardStackConfig objects on first use; the other
 * methods reach the layout through piles(), so they need no loading step.
 */
#include "cards/LevelConfig.h"

#include "framework/core/QVDictionaryUtil.h"
#include "framework/core/QVRandomHelper.h"
#include "stage/base/Dictionary.h"
#include "stage/base/Text.h"

#include <algorithm>

using namespace stage;
using namespace quorvane;

static constexpr int CardsInDeck = 24;

LevelConfig* LevelConfig::create(const Dictionary* record)
{
    if (!record)
        return nullptr;
    auto* level = pooled(new LevelConfig);
    level->m_id = QVDictionaryUtil::tryToGetIntValue(record, "LevelID", 1);
    level->m_type = LevelType(QVDictionaryUtil::tryToGetIntValue(record, "LevelType", 1));
    level->m_rows = record->get<Array>("Cards");
    // The tutorial leaves the first table pile free for a king.
    level->m_firstPile = level->m_id == Tutorial ? 1 : 0;
    return level;
}

LevelConfig::Piles& LevelConfig::piles() const
{
    // Taking the rows out of the member makes the reading happen once; later calls return the
    // finished piles.
    auto rows = std::exchange(m_rows, nullptr);
    if (!rows)
        return m_piles;
    CardStackIndex next = m_firstPile;
    for (const auto& row : *rows) {
        auto* text = as<Text>(row.get());
        if (!text || text->str().empty())
            continue;
        // An empty text uses up no pile number. Rows beyond the last table pile go to the deck: in
        // the tutorial six rows fill piles 1 to 6 and the seventh is the deck.
        CardStackIndex stack = isTableStack(next) ? next : DeckStack;
        m_piles[stack] = CardStackConfig::create(text->str(), stack);
        ++next;
    }
    return m_piles;
}

int LevelConfig::getCardStackCount() const
{
    return int(std::ranges::count_if(piles(), [](auto& pile) { return pile.get() != nullptr; }));
}

bool LevelConfig::isExistCardConfig(const CardConfig* card) const
{
    return std::ranges::any_of(piles(), [=](auto& pile) { return pile && pile->getCardsAtStackRankIndex(card) >= 0; });
}

bool LevelConfig::isSameConfig(const LevelConfig* other) const
{
    if (!other || other->getCardStackCount() == 0)
        return false;
    // A pile missing on either side counts as equal, so layouts are compared by the piles they
    // share.
    return std::ranges::equal(piles(), other->piles(),
        [](auto& mine, auto& theirs) { return !mine || !theirs || mine->isSameConfig(theirs); });
}

void LevelConfig::crateRandomAllCards()
{
    std::vector<Ref<CardConfig>> left;
    for (CardSuitTypes suit = Clubs; suit <= Diamonds; ++suit) {
        for (CardNumTypes number = Ace; number <= King; ++number)
            left.emplace_back(CardConfig::create(suit, number));
    }
    auto draw = [&](CardStackIndex stack, int count) {
        // Going through piles() uses up rows still waiting to be read, which would otherwise
        // overwrite the random cards later.
        piles()[stack] = CardStackConfig::create(stack);
        while (count-- > 0) {
            auto card = left.begin() + QVRandomHelper::randomInt(int(left.size()));
            piles()[stack]->addCard(*card);
            left.erase(card);
        }
    };
    // The table piles get 1 to 7 cards, 28 in all, which together with the 24 of the deck use up
    // the 52.
    draw(DeckStack, CardsInDeck);
    for (CardStackIndex stack : TableStacks)
        draw(stack, stack + 1);
}
