#pragma once

#include "cardgame/CardLayerDelegate.h"
#include "cardgame/CardSprite.h"
#include "cardgame/Celebrations.h"
#include "cardgame/DeckItemSprite.h"
#include "cardgame/TableLayout.h"
#include "cardgame/VideoChest.h"
#include "cards/Moves.h"
#include "stage/nodes/Layer.h"
#include "stage/nodes/Menu.h"

// The table on which a deal is played, with its buttons. Touches become moves that the model allows and carries out;
// the sprites then follow. The table is locked while something moves, and checks afterwards how the deal stands.
//
// The model is always ahead of what is seen: an operation is complete in it before the first card takes off. So a card
// that lands looks whether its place is another one by then, and goes on if it is.
class CardLayer : public stage::Layer {
public:
    static CardLayer* create(GameData* deal) { return stage::make<CardLayer>(deal); }
    // A new deal waits in the deck to be dealt; any other one lies in its place.
    bool init(GameData* deal);
    // Answers how long it takes; then the owner sets the deal playing and unlocks the table.
    float startDealCardsAction();

    GameData* getGameData() const { return m_deal; }
    const TableLayout& layout() const { return m_layout; }
    // Null for an index that is no card.
    CardSprite* getCardSpriteForIndex(int cardIndex) const { return stage::itemAt(m_sprites, cardIndex); }
    // Where its sprite is now.
    stage::Point getPosForCardData(int cardIndex) const;

    void layerIsLock();
    void layerIsUnlock();

    // After the player has changed the setting.
    void changeLeftHandedMode();
    void changeAutoHintsMode() { restartAutoHints(); }

    // Plays what the model's search has found, after a delay. Answers how long it takes; then the owner calls Done.
    float usePropMagicStick(const RegretData* move, float delay);
    void usePropMagicStickDone();

    // Shows a hint when nothing has happened for a while, if the player wants that.
    virtual void startAutoHints();
    virtual void autoCheckAutoHints() { checkAutoHints(false); }
    void stopAutoHints();

    // How the deal stands: won, stuck, ready to finish by itself, or on with the game. Runs after every operation; the
    // owner runs it when he brings back a deal from the save.
    virtual void checkGameOver(bool reportNoMoreMoves);
    virtual void startGameSuccessAction();
    void celebrate(Celebration celebration);

    virtual void showBotttomItemSprite();
    virtual void hiddenBottomItemSprite();

    PROPERTY(CardLayerDelegate*, Delegate, m_delegate) = nullptr;
    // The next touch skips the celebration.
    PROPERTY(bool, DidShowTapSkip, m_tapSkips) = false;
    READ_PROPERTY(bool, IsLock, m_locked) = false;

public:
    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;
    void onTouchEnded(stage::Touch* touch) override;
    void onTouchCancelled(stage::Touch* touch) override { onTouchEnded(touch); }

protected:
    // For the tables of the tutorial and the rescue mode, which handle touches and hints in their own way.
    bool checkTouchedCardSprite_Table(stage::Point point);
    virtual bool checkTouchedCardSprite_Top(stage::Point point);
    // The lowest card of a run is told how many are held.
    bool addSelectedCardSprite(CardSprite* sprite, int heldCards = 1);
    CardSprite* getSelectedFirstCardSprite() const { return m_picked.empty() ? nullptr : m_picked[0]; }
    // Only the finger that has picked the cards can, and once.
    bool letsGo(const stage::Touch* touch);
    // Resolves the end of a touch. Answers how long the cards then move.
    float checkOperationLawful(stage::Point point);
    void touchOperationEnd(float delay);
    void forgetTouch();
    // In place of the hint that shows or waits.
    void hintAfter(double seconds);

    DeckItemSprite* deckItem() const { return m_deckItem; }
    virtual void autoWinItemAction();
    // Sends all that is left to the suit piles, then celebrates.
    void autoWinAction();
    // Locks the table and tells the delegate first; does nothing unless the deal can finish by itself.
    void startAutoWinAction();
    void hiddenAutonWinItem();

private:
    // With a delay, to a place. Answers how long it takes.
    using Flight = float (CardSprite::*)(float, stage::Point);
    // Of the lowest card of a pile.
    static constexpr int CardZ = 10;

    template <class F> void eachCard(F&& visit)
    {
        for (const auto& pile : m_deal->getStacks()) {
            for (int position = 0; position < pile->getCardsCount(); ++position)
                visit(pile->getCard(position), pile.get(), position);
        }
    }

    stage::Menu* addMenu(int z);
    void fadeOutBottomItemAction();

    // Cards and their places.
    CardSprite* addSprite(CardData* card, int position);
    void initNewCardSprite();
    void initCardSprite();
    template <class F> void eachDealtCard(F&& deal);
    float cardDealActionNormal();
    float cardDealActionBottomMid();
    stage::Point placeOf(const CardData* card) const;
    void placeTopRow();
    void refreshTheme();

    // How sprites follow the model.
    template <class F> float follow(const CardStep& step, F&& fly);
    float followMove(const CardStep& step, float delay, Flight flight = &CardSprite::moveToTargetStack);
    float followMoves(const CardSteps& steps, float delay, Flight flight = &CardSprite::moveToTargetStack);
    void cardLanded(CardSprite* sprite);
    void closeUp(float delay);
    void report(const CardStep& step, float delay);
    void reportItem(CardSprite* sprite, float delay);

    // Operations. Those that answer a time take that long.
    float drop(CardSprite* sprite, stage::Point point);
    float tap(CardSprite* sprite);
    float moveCardToOtherStack(CardData* card, CardStackIndex to);
    float collectCards(float start);
    void deckItemAction();
    void undoItemAction();
    float flyBack(const CardStep& step, CardSprite* sprite, stage::Point place) const;
    void newGameItemAction();

    void restartAutoHints();
    void hintsItemAction();
    bool checkAutoHints(bool fromButton);
    float showHint(const CardStackData* move);

    void showAutoWinItem();

    stage::Ref<GameData> m_deal;
    TableLayout m_layout;
    // By card index.
    std::array<stage::Ref<CardSprite>, 53> m_sprites;
    std::array<stage::Picture*, SuitStacks.size()> m_suitMarkers {};
    bool m_dealsFromBelow = false;

    // The finger that is down on the picked cards; the lowest of them comes first.
    stage::Ref<stage::Touch> m_touch;
    std::vector<CardSprite*> m_picked;
    bool m_dragged = false;
    bool m_checkIsComing = false;
    // Cards are being collected by themselves after a move.
    bool m_collecting = false;
    bool m_skipped = false;

    std::vector<stage::Menu*> m_menus;
    DeckItemSprite* m_deckItem = nullptr;
    stage::Menu* m_bottomRow = nullptr;
    stage::Menu* m_autoWinMenu = nullptr;
    QVMenuItemNormalSprite* m_autoWinItem = nullptr;
    // Null when this deal has none.
    VideoChest* m_chest = nullptr;
    stage::Ref<stage::Node> m_hint;
};
