/*
 * Fills a scrolling list with the cards of one kind of bowl, then sets the tabs near its top.
 * Regular bowls stand in pairs on shelves, event bowls in a single column, and both layouts count
 * down from the content's height. Taps on cards and tabs come back here and go on to the delegate,
 * except those that a locked card answers itself.
 */
#include "aquarium/bowls/AquariumScrollNode.h"

#include "aquarium/bowls/AquariumNode.h"
#include "aquarium/bowls/AquariumSquareNode.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

// For a card's name above it, and its stars below.
static constexpr float Margin = 75;
// From the list's upper edge to the middle of the tabs, in authored pixels.
static constexpr float Tabs = 80;
// The column of the map events' bowls begins so many points below that edge; a card is so many authored pixels high.
static constexpr float ColumnTop = 115, ColumnCard = 359;

void AquariumScrollNode::init(FishbowlType type)
{
    build(200_px, Margin);
    m_type = type;
    float height = type == FishbowlType::Normal ? fillShelves() : fillColumn();
    auto chosen = [this](FishbowlType tab) {
        if (m_delegate)
            m_delegate->aquariumScrollDelegate_SelectedItem(tab);
    };
    put(AquariumControlSprite::create(type, chosen))
        .on(scroller(), 3)
        .at(getContentSize().width / 2, height - authored(Tabs));
    updateFishSpriteVisable();
}

template <class Card> Card* AquariumScrollNode::addCard(FishbowlData* bowl)
{
    // A card can fail to be made, hence the test before it is marked as the bowl in use.
    auto card
        = put(Card::create(bowl, Callback(this, &AquariumScrollNode::cardTapped), AquariumNodeFrom::List)).on(cells());
    if (card && bowl && bowl->getFishbowlID() == gameUser()->getFishbowlID())
        card->showSelectedSprite();
    return card;
}

float AquariumScrollNode::fillShelves()
{
    int bowls = gameConfig()->getAllFishbowlConfigCount();
    for (FishbowlID id = 1; id <= bowls; ++id)
        addCard<AquariumNode>(gameUser()->getFishbowlDataForKey(id));
    addCard<AquariumNode>(nullptr);

    // In authored pixels. The spare height lets the last shelf clear the hub's bar.
    constexpr float FirstShelf = 336, ShelfStep = 400, Spare = 440, ColumnStep = 364, PlankBelow = 128, FootBelow = 109;
    float middle = getContentSize().width / 2;
    // With 5 bowls there are 6 cards, and the last one is in row 5 / 2 = 2. The height asked for
    // is 336 + 2 * 400 + 440 = 1576, which leaves the last row 440 above the bottom.
    float height = setContentHeight(scroller(), authored(FirstShelf + ShelfStep * float(bowls / 2) + Spare));
    int index = 0;
    // Places go by the order of the cards and not by id, so a bowl without a card leaves no hole.
    // Planks and shadows are added to the scroller, which leaves the children walked here
    // unchanged.
    for (auto& card : cells()->children()) {
        int column = index % 2;
        float y = height - authored(FirstShelf + ShelfStep * float(index++ / 2));
        card->setPosition({ middle + columnOffset(column, 2, authored(ColumnStep)), y });
        // One plank serves both cards of a row.
        if (column == 0)
            picture("AquariumLayer/table.png").on(scroller()).at(middle, y - authored(PlankBelow));
        picture("AquariumLayer/shadow.png").on(scroller()).at(card->getPosition().x, y - authored(FootBelow));
    }
    return height;
}

Point AquariumScrollNode::firstMapEventsCardPlace()
{
    // Must agree with the place that fillColumn gives its first card: ColumnTop and half a card
    // below the top.
    return tabPlace() - Point { 0, ColumnTop + authored(ColumnCard) / 2 };
}

float AquariumScrollNode::fillColumn()
{
    constexpr float Gap = 130, LastGap = 30;
    std::vector<Node*> cards;
    for (int i = 0; i <= gameUser()->getMapEventsFishbowlCount(); ++i) {
        auto* bowl = gameUser()->getFishbowlDataForKey(MapEventsBowl + i);
        // The first event bowl is shown even when it is not owned; later ones appear only once
        // they are.
        if (bowl && (i == 0 || bowl->getDidUserOwned()))
            cards.push_back(addCard<AquariumSquareNode>(bowl));
    }
    float middle = getContentSize().width / 2, card = authored(ColumnCard);
    float height = setContentHeight(scroller(), float(cards.size()) * (card + Gap) + 2 * card);
    float top = height - ColumnTop;
    for (size_t i = 0; i < cards.size(); ++i) {
        // The first two cards touch, and the gap starts with the third. With three cards of height
        // c, the middles lie c / 2, 1.5c and 2.5c + 130 below the column's top.
        top -= i >= 2 ? Gap : 0;
        put(cards[i]).at(middle, top - card / 2);
        top -= card;
    }
    put(addCard<AquariumSquareNode>(nullptr)).at(middle, top - LastGap - card / 2);
    return height;
}

void AquariumScrollNode::scrollLayerTouchBegin()
{
    for (auto& card : cells()->children()) {
        if (auto* regular = as<AquariumNode>(card.get()))
            regular->hiddenStarUnlockSprite();
    }
}

void AquariumScrollNode::cardTapped(BowlCard* card)
{
    auto* regular = as<AquariumNode>(card);
    // The coming-soon card must not get in here, since the bubble reads the number of stars from
    // the bowl.
    if (regular && card->getFishbowlData() && !card->isOpen())
        return regular->showStarUnlockSprite();
    playSound(SoundEffect::TipsShow);
    if (!card->isOpen())
        card->startLockJumpAnimtion();
    else if (m_delegate)
        m_delegate->aquariumScrollDelegate_SelectedBowl(card->getFishbowlData());
}
