#include "stage/files/PropertyList.h"
#include "stage/base/Text.h"

#include <gtest/gtest.h>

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
    EXPECT_EQ(propertyListText(read), text);
    emptyPool();
}
