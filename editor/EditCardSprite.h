#pragma once

#include "cards/CardConfig.h"
#include "stage/nodes/Node.h"

// A small card in the editor. Its face hangs half a card below its place.
class EditCardSprite : public stage::Node {
public:
    // Null for a null card.
    static EditCardSprite* create(CardConfig* card) { return stage::make<EditCardSprite>(card); }
    bool init(CardConfig* card);
    EditCardSprite* cloneEditSprite() const { return create(m_card->cloneCardData()); }

    CardConfig* getCardConfig() const { return m_card; }
    int getCardIndex() const { return m_card->getCardIndexCfg(); }
    stage::Node* face() const { return m_face; }

    bool getDidSelected() const { return m_marker; }
    void showSelectedSprite();
    void hiddenSelectedSprite() { removeChild(std::exchange(m_marker, nullptr)); }

private:
    stage::Ref<CardConfig> m_card;
    stage::Node* m_face = nullptr;
    stage::Node* m_marker = nullptr;
};
