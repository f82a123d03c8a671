#pragma once

#include "daily/challenge/ChallengeMonth.h"
#include "framework/widgets/Placing.h"

#include <array>

class QVProgressSprite;

// Below the calendar's days: the month's crowns on their way past its three medals, and the crowns of all time.
class MonthScore : public stage::Node {
public:
    static MonthScore* create() { return stage::make<MonthScore>(); }
    void init();

    void show(const ChallengeMonth& month, int totalCrowns);
    // Of the month's crown, in the parent's space.
    stage::Point crownPlace() const;

private:
    struct Milestone {
        stage::Node* medal = nullptr;
        quorvane::QVLabelSpriteFrame* crowns = nullptr;
    };

    quorvane::QVLabelBMFont* m_name = nullptr;
    stage::Node* m_total = nullptr;
    quorvane::QVLabelSpriteFrame* m_count = nullptr;
    QVProgressSprite* m_bar = nullptr;
    std::array<Milestone, ChallengeMonth::Medals> m_milestones;
};
