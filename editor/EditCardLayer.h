#pragma once

#include "editor/EditCardSprite.h"
#include "editor/LevelEditing.h"
#include "stage/nodes/Layer.h"

// A level's cards, all face up. Touching one and then another exchanges them in the level's record.
class EditCardLayer : public stage::Layer {
public:
    static EditCardLayer* create(LevelConfig* level) { return stage::make<EditCardLayer>(level); }
    bool init(LevelConfig* level);

    bool isExistCardSprite(int cardIndex) const;
    void crateAllRandomCards();
    void replaceCardConfig(CardSlot touched, CardSlot previous);

    bool onTouchBegan(stage::Touch* touch) override;

private:
    struct Card {
        CardSlot slot;
        EditCardSprite* sprite;
    };
    void initCardSprite();

    stage::Ref<LevelConfig> m_level;
    std::vector<Card> m_cards;
    std::optional<CardSlot> m_selected;
};
