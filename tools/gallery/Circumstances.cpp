/*
 * Applies the words behind a subject's "+" to an entry's scene: long prices, a pressed video
 * button or a shifted clock. The words are searched for anywhere in the subject, so they combine
 * in any order.
 */
#include "tools/gallery/Circumstances.h"

#include "shop/IAPCallback.h"
#include "shop/IAPHelper.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "tools/gallery/Poking.h"

#include <cstdlib>

using namespace stage;

namespace gallery {

// Seconds until every screen has come to rest.
static constexpr double Settling = 3;

static void showLongPrices()
{
    static constexpr const char* Prices[] = { "R$ 1.299,99", "1 290 000 ₫", "\u200f٣٩٫٩٩\u00a0ر.س.\u200f" };
    // The prices are handed out in turn, so a fourth product gets the first one again. The
    // notification follows once all are set.
    for (size_t i = 0; const auto& product : IAPHelper::sharedIAPHelper()->getAllProducts())
        product->setLocalizedPrice(Prices[i++ % std::size(Prices)]);
    post(kNotificationDidUpdateAllLocalizedPrice);
}

static bool has(const std::string& subject, std::string_view word) { return subject.find(word) != subject.npos; }

bool isOffline(const std::string& subject) { return has(subject, "+offline"); }

void bringAbout(const std::string& subject, Node* scene)
{
    if (has(subject, "+dear"))
        showLongPrices();
    if (has(subject, "+video")) {
        tapped(Settling, scene, [scene] {
            // The green loading icon is looked for first, and the ad picture only where that is
            // absent.
            Node* sign = showing(scene, "CommonResources/loadingIcon_Green.png");
            return sign ? sign : showing(scene, "FrogLayer/ad.png");
        });
    }
    if (constexpr std::string_view Hours = "+hours="; has(subject, Hours)) {
        // The target is computed once and set again on each frame, so the clock stands still at
        // that time.
        double then = wallTime() + 3600 * std::atof(subject.c_str() + subject.find(Hours) + Hours.size());
        // A run without a display sets the clock before every frame.
        scene->schedule("clock", 0, [then](float) { setWallTime(then); });
    }
}

}
