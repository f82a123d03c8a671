/*
 * One step of the endless treasure: a free cell, a pack from the store, or the event's fish. init
 * draws the contents by type, then the button, then a lock if the cell is still locked. A tap
 * shakes the lock, starts a purchase or claims the cell, depending on its status. Free claims and
 * finished purchases meet in showClaimAction, which hands the reward to the delegate for show,
 * shrinks the cell and reports that it is done. The delegate is asked to lock the screen before
 * either show begins.
 */
#include "events/treasure/EndlessCell.h"

#include "aquarium/fishshop/FishItemSprite.h"
#include "data/GameUser.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/TreasureRules.h"
#include "kit/Ground.h"
#include "kit/Motions.h"
#include "kit/PressArea.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "shop/IAPHelper.h"
#include "shop/StoreWords.h"

using namespace quorvane;
using namespace stage;

// While the button is held the lock shrinks with it, to 92 percent of its usual scale.
static constexpr float LockScale = 0.8f, HeldLockScale = 0.736f;
static constexpr Point LockBesideButton { 84, 4 };
static constexpr double Shaking = 0.8, Breaking = 0.94, AfterPurchase = 0.5;
// Authored pixels from the cell's right edge.
static constexpr float ShellColumn = 283, GoldColumn = 145, ButtonColumn = 210;
static constexpr int Finds = 3;
static constexpr char Amounts[] = "EndlessTreasureLayer/bonusNum/";
// Tags of running actions, which are looked up to keep a shake or a purchase show from starting
// twice.
enum { ShakeTag = 1, PurchaseTag };

static const char* backgroundOf(EndlessTrCellType type)
{
    return type == EndlessTrCellType::Package   ? "EndlessTreasureLayer/cellBGPay.png"
        : type == EndlessTrCellType::EventsFish ? "EndlessTreasureLayer/cellBGFinally.png"
                                                : "EndlessTreasureLayer/cellBG.png";
}

static Placed<QVLabelSpriteFrame> amountText(int amount) { return digits(std::to_string(amount), Amounts, -2_px); }

// Before it is mirrored.
static Point buttonSpot(Size cell) { return { cell.width - authored(ButtonColumn), cell.height - 234_px }; }

static Placed<SkeletonNode> whiteFlash() { return flash(GameAnimationType::GoldChange, "active_White", 0.8); }

// --- What stands where

bool EndlessCell::init(EndlessTrCellData* data)
{
    auto ground = data ? offerCard(backgroundOf(data->getCellType())) : nullptr;
    if (!ground)
        return false;
    m_data = data;
    takeGround(this, ground);

    if (data->getCellType() == EndlessTrCellType::Free)
        showAmounts();
    else if (data->getCellType() == EndlessTrCellType::Package)
        showPackage();
    else if (data->getCellType() == EndlessTrCellType::EventsFish)
        showEventsFishSprite();
    // After the contents, because the price on a pack's button needs the product that showPackage
    // looks up.
    showButton();
    if (getCellStatus() == EndlessTrCellStatus::Locked)
        m_lock = rig(GameAnimationType::EndlessTr_Lock)
                     .scale(LockScale)
                     .on(this, 2)
                     .at(buttonSpot(getContentSize()) + LockBesideButton)
                     .mirrored();
    return true;
}

Placed<Node> EndlessCell::getBonusGoldSprite(int amount, bool gold)
{
    return withAmount(
        picture(gold ? "EndlessTreasureLayer/gold.png" : "EndlessTreasureLayer/shell.png"), amount, Amounts);
}

// Neighbours show different finds. The amounts' own pictures are part of the background.
void EndlessCell::showAmounts()
{
    auto [width, height] = getContentSize();
    // The pictures repeat every three cells: ids 1, 2, 3 show find 1, 2, 3, and id 4 gives (4 - 1)
    // % 3 + 1 = 1 again.
    int find = (getEndlessTrCellID() - 1) % Finds + 1;
    picture(format("EndlessTreasureLayer/find%d.png", find)).on(this).at(180_px, height - 166_px).mirrored();
    amountText(m_data->getShellNum()).on(this).at(width - authored(ShellColumn), height - 130_px).mirrored();
    amountText(m_data->getGoldNum()).on(this).at(width - authored(GoldColumn), height - 130_px).mirrored();
}

void EndlessCell::showPackage()
{
    m_package = IAPHelper::sharedIAPHelper()->getProductEndlessTreasurePKG(m_data->getIAPProductIndex());
    auto [width, height] = getContentSize();
    auto noAds = m_data->getIsRemoveAd() ? picture("EndlessTreasureLayer/removeAd.png") : nullptr;
    // The row is set tighter when the picture for removed ads has to fit between shells and gold.
    readingRow(noAds ? 2_px : 24_px,
        { getBonusGoldSprite(m_data->getShellNum(), false), noAds, getBonusGoldSprite(m_data->getGoldNum(), true) })
        .on(this)
        .at(width - authored(ButtonColumn), height - 100_px)
        .mirrored();
}

void EndlessCell::showEventsFishSprite()
{
    auto [width, height] = getContentSize();
    auto tag = picture("EndlessTreasureLayer/limitedBG.png")
                   .cascadingOpacity()
                   .on(this, 1)
                   .at(104_px, height - 44_px)
                   .mirrored();
    wording("EndlessTreasureLayer/limited").fit(150_px).on(tag).centred();
    if (tag)
        tag->setRotation(onward() * -10);
    caption("EndlessTreasure_Fish", LabelStyle::Title)
        .scale(0.77f)
        .fit(290_px)
        .on(this)
        .at(width - authored(ButtonColumn), height - 110_px)
        .mirrored();
    FishID id = m_data->getEventsFishID();
    // An id of 0 means that no fish is set, and the sprite is then created without data.
    put(FishItemSprite::create(id ? gameUser()->getFishDataInAllFishForID(id) : nullptr, nullptr, FishItemFrom::Event))
        .scale(0.7f)
        .on(this)
        .at(200_px, 0.44f * height)
        .mirrored();
}

// Mirrors the spot by hand for Arabic: in a cell 600 wide, 400 becomes 200. The button, the flash
// and the claimed mark use this point as it is, so they must not be mirrored again.
Point EndlessCell::getButtonPos() const
{
    auto [x, y] = buttonSpot(getContentSize());
    return { QVLanguageHelper::getIsArabic() ? getContentSize().width - x : x, y };
}

void EndlessCell::showButton()
{
    constexpr char Image[] = "EndlessTreasureLayer/btn.png";
    auto face = m_data->getCellType() == EndlessTrCellType::Package
        ? buttonFace(Image, price(m_package, 184_px, 0.85f))
        : buttonFace(
            Image, caption("EndlessTreasure_Free_Btn", LabelStyle::WhiteOnGreen).scale(0.88f).fit(184_px), 0.55f);
    m_button = face.on(this).at(getButtonPos());
    // The lock is created after the button and goes when the cell is unlocked, so it is looked up
    // at each press.
    auto holdLock = [this](bool held) {
        if (m_lock)
            m_lock->setScale(held ? HeldLockScale : LockScale);
    };
    m_press = PressArea::on(m_button, [this] { buttonItemAction(); }, { .shown = holdLock });
}

// --- Taps

void EndlessCell::setTouchEnable(bool on)
{
    // There is no press area once the claim has begun, and later calls then do nothing.
    if (m_press)
        m_press->setEnabled(on);
}

// A locked cell only gives a hint and shakes. A claimed one does nothing, so a late tap cannot
// claim it again.
void EndlessCell::buttonItemAction()
{
    if (getCellStatus() == EndlessTrCellStatus::Locked) {
        m_delegate->endlessCellDelegate_ShowTips();
        showLockShakeAction();
    } else if (getCellStatus() == EndlessTrCellStatus::Unlocked) {
        // For a pack the tap only starts the purchase. The show waits for didPurchaseProduct.
        if (m_package)
            IAPHelper::sharedIAPHelper()->purchaseProduct(m_package);
        else
            startClaimAction();
    }
}

void EndlessCell::showLockShakeAction()
{
    // The tagged wait below marks a shake as running, so taps within 0.8 seconds do not restart
    // it.
    if (!m_lock || m_lock->findAction(ShakeTag))
        return;
    m_lock->setAnimation("shake_lock", false);
    m_lock->run(wait(Shaking).tagged(ShakeTag));
}

void EndlessCell::showUnlockAction()
{
    // The member is cleared first, so a second call ends here and a held button no longer scales a
    // lock that is breaking.
    auto* lock = std::exchange(m_lock, nullptr);
    if (!lock)
        return;
    GameAnimationHelper::playSpineAnimation(lock, "active_lock", true, false, Breaking);
    whiteFlash().on(this, 1).at(lock->getPosition());
    playSound(SoundEffect::LockBreak);
}

// --- Claiming

void EndlessCell::startClaimAction()
{
    m_delegate->endlessCellDelegate_LayerIsLock();
    // The fish's cell is taken when the fish is handed over, after the show.
    bool isFish = m_data->getCellType() == EndlessTrCellType::EventsFish;
    // The cell is taken before the show starts, so the claim does not depend on the animation
    // reaching its end.
    if (!isFish)
        takeCell(endlessTreasureData(), m_data);
    // The fish's cell passes false, and so does one with a store product, which shows its amounts
    // through didPurchaseProduct.
    showClaimAction(!isFish && m_data->getIAPProductIndex() < 1);
}

void EndlessCell::didPurchaseProduct()
{
    // The store takes the cell with the purchase. One without its button is leaving already.
    if (getCellStatus() != EndlessTrCellStatus::Claimed || !m_button || findAction(PurchaseTag))
        return;
    m_delegate->endlessCellDelegate_LayerIsLock();
    // The tag stops a second notice during the half second of waiting; after that the missing
    // button does.
    run(sequence(wait(AfterPurchase), call([this] { showClaimAction(true); })).tagged(PurchaseTag));
}

// "paid" decides only what the show displays: when false, both amounts go out as 0 and no removal
// of ads is shown.
void EndlessCell::showClaimAction(bool paid)
{
    m_press = nullptr;
    // Clearing m_button also marks the cell as leaving, which didPurchaseProduct checks.
    put(std::exchange(m_button, nullptr)).run(sequence(scaleTo(0.2, 0).eased(sineIn), removeSelf()));
    int id = getEndlessTrCellID();
    // The cell's position is in its parent's space, so the parent converts it to a point in the
    // world.
    m_delegate->endlessCellDelegate_showBonusSprite(id, getParent()->worldPoint(getPosition()),
        paid ? m_data->getShellNum() : 0, paid ? m_data->getGoldNum() : 0, paid && m_data->getIsRemoveAd());
    // The claimed mark appears after 0.2 seconds and the flash after 0.4; the cell shrinks from
    // 0.8 to 1.0, and only then does the delegate hear that it is done.
    run(sequence(wait(0.2), call([this] { didClaimSpriteAction(); }), wait(0.2),
        call([this] { whiteFlash().on(this, 2).at(getButtonPos()); }), wait(0.4), scaleTo(0.2, 0),
        call([=, this] { m_delegate->endlessCellDelegate_CellClaimDone(id); })));
}

void EndlessCell::didClaimSpriteAction()
{
    // Starts at a fifth of its size and springs up where the button was.
    picture("EndlessTreasureLayer/didClaim.png").scale(0.2f).on(this, 2).at(getButtonPos()).run(spring());
}
