#pragma once

#include "events/penguin/PenguinDiceLabel.h"
#include "events/penguin/PenguinDiceSprite.h"
#include "events/penguin/PenguinProgressNode.h"
#include "events/penguin/PenguinSprite.h"
#include "events/penguin/PenguinTile.h"
#include "framework/widgets/Resources.h"
#include "kit/VideoOffer.h"
#include "kit/counters/GoldSprite.h"
#include "kit/popups/Popup.h"

// The penguin's board. A die, or a video, rolls; the turn is settled at once (PenguinRules.h) and then played back
// (PenguinLayerWalk.cpp), until its moves have reached the bar and a chest that they earn has opened.
class PenguinLayer : public Popup, PenguinDiceDelegate, PenguinProgressDelegate {
public:
    // The popup stays open when it reports this, and locked.
    enum Code { Play = 1 };

    // Opened by the hub's entry chain it explains itself, and points at the dice.
    static PenguinLayer* create(bool autoDisplay) { return stage::make<PenguinLayer>(autoDisplay); }
    bool init(bool autoDisplay);

    bool canClose() const override { return Popup::canClose() && !m_walking; }
    bool onTouchBegan(stage::Touch*) override;

    READ_PROPERTY(bool, IsAutoDisplay, m_autoDisplay) = false;

private:
    // What stands below the board.
    enum class Offer { Dice, Video, Loading, Play };

    // In the panel.
    stage::Point boardMiddle() const;
    stage::Point buttonPlace() const;
    void addHeader();
    bool addCounters();
    bool showAllTileSprite();
    void panelArrived() override;
    void goAway() override;

    void checkRefreshView();
    void showOffer(Offer offer);
    void diceItemAction();
    void offerVideo();
    void videoAdsCompletedAction();

    // --- The walk
    PenguinTile* tile(PenguinTileIndex index) const { return m_tiles[aroundTheBoard(index) - 1]; }
    void after(double seconds, stage::Callback then);
    void startTurn();
    double rollDie();
    void penguinDiceDelegate_DiceRandomActionDone() override { startPenguinMoveAction(); }
    void startPenguinMoveAction();
    void penguinBonusTileAction(const PenguinWalk& walk);
    void startBonusGoBackAction(const std::vector<PenguinTileIndex>& way);
    double bonusMovesAction(int moves, bool goBack);
    double bonusDiceAutoRandomAction(stage::Point from);
    double bonusGoldAction(int gold);
    double bonusShellAction(int shells);
    void showCounter(stage::Node* counter, double seconds);
    void penguinMoveActionDone();
    void penguinProgressDelegate_ActionDone() override;
    void showPenguinBonusLayer(PenguinBoxType box);

    quorvane::Resources m_resources { "AlertLayer/PenguinLayer.plist" };
    stage::Ref<PenguinData> m_record;
    std::vector<PenguinTile*> m_tiles;
    PenguinSprite* m_penguin = nullptr;
    PenguinDiceSprite* m_die = nullptr;
    PenguinDiceLabel* m_dice = nullptr;
    PenguinProgressNode* m_progress = nullptr;
    GoldSprite* m_gold = nullptr;
    stage::Node* m_shells = nullptr;
    VideoOffer* m_video = nullptr;

    Offer m_offer = Offer::Dice;
    stage::Node* m_button = nullptr;
    // Above the button: the videos watched, or how to win dice.
    stage::Node* m_note = nullptr;
    stage::Node* m_finger = nullptr;
    bool m_loggedVideo = false;

    // Those of the turn that have not begun.
    std::vector<PenguinWalk> m_walks;
    bool m_walking = false;
};
