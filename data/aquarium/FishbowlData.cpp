/*
 * Keeps a bowl's fish and decorations in numbered slots and turns experience into stars and bar
 * percentages. Pending changes gather in gained and lost; checkForceUserWaittingAction and
 * subUserExpAction move them into experience, from which getStarsNum works out the stars on each
 * call. While lastStars differs from that count, getCurStarPercentage marks the bar as full;
 * setLastStarNum brings the two together again. Separately, waiting holds the slots from which the
 * next fish for the scene is drawn.
 */
#include "data/aquarium/FishbowlData.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "framework/core/Fields.h"
#include "framework/core/QVRandomHelper.h"

#include <algorithm>

using namespace stage;

void FishbowlData::fields(quorvane::Fields& f)
{
    f("FishbowlID", id, 1);
    f("FishBowlStatus", status);
    f("TotalExpNum", experience);
    f("LastStarNum", lastStars);
    f("LastAddExpNum", gained);
    f("LastSubExpNum", lost);
    f("DidDisplayStarIndex", celebratedStars);
    f("SingleStarCollectFull", barFull);
    f("DidOpened", seen, true);
    f("IsOwnedEventsFish", hasEventsFish);
    f("DidUserOwned", owned);
    f.records<FishData>("FishDataDic", fish, &FishData::getFishRankIndex);
    f.records<DecorationData>("DecorationsItemDic", decorations, &DecorationData::getRankIndex);
}

// 0 when there is none.
static int firstFreeSlot(const Dictionary* taken, int slots)
{
    // Gaps are filled first: with slots 1 and 3 taken, the result is 2. Slots begin at 1, which
    // leaves 0 free to mean none.
    for (int slot = 1; slot <= slots; ++slot) {
        if (!taken->get(slot))
            return slot;
    }
    return 0;
}

int FishbowlData::getFitFishRandkIndex() const { return firstFreeSlot(fish, FishSlots); }
int FishbowlData::getFitDecorationRankIndex() const { return firstFreeSlot(decorations, DecorationSlots); }

void FishbowlData::addFishData(FishData* newcomer)
{
    int slot = getFitFishRandkIndex();
    // A full table drops the newcomer without telling the caller, who has to look for a free slot
    // beforehand if that matters.
    if (!newcomer || !slot)
        return;
    if (newcomer->isEventsFish() || newcomer->isMapEventsFish())
        hasEventsFish = true;
    newcomer->setFishRankIndex(slot);
    newcomer->setFishbowlID(id);
    fish->set(slot, newcomer);
    addRandomFishForIndex(slot);
}

void FishbowlData::removeFishDataForKey(int slot)
{
    auto* leaving = getFishDataForKey(slot);
    // Read before the removal, which may release the fish.
    bool wasEventsFish = leaving && leaving->isEventsFish();
    fish->remove(slot);
    if (wasEventsFish)
        checkOwnedEventsFish();
    removeRandomFishForIndex(slot);
}

void FishbowlData::checkOwnedEventsFish()
{
    hasEventsFish = std::ranges::any_of(each<FishData>(fish), [](auto& resident) { return resident->isEventsFish(); });
}

void FishbowlData::addDecorationsData(DecorationData* newcomer)
{
    int slot = getFitDecorationRankIndex();
    if (!newcomer || !slot)
        return;
    newcomer->setRankIndex(slot);
    newcomer->setFishbowlID(id);
    decorations->set(slot, newcomer);
}

void FishbowlData::removeDecorationsForRankIndex(int slot)
{
    if (auto* leaving = getDecorationDataForKey(slot)) {
        // Only the pending loss changes here. A decoration worth 20 takes lost from 0 to -20, and
        // the stars stay until subUserExpAction applies it.
        lost -= leaving->getBonusExpNum();
        decorations->remove(slot);
    }
}

FishBowlConfig* FishbowlData::getFishBowlConfig() const { return gameConfig()->getFishbowlConfigIndex(id); }

int FishbowlData::getStep(int star) const
{
    constexpr int (FishBowlConfig::*Steps[])() const
        = { &FishBowlConfig::getStarExpNum1, &FishBowlConfig::getStarExpNum2, &FishBowlConfig::getStarExpNum3 };
    return star >= 1 && star <= 3 ? ask(getFishBowlConfig(), Steps[star - 1]) : 0;
}

float FishbowlData::getTargetStarExpNum(int star) const
{
    if (star < 1 || star > 3)
        return 0;
    // Steps are added up: with steps of 100, 200 and 300, star 2 needs 300 and star 3 needs 600.
    int target = 0;
    for (; star; --star)
        target += getStep(star);
    return float(target);
}

int FishbowlData::getStarsNum() const
{
    // Without a configuration every target would be 0, and an empty bowl would come out with three
    // stars.
    if (!getFishBowlConfig())
        return 0;
    int stars = 3;
    // With those steps, 350 experience misses 600 but reaches 300, so two stars remain.
    while (stars && experience < getTargetStarExpNum(stars))
        --stars;
    return stars;
}

int FishbowlData::getCurStarRemainExpNum() const
{
    int stars = getStarsNum();
    // In the same example 50 of the 300 for star 3 are there, and 250 remain.
    return stars == 3 || !getFishBowlConfig() ? 0 : getStep(stars + 1) - int(experience - getTargetStarExpNum(stars));
}

// A step of 0, as from a missing configuration, gives an empty bar instead of a division by zero.
static float percentage(float part, int whole) { return whole > 0 ? std::clamp(part / whole * 100, 0.0f, 100.0f) : 0; }

float FishbowlData::getCurStarPercentage(bool nextBar)
{
    if (!getFishBowlConfig())
        return 0;
    int stars = getStarsNum();
    // lastStars is not updated here, so this branch runs on each call until setLastStarNum is
    // called.
    if (stars != lastStars) {
        gameUser()->checkAquariumStarLevel();
        barFull = true;
        if (!nextBar)
            return 100;
    }
    return stars == 3 ? 100 : percentage(experience - getTargetStarExpNum(stars), getStep(stars + 1));
}

float FishbowlData::getStarPercentageForIndex(int star) const
{
    if (lastStars >= star || lastStars == 3)
        return 100;
    return percentage(experience - getTargetStarExpNum(star - 1), getStep(star));
}

int FishbowlData::setLastStarNum(bool keepFull)
{
    lastStars = getStarsNum();
    // keepFull can only preserve the mark, not set it.
    barFull = barFull && keepFull;
    return lastStars;
}

void FishbowlData::subUserExpAction()
{
    if (lost < 0)
        addTotalExtNumForSub();
}

bool FishbowlData::checkForceUserWaittingAction()
{
    if (gained <= 0)
        return false;
    // The experience has to count first, or the next call would not notice the new star. That call
    // is made for its effect on barFull; its percentage is not used.
    addTotalExpNum();
    getCurStarPercentage(false);
    return barFull && celebratedStars < getStarsNum();
}

void FishbowlData::checkRecoveOldUserExp()
{
    for (auto& resident : each<FishData>(fish)) {
        // The credit goes to gained and so takes the usual path through the bar. Each call adds it
        // again.
        if (resident->getFishStatus() == FishStatus::Listed)
            gained += resident->getBonusExpNum();
    }
}

void FishbowlData::addRandomFishForIndex(int slot)
{
    // Taking the slot out first keeps it in the list once at most, so no fish has a double chance.
    removeRandomFishForIndex(slot);
    waiting.push_back(slot);
}

int FishbowlData::getRandomFishRankIndex() const
{
    // With 15 fish or fewer nothing is drawn. A drawn slot stays in the list until the caller
    // removes it.
    if (getAllFishCounts() <= FishInView || waiting.empty())
        return 0;
    return waiting[quorvane::QVRandomHelper::randomInt(int(waiting.size()))];
}

void FishbowlData::removeAllRandomFishIndex()
{
    waiting.clear();
    shown = 0;
}

void FishbowlData::resetAllRandomFishIndex()
{
    removeAllRandomFishIndex();
    hasEventsFish = false;
    waiting = fish->intKeys();
}

namespace {
struct Look {
    const char* picture;
    const char* title;
};
}

// The row's position is the bowl's id less 1, so a row put in between would change the look of all
// bowls after it. Picture and title differ for some, as in the seventh row.
static constexpr Look Looks[] = {
    { "MermaidMyth", "MermaidMyth" },
    { "TreasureIsland", "TreasureIsland" },
    { "CoralWorld", "CoralWorld" },
    { "StoneAge", "StoneAge" },
    { "Park", "Park" },
    { "Garden", "Garden" },
    { "Winnower", "Windmill" },
    { "Space", "Moon" },
    { "Pyramid", "Pyramid" },
    { "Farm", "Farm" },
    { "Japan", "Flower" },
    { "Metropolis", "Metropolis" },
    { "Arab", "ArabPalace" },
    { "WestWorld", "WestWorld" },
    { "TheLandofTeapots", "TheLandofTeapots" },
    { "DessertTown", "DessertTown" },
    { "MiddleAges", "MiddleAges" },
    { "Temple", "Temp" },
    { "Beach", "Beach" },
    { "SnowWorld", "SnowWorld" },
    { "HotSpring", "HotSpring" },
    { "MineYard", "MineYard" },
    { "FloatingCity", "FloatingCity" },
    { "WitchCottage", "WitchCottage" },
};

static const Look* lookOf(FishbowlID id) { return id >= 1 && id <= int(std::size(Looks)) ? &Looks[id - 1] : nullptr; }

std::string FishbowlData::getFileNameStr(FishbowlID id)
{
    // Tested ahead of the table, as this bowl has names of its own outside the usual pattern.
    if (id == MapEventsBowl)
        return "MEAquariumLayer/me_Circus.png";
    auto* look = lookOf(id);
    return look ? format("AquariumLayer/%s.png", look->picture) : std::string();
}

std::string FishbowlData::getTitleStr(FishbowlID id)
{
    if (id == MapEventsBowl)
        return "AquariumME_Circus";
    auto* look = lookOf(id);
    return look ? format("Aquarium_%s", look->title) : std::string();
}

std::string FishbowlData::getSmallFileName(FishbowlID id) { return format("CommonResources/aquariumTop%d.png", id); }
