/*
 * Wraps a bitmap font label in a node that outlives it. The node keeps the text's id, font, line
 * width and spacing, and build() makes a new child from them at the start, after a setter changes
 * the layout and when the language changes. Each build ends by scaling the node to the width
 * limit, if there is one.
 */
#include "framework/widgets/QVLanguageFitLabelBMFont.h"

#include "framework/core/QVLanguageHelper.h"
#include "framework/core/QVLocalizedString.h"

using namespace stage;
using namespace quorvane;

bool QVLanguageFitLabelBMFont::init(QVLabelStyleType style, std::string_view textId, Align align, float lineWidth)
{
    m_style = style;
    m_textId = textId;
    m_align = align;
    m_lineWidth = lineWidth;
    setAnchor({ 0.5f, 0.5f });
    setCascadesOpacity(true);
    setCascadesColor(true);
    build();
    observeAlways(kLanguageDidChangedNotification, [this] { build(); });
    return Node::init();
}

bool QVLanguageFitLabelBMFont::init(std::string_view fontBase, std::string_view textId, Align align, float lineWidth)
{
    // Must be set before the other init, which builds the label at once and would otherwise take
    // the style's font.
    m_fontBase = fontBase;
    return init(QVLabelStyleType::Plain, textId, align, lineWidth);
}

void QVLanguageFitLabelBMFont::build()
{
    removeAllChildren();
    auto set = [this](const auto& font) {
        return QVLabelBMFont::createWithBMFontFitLanguage(font, gameText(m_textId), m_align, m_lineWidth);
    };
    auto* label = m_fontBase.empty() ? set(m_style) : set(m_fontBase);
    // Without a label the node stays empty and keeps its former content size.
    if (!label)
        return;
    label->setLineSpacing(m_lineSpacing);
    Size size = label->getContentSize();
    setContentSize(size);
    // Korean letters hang lower in their line.
    label->setPosition(
        { size.width / 2, size.height * (QVLanguageHelper::getCurrentLanguage() == Korean ? 0.57f : 0.5f) });
    addChild(label);
    setFitMaxWidth(m_fitWidth);
}

void QVLanguageFitLabelBMFont::setLineWidth(float points)
{
    m_lineWidth = points;
    build();
}

void QVLanguageFitLabelBMFont::setLineSpacing(float points)
{
    m_lineSpacing = points;
    build();
}

void QVLanguageFitLabelBMFont::setOriginScale(float scale)
{
    m_originScale = scale;
    fit();
}

void QVLanguageFitLabelBMFont::setFitMaxWidth(float width)
{
    m_fitWidth = width;
    if (width > 0)
        fit();
}

void QVLanguageFitLabelBMFont::fit()
{
    float width = storedSize().width;
    // The limit is compared with the unscaled width, and the origin scale comes on top. With a
    // limit of 200 and an origin scale of 1.5, a text 250 wide gets 1.5 * 200 / 250 = 1.2; one 180
    // wide keeps 1.5.
    setScale(m_fitWidth > 0 && width > m_fitWidth ? m_originScale * m_fitWidth / width : m_originScale);
}
