/*
 * Lays out random boxes and checks that they stay apart, keep off the border and fill the area
 * well, then that a load too large is refused.
 */
#include "tools/pack/Layout.h"

#include <gtest/gtest.h>
#include <random>

namespace pack {

TEST(LayoutTest, BoxesKeepTheirDistanceAndWasteLittle)
{
    // A fixed seed gives the same boxes on every run, so a failure can be repeated.
    std::mt19937 random(7);
    for (int round = 0; round < 20; round++) {
        std::vector<Box> boxes(size_t(1 + round * 8));
        long needed = 0;
        for (Box& box : boxes) {
            box = { 0, 0, int(1 + random() % 180), int(1 + random() % 120) };
            needed += long(box.width) * box.height;
        }
        const int gap = 2;
        Box area = layOut(boxes, gap);
        for (size_t a = 0; a < boxes.size(); a++) {
            EXPECT_GE(boxes[a].x, gap);
            EXPECT_GE(boxes[a].y, gap);
            EXPECT_LE(boxes[a].x + boxes[a].width + gap, area.width);
            EXPECT_LE(boxes[a].y + boxes[a].height + gap, area.height);
            for (size_t b = 0; b < a; b++) {
                // Two boxes are apart if the gap lies between them in at least one direction, on
                // either side.
                bool apart = boxes[a].x >= boxes[b].x + boxes[b].width + gap
                    || boxes[b].x >= boxes[a].x + boxes[a].width + gap
                    || boxes[a].y >= boxes[b].y + boxes[b].height + gap
                    || boxes[b].y >= boxes[a].y + boxes[a].height + gap;
                ASSERT_TRUE(apart) << a << " and " << b << " of " << boxes.size();
            }
        }
        double used = double(needed) / (double(area.width) * area.height);
        // A few boxes may fit badly, so the 80 percent holds from round 5 on, with 41 boxes.
        EXPECT_GT(used, boxes.size() > 40 ? 0.8 : 0);
    }
}

TEST(LayoutTest, TooMuchGivesNoArea)
{
    std::vector<Box> boxes(20, Box { 0, 0, 1500, 1500 });
    // Width 0 is how layOut says that the boxes do not fit.
    EXPECT_EQ(layOut(boxes).width, 0);
}

}
