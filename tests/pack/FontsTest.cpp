#include "tools/pack/Fonts.h"

#include "stage/base/Text.h"
#include "stage/files/PropertyList.h"
#include "stage/fonts/BitmapFont.h"
#include "tests/pack/Content.h"
#include "tests/support/Screen.h"
#include "tools/pack/Texts.h"
#include "tools/pack/fonts/Utf8.h"

namespace pack {

// A font of the letters that the texts use, as the game's labels read it.
class FontsTest : public Screen {
protected:
    FontsTest()
    {
        std::ifstream label("content/drawings/label.svg");
        content.write("drawings/label.svg", { std::istreambuf_iterator<char>(label), {} });
        content.write("drawings/words.txt", "ink top=#ffffff bottom=#ffffff line=#0000ff outline=.2 drop=.05\n");
        content.write("fonts/fonts.txt",
            "[styles]\nText em=40 thickness=900 ink\n[languages]\nEn plain\nTh plain thai\n[pictures]\nAr plain\n"
            "[files]\nplain /usr/share/fonts/truetype/noto/NotoSans-Bold.ttf\n"
            "thai /usr/share/fonts/truetype/noto/NotoSansThai-Bold.ttf\n[signs]\n0123456789\n");
        content.write("texts/En.txt", "[GameText]\nA = AVE\n");
    }

    Content content;
};

TEST_F(FontsTest, aLetterThatNoFontFileHasStopsTheBuild)
{
    content.write("texts/En.txt", "[GameText]\nA = A\xe2\x99\xa0V\n");
    EXPECT_NE(content.pack(addFonts).find("no font file has the letter '\xe2\x99\xa0'"), std::string::npos);
    EXPECT_FALSE(content.sound);
}

// Outlines are wider than the gaps between letters: all of a line's ink must lie above all of its outlines.
TEST_F(FontsTest, inkLiesAboveTheOutlinesOfNeighbours)
{
    ASSERT_EQ(content.pack(addFonts), "");
    auto font = stage::BitmapFont::load(content.product("768x1280/Text_En.fnt"));
    ASSERT_TRUE(font);
    std::vector<stage::Typeface::Letter> letters;
    font->write(U"AV", {}, letters);
    ASSERT_EQ(letters.size(), 4u);
    EXPECT_EQ(letters[0].pen.x, letters[2].pen.x);
    EXPECT_EQ(letters[1].pen.x, letters[3].pen.x);
    EXPECT_NE(letters[0].glyph, letters[2].glyph);

    std::vector<float> advances;
    font->measure(U"AVA", advances);
    EXPECT_LT(advances[0], advances[2]) << "A and V stand closer than others";
}

// A consonant, its tone mark and a vowel that stands partly above both: one sign in the texts, drawn as a whole.
TEST_F(FontsTest, thaiLettersWithMarksBecomeOneSign)
{
    content.write("texts/Th.txt", "[GameText]\nA = \u0e19\u0e49\u0e33\n");
    ASSERT_EQ(content.pack(addTexts), "");
    auto* table = stage::parsePropertyList(content.read("Text/GameText.plist"));
    std::u32string sign = letters(table->get<stage::Dictionary>("A")->get<stage::Text>("Th")->str());
    ASSERT_EQ(sign.size(), 1u);

    ASSERT_EQ(content.pack(addFonts), "");
    auto font = stage::BitmapFont::load(content.product("768x1280/Text_Th.fnt"));
    ASSERT_TRUE(font);
    std::vector<float> advances;
    font->measure(sign, advances);
    EXPECT_GT(advances[0], 20);
}

}
