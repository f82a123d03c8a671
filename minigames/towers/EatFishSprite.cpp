/*
 * Builds a fish with its life number and gives it its part in a fight. lungeAt only returns a step
 * for the caller to run, while the four endings start themselves after a delay, which lets a
 * caller time them to the blow. showAddLifeNum and gloat raise the stored life at once, whatever
 * the label still shows.
 */
#include "minigames/towers/EatFishSprite.h"

#include "framework/core/QVRandomHelper.h"
#include "media/GameAnimationType.h"
#include "minigames/MiniAnimationHelper.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr char EnemyDigits[] = "MiniCommon/blueNum/";

// The stronger, the larger; the strongest still fits its room.
static float enemyScale(int life) { return 0.86f + 0.04f * std::log(float(life)); }

void EatFishSprite::init(EatFishType type, int life, bool facesLeft)
{
    m_type = type;
    m_life = life;
    bool isRole = type == EatFishType::Role;
    auto figure = miniRig(isRole ? GameAnimationType::EatFishRed : GameAnimationType::EatFishBlue, nullptr);
    // An enemy of 3 lives gets a scale of about 0.90, one of 80 about 1.04. The logarithm needs a
    // life above 0.
    setUp({ 112_px, 66_px }, figure.scale(isRole ? 1 : enemyScale(life)));
    showLifeLabel(std::to_string(life), isRole ? "MiniCommon/redNum/" : EnemyDigits);
    face(facesLeft);
    // No two move in step.
    run(sequence(wait(QVRandomHelper::randomFloatBetween(0, 1.1f)), play("idle", true)));
}

void EatFishSprite::face(bool left)
{
    m_facesLeft = left;
    bool drawnFacingLeft = m_type == EatFishType::Enemy;
    // The height scale is never mirrored, so it gives the size however often the fish has turned.
    if (m_figure)
        m_figure->setScaleX(m_figure->getScaleY() * (left == drawnFacingLeft ? 1 : -1));
    alignLifeLabel(left ? 0.85f : 0.15f);
}

Step EatFishSprite::lungeAt(Point spot) const
{
    Point ahead { getHeading(), 0 };
    // The heading is read now, so turn the fish before asking for the step. 0.1 + 0.2 + 0.5
    // seconds make up Lunge.
    return sequence(moveBy(0.1, ahead * -10), moveTo(0.2, spot + ahead * 15).eased(sineIn), wait(0.5), place(spot));
}

void EatFishSprite::showAddLifeNum(int gain, double delay)
{
    m_life += gain;
    // It starts where the enemy's number stood.
    flyNumberIn(std::to_string(gain), EnemyDigits, m_facesLeft ? -72 : 142, 2, delay);
    run(sequence(wait(0.93 * (delay + NumberFlight)), mergeNumbers(), cheer(), wait(0.1), countTo(m_life)));
}

void EatFishSprite::hiddenLifeNumForRole(double delay)
{
    hiddenLifeLabel();
    run(sequence(wait(delay), play("Failed", true)));
}

void EatFishSprite::gloat(int gain, double delay)
{
    m_life += gain;
    m_label->setString(std::to_string(m_life));
    run(sequence(wait(delay), play("Win", true)));
}

void EatFishSprite::flee(double delay)
{
    hiddenLifeLabel();
    // Turns before the heading is read, so that it runs away from its opponent.
    face(!m_facesLeft);
    Point away { 40 * getHeading(), 0 };
    run(sequence(
        wait(delay), play("Failed"), moveBy(0.4, away), together(moveBy(0.4, away), fadeOut(0.4)), removeSelf()));
}
