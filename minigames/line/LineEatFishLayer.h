#pragma once

#include "minigames/EatFishGame.h"
#include "minigames/MiniGameType.h"
#include "minigames/line/LineBoard.h"

class DashLineSprite;
class LineFingerSprite;
class LineFishSprite;

// The line game: a long strip of sea that plays back the moves of a LineBoard. The player draws a line from his fish to
// another, or taps that one.
class LineEatFishLayer : public EatFishGame {
public:
    static LineEatFishLayer* create(MiniGameType level) { return stage::make<LineEatFishLayer>(level); }
    void init(MiniGameType level);

    // From the princess back to the start.
    double startPrepareGameAction() override;

    const LineBoard& getBoard() const { return m_board; }
    // Null for one that the level lacks.
    LineFishSprite* getFishSpriteForIndex(MiniLineFishID id) const;

    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;
    void onTouchEnded(stage::Touch* touch) override;

private:
    // From a place of the board to the strip.
    stage::Point inSea(stage::Point place) const;
    const MiniFishConfig* targetUnder(const stage::Touch* touch) const;
    void attack(const MiniFishConfig& config);
    void scroll();
    void endTurn(LineBoard::Outcome outcome);
    void awaitMove();
    void startAutoHintsGuide();
    void stopAutoHintsGuide();

    LineBoard m_board { nullptr };
    stage::Node* m_sea = nullptr;
    DashLineSprite* m_dragLine = nullptr;
    LineFingerSprite* m_hint = nullptr;
    // In the order of the level.
    std::vector<LineFishSprite*> m_fish;
    LineFishSprite* m_role = nullptr;
    bool m_dragging = false;
};
