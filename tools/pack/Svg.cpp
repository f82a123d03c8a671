/*
 * Handles SVG both as text and as pixels: it writes numbers and attributes, takes the outermost
 * element apart, makes ids distinct and renders a document through librsvg. The text functions
 * search for marks instead of parsing, so they rely on attributes in double quotes.
 */
#include "tools/pack/Svg.h"

#include <cmath>
#include <librsvg/rsvg.h>

namespace pack {

std::string number(float value)
{
    char text[32];
    // Six significant digits without trailing zeros: 2 gives "2" and 0.5 gives "0.5".
    std::snprintf(text, sizeof text, "%g", double(value));
    return text;
}

std::string attribute(const std::string& name, float value) { return " " + name + "=\"" + number(value) + "\""; }

SvgRoot::SvgRoot(const std::string& drawing)
{
    size_t open = drawing.find("<svg"), close = drawing.find('>', open), end = drawing.rfind("</svg>");
    // Stops at the end of the tag. Going on from the closing quote keeps a value from being
    // searched for names.
    for (size_t at = open + 4; (at = drawing.find("=\"", at)) < close;) {
        size_t name = drawing.find_last_of(" \n", at) + 1, quote = drawing.find('"', at + 2);
        attributes[drawing.substr(name, at - name)] = drawing.substr(at + 2, quote - at - 2);
        at = quote;
    }
    body = drawing.substr(close + 1, end - close - 1);
}

std::string renameIds(std::string drawing, const std::string& ending)
{
    // With the ending "_2", id="a" becomes id="a_2" and url(#a) becomes url(#a_2), so references
    // still meet their target.
    for (const std::string mark : { " id=\"", "url(#", "href=\"#" }) {
        for (size_t at = 0; (at = drawing.find(mark, at)) != std::string::npos;) {
            at = drawing.find_first_of("\")", at + mark.size());
            drawing.insert(at, ending);
        }
    }
    return drawing;
}

std::optional<Picture> render(const std::string& svg, Size size, int fineness)
{
    GInputStream* stream = g_memory_input_stream_new_from_data(svg.data(), gssize(svg.size()), nullptr);
    RsvgHandle* handle
        = rsvg_handle_new_from_stream_sync(stream, nullptr, RSVG_HANDLE_FLAG_UNLIMITED, nullptr, nullptr);
    g_object_unref(stream);
    if (!handle)
        return std::nullopt;

    Picture picture(int(std::lround(size.width)), int(std::lround(size.height)), fineness);
    // Cairo draws straight into the picture's pixels, which must therefore outlive the surface.
    cairo_surface_t* surface
        = cairo_image_surface_create_for_data(reinterpret_cast<unsigned char*>(picture.pixels.data()),
            CAIRO_FORMAT_ARGB32, picture.columns(), picture.rows(), picture.columns() * 4);
    cairo_t* cairo = cairo_create(surface);
    RsvgRectangle area { 0, 0, double(picture.columns()), double(picture.rows()) };
    bool drawn = rsvg_handle_render_document(handle, cairo, &area, nullptr);
    cairo_destroy(cairo);
    cairo_surface_finish(surface);
    cairo_surface_destroy(surface);
    g_object_unref(handle);
    if (!drawn)
        return std::nullopt;
    // Cairo has blue in the lowest byte of a pixel; this puts red there.
    swapRedAndBlue(picture.pixels);
    return picture;
}

}
