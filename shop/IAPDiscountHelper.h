#pragma once

#include "data/shop/IAPInfo.h"

// Discounts for a time. This edition starts none; a save may still know when its last one ended.
class IAPDiscountHelper {
public:
    static void setDiscountTime(double) { }
    static void setDiscountCoolTime(double) { }
    static QVIAPDiscount getCurrentDiscount() { return 0; }
    // Null without one.
    static quorvane::QVDate* getEndDiscountDate() { return iapInfo()->getLastEndDiscountDate(); }
};
