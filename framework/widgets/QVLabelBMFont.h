#pragma once

#include "stage/nodes/Label.h"

namespace quorvane {

// How a text looks. Each style is a bitmap font for each language; Arabic is set from a font file in its likeness.
enum class QVLabelStyleType {
    // Light and without an outline, to be given a colour.
    Plain = 1,
    // White on everything but green: the common one.
    White,
    WhiteOnGreen,
    // Large and golden.
    Title,
};

class QVLabel : public stage::Label {
public:
    using Label::Label;

    // Shrinks the label from its present scale when its own, unscaled width exceeds this one. So the scale comes first,
    // and each text is fitted once.
    void setFitMaxWidth(float width);
};

// The label of every screen.
class QVLabelBMFont : public QVLabel {
public:
    using QVLabel::QVLabel;

    // In the language in force; a language without the font takes the English one, and without that there is no label.
    // Arabic is always centred and never wraps.
    static QVLabelBMFont* createWithBMFontFitLanguage(
        QVLabelStyleType style, std::string_view text, stage::Align align = stage::Align::Left, float lineWidth = 0);
    static QVLabelBMFont* createWithBMFontFitLanguage(
        std::string_view fontBase, std::string_view text, stage::Align align = stage::Align::Left, float lineWidth = 0);
    static QVLabelBMFont* createWithBMFont(
        std::string_view file, std::string_view text, stage::Align align = stage::Align::Left, float lineWidth = 0);

    // The font file for the language in force, or the English one.
    static std::string BMFontPathFitLanguage(std::string_view fontBase, bool fitLanguage);
    static const char* TTFontPathFitLanguage(QVLabelStyleType style);
};

}
