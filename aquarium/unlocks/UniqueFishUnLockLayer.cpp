/*
 * Runs a popup whose fish come in first and whose button follows. Its end goes the other way:
 * button and shadow fade, the fish fly to the shop's tab, the owner is told, and only then does
 * the popup go.
 */
#include "aquarium/unlocks/UniqueFishUnLockLayer.h"

#include "aquarium/fishshop/UniqueFishLockNode.h"
#include "data/GameUser.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

void UniqueFishUnLockLayer::init()
{
    Popup::init({ .size = authored(Size { 670, 980 }),
        .shadow = 0.88f,
        .animation = QVAlertAnimation::Fade,
        .showsLate = true });
    gameUser()->setRareFishUnlockForFirstAquarium();
    auto [width, height] = getVisibleSize();
    m_fish = put(UniqueFishLockNode::create(true)).on(this, 1).anchor(0.5f, 1).at(inWindow({ width / 2, height }));
    m_button = captionButton("CommonResources/btn_Green.png", "NewStar_Btn", [this] { close(); })
                   .on(menu())
                   .at(width / 2, 52_px)
                   .cascadingOpacity()
                   .opacity(0);
}

void UniqueFishUnLockLayer::showStarted()
{
    // The button starts after 37% of the fish's entrance and takes 0.4 s. If the entrance lasts 2
    // s, it starts at 0.74 s and the show is finished at 1.14 s.
    double untilButton = 0.37 * m_fish->showAllFishAction(0.3f);
    put(m_button).scale(0).run(
        sequence(wait(untilButton), together(scaleTo(0.4, 1).eased(backOut), fadeIn(0.4).eased(powerOut(4)))));
    run(sequence(wait(untilButton + 0.4), call([this] { finishShow(); })));
}

void UniqueFishUnLockLayer::panelArrived() { playSound(SoundEffect::Bonus); }

void UniqueFishUnLockLayer::goAway()
{
    // Sets the flag and reads its old value in one step, so a second call cannot start the flight
    // or the report again.
    if (std::exchange(m_leaving, true))
        return;
    layerIsLock();
    put(m_button).run(fadeOut(0.2));
    getShadowLayer()->run(fadeOut(0.4));
    // No animation at the end, because the button, the shadow and the fish have gone by then.
    run(sequence(wait(m_fish->dismissAllFishAction(worldPoint(tabPlace(ShopTab, 0.94f)))),
        call([this] { report(OpenShop); }), wait(0.1), call([this] { dismiss(QVAlertAnimation::None); })));
}
