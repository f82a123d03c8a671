#include "framework/widgets/QVLanguageFitSprite.h"

#include "framework/core/QVLanguageFit.h"
#include "stage/base/Notifications.h"

using namespace stage;
using quorvane::frameFitLanguage;

QVLanguageFitSprite::~QVLanguageFitSprite() { Notifications::shared().removeAll(this); }

bool QVLanguageFitSprite::init(std::string_view prefix)
{
    m_prefix = prefix;
    if (!Picture::init(Sheets::shared().frame(frameFitLanguage(prefix))))
        return false;
    Notifications::shared().observe(
        this, quorvane::kLanguageDidChangedNotification, [this] { setFrame(frameFitLanguage(m_prefix)); });
    return true;
}
