/*
 * Makes text labels whose font suits the language in force. A style leads through a table to a
 * font base, the base and the language lead to a font file, and createWithBMFont() loads it.
 * Arabic leaves this path: it uses one font file for all styles and imitates the bitmap fonts with
 * size, colour, shadow and outline from the same table.
 */
#include "framework/widgets/QVLabelBMFont.h"

#include "framework/core/QVLanguageHelper.h"
#include "stage/files/Files.h"

using namespace stage;

namespace quorvane {

static constexpr char ArabicFont[] = "Font/FontAr.ttf";

namespace {
struct Style {
    const char* font;
    // How Arabic looks like it.
    float size;
    ColorAlpha color;
    ColorAlpha shadow;
    float blur;
    ColorAlpha outline;
    float outlineWidth;
};
}

static const Style& look(QVLabelStyleType style)
{
    // In the order of QVLabelStyleType; a new style needs its row at the same place.
    static constexpr Style styles[] = {
        { "GameText/GameTextB35", 23, {}, { 233, 249, 255, 255 }, 1, {}, 0 },
        { "GameText/GameTextB45", 33, {}, { 30, 66, 116, 255 }, 2, { 31, 100, 163, 255 }, 2 },
        { "GameText/GameTextG45", 33, {}, { 32, 77, 17, 255 }, 2, { 63, 129, 35, 255 }, 2 },
        { "GameText/GameTextY62", 50, { 255, 229, 0, 255 }, { 143, 42, 18, 255 }, 2, { 143, 42, 18, 255 }, 3 },
    };
    // The styles count from 1. A 0 wraps round to the largest size_t, so it fails the check below
    // like a number too high and gets the first row.
    auto index = size_t(style) - 1;
    return styles[index < std::size(styles) ? index : 0];
}

const char* QVLabelBMFont::TTFontPathFitLanguage(QVLabelStyleType style) { return look(style).font; }

std::string QVLabelBMFont::BMFontPathFitLanguage(std::string_view fontBase, bool fitLanguage)
{
    if (fontBase.empty())
        return {};
    std::string base = std::string(fontBase) + "_";
    std::string own
        = base + std::string(QVLanguageHelper::codes(QVLanguageHelper::getCurrentLanguage()).front()) + ".fnt";
    // The English name is returned without a look at the files, so a font that is lacking shows
    // only when the label loads it.
    return fitLanguage && Files::shared().exists(own) ? own : base + "En.fnt";
}

QVLabelBMFont* QVLabelBMFont::createWithBMFont(
    std::string_view file, std::string_view text, Align align, float lineWidth)
{
    auto* label = pooled(new QVLabelBMFont(align));
    if (!label->setBitmapFont(file))
        return nullptr;
    label->setLineWidth(lineWidth);
    label->setString(text);
    return label;
}

QVLabelBMFont* QVLabelBMFont::createWithBMFontFitLanguage(
    std::string_view fontBase, std::string_view text, Align align, float lineWidth)
{
    return createWithBMFont(BMFontPathFitLanguage(fontBase, true), text, align, lineWidth);
}

QVLabelBMFont* QVLabelBMFont::createWithBMFontFitLanguage(
    QVLabelStyleType style, std::string_view text, Align align, float lineWidth)
{
    const Style& as = look(style);
    if (QVLanguageHelper::getCurrentLanguage() != Arabic)
        return createWithBMFontFitLanguage(as.font, text, align, lineWidth);
    auto* label = pooled(new QVLabelBMFont(Align::Centre));
    label->setFontName(ArabicFont);
    label->setFontSize(as.size);
    label->setTextColor(as.color);
    label->setShadow(as.shadow, { 0, -1 }, as.blur);
    // The first style has an outline width of 0 and so gets none.
    if (as.outlineWidth > 0)
        label->setOutline(as.outline, as.outlineWidth);
    label->setString(text);
    return label;
}

void QVLabel::setFitMaxWidth(float width)
{
    float own = getContentSize().width;
    // A label 200 wide at scale 0.5, fitted to 150, gets 0.375. The width does not include the
    // scale, so a second call would shrink it again. Both axes change by the same factor and keep
    // their proportion.
    if (own > width)
        setScale(getScaleX() * width / own, getScaleY() * width / own);
}

}
