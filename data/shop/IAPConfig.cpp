#include "data/shop/IAPConfig.h"

#include "data/GameConfig.h"
#include "framework/bridge/QVGameCommon.h"

#include <algorithm>

using namespace stage;

IAPConfig* IAPConfig::sharedIAPConfig()
{
    static IAPConfig shared;
    return &shared;
}

static const char* platform()
{
    switch (quorvane::QVGameCommon::getChannel()) {
    case 0:
        return "iPad";
    case 1:
        return "iPhone";
    default:
        return "Android";
    }
}

const IAPConfig::Rows& IAPConfig::getAllProductCfgs()
{
    auto* table = gameConfig()->getIAPProductsConfigDic();
    if (table != m_table) {
        m_table = table;
        m_rows.clear();
        for (auto& row : each<Dictionary>(table ? table->get<Array>(platform()) : nullptr))
            m_rows.emplace_back(IAPProductCfg::create(row));
    }
    return m_rows;
}

IAPProductCfg* IAPConfig::getProductCfg(std::string_view id)
{
    const auto& rows = getAllProductCfgs();
    auto row = std::ranges::find_if(rows, [=](auto& row) { return row->getProductId() == id; });
    return row == rows.end() ? nullptr : row->get();
}
