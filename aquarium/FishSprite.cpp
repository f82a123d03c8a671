/*
 * Gives a fish its size, look and paths, and answers taps on it. Whoever holds the fish runs the
 * crossings and the feeding steps that it hands out; the fish itself runs only its tap answer and
 * the animations. Whether it is far or near is drawn first, because scale, tint, height and climb
 * depend on it. The direction is shared in the same way: exitX reads it, so it has to be set
 * before a path is made.
 */
#include "aquarium/FishSprite.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "framework/core/QVRandomHelper.h"
#include "framework/widgets/QVSpeed.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

#include <algorithm>

using namespace quorvane;
using namespace stage;

static constexpr int TapAction = 101;
// In the fish's parent, above all fish.
static constexpr int TapBubblesZ = 1008;
static constexpr float DashSpeed = 10, DashSeconds = 0.3f;
static constexpr float TurnSeconds = 0.06f;
// For the width of the window.
static constexpr float SecondsToFood = 0.8f;

static float between(float low, float high) { return QVRandomHelper::randomFloatBetween(low, high); }
static bool heads() { return QVRandomHelper::randomIntBetween(0, 2) != 0; }
static float upOrDown() { return heads() ? -1 : 1; }

// The far and near ranges of a group don't overlap: below id 18 a far fish has at most 0.52 and a
// near one at least 0.56.
static float randomScale(FishID fish, bool far)
{
    if (fish < 18)
        return far ? between(0.48f, 0.52f) : between(0.56f, 0.61f);
    if (fish == 29 || fish >= RareFish)
        return far ? between(0.72f, 0.76f) : between(0.80f, 0.86f);
    return far ? between(0.52f, 0.56f) : between(0.58f, 0.62f);
}

bool FishSprite::init(FishData* data, FishActionType type)
{
    if (!data)
        return false;
    m_data = data;
    setAnchor({ 0.5f, 0.5f });
    checkFishFitScale();
    showFishAnimation();
    if (type == FishActionType::Aquarium) {
        auto* listener = TouchListener::create(true);
        listener->began = [this](Touch* touch) { return onTouchBegan(touch); };
        listen(listener);
    }
    return true;
}

void FishSprite::checkFishFitScale()
{
    m_far = heads();
    m_fishScale = randomScale(getFishID(), m_far);
    // The content size already holds the scale, so touches and the way out of the window go by the
    // size that is seen.
    setContentSize(m_data->getFishSizeConfig() * m_fishScale);
}

void FishSprite::showFishAnimation()
{
    m_animation
        = rig(GameAnimationData::getAnimationTypeForFishType(getFishID())).scale(m_fishScale).on(this).centred();
    if (m_animation && m_far) {
        // Water takes the red first; grey would make it look dirty.
        auto red = uint8_t(QVRandomHelper::randomIntBetween(222, 232));
        m_animation->setColor({ red, uint8_t(red + 14), 255 });
    }
}

void FishSprite::refreshViewData()
{
    // The scale and the far flag have to be drawn first, since showFishAnimation reads both. The
    // old animation is removed, or the fish would show two.
    checkFishFitScale();
    if (m_animation) {
        m_animation->removeFromParent();
        showFishAnimation();
    }
    m_selected = false;
}

bool FishSprite::checkInCurFishbowl() const { return m_data->getFishbowlID() == gameUser()->getFishbowlID(); }

float FishSprite::play(const char* animation, bool loop)
{
    return m_animation ? m_animation->setAnimation(animation, loop) : 0;
}

void FishSprite::setFishFlippedY(bool leftwards)
{
    m_direction = leftwards ? FishDirection::Left : FishDirection::Right;
    if (m_animation)
        m_animation->setTurn(leftwards ? 180 : 0);
}

float FishSprite::exitX() const
{
    // The longer side is taken because a tilted fish can reach sideways with its height.
    float margin = std::max(getContentSize().width, getContentSize().height);
    return m_direction == FishDirection::Right ? windowSize().width + margin : -margin;
}

FishBezierTo* FishSprite::getFishBezierTo()
{
    float width = windowSize().width;
    setFishFlippedY(!heads());
    // The start mirrors the exit, so the direction must be set by now: in a window 1000 wide with
    // a margin of 200, a fish going right starts at -200 and leaves at 1200.
    Point start { width - exitX(), m_far ? gameConfig()->getFishRandomFarPosY() : gameConfig()->getFishRandomPosY() };
    setPosition(start);

    float rise = between(50, m_far ? 90 : 200);
    Point end { exitX(), start.y + upOrDown() * rise };
    float bend = upOrDown() * rise;
    // With both control points in the middle of the line the curve is straight; otherwise it is
    // bent below.
    Point control1 = start.towards(end, 0.5f), control2 = control1;
    // From the left for either direction: a fish that swims leftwards lingers in the middle.
    if (!QVRandomHelper::randomBool()) {
        control1 = { width * between(0.3f, 0.4f), start.y + bend * between(0.3f, 0.6f) };
        control2 = { width * between(0.7f, 0.9f), start.y + bend * between(0.5f, 0.8f) };
    }
    return FishBezierTo::create(between(15, 20), control1, control2, end);
}

bool FishSprite::onTouchBegan(Touch* touch)
{
    if (!gameUser()->getFishTouchEnable() || !isVisible() || !m_touchable || m_feeding || !holds(touch->getLocation()))
        return false;
    // The fish still claims the touch, but sound, bubbles and notification don't come again until
    // the last tap's deaf time is over.
    if (m_selected)
        return true;

    playSound(SoundEffect::TouchFish);
    flash(GameAnimationType::TouchBubble, "active", 0.9).on(getParent(), TapBubblesZ).at(getPosition());
    bool dashes = heads();
    startSelectedAction(dashes ? DashSeconds : 0);
    // A fish that is not on a crossing has no such action; it then plays its animation without
    // gaining speed.
    if (auto* swim = as<QVSpeed>(findAction(SwimAction)); swim && dashes)
        swim->setSpeedSineIn(DashSpeed, 1, DashSeconds);
    post(kDidTouchedFish, this);
    return true;
}

void FishSprite::startSelectedAction(float dash)
{
    if (!m_animation)
        return;
    m_selected = true;
    // An earlier answer still waiting to go back to "idle" would cut the new animation short.
    stopAction(TapAction);
    float answer = play(dash > 0 ? "quickly" : "active1", false);
    // After a dash the fish is deaf for the dash alone, otherwise for 0.4 of the animation: one of
    // 1.5 seconds gives 0.6 deaf and 0.9 more until "idle".
    float deaf = dash > 0 ? dash : 0.4f * answer;
    run(sequence(wait(deaf), call([this] { m_selected = false; }), wait(answer - deaf), call([this] {
        play("idle", true);
    })).tagged(TapAction));
}

float FishSprite::startFeedTurnBack()
{
    if (!m_animation)
        return 0;
    play("Turn", true);
    bool leftwards = m_direction == FishDirection::Right;
    // The direction changes at once and not when the turn is done, so a path asked for meanwhile
    // already leads to the new side.
    m_direction = leftwards ? FishDirection::Left : FishDirection::Right;
    m_animation->run(turnTo(TurnSeconds, leftwards ? 180 : 0));
    return TurnSeconds;
}

float FishSprite::startFeedFastSwim()
{
    play("Turn", true);
    return 0.01f;
}

FishBezierTo* FishSprite::getFeedFishBezierToPos(Point food) const
{
    Point middle = getPosition().towards(food, 0.5f);
    // The time grows with the distance, so the pace is the same from near and far: half a window's
    // width takes 0.4 seconds.
    float seconds = (food - getPosition()).length() / windowSize().width * SecondsToFood;
    return FishBezierTo::create(seconds, middle, middle, food);
}

float FishSprite::startFeedFishEatAction()
{
    if (!m_animation)
        return 0;
    // The call to the food has stopped a tap's animation before its end.
    m_selected = false;
    float meal = play("Eat", true);
    // Runs on the animation and not on the fish, so stopping the fish's own actions does not keep
    // it from going back to "idle".
    m_animation->run(sequence(wait(meal), call([this] { play("idle", true); })));
    return meal;
}

Step FishSprite::getFeedMoveToContinue() const
{
    float rise = m_far ? between(40, 90) : between(50, 200);
    Point end { exitX(), getPosition().y + upOrDown() * rise };
    float seconds = between(5, 10);
    // A way of no length has no tilt, and the fish then keeps its rotation. Otherwise it reaches
    // the new tilt halfway along.
    float tilt = FishBezierTo::tiltFor(end - getPosition()).value_or(getRotation());
    return together(moveTo(seconds, end), rotateTo(seconds / 2, tilt));
}
