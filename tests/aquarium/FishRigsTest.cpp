/*
 * Holds the fish rigs that ship with the game against its tables. A shared walk over all fish ids
 * hands each rig to a check, one for its animations and one for its size, which is measured by
 * placing the pictures of the set-up pose.
 */
#include "data/GameConfig.h"
#include "tests/aquarium/ShippedRigs.h"

#include <algorithm>

using namespace stage;

class FishRigs : public ShippedRigs {
protected:
    // Calls for every fish of the tables.
    static void forEachFish(const std::function<void(FishID, const SkeletonData&)>& check)
    {
        const GameConfig& tables = *gameConfig();
        int seen = 0;
        // Each group of fish has its own range of ids, which runs on from its first without gaps.
        for (auto [first, count] :
            { std::pair(1, tables.getAllFishConfigCount()), { 1001, tables.getAllRareFishConfigCount() },
                { 2001, tables.getAllEventsFishConfigCount() }, { 3001, tables.getAllMapEventsFishCfgCount() } }) {
            for (FishID id = first; id < first + count; id++, seen++) {
                SCOPED_TRACE(id);
                const SkeletonData* rig = dataOf(GameAnimationData::getAnimationTypeForFishType(id));
                // Ends the whole walk, so the fish after a missing rig are not checked.
                ASSERT_TRUE(rig);
                check(id, *rig);
            }
        }
        // Empty or shortened tables would otherwise pass with little or nothing checked.
        EXPECT_GE(seen, 118);
    }

    // The lower left and upper right corner of what shows at rest, where no bone is turned.
    static std::pair<Point, Point> cornersOf(const SkeletonData& rig)
    {
        const SkeletonPose& pose = rig.setUpPose();
        Point least, most;
        for (size_t i = 0; i < pose.slots.size(); i++) {
            if (pose.slots[i].picture == SkeletonPose::NoPicture)
                continue;
            // Three corners of an upright picture already hold its least and greatest x and y.
            for (Point corner : rig.pictures()[size_t(pose.slots[i].picture)].place) {
                // Climbs from the slot's bone to the root, whose parent is -1. A corner at 10 on a
                // bone at 5 with scale 2 lies at 25 in its parent.
                for (int bone = rig.slots()[i].bone; bone >= 0; bone = rig.parents()[size_t(bone)]) {
                    auto [x, y, rotation, scaleX, scaleY] = pose.bones[size_t(bone)];
                    corner = { x + scaleX * corner.x, y + scaleY * corner.y };
                }
                least = { std::min(least.x, corner.x), std::min(least.y, corner.y) };
                most = { std::max(most.x, corner.x), std::max(most.y, corner.y) };
            }
        }
        return { least, most };
    }
};

TEST_F(FishRigs, EveryFishHasTheAnimationsThatTheGameWaitsFor)
{
    forEachFish([](FishID, const SkeletonData& rig) {
        for (const char* name : { "idle", "Lockidle", "Turn", "Eat" })
            expectLoop(rig, name);
        for (auto [name, seconds] : { std::pair("quickly", 0.9f), { "Eat", 2.4f }, { "fishBonus", 4.3f } })
            EXPECT_NEAR(length(rig, name), seconds, 0.005f) << name;
        EXPECT_GE(length(rig, "active1"), 0.9f);
        expectCheap(rig, 1);
    });
}

TEST_F(FishRigs, EveryFishIsCentredAndAsLargeAsItsTableSays)
{
    forEachFish([](FishID id, const SkeletonData& rig) {
        auto [least, most] = cornersOf(rig);
        Size size = gameConfig()->getFishConfigIndex(id)->getFishSizeConfig();
        // A fish 200 wide has to reach from -100 to 100, give or take 1, so a shift fails as well
        // as a wrong size.
        EXPECT_NEAR(least.x, -size.width / 2, 1);
        EXPECT_NEAR(most.x, size.width / 2, 1);
        EXPECT_NEAR(least.y, -size.height / 2, 1);
        EXPECT_NEAR(most.y, size.height / 2, 1);
        // What the cells of the shop have room for.
        EXPECT_GE(size.width, 145);
        EXPECT_LE(size.width, 222);
        EXPECT_LE(size.height, 190);
    });
}
