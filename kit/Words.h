#pragma once

#include "data/Ids.h"
#include "framework/widgets/Placing.h"

// The game's own words for screens, beside those of Placing.h.

// A button's picture with something on it, a little above the middle because of the lip below.
quorvane::Placed<stage::Picture> buttonFace(std::string_view image, stage::Node* content, float height = 0.53f);
// The same as a button for a menu; with an index it breathes.
quorvane::Placed<QVMenuItemNormalSprite> captionButton(
    std::string_view image, stage::Node* content, stage::Callback pressed, float index = QVMenuItemNormalSprite::Still);
// With a text in the style for green, as wide as the picture allows.
quorvane::Placed<QVMenuItemNormalSprite> captionButton(std::string_view image, std::string_view textId,
    stage::Callback pressed, float index = QVMenuItemNormalSprite::Still);

// A short caption on the green or the blue plate.
quorvane::Placed<QVMenuItemNormalSprite> greenButton(std::string_view textId, stage::Callback pressed);
quorvane::Placed<QVMenuItemNormalSprite> blueButton(std::string_view textId, stage::Callback pressed);
// Takes twice as much. Its sign is "double.png" in this folder.
quorvane::Placed<QVMenuItemNormalSprite> doubleButton(
    const std::string& folder, bool withVideo, stage::Callback pressed, float index);
inline constexpr char DoublePlate[] = "CommonResources/doubleBtn.png";

// What stands on the button of a video, and in its place while one is loading.
struct RowLook {
    float scale = 1;
    float fit = 100;
    float gap = 3;
    float iconScale = 1;
    quorvane::LabelStyle style = quorvane::LabelStyle::WhiteOnGreen;
};
quorvane::Placed<stage::Node> videoRow(std::string_view textId, RowLook look = {});
quorvane::Placed<stage::Node> waitingRow(RowLook look = {});

// A row() in reading order: in Arabic it runs from the right.
quorvane::Placed<stage::Node> readingRow(float gap, std::vector<stage::Node*> nodes);

// There is something new. It nods.
quorvane::Placed<stage::Picture> redPoint(float scale = 1);

// A few words on a plate that pops up, rises, fades and is removed.
quorvane::Placed<stage::Picture> risingTip(
    std::string_view text, std::string_view plate = "CommonResources/loadingBg.png");

// The word "new" on a label as long as it is.
quorvane::Placed<stage::Node> newBadge();

// "+12" and "-12".
quorvane::Placed<quorvane::QVLabelSpriteFrame> gain(int amount);
quorvane::Placed<quorvane::QVLabelSpriteFrame> loss(int amount);
// Two texts with a number between them, and a space on each side of it.
std::string numberBetween(std::string_view beforeId, int number, std::string_view afterId);

// Scales a thing so that it just fits the room, but to no more than `largest`.
quorvane::Placed<stage::Node> fitted(stage::Node* thing, stage::Size room, float largest = 1);
// A fish at rest, looking right, on a node of its size; with `fit`, shrunk into that square. Without a rig the node is
// empty; null for a fish that the tables lack.
quorvane::Placed<stage::Node> fishPicture(FishID id, float fit = 0, const char* animation = "idle");

bool hasNotch();
template <class T> T notched(T without, T with) { return hasNotch() ? with : without; }
// The middle of a bar of this height at the window's top. Without a notch a third of it is out of sight.
stage::Point topBarPlace(float height);
// Where the counters of a popup stand: at the window's top, so far from the side at which reading begins.
stage::Point counterSpot(float x, float below, float belowNotch);
