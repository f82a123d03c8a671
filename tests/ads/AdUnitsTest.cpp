/*
 * Checks how a list of ad units is walked after failures, how units are read from configuration
 * rows, and how ranks are read from text.
 */
#include "ads/QVAdControlHelper.h"
#include "ads/QVAdPriority.h"
#include "tests/support/Data.h"

#include <gtest/gtest.h>

using namespace quorvane;

// The last one gets a second chance; then there is silence until somebody asks again.
TEST(AdUnits, FollowOneAnother)
{
    QVAdUnits units;
    EXPECT_EQ(units.current(), nullptr);
    EXPECT_FALSE(units.next());
    units.set({ { 1, "A" }, { 2, "B" } });
    std::string asked = units.current()->unitId;
    // A fails and B follows, B is tried twice, then next() answers false and the list stands at A
    // again.
    for (int failure = 0; failure < 4; ++failure) {
        asked += units.next() ? ' ' : '|';
        asked += units.current()->unitId;
    }
    EXPECT_EQ(asked, "A B B|A B");
    // Past the end counts as the last unit, here without a second chance; below the start counts
    // as the first.
    units.setStepIndex(7);
    EXPECT_EQ(units.current()->unitId, "B");
    EXPECT_FALSE(units.next());
    EXPECT_EQ(units.at(-1)->unitId, "A");
}

TEST_F(Data, AnAdUnitWithoutAnIdHasNone)
{
    auto* listed = stage::Array::create();
    // The row without an id still counts as a unit, and the number 77 arrives as text.
    for (const auto& row : *rows({ { { "AdPlatform", 5 } }, { { "adUnitID", 77 } } }))
        listed->add(row.value);
    auto* section = stage::Dictionary::create();
    section->set("Banner", listed);
    configure({ { "QVAdConfig", section } });
    QVAdControlHelper helper;
    auto& units = helper.units(QVAdKind::Banner, true);
    ASSERT_EQ(units.count(), 2);
    EXPECT_EQ(units.at(0)->unitId, "");
    EXPECT_EQ(units.at(1)->unitId, "77");
}

TEST(AdUnits, HadRanksOnce)
{
    // The empty piece and the lone number at the end must not spoil the pairs before them.
    QVInterstitialAdPriority interstitial("1-3_2-1_9-9__2");
    EXPECT_EQ(interstitial.admob, 3);
    EXPECT_EQ(interstitial.facebook, 0);
    QVVideoAdPriority video("5-1-3_6-2", "2-0_7-1");
    EXPECT_EQ(video.admob.playTimes, 3);
    EXPECT_EQ(video.facebook.priority, 2);
    EXPECT_FALSE(video.vungle.isEnabled);
    EXPECT_TRUE(video.unity.isEnabled);
}
