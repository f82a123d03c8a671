#pragma once

#include "data/aquarium/DecorationData.h"
#include "data/aquarium/FishData.h"

// A kind of fish or of decoration as the shop sees it, so that both are listed and bought in one way.
class Ware {
public:
    // Why it cannot go into the bowl in use now. The buy popups report these numbers.
    enum Lack { Nothing, Gold, Room, Shells };

    Ware() = default;
    Ware(FishData* fish)
        : m_fish(fish)
    { }
    Ware(DecorationData* decoration)
        : m_decoration(decoration)
    { }

    // One of the two is null. All else needs one of them.
    FishData* fish() const { return m_fish; }
    DecorationData* decoration() const { return m_decoration; }
    explicit operator bool() const { return m_fish || m_decoration; }

    int id() const { return m_fish ? m_fish->getFishID() : m_decoration->getDecorationsID(); }
    std::string nameId() const { return m_fish ? m_fish->getFishTextKeyStr() : m_decoration->getTextKey(); }
    std::string descriptionId() const
    {
        return m_fish ? m_fish->getDescriptionTextStr() : m_decoration->getDesTextKey();
    }
    int price() const { return m_fish ? m_fish->getPrice() : m_decoration->getPrice(); }
    bool costsShells() const { return m_fish && m_fish->isRareFish(); }
    int experience() const { return m_fish ? m_fish->getBonusExpNum() : m_decoration->getBonusExpNum(); }
    int stored() const { return m_fish ? m_fish->getSavedNum() : m_decoration->getSavedNum(); }

    bool isLocked() const;
    int levelsToWin() const;
    void unlockIfDue() const;
    // What the player has seen in the shop needs no announcement.
    void markListed() const;
    // Whether its buy popup has been open.
    bool isSeen() const { return m_fish ? m_fish->getDidBuyFish() : m_decoration->getDidBuy(); }
    void markSeen() const;

    bool hasRoomInBowl() const;
    // A stored one is free. Money is asked for before room.
    Lack lack() const;
    // Adds so many to the player's store.
    void store(int count) const;
    // Takes one from the store, else pays for one. Putting it into the bowl is the hub's.
    void take() const;
    // For analytics.
    void logPurchase() const;

private:
    stage::Ref<FishData> m_fish;
    stage::Ref<DecorationData> m_decoration;
};
