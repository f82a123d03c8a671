#pragma once

#include "daily/challenge/ChallengeMonth.h"
#include "framework/widgets/QVLabelSpriteFrame.h"
#include "stage/nodes/MenuItem.h"

// One day on the calendar: its number, and the crown that it has won.
class DailyChallengeCell : public stage::PictureItem {
public:
    // Null without a record.
    static DailyChallengeCell* create(DailyChItemData* record, stage::Callback pressed, bool isFuture)
    {
        return stage::make<DailyChallengeCell>(record, std::move(pressed), isFuture);
    }
    bool init(DailyChItemData* record, stage::Callback pressed, bool isFuture);

    DailyChItemData* getDailyChItemData() const { return m_record; }
    int getDay() const { return m_record->getDay(); }

    void showSelectedStatus();
    // Takes the selection off.
    void showNormalTimeLabel();
    // The record's crown lands on the day. Answers the seconds that it takes.
    float showMedalChangeAction();

    READ_PROPERTY(bool, IsFutureTime, m_isFuture) = false;
    READ_PROPERTY(bool, IsSelected, m_isSelected) = false;
    PROPERTY(DailyChallengeCellStatus, CellStatus, m_status) = DailyChallengeCellStatus::Idle;

private:
    void showNumber(const char* digitSet);
    void showCrownSprite();
    const char* crownImage() const;

    stage::Ref<DailyChItemData> m_record;
    stage::Node* m_number = nullptr;
    stage::Node* m_selection = nullptr;
    stage::Node* m_marker = nullptr;
    stage::Node* m_crown = nullptr;
    stage::Node* m_crownLight = nullptr;
};
