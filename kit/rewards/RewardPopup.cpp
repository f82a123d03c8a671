#include "kit/rewards/RewardPopup.h"

#include "kit/Motions.h"
#include "kit/Ribbon.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

bool RewardPopup::init(Look look, std::string_view titleId, const std::vector<RewardItem*>& items)
{
    Size size { windowSize().width, 751_px };
    look.size = size;
    look.showsLate = true;
    if (!Popup::init(std::move(look)))
        return false;
    auto [width, height] = size;
    rig("GameEffect/PurchaseSuccess/PurchaseSuccess", "active", false).on(this).at(width / 2, windowSize().height);
    ribbonTitle(titleId).on(panel(), 1).at(width / 2, height - 10_px);
    m_row = put(RewardRow::create(items)).on(panel()).at(width / 2, height - 319_px);
    m_prompt = tapPrompt(0.82f, 343).on(panel()).anchor(0.5f, 0).at(width / 2, 0);
    return true;
}

void RewardPopup::showTapToContinue()
{
    m_prompt->fadeIn();
    finishShow();
}

void RewardPopup::layerDismiss()
{
    if (!m_prompt->take())
        return;
    m_prompt->fadeOut();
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
