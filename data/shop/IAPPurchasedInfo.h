#pragma once

#include "framework/core/Fields.h"
#include "framework/core/Property.h"
#include "framework/core/Record.h"

// The store's own record of a purchase. Each text may be null.
class IAPPurchasedInfo final : public quorvane::Record {
public:
    static IAPPurchasedInfo* create() { return stage::pooled(new IAPPurchasedInfo); }

    PROPERTY(stage::Ref<stage::Text>, ReceiptData, receipt);
    // A transaction pays its reward once.
    PROPERTY(stage::Ref<stage::Text>, TransactionId, transaction);

private:
    void fields(quorvane::Fields& f) override
    {
        f("receiptData", receipt);
        f("transactionId", transaction);
    }
};
