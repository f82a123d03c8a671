/*
 * Lays out the language buttons in a popup and switches the language when one is pressed. A press
 * goes to choose, which stores the choice, makes it current and then posts notifications; the tab
 * names of the bottom bar, for one, refit themselves on the one about alignment.
 */
#include "hub/settings/LanguageLayer.h"

#include "data/AppSetting.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "hub/settings/LanguageNodeItem.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

// Authored pixels: the first row below the top, and from button to button.
static constexpr float FirstRow = 160, RowStep = 97, ColumnStep = 290;

// Two in a row; the last one stands alone.
static constexpr std::pair<QVLanguageType, const char*> Languages[] = { { English, "En" }, { German, "De" },
    { Thai, "Th" }, { Japanese, "Ja" }, { Russian, "Ru" }, { Polish, "Pl" }, { Portuguese, "Pt" }, { French, "Fr" },
    { Spanish, "Es" }, { Italian, "It" }, { Korean, "Ko" }, { ChineseTraditional, "Zht" }, { Arabic, "Ar" } };

static void choose(QVLanguageType language)
{
    playSound(SoundEffect::Button);
    auto before = QVLanguageHelper::getCurrentLanguage();
    // Stored even when it is the current language; the notifications below are for a real change.
    appSetting()->setCurLanguageType(language);
    markChanged();
    if (language == before)
        return;
    QVLanguageHelper::setCurrentLanguage(language);
    post(kLanguageDidChangedNotification);
    // English to French posts the first notification alone; English to Arabic, or back, posts
    // both. The language is set before either, so observers read the new one.
    if (before == Arabic || language == Arabic)
        post(kAlignmentChanged);
}

void LanguageLayer::init()
{
    Popup::init({ .picture = "AlertLayer/NoMovesLayerBG.pvr.ccz" });
    auto [width, height] = getVisibleSize();
    showTitle("Language_Title");
    closeButton();
    picture("LanguageLayer/chatter.png").on(panel(), -2).at(belowTop(20)).anchor(0.5f, 0);
    rig(GameAnimationType::ClownGuide, "Clown_Normal_idle").scale(0.8f).on(panel(), -1).at(belowTop(24));
    picture("LanguageLayer/shore.png").on(panel()).at(width / 2, 42_px).anchor(0.5f, 0);
    for (int i = 0; auto [language, code] : Languages) {
        // Even places go left, odd ones right: place 3 stands in the right column, 160 + 97 = 257
        // authored pixels down. Place 12, the last, is centred in a row of its own.
        float column = language == std::rbegin(Languages)->first ? 0 : float(i % 2) - 0.5f;
        put(LanguageNodeItem::create(language, code, [chosen = language] { choose(chosen); }))
            .tag(language)
            .on(menu())
            .at(width / 2 + authored(ColumnStep) * column, height - authored(FirstRow + RowStep * float(i / 2)));
        // Opening the popup also writes the current language to the setting, without markChanged
        // or a notification.
        if (language == QVLanguageHelper::getCurrentLanguage())
            appSetting()->setCurLanguageType(language);
        ++i;
    }
}
