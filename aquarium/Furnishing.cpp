/*
 * Makes pieces that several screens can share: the top bar, the shop's front, badges, fitted
 * pictures and number labels. The builders take authored pixels, convert them and hand back a
 * placed node, which the caller can go on arranging. Bar, name and counter share the same window
 * heights, so they stay in line; inPanel carries those places into the popup's space.
 */
#include "aquarium/Furnishing.h"

#include "kit/Words.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// In authored pixels.
static constexpr Size BarSize { 768, 198 };
static constexpr float AwningOverlap = 16, NameInset = 26, NameWidth = 340, CounterInset = 146;

Placed<Node> topBar(Popup* screen, int z)
{
    return stretched("MainMenu/topBG.png", authored(Rect { 15, 0, 40, BarSize.height }))
        .size(authored(BarSize))
        .on(screen->panel(), z)
        .at(screen->inPanel(topBarPlace(authored(BarSize.height))))
        .get();
}

float topBarLine() { return windowSize().height - notched(56_px, 126_px); }

Placed<Node> shopFront(Popup* screen, int z)
{
    constexpr float NameScale = 0.86f;
    topBar(screen, z);
    caption("Home_Fish_Btn", LabelStyle::Title)
        .scale(NameScale)
        .fit(authored(NameWidth))
        .on(screen->panel(), z)
        .anchor(0, 0.5f)
        .at(screen->inPanel({ authored(NameInset), topBarLine() }))
        .mirrored();
    Point bar = topBarPlace(authored(BarSize.height));
    // Hangs by its top edge, 83 authored pixels below the middle of the bar, which is 16 above the
    // bar's lower edge, so no gap shows between them.
    return picture("MainMenu/FishShopTopBG.webp")
        .on(screen->panel(), z)
        .anchor(0.5f, 1)
        .at(screen->inPanel(bar - Point { 0, authored(BarSize.height / 2 - AwningOverlap) }))
        .get();
}

// Ends at scale 1, so that it can be run again without the awning drifting in size.
Step awningFlap() { return sequence(scaleTo(0.2, 1, 1.25f), scaleTo(0.2, 1, 0.92f), scaleTo(0.2, 1)); }

Point shopCounterPlace()
{
    float inset = authored(CounterInset);
    // The counter changes sides for Arabic, with the same inset from the edge.
    return { QVLanguageHelper::getIsArabic() ? inset : windowSize().width - inset, topBarLine() };
}

Placed<Node> newBadge()
{
    auto word = wording("CommonResources/newGet");
    auto badge = stretched("CommonResources/newIcon.png", authored(Rect { 22, 0, 12, 46 })).cascadingOpacity();
    // The badge is widened to the word and 22 pixels more; without a word it keeps its own size.
    if (word)
        word.on(badge.size({ word->getContentSize().width + 22_px, 46_px })).within(0.5f, 0.53f);
    return badge.get();
}

Placed<Node> fitted(Node* thing, Size room, float largest)
{
    if (!thing)
        return nullptr;
    auto [width, height] = thing->getContentSize();
    // The tightest limit wins: a thing of 200 by 100 in a room of 100 by 80, with 1 as the
    // largest, gets 0.5. Neither side of the thing may be 0.
    return put(thing).scale(std::min({ room.width / width, room.height / height, largest }));
}

std::string numberBetween(std::string_view beforeId, int number, std::string_view afterId)
{
    std::string after = gameText(afterId);
    // The second space is added only with a text to follow, so an empty one leaves no blank at the
    // end.
    return format("%s %d", gameText(beforeId).c_str(), number) + (after.empty() ? "" : " " + after);
}

static Placed<QVLabelSpriteFrame> withSign(char sign, int amount)
{
    // The letter picks the sign's picture: gain(50) spells A50 and loss(50) S50. Amounts should be
    // positive, as a minus would be spelled out too.
    return digits(format("%c%d", sign, amount), "CommonResources/mainTopGoldNum/", -2);
}

Placed<QVLabelSpriteFrame> gain(int amount) { return withSign('A', amount); }
Placed<QVLabelSpriteFrame> loss(int amount) { return withSign('S', amount); }
