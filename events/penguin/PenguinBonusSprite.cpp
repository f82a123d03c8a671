/*
 * Shows one reward of a chest, gold or shells, with its number on it, and can play the doubling of
 * that number.
 */
#include "events/penguin/PenguinBonusSprite.h"

#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

void PenguinBonusSprite::init(bool gold, int amount)
{
    RewardItem::init(picture(gold ? "CommonResources/goldBig.png" : "PenguinLayer/bigShell.png"), 1.2f);
    m_amount = amount;
    m_label = digits(format("x%d", amount), "PenguinLayer/bonusNum/", -2).on(this, 2).within(0.5f, 0.04f);
}

void PenguinBonusSprite::showDoubleAction()
{
    // The text changes while the label is at its largest, 0.2 s in: x50 becomes x100. m_amount
    // keeps the single amount.
    m_label->run(sequence(scaleTo(0.2, 2), call([this] { m_label->setString(format("x%d", 2 * m_amount)); }),
        swell({ { 0.2, 0.95f }, { 0.2, 1.05f }, { 0.2, 1 } })));
    flash(GameAnimationType::GoldChange, "active", 1).scale(1.5f).on(this, 1).centred();
}
