#pragma once

#include "framework/widgets/Placing.h"

// What the clown says. The bubbles are in "AlertLayer/GuideLayer.plist".

// A text of the guides by its id.
std::string guideText(std::string_view textId);
// At this scale, wrapped and, if it is long, shrunk so that it stays within the room.
quorvane::Placed<quorvane::QVLabelBMFont> speech(std::string_view text, float scale, stage::Size room);
// The picture with the text on it, at this share of its height. Null without the picture.
quorvane::Placed<stage::Picture> speechBubble(
    std::string_view image, std::string_view text, float scale, float width, float height);
