/*
 * Takes a rating through five star buttons and a submit button that shows itself with the first
 * choice. A press on a star goes to choose, which stores the number in m_rating and brings the
 * stars, the verdict and the clown into line with it. submit then records that a rating was given
 * and opens the rating page for a full five.
 */
#include "hub/settings/RateUsLayer.h"

#include "data/AppInfo.h"
#include "data/SaveNow.h"
#include "framework/bridge/QVGameCommon.h"
#include "kit/Ink.h"
#include "kit/Turning.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

// By the number of stars.
static constexpr const char* Verdicts[]
    = { "Rate_Tap_Tips", "Rate_HateIt", "Rate_DislikeIt", "Rate_Regular", "Rate_Ok", "Rate_LoveIt" };
static constexpr Color Unhappy { 214, 38, 74 }, Happy { 0, 143, 10 };

// Authored pixels; the lines are below the panel's top.
static constexpr float SceneLine = 258, ClownLine = 368, StarsLine = 486, VerdictLine = 592, SubmitLine = 698;
static constexpr float StarStep = 99;

// A rating of 0 is not unhappy, so the clown begins in its normal loop and a first choice of 4 or
// 5 leaves that running.
static bool isUnhappy(int rating) { return rating >= 1 && rating <= 3; }
static Placed<QVLabelBMFont> submitCaption(LabelStyle style) { return caption("Rate_Submit_Btn", style).fit(158); }

bool RateUsLayer::init()
{
    Popup::init({ .picture = "AlertLayer/RateUsLayerBG.webp", .scale = 1 });
    showTitle("Rate_Title");
    closeButton();
    picture("RateUsLayer/scene.png").on(panel()).at(belowTop(SceneLine));
    m_clown
        = rig("GameEffect/ClownCry/ClownCry", "Clown_Normal_idle").scale(0.86f).on(panel(), 1).at(belowTop(ClownLine));

    picture("RateUsLayer/well.png").on(panel()).at(belowTop(StarsLine));
    for (int i = 0; i < int(m_stars.size()); ++i) {
        // The indexes 0 to 4 become ratings 1 to 5. Taking 2 away centres the row: the stars stand
        // 198 and 99 authored pixels to one side, in the middle, and 99 and 198 to the other.
        m_stars[i] = put(RateUsStarItem::create(i, [=, this] { choose(i + 1); }))
                         .on(menu())
                         .at(belowTop(StarsLine) + Point { onward() * authored(StarStep) * float(i - 2), 0 });
        if (!m_stars[i])
            return false;
    }
    m_hint = rig("GameEffect/Rateus/Rateus", "loop").on(panel(), 2).at(belowTop(StarsLine - 2));
    turnedInArabic(m_hint);
    showTipsNode();

    Point submitPlace = belowTop(SubmitLine);
    m_greyButton = buttonFace("RateUsLayer/btnGray.png", submitCaption(LabelStyle::White).opacity(200))
                       .cascadingOpacity()
                       .on(panel())
                       .at(submitPlace);
    m_button = captionButton("RateUsLayer/btn.png", submitCaption(LabelStyle::WhiteOnGreen), [this] { submit(); })
                   .on(menu(), 1)
                   .at(submitPlace)
                   .hidden();
    // choose uses both buttons without a check, so neither may be missing.
    return m_greyButton && m_button;
}

void RateUsLayer::choose(int stars)
{
    playSound(SoundEffect::TipsShow);
    // Pressing the chosen star again plays the sound and nothing more, so the star does not pop
    // twice.
    if (stars == m_rating)
        return;
    // The hint goes with the first choice, and the exchange clears the pointer so that later
    // choices don't name a removed node.
    panel()->removeChild(std::exchange(m_hint, nullptr));
    // Only a change of mood sets a new animation: going from 2 to 3 lets the loop run on, going
    // from 3 to 4 swaps it.
    if (m_clown && isUnhappy(stars) != isUnhappy(m_rating))
        m_clown->setAnimation(isUnhappy(stars) ? "idle" : "Clown_Normal_idle", true);
    m_rating = stars;
    // With 3 chosen, the first three stars are lit and the third alone pops.
    for (int i = 0; i < int(m_stars.size()); ++i)
        m_stars[i]->light(i < stars, i + 1 == stars);
    showTipsNode();
    hiddenSubmitGraySprite();
    m_button->setVisible(true);
}

void RateUsLayer::showTipsNode()
{
    // The verdict is replaced whole, because a rating adds an emoji beside the words and the first
    // prompt has none. m_rating must be up to date before this runs.
    panel()->removeChild(m_verdict);
    auto words = caption(Verdicts[m_rating], LabelStyle::Plain)
                     .fit(280)
                     .color(!m_rating              ? InkOnPaper
                             : isUnhappy(m_rating) ? Unhappy
                                                   : Happy);
    auto verdict
        = m_rating ? readingRow(8, { picture(format("RateUsLayer/emoji%d.png", m_rating)), words }) : put<Node>(words);
    m_verdict = verdict.on(panel()).at(belowTop(VerdictLine));
}

void RateUsLayer::submit()
{
    layerIsLock();
    // Set for low ratings too; the settings read it and from then on open the rating page directly
    // instead of this popup.
    appInfo()->setDidRate(true);
    markChanged();
    if (m_rating == int(m_stars.size())) {
        setLayerAnimation(QVAlertAnimation::None);
        QVGameCommon::openRateUrl();
    }
    dismiss();
}
