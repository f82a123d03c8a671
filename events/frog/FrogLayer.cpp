/*
 * Runs the frog's popup on the FrogData that it shares with payFrogCell(). A video's payment goes
 * into that data first, and the show follows: the ladder scrolls, a BonusLayer presents the sums,
 * and its dismissal ticks the cell and sends the column up. The lock taken when a video or
 * purchase completes is held through this show, until the column reports or, where no report
 * comes, until this class unlocks by itself. checkRefreshView() derives the look of the buttons
 * from the data, so it has to run after a status has changed.
 */
#include "events/frog/FrogLayer.h"

#include "data/DataSource.h"
#include "data/SaveNow.h"
#include "data/events/FrogData.h"
#include "events/TimePlate.h"
#include "kit/Click.h"
#include "kit/Motions.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "shop/IAPHelper.h"
#include "shop/StoreWords.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr float PondHeight = 273;
static constexpr double Jump = 1.27;
static constexpr char BlueButton[] = "FrogLayer/blueBtn.png";

// The upper edge of the pond, which reaches under a notch.
static float pondTop() { return windowSize().height + notched(60_px, 5_px); }

void FrogLayer::init()
{
    m_frog = frogData();
    // A cell that was paid counts as claimed, whether its tick was seen or not.
    m_frog->setLastLevel(m_frog->getNextLevel());
    m_frog->setDidForceDisplay(true);
    // Chosen before the ladder is made, because this pointer is also its divePending argument:
    // only a NewDay puts a frog on the leaf, and only then does the column start without one.
    if (m_frog->getFrogStatus() == FrogStatus::NewDay)
        m_topFrog = rig(FrogProgress::FrogRig, "idle_jump");
    Popup::init({ .menuZ = 4, .showsLate = true });

    auto [width, height] = getVisibleSize();
    float waterTop = pondTop() - PondHeight / 2 - 180_px;
    picture("AlertLayer/Shop/FrogLayerBG.webp").on(panel()).anchor(0.5f, 1).at(width / 2, waterTop);
    m_ladder = FrogLadder::create({ width, height - notched(500_px, 570_px) }, m_frog->getLastLevel(), m_topFrog);
    put(m_ladder).on(panel(), 1).anchor(0.5f, 1).at(width / 2, waterTop - 20_px);
    // The column's report ends the lock after an ordinary claim, so the delegate must be set
    // before the first payment.
    m_ladder->column()->setDelegate(this);
    picture("AlertLayer/Shop/FrogLayerBottomBG.webp").on(panel(), 2).anchor(0.5f, 0).at(width / 2, 0);
    addPond();
    addTitle();
    addButtons();

    // completed only locks and marks the cell as watched; the payment is made in reward.
    m_video = VideoOffer::on(this,
        { .event = "Video_TreasureFrog",
            .unavailable = [this] { m_videoButton.show(VideoButton::Look::Waiting); },
            .completed =
                [this] {
                    layerIsLock();
                    m_frog->setFrogCellStatus(FrogCellStatus::VideoWatched);
                },
            .reward = [this] { videoAdsCompletedAction(); },
            .closedEarly = [this] { scheduleOnce("refresh", 0.5, [this] { checkRefreshView(); }); },
            .cached =
                [this] {
                    // A newly cached video matters only to a button that shows the Waiting look.
                    // In the other looks nothing has to change.
                    if (m_videoButton.isWaiting())
                        checkRefreshView();
                } });
    onPurchase(this, [this](IAPProduct* product) {
        if (product->isTreasureFrogProduct())
            didPurchaseProduct();
    });
    // Comes last, since it uses the buttons and the countdown that addButtons() makes.
    checkRefreshView();
}

void FrogLayer::addPond()
{
    float middle = windowCentre().x, foot = pondTop() - PondHeight;
    picture("FrogLayer/topBlur.png").on(panel(), 2).anchor(0.5f, 1).at(middle, foot + 12);
    picture("AlertLayer/Shop/FrogLayerTopBG.webp").on(panel(), 3).anchor(0.5f, 1).at(middle, pondTop());
    rig("GameEffect/FrogTreasure_Top/FrogTreasure_Top").on(panel(), 3).at(middle, foot + 2);
    put(m_topFrog).on(panel(), 5).at(110_px, foot + 60_px);
}

void FrogLayer::addTitle()
{
    auto [width, height] = getVisibleSize();
    auto plate = picture("FrogLayer/titleBg.png")
                     .cascadingOpacity()
                     .on(panel(), 3)
                     .anchor(0.5f, 1)
                     .at(width / 2, height - notched(0.0f, 30.0f));
    caption("TreasureFrog_Title", LabelStyle::Title).scale(0.64f).fit(256).on(plate).within(0.5f, 0.6f);
    // A day may have 25 hours.
    auto hours = [](int seconds) { return format("%.2dS%.2dS%.2d", seconds / 3600, seconds / 60 % 60, seconds % 60); };
    // The hours are not wrapped at 24, so 90000 seconds read 25S00S00.
    timePlate("FrogLayer/topTimeBG.png", m_frog->getFrogCoolTime(),
        { .digits = "FrogLayer/topTime/", .gap = -2, .ended = [this] { dayEnded(); }, .text = hours, .interval = 0.25 })
        .on(plate)
        .within(0.5f, 0.12f);
    closeButton(width - 60_px, height - 75_px - notched(0.0f, 46_px), "CommonResources/closeRed.png");
}

void FrogLayer::addButtons()
{
    // The claim button, its waiting row and the plate with the countdown share this spot, so no
    // two of them should be visible together.
    Point spot { 200_px, 167_px };
    constexpr RowLook Words { .scale = 0.93f, .fit = 116, .gap = 5, .style = LabelStyle::White };
    auto claim = readingRow(Words.gap,
        { picture("FrogLayer/ad.png"), caption("TreasureFrog_Claim_Btn").scale(Words.scale).fit(Words.fit) });
    m_videoButton.button = captionButton(BlueButton, claim, [this] { m_video->play(); }).on(menu()).at(spot);
    m_videoButton.waiting = buttonFace(BlueButton, waitingRow(Words)).on(panel(), 4).at(spot);
    m_wait = countdown({ .digits = "FrogLayer/VideoTime/",
        .left = [this] { return secondsUntil(m_frog->getVideoCoolTime()); },
        .ended = [this] { waitEnded(); } });
    m_waitFace = buttonFace("FrogLayer/waitBtn.png", m_wait.get()).on(panel(), 4).at(spot);

    // Without a product the method ends here, and m_buyButton stays null.
    Ref<IAPProduct> pack = IAPHelper::sharedIAPHelper()->getProductTreasureFrog();
    if (!pack)
        return;
    auto face = picture("FrogLayer/greenBtn.png").cascadingOpacity();
    price(pack, 260_px).on(face).within(0.5f, 0.52f);
    auto tag = picture("FrogLayer/allBg.png").cascadingOpacity().on(face).within(0.76f, 1.02f);
    wording("FrogLayer/all").fit(120_px).on(tag).centred();
    // The captured Ref keeps the product alive for as long as the button holds this action.
    auto buy = withClick([pack] { IAPHelper::sharedIAPHelper()->purchaseProduct(pack); });
    m_buyButton = button(face, buy, 30).on(menu()).at(getVisibleSize().width - spot.x, spot.y);
}

void FrogLayer::setLocked(bool locked)
{
    // The lock reaches into m_ladder, so it must not be used before init() has made the ladder.
    Popup::setLocked(locked);
    m_busy = locked;
    m_ladder->setTouchEnabled(!locked);
}

// --- The day's first opening

void FrogLayer::panelArrived()
{
    // With no frog on the leaf there is no dive to wait for, and the show is finished at once.
    if (!m_topFrog)
        return diveEnded();
    // The exchange clears the field, so the jump is started once. Splash and dive follow at half
    // its length, 1.27 / 2 = 0.635 seconds, and the cell to dive to is read only then.
    GameAnimationHelper::playSpineAnimation(std::exchange(m_topFrog, nullptr), "active_jump", true, false, Jump);
    run(sequence(wait(Jump / 2), sound(SoundEffect::JumpWater),
        call([this] { m_ladder->dive(m_frog->getLastLevel(), [this] { diveEnded(); }); })));
}

void FrogLayer::diveEnded()
{
    // The day may have ended meanwhile.
    if (m_frog->getFrogStatus() == FrogStatus::NewDay) {
        // Only a NewDay turns into Opened. Setting it without the test would reopen a day that
        // ended during the dive.
        m_frog->setFrogStatus(FrogStatus::Opened);
        markChanged();
    }
    finishShow();
}

// --- The buttons

void FrogLayer::checkRefreshView()
{
    // The end of the day outranks the cell's status: a Completed day whose cell is still
    // WaitingForVideo is neither waiting nor ready, and all three controls disappear. Before that,
    // every cell status but WaitingForVideo counts as ready.
    bool waiting = !isOver() && m_frog->getFrogCellStatus() == FrogCellStatus::WaitingForVideo;
    bool ready = !isOver() && !waiting;
    put(m_buyButton).visible(!isOver());
    m_videoButton.show(ready ? VideoButton::Look::Ready : VideoButton::Look::Gone);
    put(m_waitFace).visible(waiting);
    if (ready)
        VideoOffer::prepare();
    // The countdown runs only while its plate is seen, because its end makes the cell's video
    // available.
    if (waiting)
        m_wait->start();
    else
        m_wait->stop();
}

void FrogLayer::waitEnded()
{
    // Has to precede the refresh, which would otherwise still find WaitingForVideo and start the
    // countdown again.
    m_frog->setFrogCellStatus(FrogCellStatus::VideoAvailable);
    checkRefreshView();
}

void FrogLayer::dayEnded()
{
    m_frog->completedAllBonus();
    checkRefreshView();
}

// --- Paying, and then the show of it

void FrogLayer::videoAdsCompletedAction()
{
    auto* cell = payFrogCell();
    // The pack was faster, so there is nothing to show. A popup that is already open keeps the
    // lock, and its dismissal deals with it.
    if (!cell) {
        if (!childPopup())
            layerIsUnlock();
        return;
    }
    // Taken from the answer, since payFrogCell() has already moved the data's level on to the next
    // cell.
    m_paidCell = cell->getFrogCellType();
    m_ladder->scrollToCell(m_frog->getNextLevel());
    // One of the two sums is 0: a cell of 5 shells leads to showRewards(0, 5).
    bool shells = cell->getBonusType() == FrogBonusType::Shells;
    showRewards(shells ? 0 : cell->getBonusNum(), shells ? cell->getBonusNum() : 0);
}

void FrogLayer::didPurchaseProduct()
{
    // Stays set, and turns the dismissal of the rewards into claimWholeLadder().
    m_boughtAll = true;
    layerIsLock();
    run(sequence(wait(0.5), call([this] {
        m_ladder->scrollToTop();
        // The remaining sums must be read before claimWholeLadder() moves the level and completes
        // the day.
        showRewards(m_frog->getRemainGoldNum(), m_frog->getRemainShellNum());
    })));
}

void FrogLayer::showRewards(int gold, int shells)
{
    if (auto* popup = openInside<BonusLayer>(BonusLayer::Rewards { .gold = gold, .shells = shells }))
        popup->setBonusDelegate(this);
}

void FrogLayer::bonusDelegate_DidDismiss(BonusLayerFromType)
{
    layerIsLock();
    if (m_boughtAll)
        return claimWholeLadder();
    m_ladder->getFrogCellForIndex(m_paidCell)->showClaimAction();
    m_ladder->column()->addCurLevel();
    // Else the column's report unlocks.
    if (isOver()) {
        // When the last cell was paid, the column already stands at the top, so addCurLevel()
        // reports nothing and the lock would stay.
        checkRefreshView();
        layerIsUnlock();
    }
}

void FrogLayer::claimWholeLadder()
{
    m_frog->setLastLevel(m_frog->getNextLevel());
    m_frog->completedAllBonus();
    // Saved ahead of the show, so the finished ladder does not depend on the show running to its
    // end.
    DataSource::saveDataSource();
    for (int index = 0; index <= TopFrogCell; ++index)
        m_ladder->getFrogCellForIndex(index)->showClaimAction();
    // This move makes no report, hence the unlocking below. It comes before layerDismiss(), as
    // canClose() refuses while the popup is locked.
    m_ladder->column()->moveToTopAction();
    checkRefreshView();
    run(sequence(wait(0.8), call([this] {
        layerIsUnlock();
        layerDismiss();
    })));
}

void FrogLayer::frogProgressDelegate_UpdateDone()
{
    checkRefreshView();
    layerIsUnlock();
    // The day may have been completed while the bar was growing.
    if (m_frog->getFrogStatus() == FrogStatus::Completed)
        layerDismiss();
}
