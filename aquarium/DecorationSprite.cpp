/*
 * Shows one decoration and turns touches into taps, drags and stored changes. A touch opens a
 * grip; it ends as a tap that goes to the delegate, or as a drag that letGo confines to the floor
 * and stores. Size, shade and z follow from the height of the foot, so checkRefreshView has to run
 * after a move. Flags keep the drop, the answer to a tap and a resize from starting again before
 * they have finished.
 */
#include "aquarium/DecorationSprite.h"

#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

enum Z { MarkerBehindZ, AnimationZ, LockZ, MarkerInFrontZ = 10 };
static constexpr int SquashAction = 10;
// A finger that stays nearer to where it came down taps.
static constexpr float DragDistance = 5;

// From the middle of the foot.
static Point markerBehindOffset(DecorationsID decoration)
{
    return decoration == 3 ? Point { 10, -2 } : decoration == 5 ? Point { 0, -2 } : Point { 0, -8 };
}

bool DecorationSprite::init(DecorationData* data, bool touchEnable)
{
    if (!data)
        return false;
    m_data = data;
    m_touchable = touchEnable;
    setContentSize(data->getDecorationSizeConfig());
    setCascadesOpacity(true);
    // The position is thus the foot, and scaling makes the picture grow upwards from it.
    setAnchor({ 0.5f, 0 });
    m_animation = rig(GameAnimationData::getAnimationTypeForDecorationsType(getDecorationsID()))
                      .on(this, AnimationZ)
                      .within(0.5f, 0);
    if (touchEnable) {
        auto* listener = TouchListener::create(true);
        listener->began = [this](Touch* touch) { return onTouchBegan(touch); };
        listener->moved = [this](Touch* touch) { onTouchMoved(touch); };
        listener->ended = [this](Touch* touch) { onTouchEnded(touch); };
        listener->cancelled = [this](Touch* touch) { onTouchCancelled(touch); };
        listen(listener);
    }
    return true;
}

float DecorationSprite::play(const char* animation, bool loop)
{
    return m_animation ? m_animation->setAnimation(animation, loop) : 0;
}

void DecorationSprite::checkRefreshView(bool droppingIn)
{
    setScale(getFitScale(getPosition()));
    getFitColor(getPosition());
    // While it drops in, z is left alone; startDownAction sets it after the landing.
    if (droppingIn)
        return;
    getFitLocalZOrder(getPosition());
    showFlip();
}

float DecorationSprite::getFitScale(Point place)
{
    float near = getMaxScaleLevelRate(), far = getMinScaleLevelRate();
    // Runs in a line from the near rate at depth 0 to the far rate at depth 1: with rates 1.0 and
    // 0.6, a depth of 0.25 gives 0.9.
    m_data->setFitScale(near - (near - far) * m_floor.depth(place.y, getContentSize().height));
    return m_data->getFitScale();
}

void DecorationSprite::getFitLocalZOrder(Point place) { setZ(m_floor.z(place.y, getContentSize().height)); }

void DecorationSprite::getFitColor(Point place)
{
    // Only the animation is coloured, so the lock and the markers keep their own colours.
    put(m_animation.get()).color(m_floor.shade(place.y, getContentSize().height));
}

Point DecorationSprite::checkFitForbidPos(Point place) const
{
    return m_floor.outOfCorners(place, getFitContentSize().width);
}

bool DecorationSprite::onTouchBegan(Touch* touch)
{
    // An open grip also turns away a second finger, so one touch at a time moves the decoration.
    if (m_droppingIn || m_grip || !m_touchable || !isVisible() || !gameUser()->getFishTouchEnable()
        || m_data->getDecorationStatus() != DecorationStatus::Listed || !holds(touch->getLocation()))
        return false;
    Point offset = getPosition() - touch->getLocation();
    m_grip = Grip { offset, offset };
    return true;
}

void DecorationSprite::onTouchMoved(Touch* touch)
{
    // The distance counts only until the drag begins; after that, coming back near the start still
    // moves the decoration and does not make it a tap again.
    if (!m_grip || (!m_grip->dragging && (touch->getLocation() - touch->getStartLocation()).length() < DragDistance))
        return;
    m_grip->dragging = true;
    setPosition(touch->getLocation() + m_grip->offset);
    checkRefreshView(false);
    // The finger keeps its place on the picture as that shrinks or grows.
    m_grip->offset.y = getScale() * m_grip->first.y;
}

void DecorationSprite::onTouchEnded(Touch* touch)
{
    // letGo clears the grip itself. For a tap the exchange clears it before the delegate is
    // called, so nothing that the delegate does meets an open grip.
    if (m_grip && m_grip->dragging)
        return letGo(touch->getLocation() + m_grip->offset);
    if (std::exchange(m_grip, std::nullopt))
        tapped();
}

void DecorationSprite::letGo(Point place)
{
    m_grip.reset();
    // The confined position is what gets stored, not the place under the finger. The floor is
    // given the scaled size, so a large decoration is held by its real extent.
    setPosition(m_floor.within(place, getFitContentSize()));
    setDecorationsPos(getPosition());
    markChanged();
}

// No touch ends for it any more.
void DecorationSprite::left()
{
    // A drag that is cut off here is stored where the decoration stands now, as if the finger had
    // lifted.
    if (m_grip && m_grip->dragging)
        letGo(getPosition());
    m_grip.reset();
    Node::left();
}

void DecorationSprite::tapped()
{
    if (m_delegate)
        m_delegate->decorationSpriteDelegate_TouchedSelected(this);
    if (!m_animation)
        return;
    // The flip is a negative x scale on the animation, so the squash has to carry the same sign:
    // flipped, it goes through -1.04 and -0.98 to -1. Without it the picture would turn round in
    // the middle of a tap.
    float side = getDecorationSpriteFlipX() ? -1 : 1;
    m_animation->stopAction(SquashAction);
    m_animation->run(sequence(
        scaleTo(0.09, 1.04f * side, 0.93f), scaleTo(0.09, 0.98f * side, 1.03f).eased(sineIn), scaleTo(0.1, side, 1))
                         .tagged(SquashAction));
    playSound(SoundEffect::TouchDecorations);
    startTouchedAction();
}

void DecorationSprite::startDownAction()
{
    // The flag holds off touches and a second drop until "Down" has played. Without an animation
    // play answers 0, so the sequence still runs and clears the flag.
    if (std::exchange(m_droppingIn, true))
        return;
    run(sequence(wait(play("Down", false)), call([this] {
        play("idle", true);
        getFitLocalZOrder(getPosition());
        m_droppingIn = false;
    })));
}

void DecorationSprite::startTouchedAction()
{
    // Further taps while "Selected" plays do not restart it, though tapped still squashes and
    // sounds for them.
    if (std::exchange(m_answeringTap, true))
        return;
    run(sequence(wait(play("Selected", false)), call([this] {
        play("idle", true);
        m_answeringTap = false;
    })));
}

void DecorationSprite::showSelectedAnimation()
{
    // Markers that are already up are kept, so showing twice does not stack a second pair.
    if (!m_markers.empty())
        return;
    Point foot { getContentSize().width / 2, 0 };
    m_markers = {
        rig(GameAnimationType::DecorationSelected, "front").on(this, MarkerInFrontZ).at(foot),
        rig(GameAnimationType::DecorationSelected, "back")
            .on(this, MarkerBehindZ)
            .at(foot + markerBehindOffset(getDecorationsID())),
    };
}

void DecorationSprite::hiddenSelectedAnimation()
{
    // The list is emptied before the fades begin, so new markers can be shown while the old ones
    // fade and remove themselves.
    for (auto& marker : std::exchange(m_markers, {}))
        put(marker.get()).run(sequence(fadeOut(0.2), removeSelf()));
}

void DecorationSprite::showLockJumpAnimation(float scale)
{
    if (m_lock)
        return;
    m_lock = put(LockSprite::create()).scale(scale).on(this, LockZ).within(0.49f, 0.26f);
    m_lock->hop();
}

float DecorationSprite::startLockBreakAction() { return m_lock && m_lock->breakOpen() ? LockSprite::UntilOpen : 0; }

void DecorationSprite::addScaleLevelNum(int step)
{
    // The new size is reckoned from the current scale, which is somewhere in between while a step
    // runs. A step that comes during those 0.15 seconds is dropped.
    if (std::exchange(m_resizing, true))
        return;
    m_data->addScaleLevelNum(step);
    // A scale of 0.8 grows to 0.872, and shrinking from there gives about 0.794, not 0.8. The next
    // checkRefreshView replaces this value with the one for the level rates and the place.
    m_data->setFitScale(getScale() * (step >= 0 ? 1.09f : 0.91f));
    markChanged();
    run(sequence(scaleTo(0.15, m_data->getFitScale()), call([this] { m_resizing = false; })));
}

void DecorationSprite::setDecorationSpriteFlipX(bool flipped)
{
    m_data->setIsFlipX(flipped);
    markChanged();
    showFlip();
}

void DecorationSprite::showFlip()
{
    if (!m_animation)
        return;
    // A tap's squash would end on the side that it began with.
    m_animation->stopAction(SquashAction);
    // The y scale goes back to 1 as well, since a squash stopped halfway would leave the picture
    // flattened.
    m_animation->setScale(getDecorationSpriteFlipX() ? -1 : 1, 1);
}
