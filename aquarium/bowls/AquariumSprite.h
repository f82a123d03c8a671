#pragma once

#include "data/aquarium/FishbowlData.h"
#include "framework/widgets/Resources.h"
#include "kit/ShrinkingItem.h"
#include "kit/TipBubble.h"

class QVProgressSprite;

class AquariumSpriteDelegate {
public:
    virtual ~AquariumSpriteDelegate() = default;
    // An amount of experience has been shown, won or lost.
    virtual void aquariumSpriteDelegate_ActionDone() = 0;
    // The bar has rolled over into a star that the player has not seen before.
    virtual void aquariumSpriteDelegate_DisplayStarChange() = 0;
};

// A bowl's button: its picture, its stars, and a bar of the experience towards the next one. Showing a change is also
// what makes it count in the bowl's record. After kGameBgDidChanged it shows the bowl in use.
class AquariumSprite : public ShrinkingItem {
public:
    // Null for a bowl without a record.
    static AquariumSprite* create(stage::Callback pressed, FishbowlID bowl)
    {
        return stage::make<AquariumSprite>(std::move(pressed), bowl);
    }
    bool init(stage::Callback pressed, FishbowlID bowl);

    // For what was put into the bowl, in this order. The first makes its experience count, and answers whether a new
    // star comes with it; the second flies it in from a point of the window.
    bool checkForceUserWaittingAction();
    void checkShowAquariumAddAction(stage::Point from);
    // For what was taken out, once the bowl has it as its LastSubExpNum.
    void startSubExpAction();
    // Catches up with the record at once.
    void refreshViewData();

    // Also closes the bubble when it is open.
    void showGetStarTipsSp();
    void hiddenGetStarTipsSp() { m_tips.close(); }

    // The middle of its bowl, where things land that fly to it; in its own space.
    static stage::Point landing();
    // Twenty times the amount, rounded up, and at least 20.
    static int displaySpeed(float amount);

    void selected() override;

    PROPERTY(AquariumSpriteDelegate*, Delegate, m_delegate) = nullptr;
    // The bar, 0 to 100.
    READ_PROPERTY(float, ShownPercentage, m_shown) = 0;

private:
    void aquariumDidChanged();
    void textAlignmentChanged();
    void arrange();
    void showStars();
    void showBar(float percentage);
    void showArrival();
    void showAddExpNumLabel(bool added);

    void startUpdateExperience();
    void stopUpdateExperience();
    void updateExperience(float seconds);
    void rollOver();
    void updateSubExperience();

    quorvane::Resources m_resources { "MainMenu/AquariumTips.plist" };
    stage::Ref<FishbowlData> m_bowl;
    stage::Node* m_well = nullptr;
    QVProgressSprite* m_bar = nullptr;
    stage::Node* m_icon = nullptr;
    std::array<stage::Node*, 3> m_stars {};
    TipBubble m_tips;
    // For the next label.
    int m_amount = 0;
    bool m_subtracting = false;
};
