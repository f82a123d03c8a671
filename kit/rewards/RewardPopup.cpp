/*
 * Celebrates rewards on a stage and sends them off when it is left. goAway starts the flight,
 * waits as long as the row answers, then calls announce and dismisses the popup.
 */
#include "kit/rewards/RewardPopup.h"

#include "kit/Motions.h"
#include "kit/rewards/RewardStage.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

void RewardPopup::init(Look look, std::string_view titleId, const std::vector<RewardItem*>& items)
{
    look.showsLate = true;
    look.size = authored(Size { 680, 1040 });
    Popup::init(std::move(look));
    rig("GameEffect/PurchaseSuccess/PurchaseSuccess", "active", false)
        .on(this, 2)
        .at(windowCentre().x, windowSize().height);
    rewardStage(titleId).on(panel()).centred();
    m_row = put(RewardRow::create(items)).on(panel()).centred();
    m_prompt = tapPrompt().on(panel()).at(getVisibleSize().centre() - Point { 0, belowRewardStage() });
}

void RewardPopup::showTapToContinue()
{
    m_prompt->fadeIn();
    finishShow();
}

void RewardPopup::goAway()
{
    if (!m_prompt->take())
        return;
    m_prompt->fadeOut();
    // The flights start while this sequence is being built, and their answer is the wait. An empty
    // row answers 0, so announce follows without a flight.
    run(sequence(wait(m_row->flyToCorner()), call([this] {
        announce();
        dismiss(QVAlertAnimation::Fade);
    })));
}

bool RewardPopup::onTouchBegan(Touch*)
{
    layerDismiss();
    return true;
}
