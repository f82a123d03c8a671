/*
 * Checks the way from objects to archivable dictionaries and back. A record names its members once
 * in fields(), and that one list serves both writing and reading; QVCoder wraps records in tagged
 * dictionaries and turns these back into coders. Fish and Profile are sample records covering the
 * supported kinds of field. The last tests pin down how QVNumber converts between texts, integers
 * and floating point.
 */
#include "framework/core/EncryptValue.h"
#include "framework/core/Fields.h"
#include "framework/core/Property.h"
#include "framework/core/QVNull.h"
#include "framework/core/QVNumber.h"
#include "framework/core/Record.h"
#include "stage/base/Values.h"

#include <gtest/gtest.h>

using namespace quorvane;
using namespace stage;

namespace {

enum Status { Locked, Open = 2 };

class Fish : public Record {
    PROPERTY(int, FishID, id) = 0;
    // Starts as Locked, while fields() names Open for a missing value, so a test can tell a value
    // that was read from one that was filled in.
    PROPERTY(Status, FishStatus, status) = Locked;

public:
    // The pool owns the new fish until emptyPool(); whoever needs it longer holds it in a Ref.
    static Fish* create(int id = 0)
    {
        auto* fish = pooled(new Fish);
        fish->id = id;
        return fish;
    }

protected:
    void fields(Fields& f) override
    {
        f("FishID", id, 0);
        f("FishStatus", status, Open);
    }
};

class Profile : public Record {
public:
    // The starting values differ from most of the substitutes in fields(): gold starts at 1500 but
    // becomes 7 when the archive lacks it.
    EncryptValue<int> gold = 1500;
    bool rated = false;
    long long bytes = 0;
    float scale = 1;
    double time = 0;
    std::string version;
    Ref<Text> receipt;
    Ref<Fish> favourite;
    std::vector<Ref<Fish>> list;
    Ref<Dictionary> fish = Dictionary::create();
    // Left null on purpose, unlike fish: reading has to create this dictionary itself.
    Ref<Dictionary> byName;

protected:
    // The third argument is the value taken when the archive has none. The order of the calls is
    // the order of the keys in the archive. records() with a getter keys the entries by number,
    // recordsByText() by text.
    void fields(Fields& f) override
    {
        f("Gold", gold, 7);
        f("Rated", rated, true);
        f("Bytes", bytes, 5);
        f("Scale", scale, 0.5f);
        f("Time", time, 0);
        f("Version", version, "1.0.0");
        f("Receipt", receipt);
        f("Favourite", favourite);
        f.records("List", list);
        f.records<Fish>("Fish", fish, &Fish::getFishID);
        f.recordsByText<Fish>("ByName", byName);
    }
};

}

TEST(Record, WritesAndReadsEveryKindOfField)
{
    Profile saved;
    saved.gold = -3;
    saved.rated = true;
    saved.bytes = 9000000000;
    saved.scale = 0.25f;
    saved.time = 1700000000.5;
    saved.version = "2.1";
    saved.favourite = Fish::create(8);
    saved.list = { Fish::create(3), Fish::create(1) };
    saved.fish->set(12, Fish::create(12));
    saved.byName = Dictionary::create();
    saved.byName->set("t-1", Fish::create(4));

    // The record comes wrapped with its class; its fields are in the inner dictionary.
    auto* archived = QVCoder::getObjectDictionary(&saved)->get<Dictionary>("CodingValue");
    EXPECT_EQ(archived->textKeys().front(), "Gold");
    // An empty Ref leaves no entry at all, and so reads back as null.
    EXPECT_EQ(archived->get("Receipt"), nullptr);
    // Archive keys are texts, so 12 is stored as "12" and must become a number again on reading.
    EXPECT_EQ(archived->get<Dictionary>("Fish")->textKeys(), std::vector<std::string> { "12" });

    Profile read;
    read.initWithCoder(QVCoder::getDecodeObject(archived));
    EXPECT_EQ(read.gold, -3);
    EXPECT_TRUE(read.rated);
    EXPECT_EQ(read.bytes, 9000000000);
    EXPECT_EQ(read.scale, 0.25f);
    EXPECT_EQ(read.time, 1700000000.5);
    EXPECT_EQ(read.version, "2.1");
    EXPECT_EQ(read.receipt, nullptr);
    EXPECT_EQ(read.favourite->getFishID(), 8);
    // Locked was written out, so it must not be mistaken for a missing value and replaced by Open.
    EXPECT_EQ(read.favourite->getFishStatus(), Locked);
    EXPECT_EQ(read.list.at(1)->getFishID(), 1);
    EXPECT_EQ(read.fish->get<Fish>(12)->getFishID(), 12);
    EXPECT_EQ(read.byName->get<Fish>("t-1")->getFishID(), 4);
    emptyPool();
}

TEST(Record, TakesTheMissingValuesAndKeepsItsOwnRecords)
{
    Profile read;
    read.favourite = Fish::create(5);
    read.list = { Fish::create(3) };
    read.fish->set(1, Fish::create(1));
    auto* saved = Dictionary::create();
    // Empty collections must not wipe out the records the object already holds.
    saved->set("List", Array::create());
    saved->set("Fish", Dictionary::create());
    // A text where a number belongs counts as missing: time becomes 0, not 5.
    saved->set("Time", Text::create("5"));
    // A dictionary without the class tag is no record, so the favourite stays fish 5.
    saved->set("Favourite", Dictionary::create());
    read.initWithCoder(QVCoder::create(saved));
    EXPECT_EQ(read.gold, 7);
    EXPECT_TRUE(read.rated);
    EXPECT_EQ(read.version, "1.0.0");
    EXPECT_EQ(read.time, 0);
    EXPECT_EQ(read.favourite->getFishID(), 5);
    EXPECT_EQ(read.list.size(), 1u);
    EXPECT_EQ(read.fish->count(), 1);
    emptyPool();
}

TEST(Coder, KeepsOnlyWhatAnArchiveCanHold)
{
    auto* values = Dictionary::create();
    // Doubles of this type are left out, both as an entry and inside the array, which shrinks from
    // 3 elements to 2. The float survives as a QVNumber, and null is kept.
    values->set(1, DoubleValue::create(1.5));
    values->set(2, FloatValue::create(1.5f));
    values->set(3, Array::of({ DoubleValue::create(1), BoolValue::create(true), QVNull::create() }));
    auto* encoded = QVCoder::getEncodeDictionary(values);
    EXPECT_EQ(encoded->textKeys(), (std::vector<std::string> { "2", "3" }));
    EXPECT_EQ(encoded->get<QVNumber>("2")->valueType(), QVNumber::Float);
    EXPECT_EQ(encoded->get<Array>("3")->count(), 2);
    EXPECT_EQ(QVCoder::getEncodeDictionary(nullptr), nullptr);
    emptyPool();
}

TEST(Coder, TellsTaggedFormsFromOrdinaryDictionaries)
{
    // Two near misses: one has the right shape but another class name, the other has the right
    // class name but a text where a dictionary belongs. Both must stay ordinary dictionaries with
    // their 2 entries.
    auto* other = Dictionary::create();
    other->set("CodingClass", Text::create("Other"));
    other->set("CodingValue", Dictionary::create());
    auto* flat = Dictionary::create();
    flat->set("CodingClass", Text::create("QVCoder"));
    flat->set("CodingValue", Text::create("x"));
    auto* all = Dictionary::create();
    all->set("other", other);
    all->set("flat", flat);
    all->set("fish", QVCoder::getObjectDictionary(Fish::create(9)));
    auto* coder = QVCoder::create(QVCoder::getDecodeDictionary(all));
    EXPECT_EQ(coder->decodeObjectForKey("other"), nullptr);
    EXPECT_EQ(coder->decodeDictionaryForKey("other")->count(), 2);
    EXPECT_EQ(coder->decodeDictionaryForKey("flat")->count(), 2);
    EXPECT_EQ(coder->decodeObjectForKey("fish")->decodeIntForKey("FishID"), 9);
    // Asking for the wrong kind gives null in both directions, so a caller can try one form and
    // then the other.
    EXPECT_EQ(coder->decodeDictionaryForKey("fish"), nullptr);

    // What was decoded stays as it was.
    ASSERT_NE(all->get<Dictionary>("fish"), nullptr);
    auto* list = Array::of({ all->get("fish"), flat });
    auto* decoded = QVCoder::getDecodeArray(list);
    EXPECT_NE(decoded->at<QVCoder>(0), nullptr);
    EXPECT_EQ(decoded->at<Dictionary>(1)->count(), 2);
    // Decoding builds a new array; the one passed in keeps its tagged dictionary.
    EXPECT_EQ(list->at(0), all->get("fish"));
    emptyPool();
}

TEST(Number, ReadsTexts)
{
    // Each form is read from the text on its own. "2.5e3" is 2 as an integer, where reading stops
    // at the point, but 2500 as a double. 3000000000 needs 64 bits, and intValue() keeps the low
    // 32: 3000000000 - 4294967296 = -1294967296. Twenty nines stop at INT64_MAX, whose low 32 bits
    // are all ones, hence -1. "true" is true yet 0 as a number.
    struct {
        const char* text;
        int type;
        int whole;
        long long large;
        double exact;
        bool truth;
    } cases[] = {
        { "1.5", QVNumber::Int, 1, 1, 1.5, true },
        { "2.5e3", QVNumber::Int, 2, 2, 2500, true },
        { "3000000000", QVNumber::Int64, -1294967296, 3000000000, 3e9, true },
        { "2147483648", QVNumber::Int64, INT32_MIN, 2147483648, 2147483648.0, true },
        { "-2147483648", QVNumber::Int, INT32_MIN, INT32_MIN, -2147483648.0, true },
        { "-9223372036854775808", QVNumber::Int64, 0, INT64_MIN, -9223372036854775808.0, true },
        { "99999999999999999999", QVNumber::Int64, -1, INT64_MAX, 1e20, true },
        { "-7", QVNumber::Int, -7, -7, -7, true },
        { "0", QVNumber::Int, 0, 0, 0, false },
        { "true", QVNumber::Bool, 0, 0, 0, true },
        { "false", QVNumber::Bool, 0, 0, 0, false },
        { "", QVNumber::Int, 0, 0, 0, false },
    };
    for (const auto& c : cases) {
        QVNumber number { std::string_view(c.text) };
        EXPECT_EQ(number.valueType(), c.type) << c.text;
        EXPECT_EQ(number.intValue(), c.whole) << c.text;
        EXPECT_EQ(number.int64Value(), c.large) << c.text;
        EXPECT_EQ(number.doubleValue(), c.exact) << c.text;
        EXPECT_EQ(number.floatValue(), float(c.exact)) << c.text;
        EXPECT_EQ(number.boolValue(), c.truth) << c.text;
    }
    // A null text is treated like an empty one.
    EXPECT_EQ(QVNumber::create((Text*)nullptr)->valueType(), QVNumber::Int);
    emptyPool();
}

TEST(Number, ConvertsBetweenItsForms)
{
    // Floating point is cut towards zero: -2.9 gives -2, not -3.
    QVNumber number(-2.9f);
    EXPECT_EQ(number.intValue(), -2);
    EXPECT_EQ(number.int64Value(), -2);
    number.setValue(1e300);
    // Floating point values out of range stop at the nearest limit, whereas a 64-bit integer loses
    // its upper half: 4294967301 - 4294967296 = 5.
    EXPECT_EQ(number.intValue(), INT32_MAX);
    EXPECT_EQ(number.int64Value(), INT64_MAX);
    number.setValue(-1e300);
    EXPECT_EQ(number.intValue(), INT32_MIN);
    number.setValue(-2147483648.5);
    EXPECT_EQ(number.intValue(), INT32_MIN);
    number.setValue(4294967301ll);
    EXPECT_EQ(number.intValue(), 5);
    number.setValue(7);
    EXPECT_EQ(number.int64Value(), 7);
    // Setting a value replaces the type along with it; nothing of the earlier 64-bit form remains.
    EXPECT_EQ(number.valueType(), QVNumber::Int);
}
