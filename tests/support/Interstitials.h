#pragma once

#include "framework/bridge/QVJniHelper.h"

// Whether the phone holds an interstitial, also for a player who has bought the ads off. Showing one uses it up, and
// the next takes some frames to load: true before a step and false right after it means that the step showed one.
inline bool phoneHoldsInterstitial() { return QVJniIsInterstitialAdAvailable(); }
