/*
 * Writes property lists, reads them back and feeds the parser cut, damaged and hostile texts.
 * Values go out through a dictionary and come back as texts, so numbers are compared in their
 * written form. These tests run without a stage loop and empty the pool themselves, after the last
 * use of what they created.
 */
#include "stage/files/PropertyList.h"
#include "stage/base/Text.h"
#include "stage/base/Values.h"
#include "stage/files/Files.h"
#include "tests/support/Screen.h"

#include <sys/stat.h>

using namespace stage;

TEST(PropertyList, ReadsBackWhatItWrites)
{
    auto* list = Dictionary::create();
    list->set("blank", Text::create(" "));
    list->set("marks", Text::create("<a & \"b\">"));
    list->set("no rows", Dictionary::create());
    list->set("no items", Array::create());
    std::string text = propertyListText(list);
    auto* read = parsePropertyList(text);
    ASSERT_NE(read, nullptr);
    EXPECT_EQ(read->count(), 4);
    // Comparing the written forms covers the lone blank, the markup characters and the empty
    // containers at once.
    EXPECT_EQ(propertyListText(read), text);
    emptyPool();
}

TEST(PropertyList, KeepsLongTextsAndNumbersInAFileThatIsNeverHalfWritten)
{
    std::string longText;
    // An XML parser turns a plain "\r\n" into "\n", so the text survives only if the writer
    // escapes the carriage return.
    for (int i = 0; longText.size() < 1 << 20; ++i)
        longText += "row " + std::to_string(i) + " < & > \u6d77\r\n\t";
    auto* rows = Dictionary::create();
    rows->set(-7, Text::create(longText));
    rows->set(0, IntValue::create(-12));
    rows->set(1, BoolValue::create(true));
    rows->set(2, FloatValue::create(0.25f));
    // A float could not hold this value; at 1.7e9 its steps are 128 apart.
    rows->set(3, DoubleValue::create(1.7e9 + 0.125));
    // XML has no way to write a zero character, so it is left out and "ab" comes back.
    rows->set(4, Text::create(std::string("a\0b", 3)));
    auto* list = Dictionary::create();
    list->set("rows", Array::of({ rows }));
    std::string path = Files::shared().writableFolder() + "rows.plist";
    ASSERT_TRUE(writePropertyList(list, path));

    // Another thread reads it without the pool.
    auto read = loadPropertyList(path);
    ASSERT_TRUE(read);
    auto* texts = read->get<Array>("rows")->at<Dictionary>(0);
    EXPECT_TRUE(texts->get<Text>("-7")->str() == longText);
    const std::pair<const char*, const char*> numbers[]
        = { { "0", "-12" }, { "1", "1" }, { "2", "0.250000" }, { "3", "1700000000.125000" }, { "4", "ab" } };
    for (auto [key, text] : numbers)
        EXPECT_EQ(texts->get<Text>(key)->str(), text);

    // No room beside the target: the old file stays whole.
    mkdir((path + ".new").c_str(), 0755);
    EXPECT_FALSE(writePropertyList(Dictionary::create(), path));
    EXPECT_EQ(readPropertyList(path)->count(), 1);

    std::string whole = propertyListText(list);
    for (size_t length : { size_t(0), size_t(30), whole.size() / 2, whole.size() - 20 })
        EXPECT_FALSE(parsePropertyList(whole.substr(0, length))) << length;
    // Well formed, but the outermost value has to be a dictionary.
    EXPECT_FALSE(parsePropertyList("<plist version=\"1.0\"><array/></plist>"));
    emptyPool();
}

TEST(PropertyList, ReadsNothingFromOutsideAndBearsDamage)
{
    EXPECT_FALSE(parsePropertyList("<!DOCTYPE plist [<!ENTITY file SYSTEM \"file:///etc/passwd\">]><plist><dict>"
                                   "<key>a</key><string>&file;</string></dict>"));
    auto* list = parsePropertyList("<!DOCTYPE plist [<!ENTITY more \"x\">]><plist><dict>"
                                   "<key>a</key><string>&more;&lt;&#x6d77;</string></dict></plist>");
    ASSERT_TRUE(list);
    // The entity declared in the text stays as written, while the built-in &lt; and the character
    // number are replaced.
    EXPECT_EQ(list->get<Text>("a")->str(), "&more;<\u6d77");

    std::string deep = "<plist><dict><key>a</key>";
    // A parser that calls itself for every level could run out of stack here.
    for (int i = 0; i < 100000; ++i)
        deep += "<array>";
    EXPECT_FALSE(parsePropertyList(deep));

    std::string whole
        = "<plist><dict><key>a</key><array><string>b</string><true/><dict><key>c</key><integer>1</integer>"
          "</dict></array><key>d</key><real>2.5</real></dict></plist>";
    for (unsigned i = 0; i < 500; ++i) {
        auto* read = parsePropertyList(damaged(whole, i));
        // The undamaged text has two entries, "a" and "d"; damage may lose some but must not add
        // to them.
        EXPECT_TRUE(!read || read->count() <= 2);
    }
    emptyPool();
}
