/*
 * Builds a language button from two complete faces laid on the same spot, one for the language in
 * force and one for when it is not. Both are made once in init; after that a change of language
 * only swaps which one is visible.
 */
#include "hub/settings/LanguageNodeItem.h"

#include "framework/widgets/Placing.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

static constexpr float FaceMiddle = 0.56f;

// A sign at the left end, and the name in the rest.
static Placed<Picture> face(const char* image, const std::string& sign, const std::string& name)
{
    auto face = picture(image).cascadingOpacity();
    picture(sign).on(face).within(0.17f, FaceMiddle);
    picture(name).on(face).within(0.61f, FaceMiddle);
    return face;
}

bool LanguageNodeItem::init(QVLanguageType language, const char* code, Callback pressed)
{
    ShrinkingItem::init({ 288_px, 98_px }, std::move(pressed));
    m_language = language;
    std::string own = format("LanguageLayer/%s", code);
    m_normal = face("LanguageLayer/btn.png", own + "Fish.png", own + "Text.png").on(this).centred();
    m_chosen = face("LanguageLayer/btn_Gray.png", "LanguageLayer/selectedIcon.png", own + "Text_Gray.png")
                   .on(this)
                   .centred();
    // refresh uses both faces unchecked, so a missing one ends init before it.
    if (!m_normal || !m_chosen)
        return false;
    refresh();
    observe(kLanguageDidChangedNotification, [this] { refresh(); });
    return true;
}

void LanguageNodeItem::refresh()
{
    // Asks the helper instead of remembering a press, so the button that loses the language turns
    // back by itself.
    bool inForce = m_language == QVLanguageHelper::getCurrentLanguage();
    m_normal->setVisible(!inForce);
    m_chosen->setVisible(inForce);
}
