#pragma once

#include "framework/widgets/QVLabelBMFont.h"

// A caption that stays on the screen while the player changes the language: it is set anew and fitted again.
class QVLanguageFitLabelBMFont : public stage::Node {
public:
    static QVLanguageFitLabelBMFont* createWithBMFontFitLanguage(quorvane::QVLabelStyleType style,
        std::string_view textId, stage::Align align = stage::Align::Centre, float lineWidth = 0)
    {
        return stage::make<QVLanguageFitLabelBMFont>(style, textId, align, lineWidth);
    }
    // In a font of its own, which it keeps in every language.
    static QVLanguageFitLabelBMFont* createWithBMFontFitLanguage(std::string_view fontBase, std::string_view textId,
        stage::Align align = stage::Align::Centre, float lineWidth = 0)
    {
        return stage::make<QVLanguageFitLabelBMFont>(fontBase, textId, align, lineWidth);
    }
    bool init(quorvane::QVLabelStyleType style, std::string_view textId, stage::Align align, float lineWidth);
    bool init(std::string_view fontBase, std::string_view textId, stage::Align align, float lineWidth);

    // The scale of a text that needs no fitting.
    float getOriginScale() const { return m_originScale; }
    void setOriginScale(float scale);
    void setLineWidth(float points);
    void setLineSpacing(float points);
    // Of the unscaled text; 0 fits nothing.
    void setFitMaxWidth(float width);
    void setLabelColor(stage::Color color) { setColor(color); }

private:
    void build();
    void fit();

    quorvane::QVLabelStyleType m_style {};
    // Empty for the style's own.
    std::string m_fontBase;
    std::string m_textId;
    stage::Align m_align {};
    float m_lineWidth = 0;
    float m_lineSpacing = 0;
    float m_originScale = 1;
    float m_fitWidth = 0;
};
