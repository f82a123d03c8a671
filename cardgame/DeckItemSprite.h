#pragma once

#include "framework/widgets/QVMenuItemNormalSprite.h"
#include "stage/nodes/Picture.h"

// The deck is a button below its cards. Nothing moves when it is pressed but the cards.
class DeckItemSprite : public QVMenuItemNormalSprite {
public:
    static DeckItemSprite* create(stage::Callback pressed) { return stage::make<DeckItemSprite>(std::move(pressed)); }
    bool init(stage::Callback pressed);
    void selected() override { }
    void unselected() override { }

    // A hint that the next step is to press it.
    void showHintsSprite();
    void hiddenHintsSprite();

private:
    stage::Ref<stage::Picture> m_glow;
};
