#pragma once

#include "cards/CardData.h"
#include "stage/base/Callback.h"
#include "stage/nodes/Picture.h"
#include "stage/nodes/StretchPicture.h"

// One card on the table, for the whole deal. It shows its card, and plays everything that a single card does there. The
// rules are the model's, the places are the table's.
//
// A card makes one flight at a time. Each answers how many seconds it takes, and 0 when it is refused because the last
// one has not ended; the table hears of every landing and sends the card on if its place is another one by then.
class CardSprite : public stage::Node {
public:
    // Flying cards pass over lying ones, picked cards over both.
    static constexpr int FlyingZ = 90, PickedZ = 100;

    static CardSprite* create(CardData* card) { return stage::make<CardSprite>(card); }
    // The sprite starts with its back up, whatever the card.
    bool init(CardData* card);

    CardData* getCardData() const { return m_card; }
    int getCardIndex() const { return m_card->getCardIndex(); }
    CardStackIndex getCardStackIndex() const { return m_card->getCardStackIndex(); }
    // While dealt, turned, picked or moved it is not.
    bool isIdle() const { return m_card->getCardStatus() == CardStatus::Idle; }

    // At once: the side that lies up.
    void checkShowIconSprite();
    // After the card theme has changed.
    void checkRefreshView();
    // Seen in perspective, to the side that lies up by now; nothing when that one shows already.
    void showCardRollingAction(double delay = 0);

    // Picked up by the player; only an idle card can be. The lowest one glows around all that are held.
    bool showSelectedSprite(int heldCards = 1);
    void hiddenSelectedSprite();

    // A shaded card can not be picked and takes no other.
    void showShade();
    void hiddenShade();

    // The strip that still shows when the next card of a table pile covers it, in the parent's space.
    stage::Rect getTopBoudingBox() const;

    // Takes off what the card carries: an item of the collection event, or a hammer in the rescue mode.
    void hiddenShowCollectionSprite(float delay);
    // Where it is in the window; the zero point without one.
    stage::Point getCollectionSpForWorld() const;

    // Flights.
    float dealCardsMoveAction(float delay, float duration, stage::Point target);
    float dealCardsMoveActionBottomMid(float delay, float duration, float turnDelay, stage::Point target);
    float moveToTargetStack(float delay, stage::Point target);
    float moveToTargetStack_MagicStick(float delay, stage::Point target);
    float regertNormalMoveToTargetStack(stage::Point target);
    // Between deck and discard pile the card turns over on its way.
    float showFastCardRollingAction(stage::Point target, bool mirrored);
    float showDiscardToDeckRollingAction(stage::Point target, float duration);
    // A picked card that nobody takes.
    float cancleMove(stage::Point home);
    float cardShakeAction(stage::Point home);

    // On the table: 10 and its place in the pile.
    PROPERTY(int, CardZOrder, m_restingZ) = 10;
    PROPERTY(bool, IsSaveFish, m_rescues) = false;

public:
    // Called with the sprite after each flight.
    void setLanded(stage::Callback landed) { m_landed = std::move(landed); }

private:
    bool isFlying() const;
    float fly(CardStatus status, const stage::Step& way);
    stage::Step rise();
    void turn(float half, double delay, bool mirrored = false);
    stage::Picture* side(bool face);
    void addMark();

    stage::Ref<CardData> m_card;
    // Built when first shown.
    stage::Ref<stage::Picture> m_face;
    stage::Ref<stage::Picture> m_back;
    stage::Ref<stage::StretchPicture> m_glow;
    bool m_showsFace = false;
    stage::Callback m_landed;
};
