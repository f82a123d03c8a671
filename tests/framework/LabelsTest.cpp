/*
 * Checks that labels, sheet words and digits measure, scale and place themselves rightly, also
 * after a change of language. The fixture writes a small font, a page picture and a dictionary of
 * texts, and cuts sheet frames from the page, so widths can be reckoned by hand: Hello is 20 wide
 * in English and 80 in German. A test builds its nodes, switches through choose and reads size,
 * scale or place again. Language and content scale are shared state, so TearDown puts both back.
 */
#include "framework/core/QVLanguageHelper.h"
#include "framework/widgets/Placing.h"
#include "stage/base/Notifications.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"
#include "stage/loop/View.h"
#include "tests/support/Screen.h"

using namespace stage;
using namespace quorvane;

namespace {

// A font whose letters a and b are 10 and 20 pixels wide, and a sheet with digits of 10 x 16 and words.
class Labels : public Screen {
protected:
    void SetUp() override
    {
        // One picture pixel counts as one point here, so the expected sizes equal those written in
        // the font and the frames.
        View::shared().setContentScale(1);
        writeFile("GameText/page.png", packedPicture(32, 32, { 255, 255, 255, 255 }));
        for (const char* language : { "En", "De" })
            writeFile(std::string("GameText/GameTextB45_") + language + ".fnt", Font);
        Textures::shared().load("GameText/page.png");
        auto* page = Textures::shared().find("GameText/page.png");
        for (const char* name : { "set/1.png", "set/2.png" })
            Sheets::shared().add(name, pooled(new Frame(page, { 0, 0, 10, 16 }, false, { 10, 16 }, {})));
        Sheets::shared().add("title_En.png", pooled(new Frame(page, { 0, 0, 10, 10 }, false, { 10, 10 }, {})));
        Sheets::shared().add("title_De.png", pooled(new Frame(page, { 0, 0, 20, 10 }, false, { 20, 10 }, {})));
        auto* texts = Dictionary::create();
        auto* hello = Dictionary::create();
        hello->set("En", Text::create("aa"));
        hello->set("De", Text::create("bbbb"));
        texts->set("Hello", hello);
        Files::shared().createFolder(Files::shared().writableFolder() + "Text");
        writePropertyList(texts, Files::shared().writableFolder() + "Text/GameText.plist");
        // Comes last, when the new text file is on disk, since choose also drops what was cached
        // before.
        choose(English);
    }
    void TearDown() override
    {
        choose(English);
        View::shared().setContentScale(1.6f);
    }
    static void choose(QVLanguageType language)
    {
        QVLanguageHelper::setCurrentLanguage(language);
        QVLocalizedString::releaseCache();
        // Sent last: listeners that read their text again must already find the new language and a
        // released cache.
        post(kLanguageDidChangedNotification);
    }

    static constexpr const char* Font = R"(info face="test" size=20
common lineHeight=20 base=16 scaleW=32 scaleH=32 pages=1
page id=0 file="page.png"
chars count=2
char id=97 x=0 y=0 width=10 height=20 xoffset=0 yoffset=0 xadvance=10 page=0
char id=98 x=0 y=0 width=20 height=20 xoffset=0 yoffset=0 xadvance=20 page=0
)";
};

}

TEST_F(Labels, FollowTheLanguageAndStayFitted)
{
    // 20 wide at 0.5 is 10, which fits into 20, so the scale stays. In German 80 at 0.5 would be
    // 40, so it falls to 20 / 80 = 0.25, and in Russian it must climb back to 0.5: the fit starts
    // from the scale asked for, not from the last one reached.
    auto caption = liveCaption("Hello").scale(0.5f).fit(20);
    auto unfitted = liveCaption("Hello");
    // 100 x 0.5 = 50 is too wide for 40, so the scale becomes 40 / 100.
    EXPECT_FLOAT_EQ(put(Node::create()).size({ 100, 20 }).scale(0.5f).fit(40)->getScale(), 0.4f);
    // Set from outside and without a fit, this scale must outlast the change of language.
    unfitted->setScale(0.7f);
    auto title = wording("title");
    EXPECT_EQ(caption->getContentSize().width, 20);
    EXPECT_FLOAT_EQ(caption->getScale(), 0.5f);
    EXPECT_EQ(title->getContentSize().width, 10);
    choose(German);
    EXPECT_EQ(caption->getContentSize().width, 80);
    EXPECT_FLOAT_EQ(caption->getScale(), 0.25f);
    EXPECT_FLOAT_EQ(unfitted->getScale(), 0.7f);
    EXPECT_EQ(title->getContentSize().width, 20);
    // Without fonts and words of its own a language takes the English ones.
    choose(Russian);
    EXPECT_EQ(caption->getContentSize().width, 20);
    EXPECT_FLOAT_EQ(caption->getScale(), 0.5f);
    EXPECT_EQ(title->getContentSize().width, 10);
    // No such style or text: nothing to see, and nothing breaks.
    label("a", LabelStyle::Title).scale(2).fit(10).within(0.5f, 0.5f);
}

TEST_F(Labels, KeepAFontOfTheirOwn)
{
    std::string wide = Font;
    // This font lies outside GameText, so its page needs the folder's name. The pairs aa and bb
    // stand 5 farther apart: 10 + 5 + 10 = 25 for aa, and 4 x 20 + 3 x 5 = 95 for bbbb. German has
    // no Own font here and takes this one.
    writeFile("Own_En.fnt",
        wide.replace(wide.find("page.png"), 8, "GameText/page.png")
            + "kerning first=97 second=97 amount=5\nkerning first=98 second=98 amount=5\n");
    Ref<Node> caption = QVLanguageFitLabelBMFont::createWithBMFontFitLanguage("Own", "Hello");
    EXPECT_EQ(caption->getContentSize().width, 25);
    choose(German);
    EXPECT_EQ(caption->getContentSize().width, 95);
}

TEST_F(Labels, StandAtTheOtherSideInArabic)
{
    auto panel = put(Node::create()).size({ 100, 50 });
    // Under English mirrored changes nothing. Under Arabic the second call turns x into 100 - 97 =
    // 3 and the anchor's x from 0 into 1, with y untouched.
    auto close = put(Node::create()).on(panel).at(97, 20).anchor(0, 0.5f).mirrored();
    EXPECT_EQ(close->getPosition(), (Point { 97, 20 }));
    choose(Arabic);
    close.mirrored();
    EXPECT_EQ(close->getPosition(), (Point { 3, 20 }));
    EXPECT_EQ(close->getAnchor(), (Point { 1, 0.5f }));
}

TEST_F(Labels, DigitsOverlapWrapAndLeaveGaps)
{
    struct Case {
        const char* text;
        float gap;
        Size size;
    };
    for (auto [text, gap, size] : { Case { "121", 0, { 30, 16 } }, { "121", -2, { 26, 16 } }, { "1", -2, { 10, 16 } },
             { "1 2", 0, { 30, 16 } }, { "12\n1", 0, { 20, 32 } }, { "", -2, {} }, { "???", -2, {} } }) {
        SCOPED_TRACE(text);
        auto number = digits("2", "set/").get();
        number->setCharacterOffset({ gap, 0 });
        number->setString(text);
        EXPECT_EQ(number->getContentSize(), size);
    }
}

TEST_F(Labels, DigitsAreTintedAndFadedOnce)
{
    // 128 / 255 of the colour gives 100, 50, 25; fading twice would halve that again.
    auto number = digits("1", "set/").color({ 200, 100, 50 }).opacity(128).anchor(0, 0).at(100, 100);
    for (const char* text : { "2", "12", "1", "22" })
        number->setString(text);
    show(number);
    // The middles of the two digits, 10 x 16 each, from (100, 100) on.
    expect({ 100, 50, 25 }, 105, 108);
    expect({ 100, 50, 25 }, 115, 108);
}
