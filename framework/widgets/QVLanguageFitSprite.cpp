/*
 * Looks up the frame for a prefix in the language in force, and again from the stored prefix when
 * the language changes.
 */
#include "framework/widgets/QVLanguageFitSprite.h"

#include "framework/core/QVLanguageFit.h"

using namespace stage;

static std::string frameFor(std::string_view prefix)
{
    return quorvane::QVLanguageFitString::create(prefix)->getString();
}

bool QVLanguageFitSprite::init(std::string_view prefix)
{
    m_prefix = prefix;
    if (!Picture::init(Sheets::shared().frame(frameFor(prefix))))
        return false;
    observeAlways(quorvane::kLanguageDidChangedNotification, [this] { setFrame(frameFor(m_prefix)); });
    return true;
}
