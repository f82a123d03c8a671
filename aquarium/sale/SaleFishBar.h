#pragma once

#include "aquarium/sale/FishSelection.h"
#include "framework/widgets/Placing.h"
#include "stage/nodes/Menu.h"

// The bar below the list of a bowl's fish: a hint, or the buttons that store and sell with what each would do. It
// stands on the banner ad.
class SaleFishBar : public stage::Node {
public:
    static SaleFishBar* create(stage::Callback store, stage::Callback sell)
    {
        return stage::make<SaleFishBar>(std::move(store), std::move(sell));
    }
    void init(stage::Callback store, stage::Callback sell);

    void show(const FishSelection& selection);
    void setEnabled(bool on) { m_buttons->setEnabled(on); }
    // The banner has come or gone.
    void followBanner();

    // Each until the next show().
    void hideHint() { hide(m_hint); }
    void hideSellButton() { hide(m_sell); }
    void hideGreySellButton() { hide(m_cannotSell); }
    void hideStoreSummary() { hide(m_storeSummary); }
    void hideSaleSummary() { hide(m_saleSummary); }

private:
    static void hide(stage::Node* part) { quorvane::put(part).hidden(); }

    stage::Menu* m_buttons = nullptr;
    stage::Node* m_hint = nullptr;
    stage::Node* m_sell = nullptr;
    stage::Node* m_cannotSell = nullptr;
    // Holds the two summaries.
    stage::Node* m_summaries = nullptr;
    stage::Node* m_storeSummary = nullptr;
    stage::Node* m_saleSummary = nullptr;
};
