/*
 * Composes the small pieces that screens share: buttons, rows, badges, tips, amounts, fish, and
 * places near the window's top. The buttons build on each other, from a face with content on it to
 * a menu item with a caption. Rows with an icon go through readingRow(), and what depends on a
 * notch goes through notched().
 */
#include "kit/Words.h"

#include "data/GameConfig.h"
#include "framework/bridge/QVGameCommon.h"
#include "kit/Motions.h"
#include "stage/loop/View.h"

#include <algorithm>

using namespace quorvane;
using namespace stage;

static constexpr double SpinnerTurn = 3.5;

Placed<Picture> buttonFace(std::string_view image, Node* content, float height)
{
    auto face = picture(image).cascading();
    put(content).on(face, 1).within(0.5f, height);
    return face;
}

Placed<QVMenuItemNormalSprite> captionButton(std::string_view image, Node* content, Callback pressed, float index)
{
    return button(buttonFace(image, content), std::move(pressed), index);
}

Placed<QVMenuItemNormalSprite> captionButton(
    std::string_view image, std::string_view textId, Callback pressed, float index)
{
    auto text = caption(textId, LabelStyle::WhiteOnGreen);
    auto item = captionButton(image, text.get(), std::move(pressed), index);
    // Fitted only now, because the room comes from the finished item: a plate of 300_px leaves
    // 244_px for the text.
    if (item)
        text.fit(item->getContentSize().width - 2 * 28_px);
    return item;
}

Placed<QVMenuItemNormalSprite> greenButton(std::string_view textId, Callback pressed)
{
    auto words = caption(textId, LabelStyle::WhiteOnGreen).fit(194_px);
    return captionButton("CommonResources/luckyCardGreenBtn.png", words, std::move(pressed));
}

Placed<QVMenuItemNormalSprite> blueButton(std::string_view textId, Callback pressed)
{
    auto words = caption(textId).fit(194_px);
    return captionButton("CommonResources/luckyCardBlueBtn.png", words, std::move(pressed));
}

Placed<QVMenuItemNormalSprite> doubleButton(const std::string& folder, bool withVideo, Callback pressed, float index)
{
    auto content = readingRow(6,
        {
            withVideo ? picture("CommonResources/loadingIcon_Green.png").get() : nullptr,
            caption("LuckyCard_Rewards", LabelStyle::WhiteOnGreen).scale(0.85f).fit(180_px),
            picture(folder + "/double.png"),
        });
    // The caption has its own limit above; this one shrinks the whole row, with its icons, to the
    // plate.
    return captionButton(DoublePlate, content.fit(306_px).get(), std::move(pressed), index);
}

static Placed<Node> iconRow(Placed<Picture> icon, std::string_view textId, RowLook look)
{
    return readingRow(
        look.gap, { icon.scale(look.iconScale), caption(textId, look.style).scale(look.scale).fit(look.fit) });
}

Placed<Node> videoRow(std::string_view textId, RowLook look)
{
    return iconRow(picture("CommonResources/loadingIcon_Green.png"), textId, look);
}

Placed<Node> waitingRow(RowLook look)
{
    auto spinner = picture("CommonResources/loadingCircle_Green.png").run(forever(rotateBy(SpinnerTurn, 360)));
    return iconRow(spinner, "Loading_Btn", look);
}

Placed<Node> readingRow(float gap, std::vector<Node*> nodes)
{
    // The list is this function's own copy, so the caller's order stays. An icon and a caption
    // become a caption and an icon.
    if (QVLanguageHelper::getIsArabic())
        std::ranges::reverse(nodes);
    return row(gap, nodes);
}

Placed<Picture> redPoint(float scale) { return picture("CommonResources/redPoint.png").scale(scale).run(nod(scale)); }

Placed<Picture> risingTip(std::string_view text, std::string_view plate)
{
    constexpr float TextScale = 0.83f;
    constexpr Point Rise { 0, 20 };
    auto tip = picture(plate).cascadingOpacity().opacity(100).scale(0.5f);
    if (!tip)
        return nullptr;
    label(text).scale(TextScale).fit(tip->getContentSize().width - 48_px).on(tip).within(0.5f, 0.48f);
    // It climbs 20 while it appears and 20 more in the next 0.6 seconds, then fades on the spot
    // for a second and removes itself, so a caller need not clean up.
    return tip.run(sequence(
        together(fadeIn(0.1), scaleTo(0.1, 1), moveBy(0.1, Rise)), moveBy(0.6, Rise), fadeOut(1), removeSelf()));
}

Placed<Node> newBadge()
{
    auto word = wording("CommonResources/newGet");
    auto badge = stretched("CommonResources/newIcon.png", authored(Rect { 22, 0, 12, 46 })).cascadingOpacity();
    // The plate takes its width from the word: 60_px of word make a plate of 82_px. Without the
    // word it keeps the size that it was made with.
    if (word)
        word.on(badge.size({ word->getContentSize().width + 22_px, 46_px })).within(0.5f, 0.53f);
    return badge.get();
}

static Placed<QVLabelSpriteFrame> withSign(char sign, int amount)
{
    // The digit set draws the letters as signs: gain(12) asks for "A12" and loss(12) for "S12".
    // The amount therefore comes without a sign of its own.
    return digits(format("%c%d", sign, amount), "CommonResources/mainTopGoldNum/", -2);
}

Placed<QVLabelSpriteFrame> gain(int amount) { return withSign('A', amount); }
Placed<QVLabelSpriteFrame> loss(int amount) { return withSign('S', amount); }

std::string numberBetween(std::string_view beforeId, int number, std::string_view afterId)
{
    std::string after = gameText(afterId);
    // An empty second text brings no space with it, so the result does not end in a blank.
    return format("%s %d", gameText(beforeId).c_str(), number) + (after.empty() ? "" : " " + after);
}

Placed<Node> fitted(Node* thing, Size room, float largest)
{
    if (!thing)
        return nullptr;
    auto [width, height] = thing->getContentSize();
    // The tightest of the three wins, and the proportions stay: 200 by 100 in a room of 100 by 100
    // gets 0.5.
    return put(thing).scale(std::min({ room.width / width, room.height / height, largest }));
}

Placed<Node> fishPicture(FishID id, float fit, const char* animation)
{
    auto* config = gameConfig()->getFishConfigIndex(id);
    if (!config)
        return nullptr;
    Size size = config->getFishSizeConfig();
    auto holder = put(Node::create()).size(size).anchor(0.5f, 0.5f).cascading();
    rig(GameAnimationData::getAnimationTypeForFishType(id), animation).on(holder).centred();
    // Measured by the size in the tables, which the holder has, and not by what the rig draws. A
    // fish smaller than the square is not enlarged.
    return fit > 0 ? fitted(holder, { fit, fit }) : holder;
}

bool hasNotch() { return QVGameCommon::getiPhoneXFringeHeight() > 0; }

// For a bar 100 high the middle lies 14.5 below the window's top, which hides 35.5 of it; with a
// notch it lies 50 below and the whole bar shows.
Point topBarPlace(float height) { return { windowCentre().x, windowSize().height - notched(0.145f, 0.5f) * height }; }

Point counterSpot(float x, float below, float belowNotch)
{
    auto [width, height] = windowSize();
    // In a window 640 wide, an x of 100 becomes 540 in Arabic.
    return { QVLanguageHelper::getIsArabic() ? width - x : x, height - notched(below, belowNotch) };
}
