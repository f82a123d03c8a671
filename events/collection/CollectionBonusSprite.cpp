/*
 * Draws a reward with its amount, and on request a multiplier label and a light. The multiplier
 * has to be set before showMultipleLabel(), because the label takes its text when it is made.
 * Claiming changes only the displayed text, while m_amount and m_multiple keep their values.
 * m_multipleLabel and m_light are cleared as soon as their removal begins, even though the nodes
 * stay until their actions end.
 */
#include "events/collection/CollectionBonusSprite.h"

#include "kit/Ground.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

static constexpr float MultipleScale = 0.72f, LightScale = 0.78f;

bool CollectionBonusSprite::init(CollectionBonusType type, int amount)
{
    m_type = type;
    m_amount = amount;
    auto reward
        = picture(type == CollectionBonusType::Shells ? "MainCollection/big_Shell.png" : "MainCollection/big_Gold.png");
    if (!reward)
        return false;
    takeGround(this, reward);
    m_amountLabel = digits(std::to_string(amount), "MainCollection/bonusNum/", -2).on(this).within(0.5f, 0.12f);
    return true;
}

void CollectionBonusSprite::showMultipleLabel()
{
    if (m_multipleLabel || m_multiple < 2)
        return;
    m_multipleLabel = digits(format("%dX", m_multiple), "MainCollection/multipleNum/", -7)
                          .scale(MultipleScale)
                          .cascadingOpacity()
                          .on(this, 1)
                          .within(0.76f, 0.92f);
}

void CollectionBonusSprite::showMultipleLabelAction(float delay)
{
    showMultipleLabel();
    if (!m_multipleLabel)
        return;
    // It begins unseen at scale 3, lands at 0.9 * 0.72 = 0.648, and the swell brings it to rest at
    // 0.72.
    m_multipleLabel->setScale(3);
    put(m_multipleLabel)
        .opacity(0)
        .run(sequence(wait(delay), together(scaleTo(0.2, 0.9f * MultipleScale), fadeIn(0.2)),
            swell({ { 0.1, 1.05f }, { 0.1, 1 } }, MultipleScale)));
}

void CollectionBonusSprite::hiddenMultipleLabel() { removeChild(std::exchange(m_multipleLabel, nullptr)); }

Step CollectionBonusSprite::multiply(QVLabelSpriteFrame* amount, std::string product)
{
    // Runs after multiply() has returned, so it holds its own copies of the label's pointer and
    // the text.
    auto strike = [=] {
        amount->setString(product);
        flash(GameAnimationType::CollectionBonusLight, "active_M", 0.6)
            .on(amount->getParent(), 1)
            .at(amount->getPosition());
    };
    // The target is read while the sequence is being built, so the amount must not move before the
    // jump ends.
    return sequence(
        wait(0.1), together(jumpTo(0.3, amount->getPosition(), 80, 1), scaleTo(0.3, 1)), call(strike), removeSelf());
}

void CollectionBonusSprite::startMultipleClaimAction(float delay)
{
    // Taking the label out of the field lets the claim run only once. An amount of 50 with a
    // multiplier of 3 ends up showing 150.
    if (m_multipleLabel) {
        std::exchange(m_multipleLabel, nullptr)
            ->run(sequence(wait(delay), multiply(m_amountLabel, std::to_string(m_multiple * m_amount))));
    }
}

void CollectionBonusSprite::showLightAnimation()
{
    if (!m_light)
        m_light = rig(GameAnimationType::CollectionBonusLight).scale(LightScale).on(this, -1).centred();
}

void CollectionBonusSprite::hiddenLightAnimation()
{
    // With the field cleared before the fade, showLightAnimation() can add a new light while the
    // old one is still fading.
    put(std::exchange(m_light, nullptr)).run(sequence(fadeOut(0.2), removeSelf()));
}
