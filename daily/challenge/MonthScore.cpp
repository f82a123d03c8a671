/*
 * Shows how far the month's crowns have come towards its medals. init builds the lasting parts
 * once, and show fills them and may be called again for another month or a new count. The bar and
 * the milestones use one scale, crowns as a share of the month's days, so the bar reaches a medal
 * just when its crowns are complete.
 */
#include "daily/challenge/MonthScore.h"

#include "framework/widgets/QVProgressSprite.h"
#include "kit/Ink.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr char Numbers[] = "DailyChallengeLayer/crownNum/";
// In pixels. Its three lines count from below, the rest from the side at which reading begins.
static constexpr Size Plate { 678, 180 };
static constexpr float WordsY = 152, BarY = 87, NumbersY = 30;
static constexpr float Margin = 24, WordsRoom = 260, CrownX = 78, BarStart = 136, BarLength = 485;

static Placed<QVLabelBMFont> words(std::string_view text)
{
    return label(text, LabelStyle::Plain).color(InkOnPaper).fit(authored(WordsRoom));
}

void MonthScore::init()
{
    put(this).size(authored(Plate)).anchor(0.5f, 0.5f).cascadingOpacity();
    m_name = words("").on(this).anchor(0, 0.5f).at(authored(Margin), authored(WordsY)).mirrored();
    picture("CommonResources/crownBig2.png").fit(80_px).on(this).at(authored(CrownX), authored(BarY)).mirrored();
    m_count = digits("", Numbers, -2).on(this).at(authored(CrownX), authored(NumbersY)).mirrored();

    Point middle { authored(BarStart + BarLength / 2), authored(BarY) };
    // The bar has to fill from the side at which reading begins, which in Arabic is the right.
    auto growth = QVLanguageHelper::getIsArabic() ? QVProgressType::FromRight : QVProgressType::FromLeft;
    Rect stretching = authored(Rect { 18, 0, 449, 37 });
    picture("DailyChallengeLayer/progressBG.png").on(this).at(middle).mirrored();
    m_bar = put(QVProgressSprite::create("DailyChallengeLayer/progress.png", stretching, false, growth))
                .on(this)
                .anchor(0.5f, 0.5f)
                .at(middle)
                .mirrored();
    // Numbered from 1, as crownsFor counts them. They get no place yet, since that depends on the
    // length of the month.
    for (int medal = 1; auto& milestone : m_milestones) {
        milestone.medal = picture(format("DailyChallengeLayer/fishMedalSm%d.png", medal++)).on(this);
        milestone.crowns = digits("", Numbers, -2).on(this);
    }
}

void MonthScore::show(const ChallengeMonth& month, int totalCrowns)
{
    m_name->setString(gameText(format("DailyCh_M%d_Title", month.month())));
    // The row is built anew because its width changes with the number. Anchored at its end, it
    // grows towards the middle and keeps the margin.
    removeChild(m_total);
    auto total = words(gameText("DailyCh_Total_Des") + std::to_string(totalCrowns));
    m_total = readingRow(6, { picture("DailyChallengeLayer/crown2.png"), total })
                  .on(this)
                  .anchor(1, 0.5f)
                  .at(authored(Plate.width - Margin), authored(WordsY))
                  .mirrored();

    // In a month of 30 days 15 crowns give 0.5, and a medal due at 15 stands at 136 + 485 * 0.5 =
    // 378.5, the middle of the bar.
    auto share = [&](int crowns) { return float(crowns) / float(month.length()); };
    m_count->setString(format("%dx%d", month.crowns(), month.length()));
    if (m_bar)
        m_bar->setProgressPercentage(share(month.crowns()));
    for (int medal = 1; auto& milestone : m_milestones) {
        int crowns = month.crownsFor(medal++);
        float x = authored(BarStart + BarLength * share(crowns));
        put(milestone.medal).at(x, authored(BarY)).mirrored();
        put(milestone.crowns).at(x, authored(NumbersY)).mirrored()->setString(std::to_string(crowns));
    }
}

Point MonthScore::crownPlace() const
{
    // The count's place is mirrored already, so its x holds in both reading directions. The crown
    // stands right above it, on the line of the bar.
    return { boundingBox().x + m_count->getPosition().x, boundingBox().y + authored(BarY) };
}
