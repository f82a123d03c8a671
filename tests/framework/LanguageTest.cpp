/*
 * Checks how the current language is found and how texts, values and file names are chosen by it,
 * with the fallbacks where a language has nothing of its own. The tests switch the shared helper's
 * language and ask the same objects again, so answers must follow the language at the time of the
 * question. Texts come from a property list and localized files are empty ones, both made in the
 * writable folder. The fixture's destructor returns to English, as the language outlives a test.
 */
#include "framework/core/QVLanguageFit.h"
#include "framework/core/QVLanguageHelper.h"
#include "framework/core/QVLocalizedFile.h"
#include "framework/core/QVLocalizedString.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"
#include "stage/loop/View.h"

#include <gtest/gtest.h>

using namespace quorvane;
using namespace stage;

namespace {

class Language : public testing::Test {
protected:
    ~Language() override
    {
        QVLanguageHelper::setCurrentLanguage(English);
        emptyPool();
    }

    static void touch(const std::string& name)
    {
        Files::shared().createFolder(Files::shared().writableFolder() + "ui");
        // An empty file is enough, since the lookups under test go by name and existence.
        Files::shared().write(Files::shared().writableFolder() + name, "");
    }
};

}

TEST_F(Language, StartsWithTheDevices)
{
    // A region after the language is passed over, as in pt-BR. The part before it must match as a
    // whole: kok_IN is not Korean for beginning with ko, and falls to English like the unsupported
    // nl.
    for (auto [code, language] : { std::pair { "zh", ChineseTraditional }, { "ar", Arabic }, { "th", Thai },
             { "nl", English }, { "xx", English }, { "pt-BR", Portuguese }, { "kok_IN", English } }) {
        // An unknown language makes the next getCurrentLanguage ask the device again; otherwise
        // the choice of the round before would stand.
        QVLanguageHelper::setCurrentLanguage(LanguageUnknown);
        View::shared().setDeviceLanguage(code);
        EXPECT_EQ(QVLanguageHelper::getCurrentLanguage(), language) << code;
        EXPECT_EQ(QVLanguageHelper::getIsArabic(), language == Arabic);
    }
    View::shared().setDeviceLanguage("en");
}

TEST_F(Language, FindsTextsAndFallsBackToEnglish)
{
    std::string file = Files::shared().writableFolder() + "texts.plist";
    auto* strings = QVLocalizedString::sharedInstance();
    // The file is not written yet. The answer is an empty text, not null, and the miss must not be
    // remembered, as the same file is read below.
    EXPECT_EQ(strings->getLocalizedString("both", file)->str(), "");

    Files::shared().write(file,
        "<plist><dict>"
        "<key>both</key><dict><key>En</key><string>e</string><key>De</key><string>d</string>"
        "<key>Zh</key><string>z</string></dict>"
        "<key>english</key><dict><key>En</key><string>only</string></dict>"
        "<key>zht</key><dict><key>Zh</key><string>z</string><key>Zht</key><string>t</string></dict>"
        "<key>flat</key><string>x</string></dict></plist>");
    struct {
        QVLanguageType language;
        const char* both;
        // The key zht has no English entry, so languages without a fitting one get an empty text.
        // ChineseSimplified takes Zht before Zh: t where both exist, z under the key both, which
        // lacks Zht.
        const char* zht;
    } cases[] = { { English, "e", "" }, { German, "d", "" }, { ChineseSimplified, "z", "t" }, { Korean, "e", "" } };
    for (const auto& c : cases) {
        // A text handed out earlier keeps its words when the language changes; the next lookup
        // gives another answer instead of rewriting this one.
        auto* before = strings->getLocalizedString("both", file);
        std::string text = before->str();
        QVLanguageHelper::setCurrentLanguage(c.language);
        EXPECT_EQ(before->str(), text);
        EXPECT_EQ(strings->getLocalizedString("both", file)->str(), c.both);
        EXPECT_EQ(strings->getLocalizedString("zht", file)->str(), c.zht);
        EXPECT_EQ(strings->getLocalizedStringThreadSafe("english", file), "only");
        // The value of flat is a plain string, not a dictionary by language, and counts as no
        // text.
        EXPECT_EQ(strings->getLocalizedString("flat", file)->str(), "");
    }
}

TEST_F(Language, TakesAValueOfItsOwnOrTheEnglishOne)
{
    QVLanguageHelper::setCurrentLanguage(French);
    auto* place = QVLanguageFitPoint::create();
    place->setPoint({ 1, 2 }, English);
    // A German value is no help to French, which takes the English one until it has its own.
    place->setPoint({ 5, 6 }, German);
    EXPECT_EQ(place->getPoint(), (Point { 1, 2 }));
    place->setPoint({ 3, 4 }, French);
    EXPECT_EQ(place->getPoint(), (Point { 3, 4 }));
    auto* word = QVLanguageFitString::create();
    word->setString("yes", English);
    word->setString("oui", French);
    EXPECT_EQ(word->getString(), "oui");
    // Setting no value removes the French word, and English shows through again.
    word->setString(std::nullopt, French);
    EXPECT_EQ(word->getString(), "yes");
}

TEST_F(Language, PicksTheFileOfTheLanguage)
{
    std::string folder = Files::shared().writableFolder();
    auto localized = [&](const std::string& name) {
        std::string path = QVLocalizedFile::sharedInstance()->getLocalizedFile(folder + name);
        return path.substr(folder.size());
    };
    touch("ui/title_en.png");
    touch("ui/sheet_zh.pvr.ccz");
    // Russian takes the English file while title_ru.png is missing, and its own as soon as that
    // exists, so the first finding must not stick.
    QVLanguageHelper::setCurrentLanguage(Russian);
    EXPECT_EQ(localized("ui/title.png"), "ui/title_en.png");
    touch("ui/title_ru.png");
    EXPECT_EQ(localized("ui/title.png"), "ui/title_ru.png");
    // A name that already carries its language comes back as it is, as no file with a further
    // suffix exists.
    EXPECT_EQ(localized("ui/title_ru.png"), "ui/title_ru.png");
    EXPECT_EQ(localized("ui/other.png"), "ui/other.png");
    // Font names are made without looking for a file: nothing is written to Font here.
    EXPECT_EQ(QVLocalizedString::getLocalizedFntName("Font/title"), "Font/title_ru.fnt");
    QVLanguageHelper::setCurrentLanguage(German);
    EXPECT_EQ(QVLocalizedString::getLocalizedFntName("Font/title"), "Font/title_en.fnt");
    // German gets the plain name, although title_en.png exists.
    EXPECT_EQ(localized("ui/title.png"), "ui/title.png");
    QVLanguageHelper::setCurrentLanguage(ChineseSimplified);
    // The suffix goes before the whole double ending .pvr.ccz. A name without an ending, like
    // readme below, gets it at its end, though no such file is made here.
    EXPECT_EQ(localized("ui/sheet.pvr.ccz"), "ui/sheet_zh.pvr.ccz");
    EXPECT_EQ(QVLocalizedFile::sharedInstance()->getLocalizedFile("readme"), "readme_zh");
}
