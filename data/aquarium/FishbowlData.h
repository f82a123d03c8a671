#pragma once

#include "data/aquarium/DecorationData.h"
#include "data/aquarium/FishBowlConfig.h"
#include "data/aquarium/FishData.h"

// Open means that the player has been told.
enum class FishbowlStatus { Locked = 1, NotYetAnnounced, Open };

// One bowl that the player has reached, with everything in it. What the player puts in or takes out changes pending
// experience first; it counts once the aquarium has shown the bar move.
class FishbowlData final : public quorvane::Record {
public:
    static constexpr int FishSlots = 40, DecorationSlots = 20;
    // So many swim in the scene at a time, and so many decorations are sold for one bowl.
    static constexpr int FishInView = 15, MostDecorations = 15;

    static FishbowlData* create(FishbowlID id = 0) { return stage::pooled(new FishbowlData(id)); }
    bool isMapEventsAquarium() const { return isMapEventsBowl(id); }

    // Fish by their slots, 1 to 40. Each goes to the first free one; a full table takes none.
    stage::Dictionary* getFishDataDic() const { return fish; }
    int getAllFishCounts() const { return fish->count(); }
    int getFitFishRandkIndex() const;
    FishData* getFishDataForKey(int slot) const { return fish->get<FishData>(slot); }
    void addFishData(FishData* newcomer);
    void removeFishDataForKey(int slot);
    void checkOwnedEventsFish();

    // Decorations by theirs, 1 to 20.
    stage::Dictionary* getDecorationsItemDic() const { return decorations; }
    int getAllDecorationCounts() const { return decorations->count(); }
    int getFitDecorationRankIndex() const;
    DecorationData* getDecorationDataForKey(int slot) const { return decorations->get<DecorationData>(slot); }
    void addDecorationsData(DecorationData* newcomer);
    void removeDecorationsForRankIndex(int slot);
    bool checkDecorationIsFull() const { return getAllDecorationCounts() >= MostDecorations; }

    // From the configuration; null, 0 or false for a bowl that it lacks.
    FishBowlConfig* getFishBowlConfig() const;
    int getFishBowlCapacity() const { return ask(getFishBowlConfig(), &FishBowlConfig::getFishMaxCapacity); }
    int getUnlockStarNum() const { return ask(getFishBowlConfig(), &FishBowlConfig::getUnlockStarNum); }
    bool checkFishbowlUnlock(int stars) const { return getFishBowlConfig() && stars >= getUnlockStarNum(); }
    bool checkFishIsFull() const { return getFishBowlConfig() && getAllFishCounts() >= getFishBowlCapacity(); }

    // Stars, 0 to 3, by the experience that counts.
    int getStarsNum() const;
    // What star n needs in all.
    float getTargetStarExpNum(int star) const;
    // Up to the next star.
    int getCurStarRemainExpNum() const;
    // The bar on its way to the next star, 0 to 100. After a new star the full bar of that star, unless the next one
    // is asked for; then the stars of all bowls are counted anew as well.
    float getCurStarPercentage(bool nextBar);
    // The bar of one star as last shown.
    float getStarPercentageForIndex(int star) const;
    // The stars there are have been shown now.
    int setLastStarNum(bool keepFull);

    // Pending experience, and the moments at which it counts.
    void addLastAddExpNum(int experience) { gained += experience; }
    void addLastSubExpNum(int experience) { lost += experience; }
    void addTotalExpNum() { experience += std::exchange(gained, 0); }
    void addTotalExtNumForSub() { experience = std::max(experience + std::exchange(lost, 0), 0); }
    void subUserExpAction();
    // True when a star came with it that the player has not seen yet.
    bool checkForceUserWaittingAction();
    // Credits the fish in the bowl again, for saves from before bowls had experience.
    void checkRecoveOldUserExp();

    // The fish that wait to swim into the scene.
    void addRandomFishForIndex(int slot);
    void removeRandomFishForIndex(int slot) { std::erase(waiting, slot); }
    // 0 when all of them fit.
    int getRandomFishRankIndex() const;
    void removeAllRandomFishIndex();
    void resetAllRandomFishIndex();
    bool checkSingleSceneFishMaxNum() const { return shown > FishInView; }
    void addDisplayFishCount(int count) { shown = std::max(shown + count, 0); }

    // Its picture and the text id of its name; empty for an unknown bowl.
    static std::string getFileNameStr(FishbowlID id);
    static std::string getTitleStr(FishbowlID id);
    // A small picture, for any id.
    static std::string getSmallFileName(FishbowlID id);
    std::string getFileNameStr() const { return getFileNameStr(id); }
    std::string getTitleStr() const { return getTitleStr(id); }
    std::string getSmallFileName() const { return getSmallFileName(id); }

    PROPERTY(FishbowlID, FishbowlID, id);
    PROPERTY(FishbowlStatus, FishbowlStatus, status) = FishbowlStatus::Locked;
    // Fish in the scene.
    PROPERTY(int, DisplayFishCount, shown) = 0;
    // Stars as last shown.
    READ_PROPERTY(int, LastStarNum, lastStars) = 0;
    // Pending experience; what was lost is negative.
    PROPERTY(int, LastAddExpNum, gained) = 0;
    PROPERTY(int, LastSubExpNum, lost) = 0;
    READ_PROPERTY(int, TotalExpNum, experience) = 0;
    // A bar has filled since.
    PROPERTY(bool, SingleStarCollectFull, barFull) = false;
    // Stars whose arrival was celebrated.
    PROPERTY(int, DidDisplayStarIndex, celebratedStars) = 0;
    // The player has seen it in the list of bowls.
    PROPERTY(bool, DidOpened, seen) = false;
    PROPERTY(bool, DidUserOwned, owned) = false;
    PROPERTY(bool, IsOwnedEventsFish, hasEventsFish) = false;

private:
    explicit FishbowlData(FishbowlID id)
        : id(id)
    { }
    void fields(quorvane::Fields& f) override;
    int getStep(int star) const;

    stage::Ref<stage::Dictionary> fish = stage::Dictionary::create();
    stage::Ref<stage::Dictionary> decorations = stage::Dictionary::create();
    std::vector<int> waiting;
};
