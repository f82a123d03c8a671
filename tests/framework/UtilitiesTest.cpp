/*
 * Pins down how the small helpers treat odd input: wrong types, missing keys, empty pieces, broken
 * text and numbers out of range. Each test calls them directly, without scene or loop. Those that
 * create pooled objects empty the pool at their end, so pointers from it must not be used after
 * that.
 */
#include "framework/core/QVCoder.h"
#include "framework/core/QVDate.h"
#include "framework/core/QVDictionaryUtil.h"
#include "framework/core/QVNumber.h"
#include "framework/core/QVRandomHelper.h"
#include "framework/core/QVStringUtil.h"
#include "stage/base/Values.h"

#include <climits>
#include <cmath>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <set>

using namespace quorvane;
using namespace stage;
using testing::ElementsAre;

using Read = QVDictionaryUtil;

TEST(DictionaryUtil, ReadsNumbersInWhateverFormTheyCome)
{
    auto* row = Dictionary::create();
    row->set("text", Text::create("12abc"));
    row->set("number", QVNumber::create(3.7));
    row->set("int", IntValue::create(42));
    row->set("float", FloatValue::create(1.5f));
    row->set("double", DoubleValue::create(2.5));
    row->set("yes", Text::create("yes"));
    row->set("one", Text::create("1"));
    // Text is read as far as its digits go, so "12abc" is 12. A QVNumber loses its fraction: 3.7
    // becomes 3.
    EXPECT_EQ(Read::tryToGetIntValue(row, "text"), 12);
    EXPECT_EQ(Read::tryToGetIntValue(row, "number"), 3);
    EXPECT_EQ(Read::tryToGetIntValue(row, "int"), 42);
    // The value is there, but a FloatValue is not taken for an int, so the fallback comes back as
    // it does for a missing key.
    EXPECT_EQ(Read::tryToGetIntValue(row, "float", 5), 5);
    EXPECT_EQ(Read::tryToGetIntValue(row, "missing", 5), 5);
    EXPECT_EQ(Read::tryToGetIntValue(nullptr, "text", 5), 5);
    EXPECT_EQ(Read::tryToGetFloatValue(row, "number"), 3.7f);
    EXPECT_EQ(Read::tryToGetFloatValue(row, "int"), 0);
    EXPECT_EQ(Read::tryToGetDoubleValue(row, "float"), 1.5);
    EXPECT_EQ(Read::tryToGetDoubleValue(row, "double"), 2.5);
    // Text that is present decides by itself and beats the fallback, which counts only when the
    // key is missing.
    EXPECT_FALSE(Read::tryToGetBoolValue(row, "yes", true));
    EXPECT_TRUE(Read::tryToGetBoolValue(row, "one"));
    EXPECT_TRUE(Read::tryToGetBoolValue(row, "missing", true));
    EXPECT_EQ(Read::tryToGetStringValue(row, "int")->str(), "42");
    // A missing key reads as "0" in spite of the fallback, which is used when there is no
    // dictionary at all.
    EXPECT_EQ(Read::tryToGetStringValue(row, "missing", "x")->str(), "0");
    EXPECT_EQ(Read::tryToGetStringValue(nullptr, "missing", "x")->str(), "x");
    emptyPool();
}

TEST(DictionaryUtil, FollowsPaths)
{
    auto* inner = Dictionary::create();
    inner->set("b", QVNumber::create(7));
    auto* outer = Dictionary::create();
    outer->set("a", inner);
    EXPECT_EQ(Read::tryToGetIntValue(outer, "a/b"), 7);
    EXPECT_EQ(Read::tryToGetIntValue(outer, "/a//b"), 7);
    // Slashes in front or doubled are skipped, but one at the end asks for the dictionary before
    // it. The value at b is a number, so there is none, while "a/" finds one.
    EXPECT_EQ(Read::tryToGetObjectValue(outer, "a/b/"), nullptr);
    EXPECT_EQ(Read::tryToGetObjectValue(outer, "a/c"), nullptr);
    EXPECT_EQ(Read::tryToGetObjectValue(outer, "a/b/c"), nullptr);
    EXPECT_EQ(Read::tryToGetDictionaryValue(outer, "a"), inner);
    EXPECT_EQ(Read::tryToGetDictionaryValue(outer, "a/"), inner);
    emptyPool();
}

TEST(StringUtil, SplitsAndReplaces)
{
    auto* parts = QVStringUtil::componentsSeparatedByString(Text::create(",a,,b,"), ",");
    // Empty pieces are dropped: of ",a,,b," only a and b remain.
    ASSERT_EQ(parts->count(), 2);
    EXPECT_EQ(parts->at<Text>(1)->str(), "b");
    EXPECT_EQ(QVStringUtil::componentsSeparatedByString(Text::create(), ","), nullptr);
    // This one keeps the place of an empty piece and fills it with the third argument, also after
    // the last slash.
    EXPECT_THAT(QVStringUtil::split("a//b/", "/", "x"), ElementsAre("a", "x", "b", "x"));
    EXPECT_THAT(QVStringUtil::split("", "/", "x"), ElementsAre());
    auto* text = Text::create("a-b-c");
    // The replacement contains what is searched for, so replaced text must not be searched again.
    // The source text stays as it was.
    EXPECT_EQ(QVStringUtil::stringByReplacingOccurrencesOfString(text, "-", "--")->str(), "a--b--c");
    EXPECT_EQ(text->str(), "a-b-c");
    emptyPool();
}

TEST(StringUtil, ReadsPointsAndRectangles)
{
    EXPECT_EQ(QVStringUtil::Vec2FromString("{1.5, -2}"), (Point { 1.5f, -2 }));
    // Anything but one pair of braces around two numbers gives the zero point, not a half-read
    // one.
    for (auto* text : { "{1,2,3}", "1,2", "{1,}", "{}", "}1,2{", "{{1,2}", "" })
        EXPECT_EQ(QVStringUtil::Vec2FromString(text), Point()) << text;
    EXPECT_EQ(QVStringUtil::RectFromString("{{1,2},{30,40}}"), Rect(1, 2, 30, 40));
    for (auto* text : { "{1,2},{30,40}", "{{1,2}}", "{{1,2},{30}}", "" })
        EXPECT_EQ(QVStringUtil::RectFromString(text), Rect()) << text;
}

TEST(Random, StaysBelowTheLargerBound)
{
    // Equal bounds leave no number below the larger, so the bound itself comes back.
    EXPECT_EQ(QVRandomHelper::randomIntBetween(1, 1), 1);
    for (int i = 0; i < 1000; ++i) {
        // The bounds may come in either order and the larger is left out: 5 and 2 give 2 to 4. A
        // single -3 gives -3 to -1, with zero as the larger bound.
        EXPECT_THAT(QVRandomHelper::randomIntBetween(5, 2), testing::AllOf(testing::Ge(2), testing::Le(4)));
        EXPECT_THAT(QVRandomHelper::randomInt(-3), testing::AllOf(testing::Ge(-3), testing::Le(-1)));
        // No other float lies between these two, so a result rounded up would hit the excluded
        // bound.
        EXPECT_LT(QVRandomHelper::randomFloatBetween(1, std::nextafter(1.0f, 2.0f)), std::nextafter(1.0f, 2.0f));
    }
    // The widest range is wider than an int.
    std::set<int> drawn;
    for (int i = 0; i < 20; ++i)
        drawn.insert(QVRandomHelper::randomIntBetween(INT_MIN, INT_MAX));
    // Among some four thousand million values twenty draws hardly ever meet, so 15 leaves ample
    // room for chance.
    EXPECT_GT(drawn.size(), 15u);
}

TEST(Date, RollsOverAndKeepsWhatCannotBe)
{
    auto* date = QVDate::createWithFields(2023, 3, 15, 12);
    date->addSeconds(0.75);
    date->setMonth(13);
    // Month 13 of 2023 becomes January 2024. Setting a field also drops the fraction of 0.75
    // seconds.
    EXPECT_EQ(date->getYear() * 10000 + date->getMonth() * 100 + date->getDay(), 20240115);
    EXPECT_EQ(date->getSecondsSince1970(), std::floor(date->getSecondsSince1970()));
    date->setMonth(3);
    // Day 0 of March is the last of February, the 29th in the leap year 2024.
    date->setDay(0);
    EXPECT_EQ(date->getDay(), 29);
    EXPECT_EQ(date->getHour(), 12);
    // The week runs from Monday as 1 to Sunday as 7.
    EXPECT_EQ(QVDate::createWithFields(2024, 3, 3)->getWeekday(), 7);
    EXPECT_EQ(QVDate::createWithFields(2024, 3, 4)->getWeekday(), 1);

    date->setYear(INT_MAX);
    double furthest = date->getSecondsSince1970();
    date->setSecond(INT_MAX);
    date->setMonth(INT_MIN);
    EXPECT_TRUE(std::isfinite(date->getSecondsSince1970())) << furthest;
    // Seconds beyond any calendar give the fields of 1 January 1970, a Thursday.
    for (double wild : { 1e300, -1e300, HUGE_VAL, std::nan("") }) {
        auto* extreme = QVDate::createWithSecondsSince1970(wild);
        EXPECT_EQ(extreme->getYear() * 100 + extreme->getDay(), 197001) << wild;
        EXPECT_EQ(extreme->getWeekday(), 4);
    }
    emptyPool();
}

TEST(Date, IsCodedBySeconds)
{
    auto* coder = QVCoder::create();
    QVDate::createWithSecondsSince1970(1700000000.5)->encodeWithCoder(coder);
    auto* date = QVDate::create();
    // Asks for a field before decoding, so that one remembered from the old time would show up in
    // the check for 2023.
    date->getYear();
    date->initWithCoder(coder);
    EXPECT_EQ(date->getSecondsSince1970(), 1700000000.5);
    EXPECT_EQ(date->getYear(), 2023);
    // A coder without a date leaves the present one as it is.
    date->initWithCoder(QVCoder::create());
    EXPECT_EQ(date->getSecondsSince1970(), 1700000000.5);
    emptyPool();
}
