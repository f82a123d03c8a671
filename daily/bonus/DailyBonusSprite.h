#pragma once

#include "daily/bonus/DailyBonusRules.h"
#include "framework/core/Property.h"
#include "framework/widgets/QVLabelSpriteFrame.h"
#include "kit/ShrinkingItem.h"
#include "stage/skeleton/SkeletonNode.h"

enum class DailyBonusStatus { ToCome, Today, Past };

// One day of the seven: a closed box, the fish that it promises, or what it has paid.
class DailyBonusSprite : public ShrinkingItem {
public:
    static DailyBonusSprite* create(DailyBonusDay day, DailyBonusStatus status, stage::Callback pressed)
    {
        return stage::make<DailyBonusSprite>(day, status, std::move(pressed));
    }
    bool init(DailyBonusDay day, DailyBonusStatus status, stage::Callback pressed);

    // Twice the day's after the doubling.
    int getBonusGoldNum() const { return m_gold.amount; }
    int getBonusShellNum() const { return m_shells.amount; }
    const char* getGoldFileName() const;
    // Stops the pulse of the icon, and answers its place in the window; without the icon, the tile's middle.
    stage::Point takeGold() { return take(m_gold); }
    stage::Point takeShells() { return take(m_shells); }

    // What today's tile does. Each answers the seconds to wait for it, 0 when there was nothing to do.
    float startOpenBoxAction();
    float startSpecialDayAction();
    float startDoubelAction();

    READ_PROPERTY(DailyBonusDay, DailyBonusDay, m_day) = 1;
    READ_PROPERTY(DailyBonusStatus, DailyBonusStatus, m_status) = DailyBonusStatus::ToCome;

private:
    struct Prize {
        int amount = 0;
        stage::Node* icon = nullptr;
        quorvane::QVLabelSpriteFrame* number = nullptr;
    };

    bool isWide() const { return m_day == LastBonusDay; }
    const char* groundImage() const;
    // From pixels beside the middle and below the top.
    stage::Point spot(float aside, float line) const;
    stage::Color tint() const;
    void showBGAnimation();
    void showDayLabel();
    void showFishAnimation();
    void showBonusBoxAnimation();
    void showPrizes();
    void showPrize(Prize& prize, const char* image, float aside);
    stage::Node* addTick();
    float showClaimRightSprite();
    stage::Point take(Prize& prize);

    Prize m_gold;
    Prize m_shells;
    stage::SkeletonNode* m_box = nullptr;
    stage::Node* m_fish = nullptr;
    bool m_isDoubled = false;
};
