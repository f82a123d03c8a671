#pragma once

#include "data/daily/DailyChallengeData.h"

#include <compare>
#include <vector>

struct CalendarDate {
    int year, month, day;

    // By the device's clock.
    static CalendarDate today();
    static CalendarDate of(const DailyChItemData* day) { return { day->getYear(), day->getMonth(), day->getDay() }; }
    auto operator<=>(const CalendarDate&) const = default;
};

// How far the video is that unlocks another try at a day. It is not saved.
enum class DailyChallengeCellStatus { Idle, Playing, Watched };
// What stands below the calendar. The first three are buttons.
enum class DailyChallengeAction { Play, CrownUp, Unlock, Loading, Solved };

// One page of the daily challenge's calendar: its days, the one selected, and what the month has earned.
class ChallengeMonth {
public:
    struct Cell {
        // The stored record; for a day that was never played, one that is stored nowhere.
        stage::Ref<DailyChItemData> record;
        // 0 is Sunday.
        int weekday;
        int row;
        bool isFuture;
    };

    // The month of the day picked last, else today's, which is also the latest unless a crown waits after it.
    static ChallengeMonth atOpening(const DailyChallengeData* records, CalendarDate today);
    ChallengeMonth(const DailyChallengeData* records, CalendarDate today, int year, int month);

    // As it was when the page was made.
    CalendarDate today() const { return m_today; }
    int year() const { return m_year; }
    int month() const { return m_month; }
    int length() const { return int(m_cells.size()); }
    const std::vector<Cell>& cells() const { return m_cells; }
    bool isOfEarlierYear() const { return m_year < m_today.year; }
    // The way back ends with each January.
    bool hasPrevious() const { return m_month > 1; }
    bool hasNext() const;

    CalendarDate selectedDate() const { return { m_year, m_month, m_selected }; }
    DailyChItemData* selectedRecord() const { return m_cells[m_selected - 1].record; }
    // False for a day to come, and for the one that is selected.
    bool select(int day);
    // The latest open day without a crown, else the latest without a golden one.
    void selectDefaultDay();
    DailyChallengeAction action(DailyChallengeCellStatus video) const;

    int crowns() const { return m_crowns; }
    void countNewCrown() { ++m_crowns; }
    // Medals 1, 2 and 3 take ten crowns, twenty, and one for every day.
    static constexpr int Medals = 3;
    int crownsFor(int medal) const { return medal < Medals ? 10 * medal : length(); }
    // The highest one earned; 0 for none.
    int medal() const;

private:
    bool selectLatest(bool (*fits)(const Cell&));

    CalendarDate m_today;
    int m_year;
    int m_month;
    std::vector<Cell> m_cells;
    int m_selected = 1;
    int m_crowns = 0;
};

// Makes it the day whose deal is played next. An unlocked try is spent with that.
void pickChallengeDay(DailyChallengeData* records, DailyChItemData* day);
// The crown that the day has just won becomes its own, and counts for the total. False when there is none.
bool takeNewCrown(DailyChallengeData* records, DailyChItemData* day);
