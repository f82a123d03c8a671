/*
 * Shows the player's gold and lets new gold fly into the counter. A claim raises m_target and
 * sends out coins; as they land, showGoldAnimation moves m_shown towards the target and redraws
 * the number. goldNumDidChange sets both from the profile and so cuts a running count short. The
 * profile has to hold the gold before showClaimGoldUIAction runs, because its sum caps the target.
 */
#include "kit/counters/GoldSprite.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "framework/core/QVRandomHelper.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"

#include <cmath>

using namespace quorvane;
using namespace stage;

// From each coin of a claim to the next, in steps of Scatter points.
static constexpr Point Coins[] = { { 0, 1 }, { 0.8f, -0.3f }, { -1, -0.4f }, { -0.5f, 0.3f }, { -0.2f, -0.2f },
    { 1, -0.15f }, { -1, -0.3f }, { 1, -0.25f }, { 0.6f, 0 }, { -0.7f, -0.1f }, { -1, -0.2f }, { 0.7f, -0.3f },
    { 0.6f, -0.3f }, { 0.8f, 0.7f }, { 0.4f, 0.3f } };
static constexpr float Scatter = 30;
static constexpr float CoinScale = 0.252f;
static constexpr char SparkleRest[] = "sparkle";

// From the number's middle to the far end, in authored pixels: as built, and after a change of language.
static std::pair<float, float> insets(GoldSpFrom from)
{
    // For Themes and Bonus the number's inset goes from 111 to 93 on a change of language, for the
    // hub from 111 to 107.
    if (from == GoldSpFrom::Plain || from == GoldSpFrom::Shop)
        return { 110, 110 };
    return { 111, from == GoldSpFrom::Hub ? 107 : 93 };
}

bool GoldSprite::init(GoldSpFrom from)
{
    bool shop = from == GoldSpFrom::Shop;
    if (!build(shop ? "CommonResources/shopTopBg.png" : "CommonResources/mainMenuTopBg.png", "CommonResources/gold.png",
            shop ? "CommonResources/shopTopGoldNum/" : "CommonResources/mainGoldNum/", shop ? -2 : -1))
        return false;
    Size coin = m_icon->getContentSize();
    // arrange() reads this size back, so it must be set first.
    setContentSize({ coin.width * 0.5f + m_well->getContentSize().width * 0.9f, coin.height });
    if (from == GoldSpFrom::Hub)
        addPlus({ 59_px, coin.height * 0.2f });
    arrange(authored(insets(from).first));
    follow(kGoldNumDidChanged, [this] { goldNumDidChange(); });
    observeAlways(kAlignmentChanged, [=, this] { arrange(authored(insets(from).second)); });
    return true;
}

void GoldSprite::arrange(float inset)
{
    auto [width, height] = getContentSize();
    float coin = m_icon->getContentSize().width;
    put(m_well).anchor(0, 0.5f).at(coin * 0.12f, height * 0.47f).mirrored();
    put(m_icon).at(coin * 0.25f, height * 0.5f).mirrored();
    put(m_number->getParent()).at(width - inset, height * 0.51f).mirrored();
}

void GoldSprite::goldNumDidChange()
{
    // With both equal, a claim's coins still in flight change nothing: their step overshoots the
    // target and is cut back to it.
    m_shown = m_target = gameUser()->getGoldCoinsNum();
    showNumber(int(m_shown));
}

void GoldSprite::claimGoldActionDone()
{
    showNumber(gameUser()->getGoldCoinsNum());
    m_number->run(swell({ { 0.2, 1.4f }, { 0.1, 1 } }));
}

float GoldSprite::showClaimGoldAction(int amount, Point from)
{
    gameUser()->addGoldCoinsNum(amount);
    return showClaimGoldUIAction(amount, from);
}

float GoldSprite::showClaimGoldUIAction(int amount, Point from)
{
    // Other gold may have been paid that has yet to fly, or to be shown.
    m_target = std::min<double>(m_target + amount, gameUser()->getGoldCoinsNum());
    // Measured from m_shown, so a claim that starts during another also covers what that one has
    // left. With 500 shown and aimed at, a claim of 100 against a profile of 650 aims at 600; the
    // other 50 wait for their own call.
    m_distance = std::abs(m_target - m_shown);
    Point start = ownPoint(from), place = start;
    double delay = 0, length = 0;
    for (Point step : Coins) {
        place = place + step * Scatter;
        auto coin = rig(GameAnimationType::GoldRotation).on(this, 2).at(place).opacity(0).scale(0);
        if (!coin)
            continue;
        // The middle pause grows with the delay, so the coins land further apart than they set
        // out. With the sound and calls taken as instant, a flight lasts 1.06 + 2.8 * delay
        // seconds: 1.06 for the first coin, 1.844 for the fifteenth.
        Step flight = sequence(wait(delay), together(fadeIn(0.15), scaleTo(0.15, CoinScale)).eased(sineOut),
            wait(2 * delay + (0.3 - delay) / 5), moveBy(0.35, { 0, -80 }).eased(sineOut), sound(SoundEffect::Gold),
            together(moveTo(0.5, m_icon->getPosition()), scaleTo(0.5, 0.294f)).eased(sineIn),
            call([this] { showGoldAnimation(true); }), removeSelf());
        length = coin->run(flight)->length();
        delay += 0.02;
    }
    digits(format("A%d", std::abs(amount)), "CommonResources/goldBonusNum/")
        .on(this, 2)
        .at(start + Point { 0, -5 })
        .scale(0)
        .opacity(0)
        .run(sequence(together(fadeIn(0.525), scaleTo(0.525, 1)), floatAway()));
    return float(length + 0.2);
}

float GoldSprite::showSingleGoldAction(int amount, Point from, float delay)
{
    gameUser()->addGoldCoinsNum(amount);
    // One coin carries the whole amount, so m_distance is left alone and the number goes straight
    // to the target on arrival.
    m_target += amount;
    Point start = ownPoint(from);
    auto coin = rig(GameAnimationType::GoldRotation).on(this, 2).at(start).scale(0);
    if (!coin)
        return 0;
    float aside = QVRandomHelper::randomFloatBetween(40, 60);
    Point landing = start + Point { QVRandomHelper::randomBool() ? -aside : aside, -40 };
    auto arrive = [this] {
        showGoldAnimation(false);
        // A shop with a counter of its own may have been opened while the fish ate.
        post(kGoldNumDidChanged);
    };
    Step flight = sequence(wait(delay), sound(SoundEffect::FeedGold),
        together(jumpTo(0.7, landing, 100, 1), scaleTo(0.4, CoinScale)),
        together(moveTo(0.7, m_icon->getPosition()), scaleTo(0.7, 0.273f)).eased(sineIn), call(arrive), removeSelf());
    return float(coin->run(flight)->length());
}

void GoldSprite::updateGoldlLabelAnimation(bool counting)
{
    double step = m_distance / std::size(Coins);
    m_shown += step;
    // A claim of 150 from 1000 goes in steps of 10. After the fourteenth coin 1140 is within a
    // step of 1150, so 1150 is shown; the fifteenth overshoots and is set back to it.
    if (!counting || step == 0 || m_target - m_shown <= step)
        m_shown = m_target;
    showNumber(int(m_shown));
    if (counting)
        m_number->run(swell({ { 0.05, 1.4f }, { 0.05, 1 } }));
}

void GoldSprite::showGoldAnimation(bool counting)
{
    updateGoldlLabelAnimation(counting);
    // The pending empty timer is itself the rest between sparkles. A claim's coins land about
    // 0.056 seconds apart, so roughly one in four gets a sparkle.
    if (isScheduled(SparkleRest))
        return;
    scheduleOnce(SparkleRest, 0.2, [] {});
    if (auto sparkle = flash(GameAnimationType::GoldChange, "active", 0.8).on(this, 1).at(m_icon->getPosition()))
        sparkle->setRotation(float(QVRandomHelper::randomIntBetween(0, 360)));
}
