/*
 * Shows a level's cards as sprites and lets touches exchange them. The level's record is what
 * counts: an exchange or a shuffle changes it first, and initCardSprite then builds all sprites
 * anew from it. m_selected remembers the first card of a pair between two touches.
 */
#include "editor/EditCardLayer.h"

#include "framework/widgets/Placing.h"
#include "stage/loop/View.h"

#include <algorithm>

using namespace quorvane;
using namespace stage;

static constexpr int StockCardsInRow = 12;

static Point placeOf(CardSlot slot)
{
    float top = windowSize().height;
    if (slot.stack != DeckStack)
        return { float(slot.stack * 70 + 20), top - float(320 + 63 * slot.position) };
    // The deck lies in rows of 12: position 14 is row 1, column 2, which gives x = 100 and 225
    // below the top.
    auto [row, column] = std::div(slot.position, StockCardsInRow);
    return { float(column * 40 + 20), top - float(150 + row * 75) };
}

bool EditCardLayer::init(LevelConfig* level)
{
    if (!level || !Layer::init())
        return false;
    m_level = level;
    initCardSprite();
    setTouchEnabled(true);
    return true;
}

void EditCardLayer::initCardSprite()
{
    // m_cards holds plain pointers to the children, so both have to be emptied together.
    removeAllChildren();
    m_cards.clear();
    m_selected.reset();
    for (CardStackIndex stack = 0; stack <= DeckStack; ++stack) {
        auto* pile = m_level->getCardStackConfig(stack);
        // A stack without a record is passed over.
        for (CardSlot slot { stack, 0 }; pile && slot.position < pile->getCardsCount(); ++slot.position) {
            if (auto sprite = put(EditCardSprite::create(pile->getCardConfigIndex(slot.position))))
                m_cards.push_back({ slot, sprite.on(this).at(placeOf(slot)) });
        }
    }
}

bool EditCardLayer::isExistCardSprite(int cardIndex) const
{
    return std::ranges::any_of(m_cards, [=](const Card& card) { return card.sprite->getCardIndex() == cardIndex; });
}

void EditCardLayer::crateAllRandomCards()
{
    m_level->crateRandomAllCards();
    initCardSprite();
}

void EditCardLayer::replaceCardConfig(CardSlot touched, CardSlot previous)
{
    exchangeCards(*m_level, touched, previous);
    initCardSprite();
}

bool EditCardLayer::onTouchBegan(Touch* touch)
{
    auto touched = std::ranges::find_if(
        m_cards, [=](const Card& card) { return card.sprite->face()->holds(touch->getLocation()); });
    if (touched == m_cards.end())
        return false;
    if (!m_selected) {
        m_selected = touched->slot;
        touched->sprite->showSelectedSprite();
    } else if (m_selected == touched->slot) {
        m_selected.reset();
        touched->sprite->hiddenSelectedSprite();
    } else {
        // The slots go by value, because the rebuilding clears both m_selected and m_cards.
        // `touched` must not be used after this call.
        replaceCardConfig(touched->slot, *m_selected);
    }
    return true;
}
