#include "tools/pack/Drawings.h"

#include "tools/pack/Colours.h"
#include "tools/pack/Fonts.h"
#include "tools/pack/Outline.h"
#include "tools/pack/Texts.h"
#include "tools/pack/fonts/Labels.h"
#include "tools/pack/fonts/Utf8.h"

#include <algorithm>
#include <cmath>
#include <librsvg/rsvg.h>
#include <rapidjson/document.h>
#include <set>

namespace pack {

static const char svgStart[] = "<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\"";

// These words place a layer or change it as a whole; all others go into its template.
static const std::set<std::string> placing = { "at", "size", "scale", "turn", "flip", "opacity", "hue", "silver",
    "haze", "paint", "ink", "rim", "blur", "stand" };

static std::string number(float value)
{
    char text[32];
    std::snprintf(text, sizeof text, "%g", double(value));
    return text;
}

static std::string attribute(const std::string& name, float value) { return " " + name + "=\"" + number(value) + "\""; }

// The parts of a recipe between `separator`, each trimmed; what stands in parentheses stays together.
static std::vector<std::string> split(const std::string& text, std::string_view separator)
{
    std::vector<std::string> parts(1);
    int depth = 0;
    for (size_t i = 0; i < text.size(); i++) {
        depth += (text[i] == '(') - (text[i] == ')');
        if (depth > 0 || text.compare(i, separator.size(), separator) != 0) {
            parts.back() += text[i];
            continue;
        }
        parts.emplace_back();
        i += separator.size() - 1;
    }
    std::erase_if(parts, [](const std::string& part) { return part.find_first_not_of(' ') == std::string::npos; });
    return parts;
}

static std::string word(const std::map<std::string, std::string>& words, const std::string& name)
{
    auto found = words.find(name);
    return found == words.end() ? "" : found->second;
}

// The outermost element of a drawing: what its tag says, and what stands between its tags.
namespace {
struct Root {
    std::map<std::string, std::string> attributes;
    std::string body;

    explicit Root(const std::string& drawing)
    {
        size_t open = drawing.find("<svg"), close = drawing.find('>', open), end = drawing.rfind("</svg>");
        for (size_t at = open + 4; (at = drawing.find("=\"", at)) < close;) {
            size_t name = drawing.find_last_of(" \n", at) + 1, quote = drawing.find('"', at + 2);
            attributes[drawing.substr(name, at - name)] = drawing.substr(at + 2, quote - at - 2);
            at = quote;
        }
        body = drawing.substr(close + 1, end - close - 1);
    }
    float value(const std::string& name) const { return std::strtof(word(attributes, name).c_str(), nullptr); }
};
}

// Several copies of one drawing in a document must not share their ids.
static std::string renameIds(std::string drawing, const std::string& ending)
{
    for (const std::string mark : { " id=\"", "url(#", "href=\"#" }) {
        for (size_t at = 0; (at = drawing.find(mark, at)) != std::string::npos;) {
            at = drawing.find_first_of("\")", at + mark.size());
            drawing.insert(at, ending);
        }
    }
    return drawing;
}

std::nullopt_t Drawings::fail(const std::string& fault)
{
    job.fail(where + ": " + fault);
    return std::nullopt;
}

// content/drawings/words.txt names sets of words, one a line; a set may name others.
bool Drawings::addWords(const std::string& set, Words& words)
{
    if (sets.empty()) {
        const std::string* text = job.read("drawings/words.txt");
        if (!text)
            return false;
        for (const std::string& line : split(*text, "\n"))
            if (size_t end = line.find(' '); line[0] != '#' && end != std::string::npos)
                sets[line.substr(0, end)] = line.substr(end + 1);
    }
    auto found = sets.find(set);
    if (found == sets.end()) {
        fail("no set of words is called '" + set + "'");
        return false;
    }
    return addWordList(found->second, words);
}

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
    static const std::string file = "packages/@iconify-json/noto/icons.json";
    const std::string* text = job.read(file);
    if (!text)
        return std::nullopt;
    // Parsed once for all jobs; `text` stays where it is as long as the packer runs.
    static const rapidjson::Document* library = [](const std::string& text) {
        auto* document = new rapidjson::Document;
        document->Parse(text.data(), text.size());
        return document;
    }(*text);
    const auto& icons = (*library)["icons"];
    auto icon = icons.FindMember(name.c_str());
    if (icon == icons.MemberEnd())
        return fail("the emoji library has no '" + name + "'");
    return svgStart + std::string(" width=\"128\" height=\"128\">") + icon->value["body"].GetString() + "</svg>";
}

// A text as a plain shape, cropped to its ink: {{fill}}, {{em}}, and {{narrow}}, its width against the font's own.
std::optional<std::string> Drawings::letters(const std::string& text, const Words& words)
{
    auto fill = this->fill("{{fill}}", "letters:" + text, words), em = this->fill("{{em}}", "letters:" + text, words);
    if (!fill || !em)
        return std::nullopt;
    static const std::string font = "packages/@fontsource/nunito/files/nunito-latin-900-normal.woff";
    auto shape = outline(job, font, text, std::strtof(em->c_str(), nullptr));
    if (!shape)
        return std::nullopt;
    std::string narrow = words.contains("narrow") ? words.at("narrow") : "1";
    float width = shape->right - shape->left, height = shape->bottom - shape->top;
    return svgStart + attribute("width", width * std::strtof(narrow.c_str(), nullptr)) + attribute("height", height)
        + " preserveAspectRatio=\"none\" viewBox=\"" + number(shape->left) + " " + number(shape->top) + " "
        + number(width) + " " + number(height) + "\"><path fill=\"" + *fill + "\" d=\"" + shape->path + "\"/></svg>";
}

static std::string languageOf(const std::map<std::string, std::string>& words)
{
    std::string language = word(words, "language");
    return language.empty() ? "En" : language;
}

// A text in the colours of a label style.
std::optional<std::string> Drawings::label(
    const std::string& text, Label (LabelStyle::*box)(const Outline&) const, const Words& words)
{
    auto files = fontFiles(job, languageOf(words));
    if (!files)
        return std::nullopt;
    LabelStyle style(job, words);
    auto shape = Typeface(job, *files).outline(pack::letters(text), style.em(), letterSpacing);
    return shape ? std::optional((style.*box)(*shape).svg) : std::nullopt;
}

// What "word", "word+12" or "word-12" stands for. A word in parentheses is a drawing of its own, which may use the same
// words.
std::optional<std::string> Drawings::value(const std::string& place, const std::string& name, Words words)
{
    size_t sign = std::min(place.find_first_of("+-"), place.size());
    auto found = words.find(place.substr(0, sign));
    if (found == words.end())
        return fail("'" + name + "' needs the word '" + place + "'");
    std::string text = found->second;
    words.erase(found);
    if (text.starts_with('('))
        return layers(text.substr(1, text.size() - 2), words, nullptr);
    auto filled = fill(text, name, words);
    if (filled && sign < place.size())
        return number(std::strtof(filled->c_str(), nullptr) + std::strtof(place.c_str() + sign, nullptr));
    return filled;
}

// Puts words into the places of a template or of another word.
std::optional<std::string> Drawings::fill(const std::string& text, const std::string& name, const Words& words)
{
    std::string out;
    size_t from = 0;
    for (size_t open; (open = text.find("{{", from)) != std::string::npos;) {
        size_t close = text.find("}}", open);
        auto filled = value(text.substr(open + 2, close - open - 2), name, words);
        if (!filled)
            return std::nullopt;
        out.append(text, from, open - from).append(*filled);
        from = close + 2;
    }
    return out.append(text, from);
}

// The recipe "cards/ace" is the line "ace" of the list drawings/cards.txt.
const Recipe* Drawings::listed(const std::string& name)
{
    std::string list = name.substr(0, name.find('/'));
    if (!lists.contains(list) && job.has("drawings/" + list + ".txt"))
        for (const Recipe& recipe : recipes(job, "drawings/" + list + ".txt").value_or(std::vector<Recipe> {}))
            lists[list][recipe.name] = recipe;
    auto found = lists[list].find(name.substr(std::min(name.size(), list.size() + 1)));
    return found == lists[list].end() ? nullptr : &found->second;
}

std::optional<std::string> Drawings::source(const std::string& name, const Words& words)
{
    if (name.starts_with("noto:"))
        return emoji(name.substr(5));
    if (name.starts_with("letters:"))
        return letters(name.substr(8), words);
    if (name.starts_with("digit:"))
        return label(name.substr(6), &LabelStyle::digit, words);
    if (name.starts_with("text:")) {
        auto text = textOf(job, name.substr(5), languageOf(words));
        return text ? label(*text, &LabelStyle::caption, words) : std::nullopt;
    }

    if (const Recipe* recipe = listed(name)) {
        auto body = layers(recipe->text, words, &recipe->size);
        if (!body)
            return std::nullopt;
        return svgStart + attribute("width", recipe->size.width) + attribute("height", recipe->size.height) + ">"
            + *body + "</svg>";
    }
    if (!job.has("drawings/" + name + ".svg"))
        return fail("no drawing is called '" + name + "'");
    const std::string* file = job.read("drawings/" + name + ".svg");
    // The comment on top of a template speaks of its words.
    size_t start = file->find("<svg");
    return fill(file->substr(start), name, words);
}

std::optional<std::string> Drawings::layer(const std::vector<std::string>& parts, Words words, const Size* canvas)
{
    Words own;
    for (const std::string& key : placing)
        words.erase(key);
    for (size_t i = 1; i < parts.size(); i++) {
        size_t equals = parts[i].find('=');
        std::string key = parts[i].substr(0, equals);
        if (placing.contains(key))
            own[key] = equals == std::string::npos ? "1" : parts[i].substr(equals + 1);
        else if (equals != std::string::npos)
            words[key] = parts[i].substr(equals + 1);
        else if (!addWords(key, words))
            return std::nullopt;
    }

    for (auto& [key, value] : own) {
        auto filled = fill(value, parts[0], words);
        if (!filled)
            return std::nullopt;
        value = *filled;
    }

    Size size {};
    if (own.contains("size") && std::sscanf(own["size"].c_str(), "%fx%f", &size.width, &size.height) == 1)
        size.height = 0;
    if (Size asked = size.height ? size : canvas ? *canvas : Size {}; asked.height) {
        float scale = own.contains("scale") ? std::strtof(own["scale"].c_str(), nullptr) : 1;
        words["width"] = number(asked.width / scale);
        words["height"] = number(asked.height / scale);
        words["radius"] = number(std::min(asked.width, asked.height) / scale / 2);
    }
    auto drawing = source(parts[0], words);
    if (!drawing)
        return std::nullopt;
    if (own.contains("hue"))
        drawing = turnHue(*drawing, std::stof(own["hue"]));
    if (own.contains("silver"))
        drawing = silver(*drawing);
    if (own.contains("paint"))
        drawing = paint(*drawing, own["paint"]);

    std::string copy = "-" + std::to_string(++copies);
    drawing = renameIds(std::move(*drawing), copy);

    Root root(*drawing);
    float x = root.value("x"), y = root.value("y"), width = root.value("width"), height = root.value("height");
    bool elastic = word(root.attributes, "width").ends_with('%');
    if (elastic && !size.width)
        return drawing;
    Size natural { width, height };
    if (!size.width && canvas)
        size = *canvas;
    if (size.width) {
        float scale = size.height ? std::min(size.width / width, size.height / height) : size.width / width;
        width *= scale;
        height *= scale;
    }
    if (float left, top; own.contains("at")) {
        if (std::sscanf(own["at"].c_str(), "%f,%f", &left, &top) != 2)
            return fail("at=" + own["at"] + " is not a place");
        x = left - width / 2;
        y = top - height / 2;
    } else if (canvas) {
        x = (canvas->width - width) / 2;
        y = (canvas->height - height) / 2;
    }
    std::string view = word(root.attributes, "viewBox");
    if (view.empty())
        view = "0 0 " + number(natural.width) + " " + number(natural.height);
    std::string aspect = word(root.attributes, "preserveAspectRatio");
    std::string out = "<svg" + attribute("x", x) + attribute("y", y) + attribute("width", width)
        + attribute("height", height) + " overflow=\"visible\" viewBox=\"" + view + "\""
        + (aspect.empty() ? "" : " preserveAspectRatio=\"" + aspect + "\"") + ">" + root.body + "</svg>";

    if (own.contains("ink"))
        out = "<g fill=\"" + own["ink"] + "\" stroke=\"" + own["ink"] + "\">" + out + "</g>";
    std::string middle = number(x + width / 2) + " " + number(y + height / 2);
    if (own.contains("flip"))
        out = "<g transform=\"translate(" + number(2 * x + width) + " 0) scale(-1 1)\">" + out + "</g>";
    // A flat shadow on the ground below its feet.
    if (own.contains("stand"))
        out = "<ellipse fill=\"#7a5220\" opacity=\".28\"" + attribute("cx", x + width / 2)
            + attribute("cy", y + height * .95f) + attribute("rx", width * .46f) + attribute("ry", width * .07f) + "/>"
            + out;
    if (own.contains("turn"))
        out = "<g transform=\"rotate(" + own["turn"] + " " + middle + ")\">" + out + "</g>";
    if (own.contains("haze"))
        out = renameIds(paint(out, own["haze"]), "h") + "<g opacity=\".32\">" + out + "</g>";
    if (own.contains("rim"))
        out = "<g stroke=\"#fff\" stroke-linejoin=\"round\" stroke-width=\"" + own["rim"] + "\">"
            + renameIds(paint(out, "#fff"), "r") + "</g>" + out;
    if (own.contains("blur")) {
        std::string id = "blur" + copy;
        out = "<filter id=\"" + id
            + "\" x=\"-50%\" y=\"-50%\" width=\"200%\" height=\"200%\"><feGaussianBlur stdDeviation=\"" + own["blur"]
            + "\"/></filter><g filter=\"url(#" + id + ")\">" + out + "</g>";
    }
    if (own.contains("opacity"))
        out = "<g opacity=\"" + own["opacity"] + "\">" + out + "</g>";
    return out;
}

std::optional<std::string> Drawings::layers(const std::string& text, const Words& words, const Size* canvas)
{
    std::string out;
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
    where = recipe.where;
    copies = 0;
    if (recipe.size.width == 0) {
        auto first = layers(split(recipe.text, " + ").at(0), {}, nullptr);
        if (!first)
            return std::nullopt;
        Root own(*first);
        recipe.size = { std::ceil(own.value("width")), std::ceil(own.value("height")) };
    }
    auto body = layers(recipe.text, {}, &recipe.size);
    if (!body)
        return std::nullopt;
    recipe.size.width += float(2 * margin);
    recipe.size.height += float(2 * margin);
    std::string corner = number(float(-margin)), width = number(recipe.size.width), height = number(recipe.size.height);
    return svgStart + std::string(" width=\"") + width + "\" height=\"" + height + "\" viewBox=\"" + corner + " "
        + corner + " " + width + " " + height + "\">" + *body + "</svg>";
}

std::optional<Picture> Drawings::draw(Recipe recipe, int margin)
{
    auto text = svg(recipe, margin);
    if (!text)
        return std::nullopt;
    auto picture = render(*text, recipe.size);
    if (!picture)
        fail("'" + recipe.name + "' cannot be rendered");
    return picture;
}

std::optional<Picture> render(const std::string& svg, Size size)
{
    GInputStream* stream = g_memory_input_stream_new_from_data(svg.data(), gssize(svg.size()), nullptr);
    RsvgHandle* handle
        = rsvg_handle_new_from_stream_sync(stream, nullptr, RSVG_HANDLE_FLAG_UNLIMITED, nullptr, nullptr);
    g_object_unref(stream);
    if (!handle)
        return std::nullopt;

    Picture picture(int(std::lround(size.width)), int(std::lround(size.height)));
    cairo_surface_t* surface
        = cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(picture.pixels.data()),
            CAIRO_FORMAT_ARGB32, picture.width, picture.height, picture.width * 4);
    cairo_t* cairo = cairo_create(surface);
    RsvgRectangle area { 0, 0, double(picture.width), double(picture.height) };
    bool drawn = rsvg_handle_render_document(handle, cairo, &area, nullptr);
    cairo_destroy(cairo);
    cairo_surface_finish(surface);
    cairo_surface_destroy(surface);
    g_object_unref(handle);
    if (!drawn)
        return std::nullopt;
    // cairo keeps blue in the lowest byte.
    for (uint32_t& p : picture.pixels)
        p = (p & 0xff00ff00) | (p & 0xff) << 16 | (p >> 16 & 0xff);
    return picture;
}

}
