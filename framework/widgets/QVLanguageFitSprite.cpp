#include "framework/widgets/QVLanguageFitSprite.h"

#include "framework/core/QVLanguageFit.h"
#include "stage/base/Notifications.h"

using namespace stage;

static std::string frameFor(std::string_view prefix)
{
    return quorvane::QVLanguageFitString::create(prefix)->getString();
}

QVLanguageFitSprite::~QVLanguageFitSprite() { Notifications::shared().removeAll(this); }

bool QVLanguageFitSprite::init(std::string_view prefix)
{
    m_prefix = prefix;
    if (!Picture::init(Sheets::shared().frame(frameFor(prefix))))
        return false;
    Notifications::shared().observe(
        this, quorvane::kLanguageDidChangedNotification, [this] { setFrame(frameFor(m_prefix)); });
    return true;
}
