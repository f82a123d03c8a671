#include "aquarium/bowls/AquariumScrollNode.h"

#include "aquarium/bowls/AquariumNode.h"
#include "aquarium/bowls/AquariumSquareNode.h"
#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

// For a card's name above it, and its stars below.
static constexpr float Margin = 75;

bool AquariumScrollNode::init(FishbowlType type)
{
    if (!build(200_px, Margin))
        return false;
    m_type = type;
    float height = type == FishbowlType::Normal ? fillShelves() : fillColumn();
    auto chosen = [this](FishbowlType tab) {
        if (m_delegate)
            m_delegate->aquariumScrollDelegate_SelectedItem(tab);
    };
    put(AquariumControlSprite::create(type, chosen)).on(scroller(), 3).at(getContentSize().width / 2, height - 80_px);
    updateFishSpriteVisable();
    return true;
}

template <class Card> Card* AquariumScrollNode::addCard(FishbowlData* bowl)
{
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

    float width = getContentSize().width, room = 1.4f * 235_px, step = room + 53;
    float height = setContentHeight(float((bowls + 1) / 2) * step + 1.8f * room);
    int index = 0;
    for (auto& card : cells()->children()) {
        bool left = index % 2 == 0;
        float y = height - 105 - room / 2 - float(index++ / 2) * step;
        card->setPosition({ left ? 202_px : width - 202_px, y });
        if (left)
            picture("AquariumLayer/table.png").on(scroller()).at(width / 2, y - 80);
    }
    return height;
}

float AquariumScrollNode::fillColumn()
{
    constexpr float Top = 115, Gap = 130, LastGap = 30;
    std::vector<Node*> cards;
    for (int i = 0; i <= gameUser()->getMapEventsFishbowlCount(); ++i) {
        auto* bowl = gameUser()->getFishbowlDataForKey(MapEventsBowl + i);
        if (bowl && (i == 0 || bowl->getDidUserOwned()))
            cards.push_back(addCard<AquariumSquareNode>(bowl));
    }
    float middle = getContentSize().width / 2, card = 359_px;
    float height = setContentHeight(float(cards.size()) * (card + Gap) + 2 * card);
    float top = height - Top;
    for (size_t i = 0; i < cards.size(); ++i) {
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
    if (regular && card->getFishbowlData() && !card->isOpen())
        return regular->showStarUnlockSprite();
    playSound(SoundEffect::TipsShow);
    if (!card->isOpen())
        card->startLockJumpAnimtion();
    else if (m_delegate)
        m_delegate->aquariumScrollDelegate_SelectedBowl(card->getFishbowlData());
}
