#pragma once

#include "data/Ends.h"
#include "data/events/EndlessTrCellData.h"
#include "stage/base/Dictionary.h"

enum class EndlessTrStatus { Open, Shown, Over };

// The Endless Treasure: a week's chain of cells that are taken in order, some for a package. The profile opens and
// restarts it by the network's time.
class EndlessTreasureData final : public quorvane::Record {
public:
    static EndlessTreasureData* create() { return stage::pooled(new EndlessTreasureData); }

    // Made when first asked for.
    EndlessTrCellData* getEndlessTrCellData(int id);
    void addCurEndlessTrCellID() { ++current; }
    // Whether the current cell may be taken without a package.
    bool checkCurEndlessTrCellClaim();
    bool hasEnded(double now) { return cycleEnd.hasPassed(Week, now); }
    // A new chain.
    void resetAllData();

    PROPERTY(int, CurEndlessTrCellID, current) = 1;
    // These two happen once for good.
    PROPERTY(bool, DidDisplayAllBonus, showedRewards) = false;
    PROPERTY(bool, DidAutoDisplay, openedByItself) = false;
    // The end of the week, in the network's time.
    PROPERTY(EventEnd, BonusCoolTime, cycleEnd);
    PROPERTY(EndlessTrStatus, EndlessTrStatus, status) = EndlessTrStatus::Open;

private:
    void fields(quorvane::Fields& f) override;

    stage::Ref<stage::Dictionary> cells = stage::Dictionary::create();
};

// The player's.
EndlessTreasureData* endlessTreasureData();
