#pragma once

#include <array>
#include <optional>
#include <set>
#include <string>
#include <vector>

class IAPProduct;

// Keeps the store's books beside the game's, and watches the purse. It fails the test when a purchase is paid twice,
// not at all, or with other amounts than its product's, and when the player pays more than he has.
class Till {
public:
    Till();
    ~Till();

    // The Java side's turn in a frame.
    void pumpJava();

    // The store reports a purchase, as it may at any time: one that seemed to be refused, or else one that an earlier
    // install left open; or the same one again. The number chooses which.
    void deliverLate(unsigned choice);
    void deliverAgain(unsigned choice);

    // What is under way is lost with the process, and the store brings it again at the next start.
    void processEnds() { m_isOpen = false; }
    void processStarts();

    // When no answer is under way: the player's records hold each purchase.
    void audit() const;
    int purchases() const { return int(m_paid.size()); }

private:
    struct Sale {
        std::string product, transaction;
    };
    // Gold, shells, crystals, bombs.
    using Purse = std::array<int, 4>;

    static Purse purse();
    void hearStore();
    void paid(IAPProduct* product);

    bool m_isOpen = true;
    std::vector<std::string> m_refused;
    std::vector<Sale> m_granted, m_toDeliver;
    std::set<std::string> m_paid;
    double m_dollars = 0;
    // What the purse has to hold after the answers of this frame.
    std::optional<Purse> m_due;
    size_t m_paidBefore = 0;
};
