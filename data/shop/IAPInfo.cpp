/*
 * Files purchases in two dictionaries, one for rewarded and one for unverified, both keyed by the
 * store's transaction id. The private helpers get the key from transactionOf and do nothing
 * without one.
 */
#include "data/shop/IAPInfo.h"

#include "data/shop/IAPProduct.h"
#include "framework/core/Fields.h"

using stage::Text;

void IAPInfo::fields(quorvane::Fields& f)
{
    f.recordsByText<IAPProduct>("purchasedProducts", rewarded);
    f.recordsByText<IAPProduct>("readyForVerifyProducts", unverified);
    f("lastEndDiscountDate", discountEnd);
    f("lastDiscount", discount);
}

static const Text* transactionOf(const IAPProduct* product)
{
    // Product, purchase record and transaction may each be missing; all three cases end as null,
    // which contains reports as false.
    auto* purchase = product ? product->getPurchasedInfo() : nullptr;
    return purchase ? purchase->getTransactionId() : nullptr;
}

bool IAPInfo::contains(const Products& products, const IAPProduct* product)
{
    auto* transaction = transactionOf(product);
    return transaction && products->get(transaction->str());
}

void IAPInfo::add(Products& products, IAPProduct* product)
{
    // The key is read now, so the transaction id must be set on the product before it is added.
    if (auto* transaction = transactionOf(product))
        products->set(transaction->str(), product);
}

void IAPInfo::remove(Products& products, const IAPProduct* product)
{
    if (auto* transaction = transactionOf(product))
        products->remove(transaction->str());
}
