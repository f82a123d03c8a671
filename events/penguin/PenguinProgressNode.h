#pragma once

#include "events/penguin/PenguinBoxSprite.h"
#include "events/penguin/PenguinRules.h"
#include "framework/widgets/QVProgressSprite.h"
#include "kit/Motions.h"

#include <array>

class PenguinProgressDelegate {
public:
    virtual void penguinProgressDelegate_ActionDone() = 0;

protected:
    ~PenguinProgressDelegate() = default;
};

// The moves walked in this event, and the four chests along their way.
class PenguinProgressNode : public stage::Node, PenguinBoxDelegate {
public:
    static PenguinProgressNode* create(PenguinData* penguin) { return stage::make<PenguinProgressNode>(penguin); }
    bool init(PenguinData* penguin);

    // Adds the moves to the record; they fly in from the board and are counted. False, and nothing added, for no moves
    // or while others are under way.
    bool startTilesCountAction(int moves);
    // Ends a running count where it is, without a report.
    void stopUpdateCollectionNum();
    // As the record has it now.
    void refreshBoxSpriteView(PenguinBoxType box);
    void hiddenBonusTipsSprite() { penguinBoxDelegate_TouchedBoxAction(0); }

    PROPERTY(PenguinProgressDelegate*, Delegate, m_delegate) = nullptr;

private:
    void penguinBoxDelegate_TouchedBoxAction(PenguinBoxType box) override;
    void startUpdateCollectionNum(int moves);
    void showMoves();

    stage::Ref<PenguinData> m_penguin;
    QVProgressSprite* m_bar = nullptr;
    quorvane::QVLabelSpriteFrame* m_count = nullptr;
    std::array<PenguinBoxSprite*, PenguinChests> m_boxes {};
    RunningNumber m_moves;
    bool m_busy = false;
};
