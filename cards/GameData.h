#pragma once

#include "cards/CardSet.h"
#include "cards/CardStackData.h"
#include "cards/LevelConfig.h"
#include "cards/RegretStackData.h"
#include "framework/core/EncryptValue.h"

#include <algorithm>

class DailyChItemData;

// A deal in progress: thirteen piles with the rules of the game, what has been done so far, and what could come next.
// What changes it as the player does, a move, a draw, an undo, is in Moves.h.
class GameData final : public quorvane::Record {
public:
    using Stacks = std::array<stage::Ref<CardStackData>, DiscardStack + 1>;
    using Hints = std::vector<stage::Ref<CardStackData>>;

    static GameData* create() { return stage::pooled(new GameData); }
    GameData();

    // Piles. Null for a number that is none, or none of that kind.
    const Stacks& getStacks() const { return stacks; }
    CardStackData* getCardStackData(CardStackIndex stack) const { return stage::itemAt(stacks, stack); }
    CardStackData* getTableStackData(CardStackIndex stack) const;
    SuitStackData* getSuitStackData(CardStackIndex stack) const;
    int getTableStackCardCount(CardStackIndex stack) const;
    int getStackBackCardsCont(CardStackIndex stack) const;
    CardData* getDeckStackLastCard() const { return stacks[DeckStack]->getLastCard(); }
    CardData* getDiscardStackLastCard() const { return stacks[DiscardStack]->getLastCard(); }
    CardData* getSuitStackLastCard(CardStackIndex stack) const;
    int getDeckStackRemainNum() const { return stacks[DeckStack]->getCardsCount(); }
    bool getIsEmpty_DeckStack() const { return stacks[DeckStack]->isEmpty(); }
    // Wherever it lies; null for an index that is no card.
    CardData* getCardForIndex(int cardIndex) const;

    // Dealing. Without a level nothing changes, and the answer is false.
    bool createCardsForLevelConigData(LevelConfig* level, bool isRetry);
    // The level that the player's profile chooses: the same again, or the next one.
    bool createCardsForLevelConig(bool isRetry);
    bool gotoPlayNextLevel() { return createCardsForLevelConig(false); }
    bool retryCurrentLevel() { return createCardsForLevelConig(true); }
    bool replayDailyChallengeLevel(const DailyChItemData* day);
    // The tutorial's deal, in which clubs and diamonds are complete and play has begun.
    bool createCardsForGuide();
    void resetAllPlayData(bool isRetry);
    LevelConfig* getCurLevelConfig() const { return levelConfig; }
    // 0 for a deal that was restored from the save.
    int getLevelConfigID() const { return levelConfig ? levelConfig->getLevelID() : 0; }
    bool getIsDailyChallenge() const { return levelType == LevelType::DailyChallenge; }

    // Rules. They ask only whether a card fits on a pile, not whether the player can reach it.
    bool checkOperationIsLawful(const CardData* card, CardStackIndex to) const;
    bool canMoveToSuitStack(const CardData* card, CardStackIndex to) const;
    bool canMoveToTableStack(const CardData* card, CardStackIndex to) const;
    // The leftmost table pile on which the card fits, or NoStack.
    CardStackIndex canMoveToTalbleStack(const CardData* card) const;
    // Whether the card may be picked up with everything on it: not while one of those is in flight.
    bool checkCanSelectedTableCards(const CardData* card, int position) const;
    bool checkWin() const;
    // Every table card is face up: the rest can be played without the player.
    bool checkCanAutoWin() const;

    // Undo, newest record last.
    void addRegertCardStack(RegretStackData* record);
    RegretStackData* getLastRegertCardStack() const { return undo.empty() ? nullptr : undo.back().get(); }
    bool isEmptyRegertCardStack() const { return undo.empty(); }
    void removeRegertLastCardStack();
    void clearAllRegertCardStackData() { undo.clear(); }

    // Looks for a move that brings the deal on, not for every legal one. False leaves that move as the only hint.
    bool checkNoMoreMoves();
    // Its passes. Each answers true when it found nothing, and false after adding a hint.
    bool checkNoMoreMoves_Suit();
    bool checkNoMoreMoves_Table();
    bool checkNoMoreMoves_Discard();
    bool checkNoMoreMoves_3CardsDiscard();
    bool checkNoMoreMoves_SuitAgain();
    bool checkNoMoreMovesByCard(const CardData* card, const CardStackData* source);
    // Whether the card's successor could follow it onto a suit pile: it tops a table pile or can come up from the
    // stock.
    bool checkCanMoveToSuitCard(const CardData* card, CardStackIndex stack) const;
    const Hints& getHintsArray() const { return hints; }
    bool hintsArrayIsEmpty() const { return hints.empty(); }
    CardStackData* getHintsLastStackData() const { return hints.empty() ? nullptr : hints.back().get(); }
    void clearAllHintsData() { hints.clear(); }

    // What the magic stick would do in a stuck deal, the first answer of the three searches below. Null when it can do
    // nothing: ask before offering it.
    RegretData* findMagicStickMove() const;
    // A card for a suit pile whose successor is within reach.
    RegretData* checkCanMoveToSuitCardNextStep() const;
    // A card for a table pile that opens a further move there.
    RegretData* checkCanMoveToTabelCardNextStep() const;
    // A buried card for the suit pile that is furthest behind.
    RegretData* checkCanFaceUpCardData() const;
    // Whether the card, once it lies on that table pile, opens a further move.
    bool checkCanMoveToTabelCard(const CardData* card, CardStackIndex to, bool fromTable) const;
    // Whether the card finds a place while `top` lies on the pile `to`.
    bool checkCardCanMoveToTabelAndSuit(const CardData* card, CardStackIndex to, const CardData* top) const;

    // Points for a move, and for having won with few of them.
    static int moveCardScore(CardStackIndex from, CardStackIndex to);
    int getExtraScoreForMoves() const;

    // None of the counters falls below 0. Time counts in whole seconds.
    int getPlayTime() const { return playTime; }
    void addPlayTime(float seconds) { add(playTime, int(seconds)); }
    int getScore() const { return score; }
    void addScore(int points) { add(score, points); }
    int getMoves() const { return moves; }
    void addMoves(int count) { add(moves, count); }
    void resetSuitCombeNum() { combo = 1; }
    void addSuitCombeNum() { ++combo; }

    // The rescue mode's seconds and hammers.
    static constexpr int RescueSeconds = 240, RescueHammers = 26;
    void addSavePlayTime() { savePlayTime = std::min(savePlayTime + 1, RescueSeconds); }
    void addSaveHummerNum() { saveHummers = std::min(saveHummers + 1, RescueHammers); }
    void resetAllSaveData();

    // A deal that was left while it finished by itself is played on, and won then.
    void goOn();

    PROPERTY(GameStatus, GameStatus, status) = GameStatus::New;
    PROPERTY(int, SuitCombeNum, combo) = 1;
    PROPERTY(bool, IsGuide, guide) = false;
    PROPERTY(bool, IsFirstTry, firstTry) = true;
    PROPERTY(bool, DidDisplayFirstTry, displayedFirstTry) = false;
    PROPERTY(bool, DidUseMagicStick, usedMagicStick) = false;
    PROPERTY(LevelType, CurLevelType, levelType) = LevelType::DrawOne;
    // The card of deck or discard pile that the last hint named, 0 for none.
    PROPERTY(int, HintsCardIndexInDeck, hintedStockCard) = 0;
    // Not saved: it is set again before a restored deal gets its table.
    PROPERTY(CollectionID, CollectionID, collection) = NoCollection;
    // What it has collected, and by how much its cards count, while another deal is played. Nothing is kept at 0.
    PROPERTY(int, KeptItems, keptItems) = 0;
    PROPERTY(int, KeptMultiple, keptMultiple) = 0;
    PROPERTY(bool, IsSaveFish, saveFish) = false;
    PROPERTY(int, SavePlayTime, savePlayTime) = 0;
    READ_PROPERTY(int, SaveHummerNum, saveHummers) = 0;

private:
    // The cards that a pile takes under this top card, or under its own.
    static CardSet getCardsFor(CardStackIndex to, const CardData* top);
    CardSet getCardsFor(CardStackIndex to) const;
    struct Openings {
        std::array<CardSet, DeckStack> stacks;
        CardSet suits, tables;
        CardSet any() const { return suits | tables; }
    };
    Openings getOpenings() const;
    template <class Visit> bool anyInReach(CardStackIndex stack, Visit visit) const;
    CardSet getStockInReach() const;
    std::vector<const CardData*> getStockCycle(const CardData* without = nullptr) const;
    bool hintStockCard(const CardData* card, const CardStackData* source);

    void fields(quorvane::Fields& f) override;
    void carryStacks(quorvane::Fields& f);
    bool holdsEveryCard() const;
    static void add(EncryptValue<int>& counter, int change) { counter = std::max(counter + change, 0); }

    Stacks stacks;
    std::vector<stage::Ref<RegretStackData>> undo;
    Hints hints;
    stage::Ref<LevelConfig> levelConfig;
    EncryptValue<int> playTime;
    EncryptValue<int> score;
    EncryptValue<int> moves;
};
