/*
 * Turns the configuration's product table for the running platform into rows and finds them by
 * identifier. Rows are built on the first request and again when the configuration hands out a
 * different table. Each rebuild also refreshes a separate set of consumable identifiers, which
 * other threads may query.
 */
#include "data/shop/IAPConfig.h"

#include "data/GameConfig.h"
#include "framework/bridge/QVGameCommon.h"

#include <algorithm>
#include <mutex>
#include <set>

using namespace stage;

// Guards s_consumables alone; m_rows has no lock, so other threads must keep to isConsumable.
static std::mutex s_lock;
// Allocated and never freed, so it outlives static destruction and late callers on other threads
// still find it.
static auto& s_consumables = *new std::set<std::string>;

IAPConfig* IAPConfig::sharedIAPConfig()
{
    static auto* shared = new IAPConfig;
    return shared;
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
    // Compares the table object, not its contents: an edit within the same table goes unnoticed. A
    // rebuild replaces the rows in place, so don't hold iterators into the list across calls.
    if (table != m_table) {
        m_table = table;
        m_rows.clear();
        for (auto& row : each<Dictionary>(table ? table->get<Array>(platform()) : nullptr))
            m_rows.emplace_back(IAPProductCfg::create(row));
        std::lock_guard guard(s_lock);
        s_consumables.clear();
        for (const auto& row : m_rows) {
            if (row->getIsConsumable())
                s_consumables.insert(row->getProductId());
        }
    }
    return m_rows;
}

bool IAPConfig::isConsumable(const std::string& id)
{
    // Reads the last built set without triggering a rebuild, so before the first one the answer is
    // false.
    std::lock_guard guard(s_lock);
    return s_consumables.contains(id);
}

IAPProductCfg* IAPConfig::getProductCfg(std::string_view id)
{
    const auto& rows = getAllProductCfgs();
    // If two rows share an identifier, the first one wins.
    auto row = std::ranges::find_if(rows, [=](auto& row) { return row->getProductId() == id; });
    return row == rows.end() ? nullptr : row->get();
}
