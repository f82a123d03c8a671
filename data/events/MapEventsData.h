#pragma once

#include "cards/CardTypes.h"
#include "data/Ends.h"
#include "data/Ids.h"
#include "framework/core/Property.h"
#include "framework/core/Record.h"

#include <algorithm>

enum class MapEventsStatus { New, Running, Closed, Ended };
enum class MapEventsBonusType { Crystals, Gold };

// The map event: for a week won levels pay crystals, which buy the fish and decorations of a bowl of its own. The next
// event brings the next bowl. It opens by the player's level.
class MapEventsData final : public quorvane::Record {
public:
    // Opens at this level of the player.
    static constexpr int FirstLevel = 50;

    static MapEventsData* create() { return stage::pooled(new MapEventsData); }

    // Whether the event is open; moves the cycle on.
    bool checkMapEventsAvailable(int successNum);
    void resetAllData();
    void setMapEventsCoolTime() { cycleEnd.begin(); }
    void resetOneDayData();
    // Its time is up.
    void close();

    static int getBonusCrystalNumForPlay(LevelType type) { return type == LevelType::DrawThree ? 6 : 5; }
    // Today's free bonus is smaller than the one for a video after it.
    static int getDailyBonusNum(MapEventsBonusType type, bool isFree);
    // The free one. Marks it, too.
    void payDailyBonus();
    void addTempCrystalNum(int count) { newCrystals = std::max(newCrystals + count, 0); }
    void addVideoBonusCount(int count) { videos = std::max(videos + count, 0); }
    bool checkDisplayVideoView() const { return !claimedDailyBonus; }
    // Once a day, while it has something to offer.
    bool checkCanDisplayCrystalShop() const;

    // The first fish and decoration of the event's own.
    FishID getStartMapEventsFishIndex() const { return MapEventsFish + event * 6; }
    DecorationsID getStartMapEventsDecorationIndex() const { return MapEventsDecoration + event * 3; }

    PROPERTY(MapEventsStatus, MapEventsStatus, status) = MapEventsStatus::New;
    // Closed until the next level is won.
    PROPERTY(bool, ForceOver, forceOver) = false;
    // Won and not yet shown arriving.
    PROPERTY(int, TempCrystalNum, newCrystals) = 0;
    PROPERTY(bool, DidClaimDailyBonus, claimedDailyBonus) = false;
    // Watched for crystals today.
    PROPERTY(int, VideoBonusCount, videos) = 0;
    PROPERTY(bool, DidDisplayCrystalShop, offeredShop) = false;
    PROPERTY(bool, DidDisplayPKGForMain, offeredPackages) = false;
    PROPERTY(bool, DidPayCrystalPKG1, boughtPackage1) = false;
    PROPERTY(bool, DidPayCrystalPKG2, boughtPackage2) = false;
    PROPERTY(bool, DidDisplayHelp, showedHelp) = false;
    // Counted from 0, as its bowl is from 1001.
    PROPERTY(int, LastMapEventsIndex, event) = 0;
    READ_PROPERTY(EventEnd, EventsCoolTime, cycleEnd);

private:
    void fields(quorvane::Fields& f) override;
};

// The player's.
MapEventsData* mapEventsData();
