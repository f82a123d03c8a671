#include "ads/QVAdLayer.h"

#include "ads/QVAdController.h"
#include "stage/base/Notifications.h"

namespace quorvane {

void QVAdLayer::entered()
{
    Layer::entered();
    // The banner may also have gone while the screen was away.
    if (QVAdController::isDisplayingBannerAd())
        willShowAd();
    else
        willDismissAd();
    auto& notifications = stage::Notifications::shared();
    notifications.observe(this, kNotificationWillShowBannerAd, &QVAdLayer::willShowAd);
    notifications.observe(this, kNotificationWillDismissBannerAd, &QVAdLayer::willDismissAd);
}

void QVAdLayer::left()
{
    stage::Notifications::shared().removeAll(this);
    Layer::left();
}

void QVAdLayer::willShowAd()
{
    if (!std::exchange(m_showsAd, true))
        willChangeToAdUI();
}

void QVAdLayer::willDismissAd()
{
    if (std::exchange(m_showsAd, false))
        willChangeToNormalUI();
}

}
