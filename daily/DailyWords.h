#pragma once

#include "kit/Words.h"
#include "stage/skeleton/SkeletonNode.h"

// What the popups of the daily features have in common.

inline constexpr char DoublePlate[] = "CommonResources/doubleBtn.png";
// Side by side, the button that claims and the one that doubles stand so far from the middle, in points.
inline constexpr float ClaimAside = -118, DoubleAside = 89;

// A short caption on the green or the blue plate.
quorvane::Placed<QVMenuItemNormalSprite> greenButton(std::string_view textId, stage::Callback pressed);
quorvane::Placed<QVMenuItemNormalSprite> blueButton(std::string_view textId, stage::Callback pressed);
// Takes twice as much. Its sign is "double.png" in this folder.
quorvane::Placed<QVMenuItemNormalSprite> doubleButton(
    const std::string& folder, bool withVideo, stage::Callback pressed, float index);
// Turns so many pages, forwards or back, and points that way as the language reads. Its picture points right.
quorvane::Placed<QVMenuItemNormalSprite> arrowSprite(std::string_view image, int pages, stage::Callback pressed);

// From nothing, with a few swings. The node is given at its own scale.
void swingIn(stage::Node* node, double delay, double rise, double swing, stage::Callback then = nullptr);
// A number swells to the peak, changes, and swings back.
stage::Step changeNumber(float own, float peak, stage::Callback change);
inline constexpr float NumberChange = 0.8f;
// The burst of light that goes with gold.
quorvane::Placed<stage::SkeletonNode> goldBurst(float scale = 1.5f, double seconds = 1);
