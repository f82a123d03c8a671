#pragma once

#include "framework/core/Property.h"
#include "framework/widgets/QVLabelBMFont.h"

namespace quorvane {

// A label in the device's font with a style's size and effects. A size of 0 takes the style's.
class QVLabelSystemFont : public QVLabel {
public:
    using QVLabel::QVLabel;
    static QVLabelSystemFont* create(QVLabelStyleType style, std::string_view text, float fontSize, stage::Size box,
        stage::Align align, stage::VerticalAlign vertical);
};

// Such a label in a font file that follows the language.
class QVLabelTTF : public QVLabel {
public:
    using QVLabel::QVLabel;
    static QVLabelTTF* createWithTTF(QVLabelStyleType style, std::string_view text, float fontSize, stage::Size box,
        stage::Align align, stage::VerticalAlign vertical);

    static std::string TTFFontPathFitLanguage();

    PROPERTY(QVLabelStyleType, LabelStyleType, m_style) {};
};

}
