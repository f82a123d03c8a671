/*
 * The Frog's icon has two faces at its foot, a count-down and a claim caption, and
 * checkRefreshView() picks one from the record's cell status. It runs at the end of init, when the
 * count-down ends, and when the owner refreshes the icon.
 */
#include "hub/top/FrogItemSprite.h"

#include "data/events/FrogData.h"

using namespace quorvane;
using namespace stage;

static bool isWaiting() { return frogData()->getFrogCellStatus() == FrogCellStatus::WaitingForVideo; }

bool FrogItemSprite::init(MainTopItem item, Callback pressed)
{
    if (!MainTopItemSprite::init(item, std::move(pressed)))
        return false;
    m_wait = addTime([] { return frogData()->getVideoCoolTime(); },
        [this] {
            // Only a waiting cell moves on, so a status that has changed in the meantime is not
            // overwritten.
            if (isWaiting())
                frogData()->setFrogCellStatus(FrogCellStatus::VideoAvailable);
            checkRefreshView();
        });
    m_claim = liveCaption("TreasureFrog_Claim_Btn", LabelStyle::Plain)
                  .scale(0.64f)
                  .fit(112_px)
                  .on(this, 2)
                  .at(getContentSize().width / 2, -0.4f);
    // Both faces must exist by now, as showing either one also reaches for the other.
    checkRefreshView();
    return true;
}

void FrogItemSprite::checkRefreshView()
{
    // The base sets the red dot first; the waiting face then takes it away.
    MainTopItemSprite::checkRefreshView();
    if (isWaiting())
        showTimeLabel();
    else
        showClaimText();
}

void FrogItemSprite::showTimeLabel()
{
    hiddenRedPointSprite();
    hiddenClaimText();
    m_wait->setVisible(true);
    m_wait->start();
}

void FrogItemSprite::hiddenTimeLabel()
{
    m_wait->stop();
    m_wait->setVisible(false);
}

void FrogItemSprite::showClaimText()
{
    hiddenTimeLabel();
    m_claim->setVisible(true);
}
