#pragma once

#include "framework/core/Property.h"
#include "framework/core/QVCoder.h"

#include <functional>
#include <string>
#include <type_traits>
#include <vector>

namespace quorvane {

// Carries a record's fields into a coder or out of it: f(key, member), or f(key, member, value when a save lacks the
// key). They are written, and read, in the order of the calls.
class Fields {
public:
    using Key = std::string_view;
    enum Direction { Writing, Reading };
    // Whatever a save says, an int comes back no further from 0 than this: the rules may add and multiply.
    static constexpr int MostCount = 1'000'000;
    // Money may be more. Two amounts still add up.
    static constexpr int MostMoney = 999'999'999;

    Fields(QVCoder* coder, Direction direction)
        : m_coder(coder)
        , m_direction(direction)
    { }

    // For what a record does besides, such as mending old saves.
    bool reading() const { return m_direction == Reading; }
    bool writing() const { return m_direction == Writing; }
    QVCoder* coder() const { return m_coder; }

    // Bools, whole numbers, enumerations, floats, doubles, std::string, masked counters.
    template <class T> void operator()(Key key, T& member, std::type_identity_t<Plain<T>> missing)
    {
        if constexpr (std::is_enum_v<T>) {
            int number = int(member);
            carry(key, number, int(missing));
            member = T(number);
        } else {
            Plain<T> value = member;
            carry(key, value, missing);
            if (reading())
                member = value;
        }
    }

    // The same where a save that lacks the key leaves what a fresh record starts with.
    template <class T> void operator()(Key key, T& member) { (*this)(key, member, Plain<T>(member)); }

    // A value that is more than one number carries itself, under keys of its own that begin with this one.
    template <class T>
    requires requires(T& value, Fields& f, Key key) { value.fields(f, key); }
    void operator()(Key key, T& value) { value.fields(*this, key); }

    template <class T> void money(Key key, T& member)
    {
        int amount = member;
        carry(key, amount, amount, MostMoney);
        member = amount;
    }

    // A text that may be null: then it is not written, and one that a save lacks leaves the member as it is.
    void operator()(Key key, stage::Ref<stage::Text>& text);

    // A record of its own; likewise.
    template <class T> void operator()(Key key, stage::Ref<T>& record)
    {
        if (writing())
            m_coder->encodeObjectForKey(record, key);
        else if (auto* saved = m_coder->decodeObjectForKey(key))
            record = restored<T>(saved);
    }

    // Records in their order: f.records("CardsArray", cards). An empty saved collection leaves the record's own as it
    // is, here and below.
    template <class T> void records(Key key, std::vector<stage::Ref<T>>& list)
    {
        if (writing()) {
            auto* all = stage::Array::create();
            for (const auto& record : list)
                all->add(record);
            return m_coder->encodeArrayForKey(all, key);
        }
        auto* saved = m_coder->decodeArrayForKey(key);
        if (!saved || saved->isEmpty())
            return;
        list.clear();
        for (auto& coder : stage::each<QVCoder>(saved))
            list.emplace_back(restored<T>(coder));
    }

    // Records by id. Int keys come back as texts, so each record is filed anew under what `id`, its getter or member,
    // answers: f.records<FishData>("AllFishDic", fish, &FishData::getFishID).
    template <class T, class Id> void records(Key key, stage::Ref<stage::Dictionary>& byId, Id id)
    {
        file<T>(key, byId, [&](const std::string&, T* record) { byId->set(std::invoke(id, record), record); });
    }

    // Records by text, which keep their keys.
    template <class T> void recordsByText(Key key, stage::Ref<stage::Dictionary>& byText)
    {
        file<T>(key, byText, [&](const std::string& text, T* record) { byText->set(text, record); });
    }

private:
    template <class T> static T* restored(QVCoder* saved)
    {
        T* record = T::create();
        record->initWithCoder(saved);
        return record;
    }

    template <class T, class Store> void file(Key key, stage::Ref<stage::Dictionary>& records, Store store)
    {
        if (writing())
            return m_coder->encodeDictionaryForKey(records, key);
        auto* saved = m_coder->decodeDictionaryForKey(key);
        if (!saved || saved->isEmpty())
            return;
        records = stage::Dictionary::create();
        for (const auto& entry : *saved) {
            if (auto* coder = stage::as<QVCoder>(entry.value.get()))
                store(entry.text, restored<T>(coder));
        }
    }

    template <class T> void carry(Key key, T& value, T missing)
    {
        if (writing())
            m_coder->encode(value, key);
        else
            value = m_coder->decode(key, missing);
    }
    void carry(Key key, int& value, int missing, int most = MostCount);
    void carry(Key key, std::string& value, const std::string& missing);

    QVCoder* m_coder;
    Direction m_direction;
};

}
