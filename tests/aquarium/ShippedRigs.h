/*
 * Measures skeleton rigs without drawing them: their size in memory, their blends and whether
 * their animations close. lookAt() turns a moment of an animation into numbers, and expectLoop()
 * compares such moments.
 */
#pragma once

#include "media/GameAnimationHelper.h"
#include "tests/support/Game.h"

#include <cmath>
#include <gmock/gmock.h>

// Tests about rigs as they are shipped.
class ShippedRigs : public Game {
protected:
    static const stage::SkeletonData* dataOf(GameAnimationType type)
    {
        auto* node = GameAnimationHelper::sharedInstance()->createSpinAnimation(type);
        return node ? node->getData() : nullptr;
    }

    // An animation that is missing has length 0, so it fails a lower bound instead of crashing the
    // test.
    static float length(const stage::SkeletonData& rig, const char* name)
    {
        return rig.find(name) ? rig.find(name)->length : 0;
    }

    // One page and one blend make one draw call.
    static void expectCheap(const stage::SkeletonData& rig, int megabytes = 2)
    {
        // That makes 16 bytes per pixel. Two megabytes then allow 131072 pixels: a page of 256 by
        // 512 just fits, one of 512 by 512 would take four.
        static constexpr int BytesPerPixel = 4 * 2 * 2; // of the artwork, drawn twice as fine
        const stage::Texture* page = rig.pictures().at(0).page;
        EXPECT_LE(page->pixelWidth() * page->pixelHeight() * BytesPerPixel, megabytes << 20);
        for (const auto& picture : rig.pictures())
            EXPECT_EQ(picture.page, page);
        for (const auto& slot : rig.slots())
            EXPECT_EQ(slot.blend, stage::Blend::Normal);
    }

    // What can be seen of every part at a moment, in numbers.
    static std::vector<float> lookAt(
        const stage::SkeletonData& rig, const stage::SkeletonAnimation& animation, float time)
    {
        stage::SkeletonPose pose = rig.setUpPose();
        rig.apply(animation, time, pose);
        std::vector<float> look;
        for (size_t i = 0; i < pose.slots.size(); i++) {
            auto [x, y, rotation, scaleX, scaleY] = pose.bones[rig.slots()[i].bone];
            float alpha = pose.slots[i].tint[3];
            // Leaves out parts without a picture, faded out or shrunk to nothing; the absolute
            // value keeps mirrored parts with a negative scale. Rotation enters as its sine, so
            // 359.9 and 0.1 degrees differ by about 0.0035 and not by nearly 360.
            if (pose.slots[i].picture != stage::SkeletonPose::NoPicture && std::abs(alpha * scaleX * scaleY) > 0.001f)
                look.insert(look.end(), { x, y, std::sin(stage::radians(rotation)), scaleX, scaleY, alpha });
        }
        return look;
    }

    // It moves, and ends as it begins.
    static void expectLoop(const stage::SkeletonData& rig, const std::string& name)
    {
        const stage::SkeletonAnimation* loop = rig.find(name);
        ASSERT_TRUE(loop) << name;
        std::vector<float> first = lookAt(rig, *loop, 0);
        // Pointwise also wants equal lengths, so a part seen only at the end breaks the loop.
        EXPECT_NE(lookAt(rig, *loop, loop->length * 0.3f), first) << name;
        EXPECT_THAT(lookAt(rig, *loop, loop->length), testing::Pointwise(testing::FloatNear(0.02f), first)) << name;
    }
};
