#include "data/GameConfig.h"
#include "media/GameAnimationHelper.h"
#include "tests/support/Game.h"

#include <cmath>
#include <gmock/gmock.h>

using namespace stage;

// The rigs of decorations and bowls, as they are shipped.
class SceneryRigs : public Game {
protected:
    static const SkeletonData* dataOf(GameAnimationType type)
    {
        auto* node = GameAnimationHelper::sharedInstance()->createSpinAnimation(type);
        return node ? node->getData() : nullptr;
    }

    // The ids of a table, and those of its map events.
    static std::vector<int> ids(int count, int mapEventsCount)
    {
        std::vector<int> all;
        for (int i = 0; i < count + mapEventsCount; i++)
            all.push_back(i < count ? 1 + i : 1001 + i - count);
        return all;
    }

    static float length(const SkeletonData& rig, const char* name)
    {
        return rig.find(name) ? rig.find(name)->length : 0;
    }

    // One page of at most 2 MB and one blend make one draw call.
    static void expectCheap(const SkeletonData& rig)
    {
        static constexpr int BytesPerPixel = 4 * 2 * 2; // of the artwork, drawn twice as fine
        const Texture* page = rig.pictures().at(0).page;
        EXPECT_LE(page->pixelWidth() * page->pixelHeight() * BytesPerPixel, 2 << 20);
        for (const auto& picture : rig.pictures())
            EXPECT_EQ(picture.page, page);
        for (const auto& slot : rig.slots())
            EXPECT_EQ(slot.blend, Blend::Normal);
    }

    // What can be seen of every part at a moment, in numbers.
    static std::vector<float> lookAt(const SkeletonData& rig, const SkeletonAnimation& animation, float time)
    {
        SkeletonPose pose = rig.setUpPose();
        rig.apply(animation, time, pose);
        std::vector<float> look;
        for (size_t i = 0; i < pose.slots.size(); i++) {
            auto [x, y, rotation, scaleX, scaleY] = pose.bones[rig.slots()[i].bone];
            float alpha = pose.slots[i].tint[3];
            if (pose.slots[i].picture != SkeletonPose::NoPicture && std::abs(alpha * scaleX * scaleY) > 0.001f)
                look.insert(look.end(), { x, y, std::sin(radians(rotation)), scaleX, scaleY, alpha });
        }
        return look;
    }

    // It moves, and ends as it begins.
    static void expectLoop(const SkeletonData& rig, const std::string& name)
    {
        const SkeletonAnimation* loop = rig.find(name);
        ASSERT_TRUE(loop) << name;
        std::vector<float> first = lookAt(rig, *loop, 0);
        EXPECT_NE(lookAt(rig, *loop, loop->length * 0.3f), first) << name;
        EXPECT_THAT(lookAt(rig, *loop, loop->length), testing::Pointwise(testing::FloatNear(0.02f), first)) << name;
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
