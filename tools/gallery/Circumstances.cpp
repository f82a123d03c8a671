#include "tools/gallery/Circumstances.h"

#include "shop/IAPCallback.h"
#include "shop/IAPHelper.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "stage/nodes/Picture.h"
#include "tools/gallery/Poking.h"

#include <cstdlib>

using namespace stage;

namespace gallery {

// Seconds until every screen has come to rest.
static constexpr double Settling = 3;

static Node* showing(Node* node, const Frame* frame)
{
    if (!node->isVisible())
        return nullptr;
    auto* picture = as<Picture>(node);
    Node* found = picture && picture->getFrame() == frame ? node : nullptr;
    for (Node* child : node->children()) {
        if (Node* inner = showing(child, frame))
            found = inner;
    }
    return found;
}

Node* tapped(Node* screen, std::string picture, double seconds, Callback before)
{
    if (!screen)
        return nullptr;
    screen->scheduleOnce("tap " + picture, seconds, [=] {
        Frame* frame = Sheets::shared().frame(picture);
        Node* target = frame ? showing(screen, frame) : nullptr;
        if (!target)
            return;
        if (before)
            before();
        tap(target);
    });
    return screen;
}

static void showLongPrices()
{
    static constexpr const char* Prices[] = { "R$ 1.299,99", "1 290 000 ₫" };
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
        for (const char* sign : { "CommonResources/loadingIcon_Green.png", "FrogLayer/ad.png" })
            tapped(scene, sign, Settling);
    }
    if (constexpr std::string_view Hours = "+hours="; has(subject, Hours)) {
        double then = wallTime() + 3600 * std::atof(subject.c_str() + subject.find(Hours) + Hours.size());
        // A run without a display sets the clock before every frame.
        scene->schedule("clock", 0, [then](float) { setWallTime(then); });
    }
}

}
