/*
 * Checks the JSON reader and writer by whole texts. The helpers reduce a run to something easy to
 * compare: errors() lists the messages of a failed parse, element() picks one value out of an
 * array, and written() gives the text made from an object. The cases also pin down where the
 * reader is more lenient than the standard and what the writer refuses.
 */
#include "framework/core/QVJSON.h"
#include "framework/core/QVNull.h"
#include "framework/core/QVNumber.h"
#include "stage/base/Values.h"

#include <cmath>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace quorvane;
using namespace stage;
using testing::ElementsAre;

namespace {

// Each error becomes its code and message in the order of the trace. The list is empty when the
// text parses, and also when parsing fails without a trace.
std::vector<std::string> errors(std::string_view text)
{
    auto* json = QVJSON::create();
    std::vector<std::string> messages;
    if (json->objectWithString(text) || !json->errorTrace())
        return messages;
    for (const auto& error : each<QVError>(json->errorTrace()))
        messages.push_back(std::to_string(error->code()) + " " + error->localizedDescription());
    return messages;
}

// Gives null if the text doesn't parse, its root is no array or the element has another type, so a
// check through the pointer needs the right type.
template <class T = Object> T* element(std::string_view text, int index = 0)
{
    auto* array = as<Array>(QVJSON::create()->objectWithString(text));
    return array ? array->at<T>(index) : nullptr;
}

// An object that can't be written gives an empty text, which no successful result is.
std::string written(const Object* object, bool forPeople = false)
{
    auto* json = QVJSON::create();
    json->setHumanReadable(forPeople);
    auto* text = json->stringWithObject(object);
    return text ? text->str() : "";
}

}

TEST(Json, NamesWhatIsWrong)
{
    // The explicit length of 7 keeps the zero byte, at which a plain C string would end.
    std::string zeroInside = std::string("[\"a\0b\"]", 7);
    // The innermost cause comes first, followed by what failed because of it: "[01]" names the
    // number, then the array that lacked a value. A text without any data (12) differs from an
    // empty one (11). A string that simply breaks off is reported as a control character 0x0, but
    // as an unexpected end if an escape came last.
    struct {
        std::string_view text;
        std::vector<std::string> errors;
    } cases[] = {
        { {}, { "12 Json string is NULL" } },
        { "", { "11 Unexpected end of string" } },
        { "5", { "4 Valid fragment, but not JSON" } },
        { "null", { "4 Valid fragment, but not JSON" } },
        { "[1] x", { "10 Garbage after JSON" } },
        { "[1,]", { "9 Trailing comma disallowed in array" } },
        { "{\"a\":1,}", { "9 Trailing comma disallowed in object" } },
        { "[1", { "11 End of input while parsing array" } },
        { "{\"a\":1", { "11 End of input while parsing object" } },
        { "{\"a\" 1}", { "3 Expected ':' separating key and value" } },
        { "{a:1}", { "3 Object key string expected" } },
        { "{\"a\":tru}", { "3 Expected 'true'", "3 Object value expected for key: a" } },
        { "[01]", { "2 Leading 0 disallowed in number", "3 Expected value while parsing array" } },
        { "[-]", { "2 No digits after initial minus", "3 Expected value while parsing array" } },
        { "[1.]", { "2 No digits after decimal point", "3 Expected value while parsing array" } },
        { "[1e]", { "2 No digits after exponent", "3 Expected value while parsing array" } },
        { "[+1]", { "2 Leading + disallowed in number", "3 Expected value while parsing array" } },
        { "[\"\t\"]", { "5 Unescaped control character '0x9'", "3 Expected value while parsing array" } },
        { zeroInside, { "5 Unescaped control character '0x0'", "3 Expected value while parsing array" } },
        { "[\"abc", { "5 Unescaped control character '0x0'", "3 Expected value while parsing array" } },
        { "[\"a\\n", { "11 Unexpected EOF while parsing string", "3 Expected value while parsing array" } },
        { "[\"\\x\"]", { "8 Illegal escape sequence '0x78'", "3 Expected value while parsing array" } },
        { "[\"\\udc00\"]",
            { "6 Invalid high character in surrogate pair", "6 Broken unicode character",
                "3 Expected value while parsing array" } },
        { "[\"\\ud800x\"]",
            { "6 Missing low character in surrogate pair", "6 Broken unicode character",
                "3 Expected value while parsing array" } },
        { "[\"\\ud800\\u0041\"]",
            { "6 Invalid low surrogate char", "6 Broken unicode character", "3 Expected value while parsing array" } },
        { "[\"\\u12G4\"]",
            { "6 Missing hex digit in quad", "6 Missing hex quad", "6 Broken unicode character",
                "3 Expected value while parsing array" } },
    };
    for (const auto& c : cases)
        EXPECT_EQ(errors(c.text), c.errors) << c.text;
    emptyPool();
}

TEST(Json, ReadsValues)
{
    EXPECT_EQ(element<QVNumber>(" [ 1 ]\n")->intValue(), 1);
    // A missing comma between elements is accepted, although a trailing one is an error.
    EXPECT_EQ(element<QVNumber>("[1 2]", 1)->intValue(), 2);
    EXPECT_EQ(element<QVNumber>("[-0]")->intValue(), 0);
    EXPECT_EQ(element<QVNumber>("[1.5]")->floatValue(), 1.5f);
    EXPECT_EQ(element<QVNumber>("[3000000000]")->valueType(), QVNumber::Int64);
    EXPECT_TRUE(element<QVNumber>("[false,true]", 1)->boolValue());
    EXPECT_TRUE(element<QVNull>("[null]"));
    // The two halves of the pair make one character: d83d gives 3d, de00 gives 200, and 10000 + 3d
    // * 400 + 200 = 1f600, all in hexadecimal.
    EXPECT_EQ(element<Text>(R"(["a\t\/\\\"\u00e9\ud83d\ude00z"])")->str(), "a\t/\\\"\u00e9\U0001F600z");

    // Keys are unescaped like other strings, the comma between members may be missing, and of two
    // equal keys the later one wins: c ends up as 2, not as the empty array.
    auto* object = as<Dictionary>(QVJSON::create()->objectWithString(R"({"a\n":{"b\n":1} "c":[],"c":2})"));
    ASSERT_TRUE(object);
    EXPECT_THAT(object->textKeys(), ElementsAre("a\n", "c"));
    EXPECT_EQ(object->get<Dictionary>("a\n")->get<QVNumber>("b\n")->intValue(), 1);
    EXPECT_EQ(object->get<QVNumber>("c")->intValue(), 2);
    emptyPool();
}

TEST(Json, LimitsNesting)
{
    auto nested = [](int depth) { return std::string(depth, '[') + std::string(depth, ']'); };
    // 512 levels are the default limit and still allowed; one more fails.
    EXPECT_THAT(errors(nested(512)), ElementsAre());
    EXPECT_EQ(errors(nested(513)).front(), "7 Nested too deep");
    // This parser comes straight from new and not from the pool, so the Ref takes over its first
    // reference.
    auto parser = Ref<QVJsonParser>::adopt(new QVJsonParser);
    // Zero means no limit, not that nothing may be nested.
    parser->setMaxDepth(0);
    EXPECT_TRUE(parser->objectWithString(nested(2000)));
    emptyPool();
}

TEST(Json, WritesValues)
{
    auto* list = Array::of({ QVNumber::create(true), QVNumber::create(-3), QVNumber::create(9000000000ll),
        QVNumber::create(0.25f), QVNumber::create(1700000000.5), QVNumber::create(std::nan("")),
        QVNumber::create(-HUGE_VALF), QVNull::create(), Text::create("\"\\\n\v\u00e9") });
    EXPECT_EQ(
        written(list), "[true,-3,9000000000,0.250000,1700000000.500000,null,null,null,\"\\\"\\\\\\n\\u000b\u00e9\"]");

    auto* object = Dictionary::create();
    object->set("a", QVNumber::create(1));
    object->set("b", Array::of({ QVNumber::create(true), QVNull::create() }));
    object->set("c", Dictionary::create());
    // Two spaces for each level, with an empty dictionary kept on one line.
    EXPECT_EQ(written(object, true), "{\n  \"a\" : 1,\n  \"b\" : [\n    true,\n    null\n  ],\n  \"c\" : {}\n}");
    emptyPool();
}

TEST(Json, RefusesWhatHasNoForm)
{
    auto* json = QVJSON::create();
    auto* object = Dictionary::create();
    // Only QVNumber has a written form here; this other number type is refused, which makes the
    // whole object fail.
    object->set("k", IntValue::create(1));
    QVError* error = nullptr;
    EXPECT_EQ(json->stringWithObject(object, error), nullptr);
    ASSERT_TRUE(error);
    EXPECT_STREQ(error->localizedDescription(), "Not valid type for JSON");
    EXPECT_EQ(error->domain(), "QVJsonErrorDomain");
    // The trace keeps more than the one error handed out, and its middle entry names the key at
    // fault.
    ASSERT_EQ(json->errorTrace()->count(), 3);
    EXPECT_STREQ(json->errorTrace()->at<QVError>(1)->localizedDescription(), "Unsupported value for key k in object");

    auto* byInt = Dictionary::create();
    byInt->set(1, Text::create());
    EXPECT_EQ(json->stringWithObject(byInt), nullptr);
    // The same writer is used again, so the trace must start afresh with each call: its first
    // entry belongs to this failure.
    EXPECT_STREQ(json->errorTrace()->at<QVError>(0)->localizedDescription(), "JSON object key must be string");
    // A bare text is refused as a root, just as the reader refuses a bare 5.
    EXPECT_EQ(json->stringWithObject(Text::create("x")), nullptr);
    emptyPool();
}
