#include "events/penguin/PenguinBonusSprite.h"

#include "kit/Motions.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

static constexpr float LabelScale = 1.1f;

bool PenguinBonusSprite::init(bool gold, int amount)
{
    auto thing = picture(gold ? "CommonResources/goldBig.png" : "CommonResources/shellBig.png");
    if (!thing)
        return false;
    m_amount = amount;
    put(this).size(thing->getContentSize()).anchor(0.5f, 0.5f).cascadingOpacity();
    rig(GameAnimationType::BonusLight).scale(1.2f).on(this).within(0.5f, 0.55f);
    thing.on(this, 1).centred();
    m_label = digits(format("x%d", amount), "CommonResources/expNum/", -1.5f)
                  .scale(LabelScale)
                  .on(this, 2)
                  .at(getContentSize().width / 2, -10_px);
    return true;
}

void PenguinBonusSprite::showDoubleAction()
{
    m_label->run(sequence(scaleTo(0.2, 2), call([this] { m_label->setString(format("x%d", 2 * m_amount)); }),
        swell({ { 0.2, 0.95f }, { 0.2, 1.05f }, { 0.2, 1 } }, LabelScale)));
    flash(GameAnimationType::GoldChange, "active", 1).scale(1.5f).on(this, 1).centred();
}
