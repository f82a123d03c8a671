/*
 * Compares two accounts of the same sales: what the Java store reports, which hearStore() collects
 * in m_granted, and what the game pays out, which paid() notes in m_paid. In each pumpJava() of an
 * open till, m_due starts as the purse before the answers, paid() adds the rewards of each
 * purchase to it, and the purse afterwards must equal it. deliverLate(), deliverAgain() and
 * processStarts() only queue sales, and the next pumpJava() hands them to the game. audit()
 * finally holds the two accounts against each other.
 */
#include "tests/game/Till.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/events/FrogData.h"
#include "data/events/SeaMonsterData.h"
#include "data/shop/IAPInfo.h"
#include "desktop/JavaSide.h"
#include "framework/bridge/QVJniHelper.h"
#include "shop/IAPCallback.h"
#include "shop/IAPHelper.h"
#include "stage/base/Notifications.h"
#include "stage/loop/Loop.h"

#include <gtest/gtest.h>
#include <sstream>

using namespace stage;

static constexpr JavaClass Store { "com/quorvane/sandbox/Store" };

Till::Till()
    : m_dollars(gameUser()->getUserPurcasedPrice())
{
    // The answer is dropped, so sales that the store lists at this moment do not enter these
    // books.
    Store.ask("takeSales", std::string());
    auto& news = Notifications::shared();
    news.observe(this, kNotificationOverdraft, [] { ADD_FAILURE() << "he has paid more than he had"; });
    news.observe(this, kNotificationDidPurchaseProduct, [this](Object* product) { paid(as<IAPProduct>(product)); });
}

// The purchase observer has captured this, so it has to go before the till does.
Till::~Till() { Notifications::shared().removeAll(this); }

Till::Purse Till::purse()
{
    auto* user = gameUser();
    return { user->getGoldCoinsNum(), user->getShellCoinsNum(), user->getCrystalNum(), seaMonsterData()->getBombNum() };
}

// The game takes the answers in the order of their coming, here between two looks into the purse.
void Till::pumpJava()
{
    runOnStage([this] {
        // Without a due purse the second look compares nothing, as long as the process is ended.
        m_due = m_isOpen ? std::optional(purse()) : std::nullopt;
        m_paidBefore = m_paid.size();
    });
    desktop::pumpJava();
    hearStore();
    // The queue is emptied before the first call, so a sale queued meanwhile waits for the next
    // turn and cannot disturb the loop.
    for (const auto& sale : std::exchange(m_toDeliver, {}))
        JavaHelper.call("didPurchaseProduct", sale.product, sale.transaction);
    runOnStage([this] {
        if (!m_due || !m_isOpen)
            return;
        Purse due = *std::exchange(m_due, std::nullopt);
        EXPECT_GE(std::ranges::min(purse()), 0);
        // Other answers pay as well, as a video does.
        if (m_paid.size() > m_paidBefore) {
            EXPECT_EQ(purse(), due) << "gold, shells, crystals and bombs";
        }
    });
}

void Till::hearStore()
{
    std::istringstream sales(Store.ask("takeSales", std::string()));
    // Words in pairs, product and transaction, with "-" for a refusal. The "late 3" of
    // deliverLate() has a space in it, but goes into m_granted directly and is not parsed here.
    for (Sale sale; sales >> sale.product >> sale.transaction;) {
        if (sale.transaction == "-")
            m_refused.push_back(sale.product);
        else
            m_granted.push_back(sale);
    }
}

void Till::paid(IAPProduct* product)
{
    if (!m_isOpen)
        return;
    std::string transaction = product->getPurchasedInfo()->getTransactionId()->c_str();
    EXPECT_TRUE(m_paid.insert(transaction).second) << product->getProductId() << " is paid twice";
    m_dollars += product->getConfigPriceUSD();
    if (!m_due)
        return;
    // With 500 gold at the first look and a reward of 200, 700 are due at the second.
    auto& [gold, shells, crystals, bombs] = *m_due;
    gold += product->getRewardGoldNumber();
    shells += product->getRewardShellNumber();
    crystals += product->getRewardCrystalNumber();
    bombs += product->getRewardBombNumber();
    if (product->isTreasureFrogProduct()) {
        gold += frogData()->getRemainGoldNum();
        shells += frogData()->getRemainShellNum();
    }
}

void Till::deliverLate(unsigned choice)
{
    const auto& products = IAPHelper::sharedIAPHelper()->getAllProducts();
    if (products.empty())
        return;
    std::string product = m_refused.empty() ? products[choice % products.size()]->getProductId() : m_refused.back();
    m_refused.clear();
    // m_granted only grows, so its size gives each late sale a transaction of its own: after two
    // sales it is "late 2".
    m_granted.push_back({ product, "late " + std::to_string(m_granted.size()) });
    m_toDeliver.push_back(m_granted.back());
}

void Till::deliverAgain(unsigned choice)
{
    // An odd number takes the newest sale, an even one any of them: 2 with three sales gives 2 / 2
    // % 3, the second.
    if (!m_granted.empty())
        m_toDeliver.push_back(choice % 2 ? m_granted.back() : m_granted[choice / 2 % m_granted.size()]);
}

void Till::processStarts()
{
    if (std::exchange(m_isOpen, true))
        return;
    // The store cannot know whether the last sale was paid.
    for (const auto& sale : m_granted) {
        // Unpaid sales come again, and the newest even if it was paid, which must not pay twice.
        // The addresses are compared to find it by its place in the list.
        if (!m_paid.contains(sale.transaction) || &sale == &m_granted.back())
            m_toDeliver.push_back(sale);
    }
}

void Till::audit() const
{
    for (const auto& sale : m_granted) {
        auto* product = IAPProduct::create(IAPConfig::sharedIAPConfig()->getProductCfg(sale.product));
        product->getPurchasedInfo()->setTransactionId(Text::create(sale.transaction));
        EXPECT_TRUE(m_paid.contains(sale.transaction)) << sale.product << " is not paid";
        EXPECT_TRUE(iapInfo()->isAlreadyGivenReward(product)) << sale.product << " is not in his records";
    }
    // m_dollars began with the sum in the records when the till was made, so both sides include
    // earlier spending.
    EXPECT_NEAR(gameUser()->getUserPurcasedPrice(), m_dollars, 0.5);
}
