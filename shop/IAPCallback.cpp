/*
 * Turns the answers of the store into rewards on the profile and into notifications for the
 * screens. A purchase enters through payOnce(), which looks up the product, turns away what was
 * already rewarded and records the rest; didPurchaseProduct() then pays, tells the listeners and
 * saves. Failures and restores pay nothing: they lift the store's cover from the game and post.
 * Answers about prices also update the flags in IAPHelper.
 */
#include "shop/IAPCallback.h"

#include "ads/QVAdController.h"
#include "data/AppInfo.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/SeaMonsterData.h"
#include "data/events/TreasureRules.h"
#include "data/shop/IAPInfo.h"
#include "data/shop/ProductFamily.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/bridge/QVJniHelper.h"
#include "framework/core/QVLocalizedString.h"
#include "framework/core/QVNumber.h"
#include "shop/IAPHelper.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

void IAPCallback::didUpdateAllLocalizedPrice()
{
    auto* store = IAPHelper::sharedIAPHelper();
    store->setDidUpdateLocalizedPrice(true);
    store->setIsRequestingLocalizedPrice(false);
    post(kNotificationDidUpdateAllLocalizedPrice);
}

void IAPCallback::updateAllLocalizedPriceFailed(const char* error)
{
    // Cleared on failure as well as on success, or the request would seem to be running still.
    // Only success marks the prices as updated.
    IAPHelper::sharedIAPHelper()->setIsRequestingLocalizedPrice(false);
    post(kNotificationUpdateAllLocalizedPriceFailed, error ? Text::create(error) : nullptr);
}

static void payCurrencies(GameUser* user, IAPProduct* product)
{
    int gold = product->getRewardGoldNumber();
    // Gold is added even when it is zero, but told only from 1 upwards. The other currencies are
    // skipped altogether below 1.
    user->addGoldCoinsNum(gold);
    if (gold >= 1)
        post(kGoldNumDidChanged);
    if (int shells = product->getRewardShellNumber(); shells >= 1) {
        user->addShellCoinsNum(shells);
        post(kShellNumDidChanged);
    }
    if (int bombs = product->getRewardBombNumber(); bombs >= 1) {
        seaMonsterData()->addBoughtBombs(bombs);
        // Holds the kind of the latest pack: after a big one, a smaller one sets it back to false.
        user->setDidBuySeaMonsterPKG(product->isBigSeaMonsterProduct());
        post(kBombNumDidChanged);
    }
    if (int crystals = product->getRewardCrystalNumber(); crystals >= 1) {
        // Crystals from a product that is no package leave the flag as it was.
        if (product->isCrystalPkgProduct())
            user->setDidPayCrystalPkg(product->isCrystalPkg2Product());
        user->addCrystalNum(crystals);
        post(kCrystalNumDidChanged);
    }
}

static void removeAds()
{
    // Must be asked before the flag is set below, since the icon ads are switched on only at the
    // first removal.
    if (!appInfo()->getDidRemoveAd())
        iapInfo()->setIsDisplayIconAds(true);
    appInfo()->setDidRemoveAd(true);
    QVAdController::dismissBannerAd();
}

// Offers that stand once, a step of the Endless Treasure, and the rest of the treasure ladder.
static void payOffers(GameUser* user, IAPProduct* product)
{
    const std::string& id = product->getProductId();
    if (products::Packages[0].isId(id))
        user->setDidPurcasedOnlyOnceIAP(true);
    else if (products::SpecialSale.isId(id, 1))
        user->setDidPurcasedSpecialOne(true);
    else if (products::SpecialSale.isId(id, 2))
        user->setDidPurcasedSpecialTwo(true);

    // Not part of the chain above: this check and the next are made for each product, whatever
    // matched before.
    if (product->isEndlessTreasureProduct())
        takePackageCell(endlessTreasureData());
    if (product->isTreasureFrogProduct()) {
        auto* frog = frogData();
        frog->getAllBonus();
        user->addGoldCoinsNum(frog->getRemainGoldNum());
        user->addShellCoinsNum(frog->getRemainShellNum());
        // The purchase may come late, when no ladder is open to tell the counters.
        post(kGoldNumDidChanged);
        post(kShellNumDidChanged);
    }
}

// Does not ask whether the product was paid before, so a second call pays a second time; that
// check is in payOnce(). A null product does nothing.
void IAPCallback::didPurchaseProduct(IAPProduct* product)
{
    if (!product)
        return;
    auto* user = gameUser();
    user->addUserPurcasedPrice(product->getConfigPriceUSD());
    payCurrencies(user, product);
    if (product->getIsRemovedAds())
        removeAds();
    payOffers(user, product);
    // Without a currency code the price would mean nothing to the tracking, so the event is left
    // out.
    if (const auto& currency = product->getCurrencyCode(); !currency.empty())
        QVAppsFlyerHelper::trackPurchaseEvent(product->getLocalizedPriceFloat(), currency.c_str());
    // Posted after all payments, so listeners already find the new balances.
    post(kNotificationDidPurchaseProduct, product);

    // A save that fails marks the player as changed again.
    user->setUserDataChanged(false);
    DataSource::saveDataSource();
}

// True only if the reward was paid in this call. An unknown product and a repeated delivery both
// give false, but only the unknown one is posted as a failure.
bool IAPCallback::payOnce(const std::string& id, const std::string& transaction)
{
    // Done first, so that the early returns leave the game uncovered too.
    uncoverGame(Cover::Store);
    auto* row = IAPConfig::sharedIAPConfig()->getProductCfg(id);
    if (!row) {
        // The purchase stays unrecorded, so that a later delivery can still pay once the table knows it.
        auto* message = QVLocalizedString::sharedInstance()->getLocalizedString("InvalidProduct");
        purchaseProductFailed(nullptr, message->c_str(), kInvalidProduct);
        return false;
    }
    auto* product = IAPProduct::create(row);
    // The transaction has to be on the product before the check below, which gets nothing but the
    // product.
    product->getPurchasedInfo()->setTransactionId(Text::create(transaction));
    if (iapInfo()->isAlreadyGivenReward(product))
        return false;
    // Recorded before the payout, so the record already stands when the listeners are told and the
    // profile is saved.
    iapInfo()->addPurchasedProduct(product);
    if (std::string event = product->getUmengEventId(); !event.empty())
        QVJniUmengReportEvent(event.c_str());
    didPurchaseProduct(product);
    return true;
}

// Listeners must be ready for a missing product: an unknown id and a failed restore both come here
// with null.
static void postFailure(const char* notification, IAPProduct* product, const char* error, IAPErrorCode code)
{
    uncoverGame(Cover::Store);
    auto* info = Dictionary::create();
    info->set(kIAPUserInfoKeyProduct, product);
    info->set(kIAPUserInfoKeyErrorMsg, error ? Text::create(error) : nullptr);
    info->set(kIAPUserInfoKeyErrorCode, QVNumber::create(code));
    post(notification, info);
}

void IAPCallback::purchaseProductFailed(IAPProduct* product, const char* error, IAPErrorCode code)
{
    postFailure(kNotificationPurchaseProductFailed, product, error, code);
}

static bool isPlayOnPackage(IAPProduct* product, int index)
{
    // A null product belongs to no package, so the three checks below can be asked after any
    // failure.
    return product && products::PlayOnGold.isId(product->getProductId(), index);
}

bool IAPCallback::isPlayOnPackage1(IAPProduct* product) { return isPlayOnPackage(product, 1); }
bool IAPCallback::isPlayOnPackage2(IAPProduct* product) { return isPlayOnPackage(product, 2); }
bool IAPCallback::isPlayOnPackage3(IAPProduct* product) { return isPlayOnPackage(product, 3); }

void IAPCallback::didPurchasedAlertDismiss() { post(kNotificationDidPurchasedAlertDismiss); }

void IAPCallback::didRestorePurchased(Array* products)
{
    uncoverGame(Cover::Store);
    // The list is only handed on; no reward is paid for restored products here.
    post(kNotificationDidRestorePurchased, products);
}

void IAPCallback::restorePurchasedFailed(const char* error, IAPErrorCode code)
{
    postFailure(kNotificationRestorePurchasedFailed, nullptr, error, code);
}
