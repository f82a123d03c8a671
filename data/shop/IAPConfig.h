#pragma once

#include "data/shop/IAPProductCfg.h"

#include <string_view>

// The store's table for the platform that the game runs on. Empty until the configuration has been read.
class IAPConfig {
public:
    using Rows = std::vector<stage::Ref<IAPProductCfg>>;

    static IAPConfig* sharedIAPConfig();

    const Rows& getAllProductCfgs();
    // Null for an unknown identifier.
    IAPProductCfg* getProductCfg(std::string_view id);
    // Whether it can be bought again. On any thread: by the table that was read last.
    static bool isConsumable(const std::string& id);

private:
    stage::Ref<stage::Dictionary> m_table;
    Rows m_rows;
};
