/*
 * Declares the player's purchase record, which remembers rewarded transactions and those awaiting
 * confirmation. The two lists are independent: adding to one doesn't remove from the other, so a
 * caller that moves a purchase must do both. Both go through the same static helpers.
 */
#pragma once

#include "framework/core/Property.h"
#include "framework/core/QVDate.h"
#include "framework/core/Record.h"
#include "stage/base/Dictionary.h"

class IAPProduct;
using QVIAPDiscount = int;

// What was bought, by the store's transaction ids. Products without one are ignored everywhere.
class IAPInfo final : public quorvane::Record {
public:
    static IAPInfo* create() { return stage::pooled(new IAPInfo); }

    // Purchases whose reward was given: each transaction pays once.
    bool isAlreadyGivenReward(const IAPProduct* product) const { return contains(rewarded, product); }
    // From here on isAlreadyGivenReward is true for any product with the same transaction id, even
    // another object.
    void addPurchasedProduct(IAPProduct* product) { add(rewarded, product); }
    void removePurchasedProduct(const IAPProduct* product) { remove(rewarded, product); }

    // Purchases that the store has not confirmed.
    stage::Dictionary* getReadyForVerifyProducts() const { return unverified; }
    void addReadyForVerifyProduct(IAPProduct* product) { add(unverified, product); }
    // Matches by transaction id, so a different object for the same purchase removes it as well.
    void removeReadyForVerifyProduct(const IAPProduct* product) { remove(unverified, product); }

    PROPERTY(stage::Ref<quorvane::QVDate>, LastEndDiscountDate, discountEnd);
    PROPERTY(QVIAPDiscount, LastDiscount, discount) = 0;
    // Not listed in fields, so it isn't saved with the record and starts as false.
    PROPERTY(bool, IsDisplayIconAds, showsIconAds) = false;

private:
    using Products = stage::Ref<stage::Dictionary>;

    void fields(quorvane::Fields& f) override;
    static bool contains(const Products& products, const IAPProduct* product);
    static void add(Products& products, IAPProduct* product);
    static void remove(Products& products, const IAPProduct* product);

    // Keyed by transaction id rather than product id, so repeated purchases of one consumable stay
    // apart.
    Products rewarded = stage::Dictionary::create();
    Products unverified = stage::Dictionary::create();
};

IAPInfo* iapInfo();
