/*
 * Plays a looping hint in which a finger glides from one point to another and draws a dashed line
 * behind it. Each round resets the line and the finger, moves both by a progress from 0 to 1, then
 * fades the finger and the line one after the other.
 */
#include "minigames/line/LineFingerSprite.h"

#include "media/GameAnimationHelper.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr float PointsPerSecond = 240;
// The line begins so far from the role's middle, and leaves its face free.
static constexpr float Nose = 76;
// The line follows the finger in so many frames.
static constexpr int FramesPerStroke = 5;

void LineFingerSprite::init(Point from, Point to)
{
    m_from = from;
    m_to = to;
    m_line = put(DashLineSprite::create(4)).on(this);
    m_finger = rig("GameEffect/MiniFinger/MiniFinger", nullptr).on(this, 1).at(from);

    // Distance sets the pace within limits: 360 points take 1.5 seconds, while 144 or fewer take
    // 0.6 and 432 or more take 1.8.
    double seconds = std::clamp(from.distanceTo(to) / PointsPerSecond, 0.6f, 1.8f);
    run(forever(sequence(call([this] { startFingerActive(); }), wait(0.3),
        runNumber(seconds, 0, 1, [this](float progress) { updateFingerPos(progress); }),
        call([this] { put(m_finger).run(fadeOut(0.3)); }), wait(0.3), call([this] { m_line->setOpacity(200); }),
        wait(0.3))));
}

void LineFingerSprite::startFingerActive()
{
    m_frames = 0;
    m_line->clear();
    m_line->setOpacity(255);
    GameAnimationHelper::playSpineAnimation(put(m_finger).at(m_from).opacity(255), "active", false, false, 0);
}

void LineFingerSprite::updateFingerPos(float progress)
{
    Point place = m_from.towards(m_to, progress);
    put(m_finger).at(place);
    float way = m_from.distanceTo(place);
    // Beyond Nose the quotient stays below 1, so the line starts between role and finger and
    // nothing is divided by zero; at 152 points it starts halfway.
    if (++m_frames % FramesPerStroke == 0 && way > Nose)
        m_line->updateDrawPos(m_from.towards(place, Nose / way), place);
}
