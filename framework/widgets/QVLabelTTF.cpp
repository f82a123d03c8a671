/*
 * Builds two kinds of styled label, one in the system's Arial and one in a font file that follows
 * the language. Both creators work in the same order: font, size from the style, box, effects and
 * the text last. They share the size table and the white look, so a style keeps its size whichever
 * font it is set in.
 */
#include "framework/widgets/QVLabelTTF.h"

#include "framework/core/QVLanguageHelper.h"
#include "stage/files/Files.h"

using namespace stage;

namespace quorvane {

static float fontSizeOf(QVLabelStyleType style, float given)
{
    // A positive size wins over the style's. With 0, White gives 33 and Plain 23, while another
    // style hands the 0 back unchanged.
    if (given > 0)
        return given;
    return style == QVLabelStyleType::White ? 33 : style == QVLabelStyleType::Plain ? 23 : given;
}

static void lookWhite(Label* label)
{
    label->setShadow({ 30, 66, 116, 255 }, { 0, -1 }, 2);
    label->setOutline({ 31, 100, 163, 255 }, 2);
}

QVLabelSystemFont* QVLabelSystemFont::create(
    QVLabelStyleType style, std::string_view text, float fontSize, Size box, Align align, VerticalAlign vertical)
{
    auto* label = pooled(new QVLabelSystemFont(align, vertical));
    label->setFontName("Arial");
    label->setFontSize(fontSizeOf(style, fontSize));
    // Styles other than these two get no outline or shadow.
    if (style == QVLabelStyleType::Plain)
        label->setOutline({ 233, 249, 255, 255 }, 1);
    else if (style == QVLabelStyleType::White)
        lookWhite(label);
    label->setBox(box);
    label->setString(text);
    return label;
}

std::string QVLabelTTF::TTFFontPathFitLanguage()
{
    static constexpr char English[] = "Font/BangoPro_En.ttf";
    auto file = [] {
        switch (QVLanguageHelper::getCurrentLanguage()) {
        case ChineseSimplified:
        case ChineseTraditional:
            return "Font/Font_Zht.ttf";
        case Russian:
            return "Font/Font_Ru.ttf";
        case Thai:
        case Arabic:
            return "Font/Font_Th.ttf";
        case Japanese:
            return "Font/Font_Ja.ttf";
        case Korean:
            return "Font/Font_Ko.ttf";
        default:
            return English;
        }
    }();
    // A language whose file is absent falls back to the English font. That one is returned
    // unchecked, so callers must test the result themselves, as createWithTTF does.
    return Files::shared().exists(file) ? file : English;
}

QVLabelTTF* QVLabelTTF::createWithTTF(
    QVLabelStyleType style, std::string_view text, float fontSize, Size box, Align align, VerticalAlign vertical)
{
    std::string font = TTFFontPathFitLanguage();
    // Callers must be ready for null when not even the English font is there.
    if (!Files::shared().exists(font))
        return nullptr;
    auto* label = pooled(new QVLabelTTF(align, vertical));
    label->setFontName(font);
    label->setFontSize(fontSizeOf(style, fontSize));
    label->setBox(box);
    label->setLabelStyleType(style);
    if (style == QVLabelStyleType::White) {
        auto language = QVLanguageHelper::getCurrentLanguage();
        // White Chinese and Japanese text is set 5 closer; in other languages the spacing is 0.
        bool dense = language == ChineseSimplified || language == ChineseTraditional || language == Japanese;
        label->setLetterSpacing(dense ? -5 : 0);
        lookWhite(label);
    }
    label->setString(text);
    return label;
}

}
