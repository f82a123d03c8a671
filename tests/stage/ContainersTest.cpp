/*
 * Checks the object pool, the number and text keys of Dictionary, and the reading of text and
 * numbers. Counted reports through a counter how many of its objects live, which shows when the
 * pool and a Ref let go. Tests that use the pool empty it themselves.
 */
#include "stage/base/Dictionary.h"
#include "stage/base/Text.h"
#include "stage/base/Values.h"

#include <cmath>
#include <gtest/gtest.h>

using namespace stage;

namespace {
struct Counted : Object {
    explicit Counted(int& alive)
        : alive(alive)
    {
        ++alive;
    }
    ~Counted() override { --alive; }
    int& alive;
};
}

TEST(Pool, LetsGoOnlyWhenEmptied)
{
    int alive = 0;
    Ref<Object> kept = pooled(new Counted(alive));
    pooled(new Counted(alive));
    EXPECT_EQ(alive, 2);
    emptyPool();
    EXPECT_EQ(alive, 1);
    // Assigning a Ref to itself must not let go of the last hold on the object.
    kept = kept;
    EXPECT_EQ(alive, 1);
    kept = nullptr;
    EXPECT_EQ(alive, 0);
}

TEST(Dictionary, FirstEntryDecidesTheKindOfKey)
{
    auto* dictionary = Dictionary::create();
    dictionary->set(-3, Text::create("a"));
    dictionary->set("x", Text::create("b"));
    EXPECT_EQ(dictionary->count(), 1);
    EXPECT_EQ(dictionary->get("x"), nullptr);
    EXPECT_EQ(dictionary->get<Text>(-3)->str(), "a");
    // Once the last entry is gone, the next one decides anew, so "x" is now taken.
    dictionary->remove(-3);
    dictionary->set("x", Text::create("b"));
    EXPECT_EQ(dictionary->keys(), Dictionary::Keys::Text);
    emptyPool();
}

TEST(Dictionary, KeepsOrderThroughReplacingAndRemovingWhileWalking)
{
    auto* dictionary = Dictionary::create();
    for (int i = 0; i < 1000; ++i)
        dictionary->set("k" + std::to_string(i), IntValue::create(i));
    dictionary->set("k500", IntValue::create(-1));
    int seen = 0;
    for (const auto& entry : *dictionary) {
        if (++seen % 2 == 0)
            dictionary->remove(std::string(entry.text));
    }
    EXPECT_EQ(dictionary->count(), 500);
    auto keys = dictionary->textKeys();
    // The walk removed k1, k3 and so on. k500 kept its place when it was replaced, and is entry
    // 250 of k0, k2, k4.
    EXPECT_EQ(keys[250], "k500");
    EXPECT_EQ(dictionary->get<IntValue>("k500")->get(), -1);
    EXPECT_EQ(dictionary->get("k501"), nullptr);
    int removed = 0;
    for (const auto& entry : *dictionary) {
        // The key belongs to the entry being removed and is read once more below, so it has to
        // last until the walk moves on.
        dictionary->remove(entry.text);
        removed += entry.text.starts_with('k');
    }
    EXPECT_EQ(removed, 500);
    EXPECT_TRUE(dictionary->isEmpty());
    dictionary->set(7, IntValue::create(1));
    EXPECT_EQ(dictionary->get(7), dictionary->random());
    EXPECT_EQ(dictionary->get("k2"), nullptr);
    emptyPool();
}

TEST(Text, SurvivesUtf16AndBrokenBytes)
{
    std::string text = "a\u00e9\u6d77\U0001F420";
    // Three characters of one unit each, and a surrogate pair.
    EXPECT_EQ(toUtf16(text).size(), 5u);
    EXPECT_EQ(fromUtf16(toUtf16(text)), text);
    EXPECT_EQ(toCodepoints("\xE6\xB5").size(), 1u);
    EXPECT_EQ(readNumber(" 12.5abc"), 12.5);
    EXPECT_EQ(readNumber("abc"), 0);
    EXPECT_EQ(readNumber("-inf"), 0);
    EXPECT_EQ(readNumber("-1e999"), -HUGE_VAL);
    EXPECT_EQ(readFloat("1e99", 3), 3);
}
