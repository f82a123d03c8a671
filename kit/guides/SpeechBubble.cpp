/*
 * Looks up guide texts and fits them into bubbles. speechBubble() takes the room's height from the
 * picture, so without the picture no text is laid out.
 */
#include "kit/guides/SpeechBubble.h"

#include "framework/core/QVLocalizedString.h"
#include "kit/Ink.h"
#include "kit/Paragraph.h"

using namespace quorvane;
using namespace stage;

// Of a bubble's height, the rest being its tail and its edge.
static constexpr float TextShare = 0.68f;
static constexpr float ShrinkBy = 0.92f, SmallestScale = 0.4f;

std::string guideText(std::string_view textId)
{
    return QVLocalizedString::sharedInstance()->getLocalizedString(textId, kGuideTexts)->str();
}

Placed<QVLabelBMFont> speech(std::string_view text, float scale, Size room)
{
    auto words = label(text, LabelStyle::Plain).color(InkOnPaper).lines(room.width / scale, -2);
    // Line widths are in unscaled units, so each shrinking wraps anew: a room of 280 allows 280 at
    // scale 1 and about 304 at 0.92. From 1 it stops after eleven rounds at the latest, just under
    // 0.4.
    while (words && words->getContentSize().height * scale > room.height && scale > SmallestScale) {
        scale *= ShrinkBy;
        words.lines(room.width / scale, -2);
    }
    return paragraph(words, room.width, scale, -2);
}

Placed<Picture> speechBubble(std::string_view image, std::string_view text, float scale, float width, float height)
{
    auto bubble = picture(image).cascadingOpacity();
    if (bubble)
        speech(text, scale, { width, TextShare * bubble->getContentSize().height }).on(bubble).within(0.5f, height);
    return bubble;
}
