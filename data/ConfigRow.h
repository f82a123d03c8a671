#pragma once

#include "framework/core/Property.h"
#include "framework/core/QVDictionaryUtil.h"

#include <vector>

// A record of the shipped configuration, built from its row and never changed. Every member names its key:
//
//     class FishConfig final : public ConfigRow<FishConfig> {
//     public:
//         using ConfigRow::ConfigRow;
//         READ_PROPERTY(int, Price, price) = number("Price");
//     };
template <class T> class ConfigRow : public stage::Object {
    using Util = quorvane::QVDictionaryUtil;

public:
    // Null for a null row.
    static T* create(const stage::Dictionary* row) { return row ? build(row) : nullptr; }

    explicit ConfigRow(const stage::Dictionary* row)
        : m_row(row)
    { }

protected:
    static T* build(const stage::Dictionary* row)
    {
        T* record = stage::pooled(new T(row));
        record->m_row = nullptr;
        return record;
    }

    // For the members' initialisers only: the row is not kept.
    int number(const char* key, int missing = 0) const { return Util::tryToGetIntValue(m_row, key, missing); }
    float real(const char* key) const { return Util::tryToGetFloatValue(m_row, key); }
    bool flag(const char* key) const { return Util::tryToGetBoolValue(m_row, key); }
    // Empty when it is missing; a number becomes its digits.
    std::string text(const char* key) const
    {
        return value(key) ? Util::tryToGetStringValue(m_row, key)->str() : std::string();
    }
    // Null when it is missing.
    stage::Object* value(const char* key) const { return Util::tryToGetObjectValue(m_row, key); }
    // A list of rows of another kind.
    template <class Item> std::vector<stage::Ref<Item>> rows(const char* key) const
    {
        std::vector<stage::Ref<Item>> items;
        for (auto& row : stage::each<stage::Dictionary>(stage::as<stage::Array>(value(key))))
            items.emplace_back(Item::create(row));
        return items;
    }

private:
    const stage::Dictionary* m_row;
};

// What a record of the configuration says; 0, false or empty without the record.
template <class Config, class Value> Value ask(const Config* config, Value (Config::*getter)() const)
{
    return config ? (config->*getter)() : Value {};
}
