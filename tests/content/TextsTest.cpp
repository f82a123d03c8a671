/*
 * The shipped text files are read with the packer's own reader and checked as content. One test
 * compares the IDs of the written languages with the English ones, the other measures how far Thai
 * sentences run without a place to break.
 */
#include "tools/pack/Texts.h"

#include "stage/base/Text.h"
#include "stage/files/Files.h"
#include "stage/fonts/LineBreaks.h"

#include <gtest/gtest.h>

namespace pack {

class ShippedTexts : public testing::Test {
protected:
    // A language that cannot be read becomes an empty set of texts, so it shows up below as
    // lacking its IDs instead of ending the test.
    Texts read(const std::string& language) { return readTexts(job, language).value_or(Texts()); }

    // Must stand before the job, which is built from it.
    Packer packer { "content", stage::Files::shared().writableFolder() + "texts" };
    Job job { packer };
};

TEST_F(ShippedTexts, NoLanguageLacksOne)
{
    Texts english = read("En");
    english.erase("TestText");
    // Without this an unreadable English file would leave nothing to compare, and the loop would
    // pass.
    ASSERT_FALSE(english.empty());
    std::vector<std::string> languages = writtenLanguages(packer);
    EXPECT_EQ(languages.size(), 15u);
    for (const std::string& language : languages) {
        Texts own = read(language);
        std::string lacking;
        // Indexing a table that the language lacks yields an empty one, so all of its IDs are
        // listed.
        for (const auto& [table, ids] : english)
            for (const auto& [id, text] : ids)
                lacking += own[table].contains(id) ? "" : " " + id;
        EXPECT_EQ(lacking, "") << "content/texts/" << language << ".txt";
    }
}

// A sentence without word marks cannot wrap, and shrinks instead.
TEST_F(ShippedTexts, ThaiSentencesCanWrap)
{
    constexpr size_t LongestPhrase = 30;
    Texts thai = read("Th");
    for (const char* table : { "GameText", "GuideText" }) {
        for (const auto& [id, text] : thai[table]) {
            std::u32string letters = stage::toCodepoints(text);
            size_t run = 0, longest = 0;
            for (char32_t letter : letters) {
                // Counts the letters since the last place to break: "ab cde" gives 1, 2, 0, 1, 2,
                // 3, so its longest run is 3.
                run = letter == U' ' || letter == U'\n' || letter == stage::WordMark ? 0 : run + 1;
                longest = std::max(longest, run);
            }
            EXPECT_LE(longest, LongestPhrase) << id << " needs | between its words";
        }
    }
}

}
