#pragma once

#include "data/Ends.h"
#include "data/events/OceanPassItemData.h"
#include "stage/base/Dictionary.h"

#include <algorithm>

enum class OceanPassStatus { Start = 1, Running, Filled, Ended };

// The Ocean Pass: for a week won levels pay fish cakes, which fill one step after another; each opens a card with
// rewards. The last card comes with the last step and pays for a video only. It takes turns with the Penguin.
class OceanPassData final : public quorvane::Record {
public:
    // Opens after so many levels won.
    static constexpr int FirstGame = 21;

    static OceanPassData* create() { return stage::pooled(new OceanPassData); }

    // Whether the pass is open; moves the cycle on. Games are those won.
    bool checkOceanPassAvailable(int gameCount);
    // The Penguin is over.
    void forceStartCollection();
    void setOceanPassCoolTime() { cycleEnd.begin(); }
    void resetAllData() { shown = waiting = target = moved = tempShown = tempWaiting = 0; }

    // Cards, made when first asked for.
    stage::Dictionary* getAllCompletedItemsDic() const { return cards; }
    OceanPassItemData* getOceanPassItemData(int id);
    // The card of the last step; null for a pass without steps.
    OceanPassItemData* getLastOceanPassItemData();
    // The one after it, for a video; null when the pass has none.
    OceanPassItemData* getVideoOceanPassItemData();
    // Opens the current card whatever the argument, and the one for a video with the last step.
    void setCurOceanPassItemCompleted(bool);
    // The last step is full.
    bool isTrackCompleted();
    // Both leave the card for a video out.
    bool checkDidClaimAllBonus() { return !hasBonusLeft(false); }
    bool checkExistFreeBonus() { return hasBonusLeft(true); }
    // The card for a video is reached and not taken: the pass stays until the week ends.
    bool isVideoCardWaiting();

    // Fish cakes. The second set of counters is for the hub, which shows them arrive before they count.
    int getTargetNum();
    void addTargetAddNum(int count);
    void addTempTargetAddNum(int count) { tempWaiting = std::max(tempWaiting + count, 0); }
    void resetTempTargetAddNum() { tempWaiting = 0; }
    // Count them into the step; true when it is full.
    bool checkSingleCollectionDone();
    bool checkTempSingleCollectionDone();
    int getSingleCollectionNum() const { return moved; }
    int getTempSingleCollectionNum() const { return tempMoved; }
    // To the next step, which takes what is left over.
    void checkDoNextCollection();
    void reloadNextCollectionData();

    PROPERTY(int, CurOceanPassItemID, current) = 1;
    READ_PROPERTY(int, NextOceanPassItemID, next) = 1;
    PROPERTY(OceanPassStatus, OceanPassStatus, status) = OceanPassStatus::Start;
    PROPERTY(bool, DidDisplayAllBonus, showedRewards) = false;
    PROPERTY(bool, DidDisplayHelp, showedHelp) = false;
    READ_PROPERTY(int, DisplayNum, shown) = 0;
    READ_PROPERTY(int, TargetAddNum, waiting) = 0;
    READ_PROPERTY(int, SingleAddNum, moved) = 0;
    READ_PROPERTY(int, TempDisplayNum, tempShown) = 0;
    READ_PROPERTY(int, TempSingleAddNum, tempMoved) = 0;
    READ_PROPERTY(int, TempTargetAddNum, tempWaiting) = 0;
    READ_PROPERTY(EventEnd, CollectionCoolTime, cycleEnd);
    // Closed until the pass is started again.
    PROPERTY(bool, ForceOver, forceOver) = false;
    PROPERTY(bool, DidPosCompleted, reportedEnd) = false;

private:
    void fields(quorvane::Fields& f) override;
    void end();
    void reportEnd();
    bool hasBonusLeft(bool ofReachedCards);

    // Of the step; 0 before it is looked up.
    int target = 0;
    stage::Ref<stage::Dictionary> cards = stage::Dictionary::create();
};

// The player's.
OceanPassData* oceanPassData();
