#include "daily/DailyWords.h"

#include "kit/Motions.h"
#include "kit/Turning.h"
#include "media/GameAnimationType.h"

using namespace quorvane;
using namespace stage;

// In authored pixels, on either plate.
static constexpr float WordsWidth = 194;

Placed<QVMenuItemNormalSprite> greenButton(std::string_view textId, Callback pressed)
{
    auto words = caption(textId, LabelStyle::WhiteOnGreen).fit(authored(WordsWidth));
    return captionButton("CommonResources/luckyCardGreenBtn.png", words, std::move(pressed));
}

Placed<QVMenuItemNormalSprite> blueButton(std::string_view textId, Callback pressed)
{
    auto words = caption(textId).fit(authored(WordsWidth));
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
    return captionButton(DoublePlate, content.fit(306_px).get(), std::move(pressed), index);
}

Placed<QVMenuItemNormalSprite> arrowSprite(std::string_view image, int pages, Callback pressed)
{
    auto arrow = roomy(image, 1.5f).cascading();
    if (arrow && float(pages) * onward() < 0)
        turnedRound(arrow->children().front().get());
    return button(arrow, std::move(pressed)).cascadingOpacity();
}

void swingIn(Node* node, double delay, double rise, double swing, Callback then)
{
    put(node).opacity(0).scale(0.3f).run(
        sequence(wait(delay), together(scaleTo(rise, 1.04f).eased(sineIn), fadeIn(rise)),
            swell({ { swing, 0.96f }, { swing, 1.02f }, { swing, 1 } }), call(std::move(then))));
}

Step changeNumber(float own, float peak, Callback change)
{
    return sequence(
        scaleTo(0.2, own * peak), call(std::move(change)), swell({ { 0.2, 0.95f }, { 0.2, 1.05f }, { 0.2, 1 } }, own));
}

Placed<SkeletonNode> goldBurst(float scale, double seconds)
{
    return flash(GameAnimationType::GoldChange, "active", seconds).scale(scale);
}
