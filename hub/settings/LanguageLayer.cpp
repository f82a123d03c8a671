#include "hub/settings/LanguageLayer.h"

#include "data/AppSetting.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "hub/settings/LanguageNodeItem.h"
#include "kit/counters/Counter.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

// Two in a row.
static constexpr std::pair<QVLanguageType, const char*> Languages[] = { { English, "En" }, { German, "De" },
    { Thai, "Th" }, { Japanese, "Ja" }, { Russian, "Ru" }, { Polish, "Pl" }, { Portuguese, "Pt" }, { French, "Fr" },
    { Spanish, "Es" }, { Italian, "It" }, { Korean, "Ko" }, { ChineseTraditional, "Zht" }, { Arabic, "Ar" } };

static void choose(QVLanguageType language)
{
    playSound(SoundEffect::Button);
    auto before = QVLanguageHelper::getCurrentLanguage();
    appSetting()->setCurLanguageType(language);
    gameUser()->setUserDataChanged(true);
    if (language == before)
        return;
    QVLanguageHelper::setCurrentLanguage(language);
    post(kLanguageDidChangedNotification);
    if (before == Arabic || language == Arabic)
        post(kAlignmentChanged);
}

bool LanguageLayer::init()
{
    if (!Popup::init({ .picture = "AlertLayer/NoMovesLayerBG.pvr.ccz" }))
        return false;
    auto [width, height] = getVisibleSize();
    liveCaption("Language_Title").fit(500_px).on(panel()).at(width / 2, height - 44_px);
    auto close = closeButton(0.97f * width, height - 79_px);
    observe(
        kAlignmentChanged, [close, place = Point { 0.97f * width, height - 79_px }] { close.at(place).mirrored(); });
    for (int i = 0; auto [language, code] : Languages) {
        put(LanguageNodeItem::create(language, code, [chosen = language] { choose(chosen); }))
            .tag(language)
            .on(menu())
            .at(177_px + 308_px * float(i % 2), height - 153_px - 100_px * float(i / 2));
        if (language == QVLanguageHelper::getCurrentLanguage())
            appSetting()->setCurLanguageType(language);
        ++i;
    }
    return true;
}

void LanguageLayer::languageLayerDismiss()
{
    if (canClose())
        close();
}
