#pragma once

#include "ads/QVAdController.h"

// Asks for an interstitial unless one is at hand. A screen that may show one calls it as it is built.
inline void prepareInterstitial()
{
    if (!quorvane::QVAdController::isInterstitialAdAvailable())
        quorvane::QVAdController::prepareInterstitialAd();
}
