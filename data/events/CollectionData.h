#pragma once

#include "data/Ends.h"
#include "data/events/CollectionConfig.h"
#include "framework/core/Record.h"

enum class CollectionStatus { Start = 1, Running, Done, Waiting };

// The collection event: cards carry starfish or octopuses, which fill a ladder of 18 steps. The hub starts a cycle once
// it has presented it, and lets it wait for its end when the last step is paid; the next one collects the other kind.
class CollectionData final : public quorvane::Record {
public:
    // Opens after so many levels won.
    static constexpr int FirstGame = 16;

    static CollectionData* create() { return stage::pooled(new CollectionData); }

    // Whether the event is open; moves the cycle on. Games are those won.
    bool checkCollectionAvailable(int gameCount);
    void setCollectionCoolTime();
    void resetAllData() { target = moved = shown = waiting = 0; }

    // The step that is being filled. Without configuration: a target of 1 that pays nothing.
    int getTargetNum();
    CollectionBonusType getBonusType() const { return ask(getStep(), &CollectionItemConfig::getBonusType); }
    int getBonusNum() const { return ask(getStep(), &CollectionItemConfig::getBonusNum); }
    // Drawn once for each step.
    int checkBonusMultipleNum();
    CollectionConfig* getCollectionConfig() const;
    CollectionItemConfig* getLastCollectionItemCfg() const;

    // Items: first the level's own, then those of won levels, which wait to be counted.
    void addTempTargetAddNum(int count) { levelItems = std::max(levelItems + count, 0); }
    void resetTempTargetAddNum() { levelItems = 0; }
    void startLevel(int items = 0, int multiple = 1)
    {
        levelItems = items;
        itemFactor = multiple;
    }
    void addTargetAddNum(int count) { waiting = std::max(waiting + count, 0); }
    // Counts them into the step; true when it is full.
    bool checkSingleCollectionDone();
    int getSingleCollectionNum() const { return moved; }
    // To the next step, which takes what is left over; after the last one the ladder is done.
    void checkDoNextCollection();
    void reloadNextCollectionData();
    // The reward of a full step has been taken. False when none follows: after the last step, and once the time is up
    // after the last full one. Then the event waits for its next cycle.
    bool finishStep();

    // Empty for an unknown kind.
    static std::string getCollectionFileName(CollectionID id);
    // What is collected now, as its bars and tips show it.
    const char* getSignFileName() const
    {
        return collection == Octopus ? "MainCollection/octopus.png" : "MainCollection/starfish.png";
    }

    READ_PROPERTY(CollectionID, CurCollectionID, collection) = Starfish;
    READ_PROPERTY(int, CollectionStepIndex, step) = 0;
    READ_PROPERTY(int, NextCollectionStepIndex, nextStep) = 0;
    PROPERTY(CollectionStatus, CollectionStatus, status) = CollectionStatus::Start;
    READ_PROPERTY(int, DisplayNum, shown) = 0;
    READ_PROPERTY(int, TargetAddNum, waiting) = 0;
    READ_PROPERTY(int, TempTargetAddNum, levelItems) = 0;
    READ_PROPERTY(int, SingleAddNum, moved) = 0;
    // The factor on the step's reward; 0 before it is drawn.
    READ_PROPERTY(int, BonusMultipleNum, rewardFactor) = 1;
    // Items for each card in this level.
    PROPERTY(int, CollectionMultipleNum, itemFactor) = 1;
    READ_PROPERTY(EventEnd, CollectionCoolTime, cycleEnd);
    // Closed until the next level starts.
    PROPERTY(bool, ForceOver, forceOver) = false;

private:
    void fields(quorvane::Fields& f) override;
    CollectionItemConfig* getStep() const;
    double cycleLength() const;
    void startNextCycle();
    void reportEnd();

    // Of the step; 0 before it is looked up.
    int target = 0;
    bool reportedEnd = false;
};

// The player's.
CollectionData* collectionData();
