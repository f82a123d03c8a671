/*
 * Builds an SVG document from a recipe's text and renders it to pixels. svg() has the text split
 * into layers, layer() separates a drawing's name from its settings, and source() finds the
 * drawing behind the name, which may itself consist of layers, so these functions call one another
 * in a circle. Words travel down with them and fill the {{places}} of templates through fill() and
 * value(). A failure travels back up as an empty optional. svg() sets the location that faults
 * mention and resets the counters for depth and copies, so a drawing has to start there.
 */
#include "tools/pack/Drawings.h"

#include "stage/base/Text.h"
#include "tools/pack/Colours.h"
#include "tools/pack/Fonts.h"
#include "tools/pack/Outline.h"
#include "tools/pack/Placing.h"
#include "tools/pack/Rigs.h"
#include "tools/pack/Svg.h"
#include "tools/pack/Texts.h"
#include "tools/pack/fonts/Labels.h"

#include <algorithm>
#include <cmath>
#include <rapidjson/document.h>

namespace pack {

// Returns nullopt so that a caller with an optional result can report and leave in one statement.
std::nullopt_t Drawings::fail(const std::string& fault)
{
    m_job.fail(m_where + ": " + fault);
    return std::nullopt;
}

// content/drawings/words.txt names sets of words, one a line; a set may name others.
bool Drawings::addWords(const std::string& set, Words& words)
{
    // Read on first use and kept as long as this object. A line without a space is skipped, since
    // it has a name but no words.
    if (m_sets.empty()) {
        auto lines = readLines(m_job, "drawings/words.txt");
        if (!lines)
            return false;
        for (const auto& [line, where] : *lines)
            if (size_t end = line.find(' '); end != std::string::npos)
                m_sets[line.substr(0, end)] = line.substr(end + 1);
    }
    auto found = m_sets.find(set);
    if (found == m_sets.end()) {
        fail("no set of words is called '" + set + "'");
        return false;
    }
    return addWordList(found->second, words);
}

// Entries apply from left to right and a later one overwrites an earlier one: after "em=40 big",
// an em from the set "big" wins. On failure, the entries before the bad one stay in `words`.
bool Drawings::addWordList(const std::string& list, Words& words)
{
    for (const std::string& part : split(list, " ")) {
        size_t equals = part.find('=');
        if (equals != std::string::npos)
            words[part.substr(0, equals)] = part.substr(equals + 1);
        else if (!addWords(part, words))
            return false;
    }
    return true;
}

std::optional<std::string> Drawings::emoji(const std::string& name)
{
    static const std::string File = "packages/@iconify-json/noto/icons.json";
    const std::string* text = m_job.read(File);
    if (!text)
        return std::nullopt;
    // Parsed once for all jobs.
    static const rapidjson::Document* library = [](const std::string& text) {
        // Never freed, because the static pointer serves every later call. C++ lets one thread
        // initialise a local static while others wait, so parallel jobs can share the result.
        auto* document = new rapidjson::Document;
        document->Parse(text.data(), text.size());
        return document;
    }(*text);
    const auto& icons = (*library)["icons"];
    auto icon = icons.FindMember(name.c_str());
    if (icon == icons.MemberEnd())
        return fail("the emoji library has no '" + name + "'");
    return SvgStart + " width=\"128\" height=\"128\">" + icon->value["body"].GetString() + "</svg>";
}

// A text as a plain shape, cropped to its ink: {{fill}}, {{em}}, and {{narrow}}, its width against the font's own.
std::optional<std::string> Drawings::letters(const std::string& text, const Words& words)
{
    // Both are filled before either is checked, so a layer that lacks both words gets both faults
    // at once.
    auto fill = this->fill("{{fill}}", "letters:" + text, words), em = this->fill("{{em}}", "letters:" + text, words);
    if (!fill || !em)
        return std::nullopt;
    static const std::string Font = "packages/@fontsource/nunito/files/nunito-latin-900-normal.woff";
    auto shape = outline(m_job, Font, text, std::strtof(em->c_str(), nullptr));
    if (!shape)
        return std::nullopt;
    float width = shape->right - shape->left, height = shape->bottom - shape->top;
    // The viewBox keeps the shape's own width while the width attribute is scaled, and
    // preserveAspectRatio="none" lets the two differ: a shape 50 wide with narrow=0.8 is squeezed
    // into 40 at full height.
    return SvgStart + attribute("width", width * numberIn(words, "narrow", 1)) + attribute("height", height)
        + " preserveAspectRatio=\"none\" viewBox=\"" + number(shape->left) + " " + number(shape->top) + " "
        + number(width) + " " + number(height) + "\"><path fill=\"" + *fill + "\" d=\"" + shape->path + "\"/></svg>";
}

static std::string languageOf(const Words& words) { return wordIn(words, "language", "En"); }

// A text in the colours of a label style.
std::optional<std::string> Drawings::label(
    const std::string& text, Label (LabelStyle::*box)(const Outline&) const, const Words& words)
{
    auto files = fontFiles(m_job, languageOf(words));
    if (!files)
        return std::nullopt;
    LabelStyle style(m_job, words);
    auto shape = Typeface(m_job, *files).outline(stage::toCodepoints(text), style.em(), LetterSpacing);
    // `box` is the LabelStyle method that source() chose, digit or caption; it turns the bare
    // outline into the finished label.
    return shape ? std::optional((style.*box)(*shape).svg) : std::nullopt;
}

// What "word", "word+12" or "word-12" stands for. A word in parentheses is a drawing of its own, which may use the same
// words.
std::optional<std::string> Drawings::value(const std::string& place, const std::string& name, Words words)
{
    // Without a sign the whole place is the word. The name ends at the first + or -, so a word
    // that is used in places cannot have a hyphen in its name.
    size_t sign = std::min(place.find_first_of("+-"), place.size());
    auto found = words.find(place.substr(0, sign));
    if (found == words.end())
        return fail("'" + name + "' needs the word '" + place + "'");
    std::string text = found->second;
    // `words` is a copy, so the caller keeps the word. Without it, a word whose text refers to
    // itself ends in the fault above instead of endless recursion.
    words.erase(found);
    if (text.starts_with('('))
        return layers(text.substr(1, text.size() - 2), words, nullptr);
    auto filled = fill(text, name, words);
    // strtof reads the sign along with the number: "radius-2" with radius=20 adds -2 and gives 18.
    if (filled && sign < place.size())
        return number(std::strtof(filled->c_str(), nullptr) + std::strtof(place.c_str() + sign, nullptr));
    return filled;
}

// Puts words into the places of a template or of another word.
std::optional<std::string> Drawings::fill(const std::string& text, const std::string& name, const Words& words)
{
    return fillPlaces(text, [&](const std::string& place) { return value(place, name, words); });
}

// The recipe "cards/ace" is the line "ace" of the list drawings/cards.txt.
const Recipe* Drawings::listed(const std::string& name)
{
    std::string list = name.substr(0, name.find('/'));
    // A list is loaded when first needed. The lookup below creates an entry even for a list that
    // is absent or could not be read, so neither is tried again.
    if (!m_lists.contains(list) && m_job.has("drawings/" + list + ".txt"))
        for (const Recipe& recipe : recipes(m_job, "drawings/" + list + ".txt").value_or(std::vector<Recipe> {}))
            m_lists[list][recipe.name] = recipe;
    // The returned pointer stays valid while nested layers load more lists, because inserting into
    // a std::map does not move its elements.
    auto found = m_lists[list].find(name.substr(std::min(name.size(), list.size() + 1)));
    return found == m_lists[list].end() ? nullptr : &found->second;
}

std::optional<std::string> Drawings::source(const std::string& name, const Words& words)
{
    if (name.starts_with("noto:"))
        return emoji(name.substr(5));
    if (name.starts_with("letters:"))
        return letters(name.substr(8), words);
    if (name.starts_with("digit:"))
        return label(name.substr(6), &LabelStyle::digit, words);
    // Both prefixes are five characters long and look up a text by its id in the language of the
    // words; they differ only in the label method.
    if (bool unit = name.starts_with("unit:"); unit || name.starts_with("text:")) {
        auto text = textOf(m_job, name.substr(5), languageOf(words));
        return text ? label(*text, unit ? &LabelStyle::digit : &LabelStyle::caption, words) : std::nullopt;
    }

    // `still` has to outlive the block below, as `recipe` may point into it. Names that are
    // neither a rig nor in a list fall through to a template file.
    auto still = name.starts_with("rig:") ? rigAtRest(m_job, name.substr(4)) : std::nullopt;
    if (const Recipe* recipe = still ? &*still : listed(name)) {
        auto body = layers(recipe->text, words, &recipe->size);
        if (!body)
            return std::nullopt;
        return SvgStart + attribute("width", recipe->size.width) + attribute("height", recipe->size.height) + ">"
            + *body + "</svg>";
    }
    if (!m_job.has("drawings/" + name + ".svg"))
        return fail("no drawing is called '" + name + "'");
    const std::string* file = m_job.read("drawings/" + name + ".svg");
    // The comment on top of a template speaks of its words.
    size_t start = file->find("<svg");
    return fill(file->substr(start), name, words);
}

// `words` is a copy, so what one layer sets does not reach its neighbours. parts[0] is the
// drawing's name, the rest are its settings.
std::optional<std::string> Drawings::layer(const std::vector<std::string>& parts, Words words, const Size* canvas)
{
    Placing placing;
    for (size_t i = 1; i < parts.size(); i++) {
        size_t equals = parts[i].find('=');
        std::string key = parts[i].substr(0, equals),
                    value = equals == std::string::npos ? "" : parts[i].substr(equals + 1);
        // Placing's own keys are taken out first and never become words of the drawing. Of the
        // rest, a part with = is a word and one without is a set.
        if (Placing::has(key))
            placing.words[key] = value;
        else if (equals != std::string::npos)
            words[key] = value;
        else if (!addWords(key, words))
            return std::nullopt;
    }
    // Filled only after all parts are read, so a placing value may use a word that stands further
    // right in the layer.
    for (auto& [key, value] : placing.words) {
        auto filled = fill(value, parts[0], words);
        if (!filled)
            return std::nullopt;
        value = *filled;
    }
    // Lets a template fit the size it is wanted in: for 100 by 40, radius is 20. This comes after
    // the filling above, where width and height still mean those of the surroundings.
    if (Size size = placing.wanted(canvas); size.height) {
        words["width"] = number(size.width);
        words["height"] = number(size.height);
        words["radius"] = number(std::min(size.width, size.height) / 2);
    }

    // Layers may nest 30 deep; a recipe that contains itself stops here. The count is not lowered
    // on this path, which does no harm since svg() resets it.
    if (++m_depth > 30)
        return fail("'" + parts[0] + "' is drawn within itself");
    auto drawing = source(parts[0], words);
    m_depth--;
    if (!drawing)
        return std::nullopt;
    // Each placed layer gets its own suffix, -1, -2 and so on, inner layers before the one that
    // holds them. As svg() restarts the count, the same recipe gives the same suffixes again.
    return placing.place(*drawing, canvas, "-" + std::to_string(++m_copies));
}

std::optional<std::string> Drawings::layers(const std::string& text, const Words& words, const Size* canvas)
{
    std::string out;
    // The spaces matter: "radius+12" stays within its layer. SVG paints in document order, so
    // later layers cover earlier ones.
    for (const std::string& part : split(text, " + ")) {
        auto drawn = layer(split(part, " "), words, canvas);
        if (!drawn)
            return std::nullopt;
        out += *drawn;
    }
    return out;
}

std::optional<std::string> Drawings::svg(Recipe& recipe, int margin)
{
    m_where = recipe.where;
    m_copies = m_depth = 0;
    // A recipe without a size takes that of its first layer, which is drawn once just to be
    // measured; 63.2 by 40 becomes 64 by 40.
    if (recipe.size.width == 0) {
        auto first = layers(split(recipe.text, " + ").at(0), {}, nullptr);
        if (!first)
            return std::nullopt;
        SvgRoot own(*first);
        recipe.size = { std::ceil(own.value("width")), std::ceil(own.value("height")) };
    }
    auto body = layers(recipe.text, recipe.words, &recipe.size);
    if (!body)
        return std::nullopt;
    // Enlarged only after the layers are drawn, so they are placed as if there were no margin.
    // With 100 by 60 and a margin of 4, the size becomes 108 by 68 and the viewBox starts at -4
    // -4. The caller's recipe keeps the enlarged size.
    recipe.size.width += float(2 * margin);
    recipe.size.height += float(2 * margin);
    std::string corner = number(float(-margin)), width = number(recipe.size.width), height = number(recipe.size.height);
    return SvgStart + " width=\"" + width + "\" height=\"" + height + "\" viewBox=\"" + corner + " " + corner + " "
        + width + " " + height + "\">" + *body + "</svg>";
}

std::optional<Picture> Drawings::draw(Recipe recipe, int fineness, int margin)
{
    auto text = svg(recipe, margin);
    if (!text)
        return std::nullopt;
    // svg() has completed recipe.size, margin included, so it has to run before this. The recipe
    // is a copy, and the caller's stays unchanged.
    auto picture = render(*text, recipe.size, fineness);
    if (!picture)
        fail("'" + recipe.name + "' cannot be rendered");
    return picture;
}

}
