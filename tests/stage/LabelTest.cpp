/*
 * Checks labels with bitmap and outline fonts: their measured sizes, and the pixels where a letter
 * should or should not be. The fixture writes a small bitmap font whose letters are plain coloured
 * boxes, so each size and place can be worked out by hand. Tests with outline fonts compare labels
 * with each other instead, or look at a few chosen points.
 */
#include "stage/nodes/Label.h"
#include "stage/base/Clock.h"
#include "stage/files/Files.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "tests/support/Screen.h"

#include <thread>

using namespace stage;

namespace {
constexpr const char* Arabic = "/usr/share/fonts/truetype/noto/NotoNaskhArabic-Bold.ttf";
constexpr const char* Latin = "/usr/share/fonts/truetype/noto/NotoSans-Bold.ttf";

class Labels : public Screen {
protected:
    // Letters of 10 x 20 pixels in lines of 30: those given are red and lie on the first page, "z" is blue on the
    // second. They advance by 16 pixels, which are 10 points.
    void SetUp() override
    {
        View::shared().setContentScale(1.6f);
        writeFile("red.png", packedPicture(16, 32, { 255, 0, 0 }));
        writeFile("blue.png", packedPicture(16, 32, { 0, 0, 255 }));
        // The face name has a space within its quotes, so a reader that splits at spaces alone
        // would go astray here.
        std::string font = "info face=\"a b\" size=20\ncommon lineHeight=32 base=26 scaleW=16 scaleH=32 pages=2\n"
                           "page id=0 file=\"red.png\"\npage id=1 file=\"blue.png\"\nchars count=0\n";
        for (char32_t letter : std::u32string_view(U"abcd ,魚水。ก\u0E31น"))
            font += "char id=" + std::to_string(uint32_t(letter)) + "   x=0 y=0 width=16 height=16 xoffset=0 yoffset=8 "
                + "xadvance=" + (letter == U'\u0E31' ? "0" : "16") + " page=0 chnl=0\n";
        // Letter 122 is "z". The kerning pulls "b" towards "a" by 8 pixels, which are 5 points.
        font += "char id=122 x=0 y=0 width=16 height=16 xoffset=0 yoffset=8 xadvance=16 page=1\n"
                "kernings count=1\nkerning first=97 second=98 amount=-8\n";
        writeFile("font.fnt", font);
        fontText = font;
        label = pooled(new Label);
        ASSERT_TRUE(label->setBitmapFont("font.fnt"));
        // With the anchor at the corner, a label at the origin has its lowest line from 0 to 20
        // and the next from 20 to 40.
        label->setAnchor({});
    }
    void TearDown() override { View::shared().setContentScale(1.6f); }

    Ref<Label> label;
    std::string fontText;
};
}

TEST_F(Labels, MeasureWrappedLinesBeforeTheFirstDraw)
{
    struct Case {
        const char* text;
        float lineWidth;
        Size size;
    };
    const Case cases[] = {
        { "", 0, {} },
        { "acd", 0, { 30, 20 } },
        // Kerned by 5 points; signs that the font lacks are left out.
        { "ab", 0, { 15, 20 } },
        { "a€c", 0, { 20, 20 } },
        { "ac\ndca", 0, { 30, 40 } },
        // Spaces at a break belong to neither line, those at the end stay.
        { "acd cda", 40, { 30, 40 } },
        { "acd  cda a", 50, { 50, 40 } },
        { "ac ", 0, { 30, 20 } },
        // A word that is too long stays whole.
        { "a cdcdcd a", 40, { 60, 60 } },
        { "魚水魚水魚", 20, { 20, 60 } },
        // No line begins with a full stop.
        { "魚水魚水。魚", 40, { 30, 40 } },
        // Thai breaks only between words, whose marks take no room.
        { "กันกันกัน", 10, { 60, 20 } },
        { "กัน\u200Bกันกัน\u200Bกัน", 50, { 40, 60 } },
        { "กัน\u200Bกัน\u200Bกัน", 40, { 40, 40 } },
    };
    // One label serves all cases, so nothing of the text before may remain in the size.
    for (const Case& one : cases) {
        SCOPED_TRACE(one.text);
        label->setLineWidth(one.lineWidth);
        label->setString(one.text);
        EXPECT_EQ(label->getContentSize(), one.size);
    }
    label->setLineWidth(40);
    label->setString("a cdcdcd a");
    // The long word may now be cut, which gives three lines of at most 40.
    label->setBreaksAnywhere(true);
    EXPECT_EQ(label->getContentSize(), (Size { 40, 60 }));
    // The spacing counts for each line, also the last: three times 16 make 48.
    label->setLineSpacing(-4);
    EXPECT_EQ(label->getContentSize(), (Size { 40, 48 }));
    // Each letter now takes 15, so only two fit into 40. That makes five lines, "a", three times
    // "cd" and "a", of 16 each.
    label->setLetterSpacing(5);
    EXPECT_EQ(label->getContentSize(), (Size { 30, 80 }));
    label->setLetterSpacing(0);
    // A font that cannot be read leaves the former one in use.
    EXPECT_FALSE(label->setBitmapFont("nowhere.fnt"));
    EXPECT_EQ(label->getContentSize(), (Size { 40, 48 }));
}

TEST_F(Labels, AlignLinesAndTakeTheirColourFromTheNode)
{
    label = BitmapLabel::create("font.fnt", "aaaa\nz", Align::Right);
    label->setAnchor({});
    label->setOpacity(128);
    auto* group = Node::create();
    group->setCascadesColor(true);
    group->setColor({ 128, 255, 255 });
    group->addChild(label);
    show(group);
    // Red is halved twice, by the colour of the group and by the opacity: 255 to 128 to 64. Blue
    // is halved only by the opacity.
    expect({ 64, 0, 0 }, 5, 30);
    expect({ 0, 0, 128 }, 35, 10);
    // The lower line is one letter of 10 in a width of 40, so on the right it begins at 30.
    expect(Black, 25, 10);
}

TEST_F(Labels, CountersTakeTheirFontFromAnyOrderOfCalls)
{
    Ref<Label> late = pooled(new Label(Align::Centre));
    late->setLineWidth(20);
    late->setString("a c");
    // Without a font there is nothing to measure; the text and width are kept until one comes.
    EXPECT_EQ(late->getContentSize(), Size {});
    late->setBitmapFont("font.fnt");
    EXPECT_EQ(late->getContentSize(), (Size { 10, 40 }));
    EXPECT_EQ(BitmapLabel::create("nowhere.fnt", "a"), nullptr);
    // The next screen may have other artwork.
    View::shared().setContentScale(0.8f);
    // At this scale 16 pixels are 20 points and 32 are 40. A label made earlier keeps the size it
    // had.
    EXPECT_EQ(BitmapLabel::create("font.fnt", "a")->getContentSize(), (Size { 20, 40 }));
    EXPECT_EQ(late->getContentSize(), (Size { 10, 40 }));
}

TEST_F(Labels, NamesThatAreNoFileTakeTheDefaultFont)
{
    // The name "Arial" leads to this path, so a known font is put there to compare with.
    writeFile("Font/Font_Zht.ttf", *Files::shared().read(Latin));
    auto* version = FontLabel::create("Arial", 40, "Ver");
    EXPECT_EQ(version->getContentSize(), FontLabel::create(Latin, 40, "Ver")->getContentSize());
    EXPECT_GT(version->getContentSize().width, 40);

    // So is the frame rate, once it has counted for a while.
    auto& loop = Loop::shared();
    loop.start();
    auto isRateShown = [&] {
        loop.frame(0, &canvas);
        seen = capture();
        int lit = 0;
        for (int x = 0; x < 40; ++x)
            lit += seen.at(x, 800 - 10)[0] > 128;
        return lit > 2;
    };
    double before = steadyTime();
    loop.showFrameRate(true);
    // The rate may show early only if the machine was so slow that half a second had already gone
    // by.
    EXPECT_TRUE(!isRateShown() || steadyTime() - before >= 0.5);
    std::this_thread::sleep_for(std::chrono::milliseconds(500));
    EXPECT_TRUE(isRateShown());
    loop.showFrameRate(false);
    EXPECT_FALSE(isRateShown());
}

TEST_F(Labels, LettersMoveAsNodes)
{
    label->setString("ac\nz");
    auto letters = label->letterNodes();
    // The line break has no node, so index 1 is "c". It stood from 10 to 20 and moves to 110.
    ASSERT_EQ(letters.size(), 3u);
    letters[1]->setPosition(letters[1]->getPosition() + Point { 100, 0 });
    show(label);
    expect({ 255, 0, 0 }, 5, 30);
    expect(Black, 15, 30);
    expect({ 255, 0, 0 }, 115, 30);
    expect({ 0, 0, 255 }, 5, 10);
    label->setString("z");
    show(label);
    expect({ 0, 0, 255 }, 5, 10);
    EXPECT_EQ(label->letterNodes().size(), 1u);
    EXPECT_EQ(label->children().size(), 1u);
}

TEST_F(Labels, ArabicLinesStandAsCloseAsOthers)
{
    auto height
        = [](const char* font, const char* text) { return FontLabel::create(font, 60, text)->getContentSize().height; };
    // Both texts have one break, so the heights differ only by how far the lines of each font
    // stand apart.
    EXPECT_NEAR(height(Arabic, "سمك\nسمك"), height(Latin, "fish\nfish"), 6);
}

TEST_F(Labels, ArabicIsJoinedAndRunsLeftwardsAroundNumbers)
{
    auto make = [](std::string_view text) {
        auto* label = FontLabel::create(Arabic, 60, text);
        label->setAnchor({});
        return label;
    };
    float apart = 0;
    for (const char* letter : { "س", "م", "ك" })
        apart += make(letter)->getContentSize().width;
    auto *fish = make("سمك"), *space = make(" "), *number = make("17"), *line = make("سمك 17");
    // Single letters have their unjoined shapes; joined in a word they take less room.
    EXPECT_LT(fish->getContentSize().width, apart - 5);
    EXPECT_NEAR(line->getContentSize().width,
        fish->getContentSize().width + space->getContentSize().width + number->getContentSize().width, 0.5f);

    // The line shows the number on its left and the word on its right.
    show(line);
    Pixels whole = seen;
    auto* parts = Node::create();
    fish->setPosition({ line->getContentSize().width - fish->getContentSize().width, 0 });
    parts->addChild(fish);
    parts->addChild(number);
    show(parts);
    int lit = 0, different = 0;
    // Four bytes make a pixel, so only red is compared. Edges may differ a little, up to one pixel
    // in 50 lit ones.
    for (size_t i = 0; i < whole.rgba.size(); i += 4) {
        lit += whole.rgba[i] > 128;
        different += std::abs(whole.rgba[i] - seen.rgba[i]) > 40;
    }
    EXPECT_GT(lit, 500);
    EXPECT_LT(different, lit / 50);
}

TEST_F(Labels, OutlineLiesOverTheShadowAndUnderTheText)
{
    auto* label = FontLabel::create(Latin, 200, "l");
    Size plain = label->getContentSize();
    label->setAnchor({});
    label->setPosition({ 100, 100 });
    label->setTextColor({ 255, 255, 0, 255 });
    label->setOutline({ 255, 0, 0, 255 }, 6);
    label->setShadow({ 0, 0, 255, 255 }, { 0, -20 }, 0);
    EXPECT_EQ(label->getContentSize(), plain);
    show(label);
    // The baseline is taken at 0.293 of the letter size: 100 + 58.6 = 158.6. Below it the outline
    // reaches 6 points and the shadow, moved by 20, at most 26. So 3 below is outline, 15 is
    // shadow and 30 is empty.
    float middle = 100 + plain.width / 2, base = 100 + 200 * 0.293f;
    expect({ 255, 255, 0 }, middle, base + 5);
    expect({ 255, 0, 0 }, middle, base - 3);
    expect({ 0, 0, 255 }, middle, base - 15);
    expect(Black, middle, base - 30);
    label->setOpacity(0);
    show(label);
    expect(Black, middle, base + 5);
}

TEST_F(Labels, OutliveALostContext)
{
    auto* label = FontLabel::create(Latin, 200, "l");
    label->setAnchor({});
    show(label);
    // The same label is shown again without being changed, so whatever it needs for drawing has to
    // be made anew by itself.
    loseContext();
    show(label);
    expect({ 255, 255, 255 }, label->getContentSize().width / 2, 100);
}

TEST_F(Labels, BearDamagedFonts)
{
    int shown = 0;
    for (unsigned i = 0; i < 300; ++i) {
        // Each copy has its own name, so no round can be answered with a font read earlier.
        std::string name = "odd" + std::to_string(i) + ".fnt";
        writeFile(name, damaged(fontText, i));
        if (!label->setBitmapFont(name))
            continue;
        label->setString("abcdz");
        label->setString("魚水。ก\u0E31น");
        label->draw(canvas, {});
        ++shown;
    }
    // If nearly all copies were refused, layout and drawing would hardly have been tried.
    EXPECT_GT(shown, 50);
}

TEST_F(Labels, BearNumbersThatAreNoCodes)
{
    writeFile("far.fnt",
        fontText + "char id=1e30 page=0\nchar id=101 xadvance=16 page=nan\nkerning first=-1e30 second=inf\n");
    ASSERT_TRUE(label->setBitmapFont("far.fnt"));
    label->setString("ae");
    // Letter 101 is "e", whose page is no number. It is left out, and only the 10 points of "a"
    // count.
    EXPECT_EQ(label->getContentSize().width, 10);
    // Changes fontText itself. Page 0, which the letters name, is now gone, so the font is
    // refused.
    writeFile("pageless.fnt", fontText.replace(fontText.find("page id=0"), 9, "page id=1e30"));
    EXPECT_FALSE(label->setBitmapFont("pageless.fnt"));
}
