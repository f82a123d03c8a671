/*
 * The rules behind the daily games are checked here without a scene. The month's pages are built
 * from a set of records and a fixed today, 10 March 2024, and asked for layout, selection, action
 * and medal. The wheel is turned frame by frame, and the cards are drawn many times.
 */
#include "daily/cards/LuckyCardNode.h"
#include "daily/challenge/ChallengeMonth.h"
#include "daily/wheel/Wheel.h"
#include "tests/support/Running.h"

#include <cmath>
#include <set>

using namespace stage;
using Crown = DailyChItemCrownType;
using Offer = DailyChallengeAction;
using Status = DailyChallengeCellStatus;

namespace {

class Month : public Running {
protected:
    DailyChItemData* store(CalendarDate date, Crown crown)
    {
        // For a date stored before, this ends in changing that day's crown, which the tests use to
        // turn gold into silver or none.
        records->addDailyChItem(DailyChItemData::create(date.year, date.month, date.day));
        auto* day = records->getDailyChItemDataForKey(date.year, date.month, date.day);
        day->setCrownType(crown);
        return day;
    }
    void crownDays(int year, int month, int last)
    {
        for (int day = 1; day <= last; ++day)
            store({ year, month, day }, Crown::Gold);
    }
    ChallengeMonth page(int year, int month) const { return { records, today, year, month }; }
    int openingDay() const { return ChallengeMonth::atOpening(records, today).selectedDate().day; }

    Ref<DailyChallengeData> records = DailyChallengeData::create();
    CalendarDate today { 2024, 3, 10 };
};

}

TEST_F(Month, LaysItsDaysOutInWeeksFromSunday)
{
    auto march = page(2024, 3);
    // 1 March 2024 is a Friday, 5 when Sunday is 0. The second ends the first row, the third
    // begins the next, and the 31st falls into row (5 + 30) / 7 = 5.
    EXPECT_EQ(march.cells().front().weekday, 5);
    EXPECT_EQ(march.cells()[1].row, 0);
    EXPECT_EQ(march.cells()[2].row, 1);
    EXPECT_EQ(march.cells().back().row, 5);
    EXPECT_EQ(page(2024, 2).length(), 29);
    // Laying out a page must not leave records of days that were never picked.
    EXPECT_FALSE(records->getDailyChItemDataForKey(2024, 3, 1));
}

TEST_F(Month, OnlyDatesAfterTodayAreFuture)
{
    auto march = page(2024, 3);
    EXPECT_FALSE(march.select(11));
    EXPECT_TRUE(march.select(9));
    records->setLastSelectedData(store({ 2023, 3, 5 }, Crown::None));
    auto yearBefore = page(2023, 3);
    // 31 March 2023 has a higher day than today's 10 but an earlier year. The whole date has to be
    // compared, not the day alone.
    EXPECT_FALSE(yearBefore.cells().back().isFuture);
    EXPECT_TRUE(yearBefore.hasNext());
    EXPECT_FALSE(march.hasNext());
    EXPECT_FALSE(page(2024, 1).hasPrevious());
}

TEST_F(Month, OpensOnTheDayThatIsMostWorthPlaying)
{
    // With nothing stored, today is chosen.
    EXPECT_EQ(openingDay(), 10);
    auto* picked = store({ 2024, 3, 4 }, Crown::None);
    records->setLastSelectedData(picked);
    EXPECT_EQ(openingDay(), 10) << "never begun";
    // Being picked is not enough to be opened again; this flag makes the day count as begun.
    picked->setDidWatchVideo(true);
    EXPECT_EQ(openingDay(), 4) << "begun";

    crownDays(2024, 3, 10);
    // Nothing is left to win up to today, so the last selected day stays.
    EXPECT_EQ(openingDay(), 4) << "all golden";
    // A silver day can still improve and goes before golden ones. The day without a crown stored
    // next goes before silver.
    store({ 2024, 3, 7 }, Crown::Silver);
    EXPECT_EQ(openingDay(), 7);
    store({ 2024, 3, 2 }, Crown::None);
    EXPECT_EQ(openingDay(), 2);
    // A crown to hand over goes before all else, even before the uncrowned second.
    store({ 2024, 3, 4 }, Crown::Silver)->setNewCrownType(Crown::Gold);
    EXPECT_EQ(openingDay(), 4) << "a crown waits";
}

TEST_F(Month, AShortMonthFullOfGoldStillHasASelectedDay)
{
    // Day 31 does not exist in February, so the selection has to fall on a day that does. All are
    // golden, hence solved.
    today.day = 31;
    crownDays(2024, 2, 29);
    EXPECT_EQ(page(2024, 2).action(Status::Idle), Offer::Solved);
}

TEST_F(Month, OnlyAPastSilverDayCostsAVideo)
{
    const struct {
        int day;
        Crown crown;
        bool isUnlocked;
        Status video;
        Offer action;
    } cases[] = {
        { 5, Crown::None, false, Status::Idle, Offer::Play },
        { 5, Crown::Silver, false, Status::Idle, Offer::Unlock },
        { 10, Crown::Silver, false, Status::Idle, Offer::Play },
        { 5, Crown::Silver, false, Status::Playing, Offer::Loading },
        { 5, Crown::Silver, true, Status::Watched, Offer::CrownUp },
        { 5, Crown::Silver, true, Status::Idle, Offer::Play },
        { 5, Crown::Gold, true, Status::Watched, Offer::Solved },
    };
    for (auto& one : cases) {
        // The cases share one set of records, so each sets both the crown and the unlock anew. The
        // third differs from the second by its day alone: today's silver is played without a
        // video.
        store({ 2024, 3, one.day }, one.crown)->setDidWatchVideo2(one.isUnlocked);
        auto march = page(2024, 3);
        march.select(one.day);
        EXPECT_EQ(march.action(one.video), one.action) << "case " << &one - cases;
    }
}

TEST_F(Month, MedalsComeAtTenTwentyAndAllDays)
{
    // Crowns are added and never taken away, so the counts have to rise. In January 30 crowns
    // still give the second medal, and the third takes all 31 days.
    for (auto [crowns, medal] : { std::pair(9, 0), { 10, 1 }, { 19, 1 }, { 20, 2 }, { 30, 2 }, { 31, 3 } }) {
        crownDays(2024, 1, crowns);
        EXPECT_EQ(page(2024, 1).medal(), medal) << crowns;
    }
}

TEST(Wheel, SlicesShareTheNumbersByWeight)
{
    // Each pair of numbers is the first and last of a slice: 54 numbers pay 350, 150 pay 100, 100
    // pay 250, 130 pay 150 and 124 pay 200, 558 in all.
    for (auto [number, gold] : { std::pair(1, 350), { 54, 350 }, { 55, 100 }, { 204, 100 }, { 205, 250 }, { 304, 250 },
             { 305, 150 }, { 434, 150 }, { 435, 200 }, { 558, 200 } })
        EXPECT_EQ(Wheel::gold(Wheel::sliceOfNumber(number)), gold) << number;
}

TEST(Wheel, SlowsDownOntoItsSliceWithoutAJumpWheneverItIsStopped)
{
    for (SpinBonusType type = 1; type <= 5; ++type) {
        // Stopping after different numbers of frames makes the wheel slow down from many angles.
        for (int frames = 30; frames < 240; frames += 7) {
            Wheel wheel;
            for (int i = 0; i < frames; ++i)
                ASSERT_TRUE(wheel.turn());
            wheel.stopAt(type);
            // The first step after the stop is held against 3.7 degrees, each later one against
            // the step before it.
            float way = 0, step = 3.7f;
            for (bool turns = true; turns;) {
                float before = wheel.rotation();
                turns = wheel.turn();
                // The rotation may start again at 0. From 358 to 1 this gives 3, not -357.
                float next = std::remainder(wheel.rotation() - before, 360.0f);
                ASSERT_LE(next, step + 0.01f);
                // The wheel may not creep while it turns. The last step takes up what is left and
                // can be close to nothing.
                ASSERT_GE(next, turns ? 0.99f : -0.01f);
                way += step = next;
            }
            EXPECT_EQ(wheel.rotation() + Wheel::angle(type), 360);
            // The way to rest is between one and two full turns, 360 to 720 degrees, with a tenth
            // for rounding.
            EXPECT_NEAR(way, 540, 180.1);
        }
    }
}

TEST(LuckyCards, EachHasItsOwnAmounts)
{
    auto amounts = [](LuckyCardType type) {
        std::set<int> drawn;
        // The draw is random, so many are gathered. An amount that is missing fails the comparison
        // just as a foreign one does.
        for (int i = 0; i < 200; ++i)
            drawn.insert(LuckyCardNode::drawGold(type));
        return drawn;
    };
    EXPECT_EQ(amounts(LuckyCardType::Small), (std::set { 25, 50, 75 }));
    EXPECT_EQ(amounts(LuckyCardType::Middle), (std::set { 100, 125 }));
    EXPECT_EQ(amounts(LuckyCardType::Large), (std::set { 150, 175 }));
}
