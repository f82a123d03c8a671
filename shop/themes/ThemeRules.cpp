/*
 * Applies the rules for card themes to the user's data. Looking at a theme can raise its status,
 * buying one pays and marks it owned, and both buying and choosing end in useTheme(), which stores
 * the choice and notifies the listeners.
 */
#include "shop/themes/ThemeRules.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "data/aquarium/FishbowlData.h"
#include "data/tutorial/GuideMark.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

static bool isBowlUnlocked(FishbowlID id)
{
    auto* bowl = gameUser()->getFishbowlDataForKey(id);
    // Relies on the order of the statuses: NotYetAnnounced and those after it count as unlocked. A
    // bowl without a record counts as locked.
    return bowl && bowl->getFishbowlStatus() >= FishbowlStatus::NotYetAnnounced;
}

void updateThemeStatus(CardThemeData* theme)
{
    // Tested first, so the theme in use becomes owned even if its record still says locked.
    if (theme->getCardThemesID() == gameUser()->getCardThemesID())
        theme->setCardThemeStatus(CardThemeStatus::Owned);
    else if (theme->getCardThemeStatus() == CardThemeStatus::Locked && isBowlUnlocked(theme->getCardThemesID()))
        theme->setCardThemeStatus(CardThemeStatus::ForSale);
}

void useTheme(CardThemesID theme)
{
    gameUser()->setCardThemesID(theme);
    markChanged();
    post(kCardThemesDidChanged);
}

bool buyTheme(CardThemeData* theme)
{
    auto* user = gameUser();
    // Exact gold is enough: 500 coins buy a theme for 500 and leave 0.
    if (user->getGoldCoinsNum() < theme->getUnlockPrice())
        return false;
    theme->setCardThemeStatus(CardThemeStatus::Owned);
    user->addGoldCoinsNum(-theme->getUnlockPrice());
    guideMark()->setDidBuyCardThemes(true);
    QVFirebaseHelper::firebaseEvents(format("CardThemesBuy_%d", int(theme->getCardThemesID())).c_str());
    post(kGoldNumDidChanged);
    // Last, so that listeners to the theme's change find the status and the gold already written.
    useTheme(theme->getCardThemesID());
    return true;
}
