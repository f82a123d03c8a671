#pragma once

#include "data/aquarium/FishbowlData.h"
#include "framework/widgets/Placing.h"
#include "framework/widgets/Resources.h"
#include "kit/ShrinkingItem.h"

class LockSprite;

// Where a card is shown: in the lists of bowls, for its new star, or as newly unlocked with a lock to break.
enum class AquariumNodeFrom { List, NewStar, Unlocked };

// What the cards of both kinds of bowl share: stars, lock and the glow of the bowl in use. A card shows the bowl as it
// was when the card was made; one without a bowl says "coming soon".
class BowlCard : public ShrinkingItem {
public:
    FishbowlData* getFishbowlData() const { return m_bowl; }
    bool isOpen() const { return m_bowl && m_bowl->getFishbowlStatus() != FishbowlStatus::Locked; }
    int getAquariumStarsNum() const { return m_bowl ? m_bowl->getStarsNum() : 0; }

    bool getDidSelected() const { return m_glow; }
    void showSelectedSprite();

    // Slot 0 to 2, in the card's space.
    stage::Point getStar1Pos(int slot) const;
    // Fills star 1 to 3 as far as the bowl has come. Any other number does nothing.
    void showStarProgressTimer(int star);
    void starSpriteFadeOutAction();

    virtual void startLockJumpAnimtion();
    // Breaks the lock, and answers the seconds until its pieces are gone.
    float showUnlockAction();

protected:
    // In authored pixels.
    struct StarRow {
        float height, apart;
    };
    struct Shape {
        StarRow stars;
        float starScale = 1;
        float lockScale = 1;
    };
    // Of either kind, in popups.
    static constexpr Shape Large { .stars = { .height = -22, .apart = 90 }, .starScale = 1, .lockScale = 1 };

    bool build(FishbowlData* bowl, stage::Callback pressed, AquariumNodeFrom from, stage::Size size, Shape shape);
    virtual stage::Node* addGlow() = 0;

    std::string titleId() const { return m_bowl ? m_bowl->getTitleStr() : "Aquarium_ComingSoon"; }
    // In the lists, those of a bowl that has them all are a badge at this height.
    void showStars(float badgeY);
    bool hasFishnet() const { return m_from == AquariumNodeFrom::List && m_bowl && m_bowl->getAllFishCounts() > 0; }
    // If the bowl is locked, or its lock is there to be broken.
    void showLock();
    bool isShaking() const;

    stage::Ref<FishbowlData> m_bowl;
    AquariumNodeFrom m_from = AquariumNodeFrom::List;
    stage::Node* m_glow = nullptr;

private:
    quorvane::Resources m_resources { "MainMenu/AquariumCommon.plist" };
    Shape m_shape {};
    std::array<stage::Node*, 3> m_stars {};
    LockSprite* m_lock = nullptr;
};
