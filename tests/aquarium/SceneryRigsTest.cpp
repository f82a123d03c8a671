#include "data/GameConfig.h"
#include "tests/aquarium/ShippedRigs.h"

using namespace stage;

// Those of decorations and bowls.
class SceneryRigs : public ShippedRigs {
protected:
    // The ids of a table, and those of its map events.
    static std::vector<int> ids(int count, int mapEventsCount)
    {
        std::vector<int> all;
        for (int i = 0; i < count + mapEventsCount; i++)
            all.push_back(i < count ? 1 + i : 1001 + i - count);
        return all;
    }
};

TEST_F(SceneryRigs, EveryDecorationIdlesDropsInAndAnswersATap)
{
    const std::map<int, float> tapSeconds { { 26, 0.6f }, { 27, 0.67f }, { 11, 0.7f }, { 2, 0.87f }, { 1, 1.17f },
        { 8, 1.27f }, { 18, 1.3f }, { 32, 1.5f }, { 37, 1.5f }, { 36, 1.6f }, { 42, 1.6f }, { 1002, 1.67f },
        { 4, 1.8f }, { 30, 1.8f }, { 3, 1.83f }, { 6, 1.84f }, { 29, 1.84f }, { 39, 2 }, { 1003, 2.2f }, { 5, 2.7f } };
    auto all = ids(gameConfig()->getAllDecorationConfigCount(), gameConfig()->getAllMapEventsDecorationCfgCount());
    ASSERT_GE(all.size(), 53u);
    for (DecorationsID id : all) {
        SCOPED_TRACE(id);
        const SkeletonData* rig = dataOf(GameAnimationData::getAnimationTypeForDecorationsType(id));
        ASSERT_TRUE(rig);
        expectLoop(*rig, "idle");
        EXPECT_NEAR(length(*rig, "Down"), 1.4f, 0.005f);
        EXPECT_NEAR(length(*rig, "Selected"), tapSeconds.contains(id) ? tapSeconds.at(id) : 1, 0.005f);
        expectCheap(*rig);
    }

    const SkeletonData* marker = dataOf(GameAnimationType::DecorationSelected);
    ASSERT_TRUE(marker);
    expectLoop(*marker, "front");
    expectLoop(*marker, "back");
}

TEST_F(SceneryRigs, EveryBowlHasItsOwnAndItsLightAndBubbles)
{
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

        std::string files = GameAnimationData::getAnimationFileName(type), name = files.substr(files.rfind('/') + 1);
        expectLoop(*light->getData(), name);
        expectLoop(*bubbles->getData(), name);
    }
}
