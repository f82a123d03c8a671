#include "hub/settings/LanguageNodeItem.h"

#include "kit/Words.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

bool LanguageNodeItem::init(QVLanguageType language, const char* code, Callback pressed)
{
    if (!ShrinkingItem::init({ 277_px, 102_px }, std::move(pressed)))
        return false;
    m_language = language;
    m_normal
        = buttonFace("LanguageLayer/btn.png", picture(format("LanguageLayer/%sText.png", code))).on(this).centred();
    auto ticked = row(
        6_px, { picture("LanguageLayer/selectedIcon.png"), picture(format("LanguageLayer/%sText_Gray.png", code)) });
    m_chosen = buttonFace("LanguageLayer/btn_Gray.png", ticked, 0.54f).on(this).centred();
    if (!m_normal || !m_chosen)
        return false;
    refresh();
    observe(kLanguageDidChangedNotification, [this] { refresh(); });
    return true;
}

void LanguageNodeItem::refresh()
{
    bool inForce = m_language == QVLanguageHelper::getCurrentLanguage();
    m_normal->setVisible(!inForce);
    m_chosen->setVisible(inForce);
}
