/*
 * Splits and replaces text, and reads points and rectangles from their written form. The splitters
 * build on one another: splitStr() cuts, split() adds the rules for empty input and empty pieces,
 * and splitWithFormString() uses it for a pair in braces. Vec2FromString() reads one such pair and
 * RectFromString() two, so both give zero as soon as a pair is malformed.
 */
#include "framework/core/QVStringUtil.h"

using namespace stage;

namespace quorvane {

void QVStringUtil::splitStr(std::string_view text, std::string_view separator, std::vector<std::string>& pieces)
{
    // There is one piece more than separators found: "a,,b" gives a, an empty one and b. An empty
    // separator would be found at the same place for ever, so it is not searched for and the text
    // stays whole.
    size_t start = 0;
    for (size_t end; !separator.empty() && (end = text.find(separator, start)) != text.npos;
         start = end + separator.size())
        pieces.emplace_back(text.substr(start, end - start));
    pieces.emplace_back(text.substr(start));
}

std::vector<std::string> QVStringUtil::split(std::string_view text, std::string_view separator, std::string_view empty)
{
    std::vector<std::string> pieces;
    // splitStr() would give one piece here instead of none.
    if (text.empty() || separator.empty())
        return pieces;
    splitStr(text, separator, pieces);
    for (auto& piece : pieces) {
        if (piece.empty())
            piece = empty;
    }
    return pieces;
}

Array* QVStringUtil::componentsSeparatedByString(Text* text, std::string_view separator)
{
    if (!text || text->str().empty())
        return nullptr;
    // The array holds the given text itself, not a copy.
    if (separator.empty())
        return Array::of({ text });
    auto* components = Array::create();
    for (auto& piece : split(text->str(), separator)) {
        if (!piece.empty())
            components->add(Text::create(std::move(piece)));
    }
    return components;
}

void QVStringUtil::replaceStringWithString(Text* text, std::string_view find, std::string_view replace)
{
    if (!text || find.empty())
        return;
    std::string result = text->str();
    // Stepping over what was put in lets "a" become "aa" without looping for ever.
    for (size_t at = 0; (at = result.find(find, at)) != result.npos; at += replace.size())
        result.replace(at, find.size(), replace);
    text->set(std::move(result));
}

Text* QVStringUtil::stringByReplacingOccurrencesOfString(
    const Text* text, std::string_view find, std::string_view replace)
{
    if (!text)
        return nullptr;
    auto* result = text->copy();
    replaceStringWithString(result, find, replace);
    return result;
}

bool QVStringUtil::splitWithFormString(std::string_view text, std::vector<std::string>& pieces)
{
    pieces.clear();
    size_t open = text.find('{');
    size_t close = text.find('}', open);
    if (open == text.npos || close == text.npos)
        return false;
    auto inner = text.substr(open + 1, close - open - 1);
    // A second opening brace leaves the list empty, which fails the count below.
    if (inner.find('{') == inner.npos)
        pieces = split(inner, ",");
    bool valid = pieces.size() == 2 && !pieces[0].empty() && !pieces[1].empty();
    if (!valid)
        pieces.clear();
    return valid;
}

Point QVStringUtil::Vec2FromString(std::string_view text)
{
    std::vector<std::string> pieces;
    if (!splitWithFormString(text, pieces))
        return {};
    return { float(readNumber(pieces[0])), float(readNumber(pieces[1])) };
}

Rect QVStringUtil::RectFromString(std::string_view text)
{
    size_t open = text.find('{');
    size_t close = open;
    // The third closing brace ends the outer pair: in {{1,2},{3,4}} they are at 5, 11 and 12.
    for (int i = 0; i < 3 && close != text.npos; ++i)
        close = text.find('}', close + 1);
    if (close == text.npos)
        return {};
    auto inner = text.substr(open + 1, close - open - 1);
    // The comma after the first closing brace, not the one inside the origin.
    size_t comma = inner.find(',', inner.find('}'));
    std::vector<std::string> origin, size;
    if (comma == inner.npos || !splitWithFormString(inner.substr(0, comma), origin)
        || !splitWithFormString(inner.substr(comma + 1), size))
        return {};
    return { float(readNumber(origin[0])), float(readNumber(origin[1])), float(readNumber(size[0])),
        float(readNumber(size[1])) };
}

}
