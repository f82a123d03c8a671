/*
 * Shows the deck as a button and lays a pulsing glow behind it while a hint is on.
 */
#include "cardgame/DeckItemSprite.h"

#include "data/GameConfig.h"
#include "framework/widgets/Placing.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

bool DeckItemSprite::init(Callback pressed)
{
    Node* image = Picture::create("GameLayer/deckStack.png");
    if (!image) {
        // Without its picture it can still be pressed.
        image = Node::create();
        image->setContentSize(gameConfig()->getCardSize());
    }
    return QVMenuItemNormalSprite::init(image, std::move(pressed));
}

void DeckItemSprite::showHintsSprite()
{
    // Takes off an earlier glow first, so that repeated hints never leave two.
    hiddenHintsSprite();
    m_glow = picture("GameLayer/hint_yellowBox.png").on(this, -1).centred();
    if (!m_glow)
        return;
    std::vector<Step> pulse;
    // Six scalings and the wait, 0.2 seconds each, make a pulse of 1.4 seconds.
    for (float scale : { 1.045f, 0.99f, 0.935f, 0.99f, 1.045f, 1.1f })
        pulse.push_back(scaleTo(0.2, scale));
    pulse.push_back(wait(0.2));
    m_glow->run(forever(sequence(pulse)));
}

void DeckItemSprite::hiddenHintsSprite()
{
    removeChild(m_glow);
    m_glow = nullptr;
}
