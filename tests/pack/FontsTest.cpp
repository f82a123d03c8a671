#include "tools/pack/Fonts.h"

#include "stage/base/Text.h"
#include "stage/files/PropertyList.h"
#include "stage/fonts/BitmapFont.h"
#include "stage/nodes/Label.h"
#include "tests/pack/Content.h"
#include "tests/support/Screen.h"
#include "tools/pack/Texts.h"

namespace pack {

// A font of the letters that the texts use, as the game's labels read it.
class FontsTest : public Screen {
protected:
    FontsTest()
    {
        std::ifstream label("content/drawings/label.svg");
        content.write("drawings/label.svg", { std::istreambuf_iterator<char>(label), {} });
        content.write("drawings/words.txt", "ink top=#ffffff bottom=#ffffff line=#0000ff outline=.5 drop=.05\n");
        content.write("fonts/fonts.txt",
            "[styles]\nText em=40 thickness=900 ink\n[languages]\nEn plain\nTh plain thai\n"
            "Zht,Zh plain\n[pictures]\nAr plain\n"
            "[files]\nplain /usr/share/fonts/truetype/noto/NotoSans-Bold.ttf\n"
            "thai /usr/share/fonts/truetype/noto/NotoSansThai-Bold.ttf\n[signs]\n0123456789\n");
        content.write("texts/En.txt", "[GameText]\nA = AVE\n");
    }

    Content content;
};

TEST_F(FontsTest, ALetterThatNoFontFileHasStopsTheBuild)
{
    content.write("texts/En.txt", "[GameText]\nA = A\xe2\x99\xa0V\n");
    EXPECT_NE(content.pack(addFonts).find("no font file has the letter '\xe2\x99\xa0'"), std::string::npos);
    EXPECT_FALSE(content.succeeded);
}

// Both kinds of Chinese read one file first, so the other's letters are needed only where it fills a gap.
TEST_F(FontsTest, LettersThatNobodySeesAreLeftOut)
{
    content.write("texts/En.txt", "[GameText]\nA = A\nB = B\n");
    content.write("texts/Zht.txt", "[GameText]\nA = A\n");
    content.write("texts/Zh.txt", "[GameText]\nA = \u2660\n");
    EXPECT_EQ(content.pack(addFonts), "");
    content.write("texts/Zh.txt", "[GameText]\nB = \u2660\n");
    EXPECT_NE(content.pack(addFonts).find("no font file has the letter '\u2660'"), std::string::npos);
}

// Outlines are wider than the gaps between letters: a letter's ink must lie above its neighbours' outlines.
TEST_F(FontsTest, NoOutlineCoversANeighboursInk)
{
    ASSERT_EQ(content.pack(addFonts), "");
    auto white = [&](std::string_view text) {
        auto* label = stage::BitmapLabel::create(content.product("768x1280/Text_En.fnt"), text);
        label->setAnchor({});
        label->setPosition({ 20, 400 });
        show(label);
        std::vector<std::pair<int, int>> places;
        for (int y = 0; y < seen.height; y++)
            for (int x = 0; x < seen.width; x++)
                if (seen.at(x, y)[0] == 255)
                    places.emplace_back(x, y);
        return places;
    };
    auto alone = white("E"), together = white("EEE");
    EXPECT_GT(alone.size(), 50u);
    EXPECT_TRUE(std::ranges::includes(
        together, alone, [](auto a, auto b) { return std::pair(a.second, a.first) < std::pair(b.second, b.first); }));
}

// A consonant, its tone mark and a vowel that stands partly above both: one sign in the texts, drawn as a whole.
TEST_F(FontsTest, ThaiLettersWithMarksBecomeOneSignAndLinesEndBetweenWords)
{
    content.write("texts/En.txt", "[GameText]\nA = A\nB = B\n");
    content.write("texts/Th.txt", "[GameText]\nA = \u0e19\u0e49\u0e33\nB = น้ำ|ปลาทอง\n");
    ASSERT_EQ(content.pack(addTexts), "");
    auto* table = stage::parsePropertyList(content.read("Text/GameText.plist"));
    auto text = [&](const char* id) { return table->get<stage::Dictionary>(id)->get<stage::Text>("Th")->str(); };
    std::string sign = text("A"), words = text("B");
    ASSERT_EQ(stage::toCodepoints(sign).size(), 1u);

    ASSERT_EQ(content.pack(addFonts), "");
    auto measure = [&](std::string_view shown, float lineWidth = 0) {
        auto* label = stage::BitmapLabel::create(content.product("768x1280/Text_Th.fnt"), shown);
        label->setLineWidth(lineWidth);
        return label->getContentSize();
    };
    EXPECT_GT(measure(sign).width, 20);
    stage::Size last = measure("ปลาทอง");
    EXPECT_EQ(measure(words, measure(words).width - 1), (stage::Size { last.width, 2 * last.height }));
    EXPECT_TRUE(stage::Files::shared().takeMissing().empty());
}

}
