#pragma once

#include "stage/base/Array.h"

#include <string>

class IAPProduct;

// What the store has done, told to whoever listens.
inline constexpr char kNotificationDidUpdateAllLocalizedPrice[] = "kNotificationDidUpdateAllLocalizedPrice";
// With the error as a Text.
inline constexpr char kNotificationUpdateAllLocalizedPriceFailed[] = "kNotificationUpdateAllLocalizedPriceFailed";
// With the product. It is another object than the one that was bought: compare identifiers.
inline constexpr char kNotificationDidPurchaseProduct[] = "kNotificationDidPurchaseProduct";
inline constexpr char kNotificationDidPurchasedAlertDismiss[] = "NotificationDidPurchasedAlertDismiss";
// These two with a dictionary of the keys below.
inline constexpr char kNotificationPurchaseProductFailed[] = "kNotificationPurchaseProductFailed";
inline constexpr char kNotificationRestorePurchasedFailed[] = "kNotificationRestorePurchasedFailed";
// With the array of products.
inline constexpr char kNotificationDidRestorePurchased[] = "kNotificationDidRestorePurchased";

inline constexpr char kIAPUserInfoKeyProduct[] = "kIAPUserInfoKeyProduct";
inline constexpr char kIAPUserInfoKeyErrorMsg[] = "kIAPUserInfoKeyErrorMsg";
inline constexpr char kIAPUserInfoKeyErrorCode[] = "kIAPUserInfoKeyErrorCode";

// The store's own numbers, and one of the game's.
using IAPErrorCode = int;
inline constexpr IAPErrorCode kInvalidProduct = 2;

// What the store's answers do. Error texts may be null.
class IAPCallback {
public:
    static void didUpdateAllLocalizedPrice();
    static void updateAllLocalizedPriceFailed(const char* error);
    // The store may report a transaction again: false for one that is paid already, and for an unknown product.
    static bool payOnce(const std::string& id, const std::string& transaction);
    // Pays everything that the product holds, and saves.
    static void didPurchaseProduct(IAPProduct* product);
    static void purchaseProductFailed(IAPProduct* product, const char* error, IAPErrorCode code);
    static void didPurchasedAlertDismiss();
    static void didRestorePurchased(stage::Array* products);
    static void restorePurchasedFailed(const char* error, IAPErrorCode code);

    // The gold that earlier versions sold to play on with.
    static bool isPlayOnPackage1(IAPProduct* product);
    static bool isPlayOnPackage2(IAPProduct* product);
    static bool isPlayOnPackage3(IAPProduct* product);
};
