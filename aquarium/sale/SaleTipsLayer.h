#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/NoticePopup.h"

enum class SaleTipsType { SellFish = 1, StoreFish, SellDecoration };

// Asks before fish are stored or sold, or a decoration is sold, and shows what that gives and costs. It only reports
// the yes; whoever does the deed dismisses it.
class SaleTipsLayer : public NoticePopup {
public:
    static constexpr int Tag = 1007;
    enum Code { StoreFish = 1, SellFish, SellDecoration };

    static SaleTipsLayer* create(SaleTipsType type, int gold, int experience, int fish, int shells, int decorationTag)
    {
        return stage::make<SaleTipsLayer>(type, gold, experience, fish, shells, decorationTag);
    }
    void init(SaleTipsType type, int gold, int experience, int fish, int shells, int decorationTag);

    READ_PROPERTY(SaleTipsType, SaleTipsType, m_type) = SaleTipsType::SellFish;
    READ_PROPERTY(int, GoldNum, m_gold) = 0;
    READ_PROPERTY(int, ShellNum, m_shells) = 0;
    READ_PROPERTY(int, ExpNum, m_experience) = 0;
    READ_PROPERTY(int, FishNum, m_fish) = 0;
    READ_PROPERTY(int, DecorationsTag, m_decorationTag) = 0;

private:
    void showCatch();
    void showDecoration();
    void showProceeds();
    void ask(std::string_view questionId, std::string_view yesId, Code yes);

    quorvane::Resources m_resources { "AlertLayer/SaleTipsLayer.plist" };
};
