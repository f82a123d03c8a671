#pragma once

#include "stage/base/Dictionary.h"
#include "stage/base/Text.h"

#include <initializer_list>
#include <string>
#include <utility>

// A table of products for every platform: their identifiers, and the keys of their rows with values.
using ProductRow = std::initializer_list<std::pair<const char*, const char*>>;
inline stage::Dictionary* productTable(std::initializer_list<std::pair<const char*, ProductRow>> products)
{
    auto* rows = stage::Array::create();
    for (const auto& [id, values] : products) {
        auto* row = stage::Dictionary::create();
        row->set("product_id", stage::Text::create(id));
        for (auto [key, value] : values)
            row->set(key, stage::Text::create(value));
        rows->add(row);
    }
    auto* table = stage::Dictionary::create();
    for (auto* platform : { "Android", "iPhone", "iPad" })
        table->set(platform, rows);
    return table;
}
