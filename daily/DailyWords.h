#pragma once

#include "kit/Words.h"
#include "stage/skeleton/SkeletonNode.h"

// What the popups of the daily features have in common.

// Side by side, the button that claims and the one that doubles stand so far from the middle, in points.
inline constexpr float ClaimAside = -118, DoubleAside = 89;

// Turns so many pages, forwards or back, and points that way as the language reads. Its picture points right.
quorvane::Placed<QVMenuItemNormalSprite> arrowSprite(std::string_view image, int pages, stage::Callback pressed);

// A number swells to the peak, changes, and swings back.
stage::Step changeNumber(float own, float peak, stage::Callback change);
inline constexpr float NumberChange = 0.8f;
// The burst of light that goes with gold.
quorvane::Placed<stage::SkeletonNode> goldBurst(float scale = 1.5f, double seconds = 1);
