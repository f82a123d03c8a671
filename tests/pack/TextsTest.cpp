/*
 * Packs small translation tables with addTexts and checks what comes out: property lists that are
 * parsed back and compared, or the fault that stopped the build. Texts that a language lacks are
 * only reported, whereas a wrong line, id or placeholder makes the pack fail.
 */
#include "tools/pack/Texts.h"

#include "stage/base/Text.h"
#include "stage/files/PropertyList.h"
#include "tests/pack/Content.h"

namespace pack {

TEST(TextsTest, TablesHoldWhatTranslatorsWrote)
{
    Content content;
    content.write("texts/En.txt",
        "[GameText]\n# a note\nA = Two lines,\\nx < y & z\nB = \"%d left \"\n[Pictures]\nC = Undo\n[GuideText]\nD = "
        "Tap!\n");
    content.write("texts/De.txt", "[GameText]\nB = \"noch %d \"\n");
    // English has A to D and German only B, so three are lacking. C counts too, although its
    // section [Pictures] gets no property list.
    EXPECT_EQ(content.pack(addTexts), "pack: texts/De.txt lacks 3 texts; English stands in\n");
    EXPECT_TRUE(content.succeeded);

    auto* game = stage::parsePropertyList(content.read("Text/GameText.plist"));
    auto text = [&](const char* id, const char* language) {
        auto* found = game->get<stage::Dictionary>(id)->get<stage::Text>(language);
        return found ? found->str() : "none";
    };
    EXPECT_EQ(text("A", "En"), "Two lines,\nx < y & z");
    EXPECT_EQ(text("A", "De"), "none");
    EXPECT_EQ(text("B", "De"), "noch %d ");
    EXPECT_TRUE(stage::parsePropertyList(content.read("Text/GuideText.plist"))->get("D"));
    EXPECT_FALSE(std::filesystem::exists(content.product("Text/Pictures.plist")));
}

TEST(TextsTest, MistakesOfTranslatorsStopTheBuild)
{
    struct {
        const char *text, *fault;
    } cases[] = {
        { "A = %s of %d", "texts/De.txt: 'A' must have '%d%s' in this order" },
        { "A = %d", "texts/De.txt: 'A' must have '%d%s' in this order" },
        { "B = x", "texts/De.txt: English has no 'B' in [GameText]" },
        { "A: %d %s", "texts/De.txt:2: not 'id = text'" },
        { "A = %d %s\nA = %d %s", "texts/De.txt:3: 'A' stands twice" },
    };
    Content content;
    content.write("texts/En.txt", "[GameText]\nA = %d of %s\n");
    for (auto [text, fault] : cases) {
        content.write("texts/De.txt", std::string("[GameText]\n") + text + "\n");
        EXPECT_NE(content.pack(addTexts).find(fault), std::string::npos) << text;
        EXPECT_FALSE(content.succeeded) << text;
    }
}

}
