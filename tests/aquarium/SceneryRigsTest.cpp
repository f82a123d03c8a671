/*
 * Checks the animations of decorations and bowls against the configuration, so that each
 * configured id has a rig that loads, moves and stays cheap to draw. ids() builds the list of ids,
 * the animation type leads from an id to its rig, and the checks of ShippedRigs do the measuring.
 */
#include "data/GameConfig.h"
#include "media/GameAnimationType.h"
#include "tests/aquarium/ShippedRigs.h"

using namespace stage;

// Those of decorations and bowls.
class SceneryRigs : public ShippedRigs {
protected:
    // The ids of a table, and those of its map events.
    static std::vector<int> ids(int count, int mapEventsCount)
    {
        // Ordinary ids start at 1 and those of map events at 1001: ids(2, 1) gives 1, 2, 1001.
        std::vector<int> all;
        for (int i = 0; i < count + mapEventsCount; i++)
            all.push_back(i < count ? 1 + i : 1001 + i - count);
        return all;
    }
};

TEST_F(SceneryRigs, EveryDecorationIdlesDropsInAndAnswersATap)
{
    auto all = ids(gameConfig()->getAllDecorationConfigCount(), gameConfig()->getAllMapEventsDecorationCfgCount());
    // Keeps the loop from passing with an empty or shortened table.
    ASSERT_GE(all.size(), 53u);
    for (DecorationsID id : all) {
        SCOPED_TRACE(id);
        const SkeletonData* rig = dataOf(GameAnimationData::getAnimationTypeForDecorationsType(id));
        ASSERT_TRUE(rig);
        expectLoop(*rig, "idle");
        // A missing animation counts as length 0 and fails here too.
        EXPECT_NEAR(length(*rig, "Down"), 1.4f, 0.005f);
        EXPECT_GE(length(*rig, "Selected"), 0.6f);
        expectCheap(*rig);
    }

    const SkeletonData* marker = dataOf(GameAnimationType::DecorationSelected);
    ASSERT_TRUE(marker);
    expectLoop(*marker, "front");
    expectLoop(*marker, "back");
}

TEST_F(SceneryRigs, EveryBowlHasItsOwnAndItsLightAndBubbles)
{
    // One rig of light and one of bubbles serve the bowls together, each with an animation per
    // bowl.
    SkeletonNode* light = rig("GameEffect/BGLight/BGLight", nullptr);
    SkeletonNode* bubbles = rig("GameEffect/MapBubble/MapBubble", nullptr);
    ASSERT_TRUE(light && bubbles);
    expectCheap(*light->getData());
    expectCheap(*bubbles->getData());

    auto all = ids(gameConfig()->getAllFishbowlConfigCount(), gameConfig()->getAllMapEventsFishbowlCfgCount());
    ASSERT_GE(all.size(), 25u);
    for (FishbowlID id : all) {
        SCOPED_TRACE(id);
        GameAnimationType type = GameAnimationData::getAnimationTypeForAquariumID(id);
        const SkeletonData* bowl = dataOf(type);
        ASSERT_TRUE(bowl);
        expectLoop(*bowl, "idle");
        expectCheap(*bowl);

        // The part after the last slash names the animation, as "Name" in "a/b/Name". Without a
        // slash rfind() gives npos, adding 1 wraps to 0, and the whole string is used.
        std::string files = GameAnimationData::getAnimationFileName(type), name = files.substr(files.rfind('/') + 1);
        expectLoop(*light->getData(), name);
        expectLoop(*bubbles->getData(), name);
    }
}
