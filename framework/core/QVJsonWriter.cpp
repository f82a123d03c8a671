/*
 * Turns a tree of dictionaries, arrays, texts, numbers and nulls into JSON by recursion. The entry
 * point resets buffer and depth, then write() chooses a form by the class of each value, and the
 * object and array writers call it again for what they hold. Each step appends to the same member
 * string, so one writer handles one call at a time. The first value without a JSON form stops the
 * run.
 */
#include "framework/core/QVJsonWriter.h"

#include "framework/core/QVNull.h"
#include "framework/core/QVNumber.h"
#include "stage/base/Text.h"

#include <cmath>

using namespace stage;

namespace quorvane {

Text* QVJsonWriter::stringWithObject(const Object* object)
{
    clearErrorTrace();
    // A run that failed has returned from inside its brackets without leave() and left half a text
    // behind, so both are reset here.
    m_depth = 0;
    m_out.clear();
    if ((as<Dictionary>(object) || as<Array>(object)) && write(object))
        return Text::create(std::move(m_out));
    addError(Fragment, "Not valid type for JSON");
    return nullptr;
}

bool QVJsonWriter::write(const Object* value)
{
    if (auto* number = as<QVNumber>(value)) {
        switch (number->valueType()) {
        case QVNumber::Bool:
            m_out += number->boolValue() ? "true" : "false";
            break;
        case QVNumber::Int:
            m_out += std::to_string(number->intValue());
            break;
        case QVNumber::Int64:
            m_out += std::to_string(number->int64Value());
            break;
        case QVNumber::Float:
        case QVNumber::Double:
            writeNumber(number->doubleValue());
        }
        return true;
    }
    if (auto* text = as<Text>(value)) {
        writeText(text->str());
        return true;
    }
    if (auto* dictionary = as<Dictionary>(value))
        return writeObject(dictionary);
    if (auto* array = as<Array>(value))
        return writeArray(array);
    if (as<QVNull>(value)) {
        m_out += "null";
        return true;
    }
    addError(Unsupported, "JSON serialisation not supported");
    return false;
}

bool QVJsonWriter::writeObject(const Dictionary* dictionary)
{
    if (!enter())
        return false;
    m_out += '{';
    bool first = true;
    for (const auto& entry : *dictionary) {
        // Tested inside the loop, so an empty dictionary passes as {} whatever its kind of key.
        if (dictionary->keys() != Dictionary::Keys::Text) {
            addError(Unsupported, "JSON object key must be string");
            return false;
        }
        if (!std::exchange(first, false))
            m_out += ',';
        indent();
        writeText(entry.text);
        m_out += humanReadable() ? " : " : ":";
        if (!write(entry.value)) {
            // Each enclosing object adds its own key while the failure travels up, so the trace
            // names the keys that lead to the value.
            addError(Unsupported, "Unsupported value for key " + entry.text + " in object");
            return false;
        }
    }
    leave();
    if (!dictionary->isEmpty())
        indent();
    m_out += '}';
    return true;
}

bool QVJsonWriter::writeArray(const Array* array)
{
    if (!enter())
        return false;
    m_out += '[';
    bool first = true;
    for (const auto& item : *array) {
        if (!std::exchange(first, false))
            m_out += ',';
        indent();
        if (!write(item))
            return false;
    }
    leave();
    if (!array->isEmpty())
        indent();
    m_out += ']';
    return true;
}

void QVJsonWriter::writeText(std::string_view text)
{
    m_out += '"';
    size_t done = 0;
    for (size_t at = 0; at < text.size(); ++at) {
        // Unsigned, so that the bytes of UTF-8 from 0x80 up count as above the space and pass
        // unchanged.
        unsigned char c = text[at];
        if (c >= ' ' && c != '"' && c != '\\')
            continue;
        // Copies the plain run before the special character in one go: for a"b it adds a, then the
        // escaped quote, and the b follows after the loop.
        m_out += text.substr(done, at - done);
        done = at + 1;
        if (c >= ' ') {
            m_out += { '\\', char(c) };
        } else if (size_t letter = std::string_view("\b\t\n\f\r").find(char(c)); letter != std::string_view::npos) {
            // The two lists run in parallel: a tab is found at 1, and "btnfr"[1] is t.
            m_out += { '\\', "btnfr"[letter] };
        } else {
            m_out += format("\\u%04x", c);
        }
    }
    m_out += text.substr(done);
    m_out += '"';
}

// Six digits after the point. JSON has no form for what is not finite; a null makes the reader take its default.
void QVJsonWriter::writeNumber(double value) { m_out += std::isfinite(value) ? numberText(value) : "null"; }

void QVJsonWriter::indent()
{
    if (humanReadable())
        m_out.append("\n").append(m_depth * 2, ' ');
}

}
