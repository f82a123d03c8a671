/*
 * Receives the store's calls from Java and turns them into calls of IAPCallback. Answers are
 * copied into C++ strings, moved to the stage and held until the configuration is loaded; the two
 * questions at the end are answered at once, since Java waits for their return value.
 */
#include "data/GameConfig.h"
#include "framework/bridge/Entry.h"
#include "shop/IAPCallback.h"
#include "shop/IAPHelper.h"

// What the store answers, and what it asks.

using namespace stage;
using Texts = std::vector<std::string>;

// A store repeats purchases that an earlier run left open, perhaps before the configuration says what they pay: its
// answers wait for that, in their order.
template <class Answer> static void answered(Answer answer)
{
    runOnStage([=] { gameConfig()->whenLoaded(answer); });
}

static void pricesCame(const Texts& ids, const Texts& prices)
{
    // Pairs the lists by position and stops at the shorter: three identifiers with two prices set
    // two products. An unknown identifier or an empty price is passed over, and the product keeps
    // what it had.
    for (size_t i = 0; i < std::min(ids.size(), prices.size()); ++i) {
        auto* product = IAPHelper::sharedIAPHelper()->getProduct(ids[i]);
        if (product && !prices[i].empty())
            product->setLocalizedPrice(prices[i]);
    }
    IAPCallback::didUpdateAllLocalizedPrice();
}

ENTRY(void, didUpdateAllLocalizedPrice, jobjectArray ids, jobjectArray prices)
{
    // The texts are converted while the lambda is made, because Java's local references are valid
    // only until this entry returns.
    answered([ids = fromJava(java, ids), prices = fromJava(java, prices)] { pricesCame(ids, prices); });
}

ENTRY(void, updateAllLocalizedPriceFailed, jstring error)
{
    answered([error = fromJava(java, error)] { IAPCallback::updateAllLocalizedPriceFailed(error.c_str()); });
}

ENTRY(void, didPurchaseProduct, jstring id, jstring transaction)
{
    answered([id = fromJava(java, id), transaction = fromJava(java, transaction)] {
        // The result is not needed: a transaction that was paid before is turned away inside.
        IAPCallback::payOnce(id, transaction);
    });
}

ENTRY(void, purchaseProductFailed, jstring id, jstring error, jint code)
{
    answered([id = fromJava(java, id), error = fromJava(java, error), code] {
        // An identifier that the table lacks arrives as a null product.
        IAPCallback::purchaseProductFailed(IAPHelper::sharedIAPHelper()->getProduct(id), error.c_str(), code);
    });
}

ENTRY(void, didPurchasedAlertDismiss) { answered(IAPCallback::didPurchasedAlertDismiss); }

ENTRY(jboolean, isIAPUseSystemUI) { return IAPHelper::getIsUseSystemPurchaseUI(); }

ENTRY(jboolean, isConsumableProduct, jstring id) { return IAPConfig::isConsumable(fromJava(java, id)); }
