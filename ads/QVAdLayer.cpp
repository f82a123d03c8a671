/*
 * Keeps a screen's layout in step with the banner. Notifications and the check on entering both
 * lead to willShowAd or willDismissAd, where m_showsAd lets only a real change through to the
 * subclass.
 */
#include "ads/QVAdLayer.h"

#include "ads/QVAdController.h"

namespace quorvane {

QVAdLayer::QVAdLayer()
{
    observe(kNotificationWillShowBannerAd, [this] { willShowAd(); });
    observe(kNotificationWillDismissBannerAd, [this] { willDismissAd(); });
}

void QVAdLayer::entered()
{
    Layer::entered();
    // The banner may also have gone while the screen was away.
    if (QVAdController::isDisplayingBannerAd())
        willShowAd();
    else
        willDismissAd();
}

void QVAdLayer::willShowAd()
{
    // The flag changes before the hook runs, so a repeated report finds it set and does nothing.
    if (!std::exchange(m_showsAd, true))
        willChangeToAdUI();
}

void QVAdLayer::willDismissAd()
{
    if (std::exchange(m_showsAd, false))
        willChangeToNormalUI();
}

}
