/*
 * Turns the words of a layer into SVG text around its drawing. place recolours the drawing,
 * renames its ids, works out its size and middle and wraps its body in a new svg element;
 * withEffects then nests that in further elements. wanted reads the same words to tell which size
 * to ask of a template.
 */
#include "tools/pack/Placing.h"

#include "tools/pack/Colours.h"
#include "tools/pack/Svg.h"

#include <algorithm>
#include <cstdio>
#include <set>

using stage::Point;

namespace pack {

static std::string group(const std::string& attributes, const std::string& inside)
{
    return "<g " + attributes + ">" + inside + "</g>";
}

bool Placing::has(const std::string& word)
{
    static const std::set<std::string> all = { "at", "size", "scale", "turn", "flip", "opacity", "hue", "silver",
        "haze", "paint", "ink", "rim", "blur", "stand" };
    return all.contains(word);
}

// "size=96" leaves the height to the drawing's proportions.
static Size sizeOf(const Words& words)
{
    Size size;
    if (auto found = words.find("size"); found != words.end())
        std::sscanf(found->second.c_str(), "%fx%f", &size.width, &size.height);
    return size;
}

Size Placing::wanted(const Size* canvas) const
{
    Size size = sizeOf(words);
    // A width alone is not enough here: "size=96" falls back to the canvas. With scale=2, a canvas
    // 200 wide then asks for 100.
    if (!size.height)
        size = canvas ? *canvas : Size {};
    return size / numberIn(words, "scale", 1);
}

std::string Placing::recoloured(const std::string& drawing) const
{
    // Only one of the three applies: paint goes before silver, and silver before hue.
    if (on("paint"))
        return paint(drawing, words.at("paint"));
    if (on("silver"))
        return silver(drawing);
    return on("hue") ? turnHue(drawing, numberIn(words, "hue")) : drawing;
}

std::string Placing::place(std::string drawing, const Size* canvas, const std::string& copy) const
{
    drawing = renameIds(recoloured(drawing), copy);
    SvgRoot root(drawing);
    Size size = sizeOf(words);
    // A pattern that stretches to whatever it lies in.
    if (root.text("width").ends_with('%') && !size.width)
        return drawing;

    Size own { root.value("width"), root.value("height") }, shown = own;
    // The canvas is used only where the words give no width.
    if (!size.width && canvas)
        size = *canvas;
    if (size.width) {
        // The smaller ratio fits the whole drawing in: 100x50 into 80x80 gives .8 and shows 80x40.
        // With a width alone, its ratio decides.
        float scale = size.height ? std::min(size.width / own.width, size.height / own.height) : size.width / own.width;
        shown = own * scale;
    }
    // Without "at" and canvas this keeps the drawing's own corner. "at" names the middle, so half
    // the shown size is taken off again below.
    Point middle = Point { root.value("x"), root.value("y") } + shown.centre();
    if (on("at"))
        std::sscanf(words.at("at").c_str(), "%f,%f", &middle.x, &middle.y);
    else if (canvas)
        middle = canvas->centre();

    std::string view = root.text("viewBox"), aspect = root.text("preserveAspectRatio");
    // Without a viewBox the body would keep its own scale. A 100x50 drawing gets "0 0 100 50",
    // which stretches it to the shown size.
    if (view.empty())
        view = "0 0 " + number(own.width) + " " + number(own.height);
    std::string placed = "<svg" + attribute("x", middle.x - shown.width / 2)
        + attribute("y", middle.y - shown.height / 2) + attribute("width", shown.width)
        + attribute("height", shown.height) + " overflow=\"visible\" viewBox=\"" + view + "\""
        + (aspect.empty() ? "" : " preserveAspectRatio=\"" + aspect + "\"") + ">" + root.body + "</svg>";
    return withEffects(placed, middle, shown, copy);
}

// Each step wraps what the earlier ones made, so their order shows. The flip lies inside the turn
// and does not reverse its direction; the ellipse is added after the flip but turns with the
// drawing; blur and opacity take in everything, haze and rim included.
std::string Placing::withEffects(std::string out, Point middle, Size size, const std::string& copy) const
{
    // Inherited from the group, so it reaches only parts that set no fill or stroke of their own.
    if (on("ink"))
        out = group("fill=\"" + words.at("ink") + "\" stroke=\"" + words.at("ink") + "\"", out);
    // Mirrors about the middle: with that at 50, x 30 goes to 100 - 30 = 70.
    if (on("flip"))
        out = group("transform=\"translate(" + number(2 * middle.x) + " 0) scale(-1 1)\"", out);
    if (on("stand"))
        out = "<ellipse fill=\"#7a5220\" opacity=\".28\"" + attribute("cx", middle.x)
            + attribute("cy", middle.y + size.height * .45f) + attribute("rx", size.width * .46f)
            + attribute("ry", size.width * .07f) + "/>" + out;
    if (on("turn"))
        out = group(
            "transform=\"rotate(" + words.at("turn") + " " + number(middle.x) + " " + number(middle.y) + ")\"", out);
    // The painted copy lies below and the drawing shows over it at .32. Both stand in one
    // document, so the copy needs other ids.
    if (on("haze"))
        out = renameIds(paint(out, words.at("haze")), "h") + group("opacity=\".32\"", out);
    // The white copy lies beneath, so the drawing covers the inner half of the stroke and about
    // half its width shows as the rim.
    if (on("rim"))
        out = group("stroke=\"#fff\" stroke-linejoin=\"round\" stroke-width=\"" + words.at("rim") + "\"",
                  renameIds(paint(out, "#fff"), "r"))
            + out;
    // The filter's area reaches half the size beyond each side, as the blur would be cut off at a
    // tighter edge.
    if (on("blur"))
        out = "<filter id=\"blur" + copy + "\" x=\"-50%\" y=\"-50%\" width=\"200%\" height=\"200%\"><feGaussianBlur"
            + attribute("stdDeviation", numberIn(words, "blur")) + "/></filter>"
            + group("filter=\"url(#blur" + copy + ")\"", out);
    return on("opacity") ? group("opacity=\"" + words.at("opacity") + "\"", out) : out;
}

}
