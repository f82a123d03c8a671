// What follows the reports of the daily features.

#include "hub/MainMenuLayer.h"

#include "daily/bonus/DailyBonusLayer.h"
#include "daily/cards/LuckyCardLayer.h"
#include "daily/challenge/DailyChallengeLayer.h"

void MainMenuLayer::addDailyRows()
{
    m_popups.on<DailyChallengeLayer>({ .pressed = [this](auto*, int) { showDailyChallengeHelpLayer(); } });
    m_popups.on<LuckyCardLayer>({
        .dismissed =
            [this](auto*) {
                // Pays out what the cards left pending, and hands the chain the seconds of the
                // flight. With nothing pending, the chain is not touched.
                goldFlyChangeAction();
                m_top->checkShowVideoCardItem();
            },
    });
    m_popups.on<DailyBonusLayer>({
        .pressed =
            [this](auto* bonus, FishID fish) {
                // The fish is claimed while the popup is still open; the dismissal that follows is
                // what moves the chain on.
                m_bowl.claimDailyBonusFish(fish);
                bonus->dismiss();
            },
        .dismissed = [this](auto*) { m_chain.goOn(); },
    });
}

void MainMenuLayer::alertLayerDelegatePlayGameForLevelConfig(QVAlertLayer*, int year, int month, int day)
{
    // The date goes on unchanged, and without a delegate the request is dropped.
    if (m_delegate)
        m_delegate->MainMenuLayerDelegate_PlayGameForGameData(year, month, day);
}
