/*
 * Turns trees of dictionaries, arrays, values and QVCoding objects into plain containers with text
 * keys, and back. An object becomes a small tagged dictionary, whose values its own
 * encodeWithCoder fills in through a fresh coder. Decoding puts a QVCoder in the place of each
 * tagged form, and the caller builds the object from that coder. Both ways are recursive, so a
 * tree must not contain itself.
 */
#include "framework/core/QVCoder.h"

#include "framework/core/QVNull.h"
#include "stage/base/Values.h"

using namespace stage;

namespace quorvane {

// Part of the saved form: with another string here, objects in older saves are no longer
// recognized.
static constexpr char ClassKey[] = "CodingClass";
static constexpr char ClassName[] = "QVCoder";
static constexpr char ValueKey[] = "CodingValue";

QVCoder::QVCoder(Dictionary* values)
    : m_values(values ? values : Dictionary::create())
{ }

void QVCoder::encodeDictionaryForKeyTo(const Dictionary* dictionary, Key key, Dictionary* target)
{
    if (target)
        target->set(key, getEncodeDictionary(dictionary));
}

void QVCoder::encodeArrayForKeyTo(const Array* array, Key key, Dictionary* target)
{
    if (target)
        target->set(key, getEncodeArray(array));
}

void QVCoder::encodeArrayToArray(const Array* array, Array* target)
{
    if (array && target)
        target->add(getEncodeArray(array));
}

void QVCoder::encodeDictionaryToArray(const Dictionary* dictionary, Array* target)
{
    if (dictionary && target)
        target->add(getEncodeDictionary(dictionary));
}

// Numbers, texts and nulls stay the same objects, containers are rebuilt, and the simple value
// types become QVNumber. What is not a QVCoding either comes out null.
static Object* archivable(Object* value)
{
    if (as<QVNumber>(value) || as<Text>(value) || as<QVNull>(value))
        return value;
    if (auto* array = as<Array>(value))
        return QVCoder::getEncodeArray(array);
    if (auto* dictionary = as<Dictionary>(value))
        return QVCoder::getEncodeDictionary(dictionary);
    if (auto* number = as<IntValue>(value))
        return QVNumber::create(number->get());
    if (auto* number = as<FloatValue>(value))
        return QVNumber::create(number->get());
    if (auto* flag = as<BoolValue>(value))
        return QVNumber::create(flag->get());
    return QVCoder::getObjectDictionary(as<QVCoding>(value));
}

Dictionary* QVCoder::getEncodeDictionary(const Dictionary* dictionary)
{
    if (!dictionary)
        return nullptr;
    auto* encoded = Dictionary::create();
    // An int key 7 becomes the text "7" and stays one after decoding, which is why Fields::records
    // files its records anew.
    bool byInt = dictionary->keys() == Dictionary::Keys::Int;
    for (const auto& entry : *dictionary)
        encoded->set(byInt ? std::to_string(entry.number) : entry.text, archivable(entry.value));
    return encoded;
}

Array* QVCoder::getEncodeArray(const Array* array)
{
    if (!array)
        return nullptr;
    auto* encoded = Array::create();
    for (const auto& item : *array) {
        // What cannot be saved is left out, and the items after it move up.
        if (auto* value = archivable(item))
            encoded->add(value);
    }
    return encoded;
}

Dictionary* QVCoder::getObjectDictionary(QVCoding* object)
{
    if (!object)
        return nullptr;
    auto* coder = create();
    object->encodeWithCoder(coder);
    auto* tagged = Dictionary::create();
    tagged->set(ClassKey, Text::create(ClassName));
    tagged->set(ValueKey, coder->m_values);
    return tagged;
}

// The values of a tagged form, or null for any other object.
static Dictionary* taggedValues(Object* value)
{
    auto* dictionary = as<Dictionary>(value);
    auto* name = dictionary ? dictionary->get<Text>(ClassKey) : nullptr;
    return name && name->str() == ClassName ? dictionary->get<Dictionary>(ValueKey) : nullptr;
}

namespace {

// One walk for both ways of decoding. Copying builds new containers and leaves the source alone;
// in place, the given containers are changed and returned. Numbers and texts are shared either
// way.
struct Decoding {
    bool inPlace;

    Object* of(Object* value) const
    {
        // Tags come first, since a tagged form is a dictionary too and would otherwise be decoded
        // as a plain one.
        if (auto* values = taggedValues(value))
            return QVCoder::create(of(values));
        if (auto* dictionary = as<Dictionary>(value))
            return of(dictionary);
        auto* array = as<Array>(value);
        return array ? of(array) : value;
    }

    Dictionary* of(Dictionary* from) const
    {
        auto* to = inPlace ? from : Dictionary::create();
        if (from->keys() != Dictionary::Keys::Text)
            return to;
        for (const auto& entry : *from) {
            Object* value = of(entry.value.get());
            // In place, a nested plain container has changed itself and is still the same pointer,
            // so only a tagged form, now a coder, has to be set.
            if (!inPlace || value != entry.value.get())
                to->set(entry.text, value);
        }
        return to;
    }

    Array* of(Array* from) const
    {
        auto* to = inPlace ? from : Array::create();
        for (int i = 0; i < from->count(); ++i) {
            Object* value = of(from->at(i));
            if (!inPlace)
                to->add(value);
            else if (value != from->at(i))
                to->replace(i, value);
        }
        return to;
    }
};

constexpr Decoding Copying { .inPlace = false }, InPlace { .inPlace = true };

}

Dictionary* QVCoder::getDecodeDictionary(Dictionary* dictionary)
{
    return dictionary ? Copying.of(dictionary) : nullptr;
}
Array* QVCoder::getDecodeArray(Array* array) { return array ? Copying.of(array) : nullptr; }
Dictionary* QVCoder::decodeInPlace(Dictionary* dictionary) { return dictionary ? InPlace.of(dictionary) : nullptr; }

QVCoder* QVCoder::getDecodeObject(Dictionary* dictionary)
{
    return dictionary ? create(getDecodeDictionary(dictionary)) : nullptr;
}

}
