/*
 * Builds one month from the stored records: a cell for each day, its place in the grid, the count
 * of crowns and a valid selection. atOpening() chooses the month, and the constructor fills it and
 * picks the day. Later calls move the selection, or derive the button and the medal from the
 * records and the count. The two free functions at the end change the records themselves.
 */
#include "daily/challenge/ChallengeMonth.h"

#include "data/SaveNow.h"

#include <algorithm>

using Crown = DailyChItemCrownType;

static constexpr int Saturday = 6;

CalendarDate CalendarDate::today()
{
    // All parts come from one reading, so they cannot fall on both sides of midnight.
    auto* now = DailyChItemData::getDeviceSafetyData();
    return { now->getYear(), now->getMonth(), now->getDay() };
}

ChallengeMonth ChallengeMonth::atOpening(const DailyChallengeData* records, CalendarDate today)
{
    auto* picked = records->getLastSelectedDate();
    CalendarDate date = picked ? CalendarDate::of(picked) : today;
    // Picked while the clock was ahead.
    auto* record = records->getLastSelectedDailyChItemData();
    // A day to come stays chosen only if it has a new crown still to be taken.
    if (date > today && (!record || record->getNewCrownType() == Crown::None))
        date = today;
    return { records, today, date.year, date.month };
}

ChallengeMonth::ChallengeMonth(const DailyChallengeData* records, CalendarDate today, int year, int month)
    : m_today(today)
    , m_year(year)
    , m_month(month)
{
    for (int day = 1, row = 0; day <= DailyChallengeData::getMonthDaysNum(year, month); ++day) {
        auto* record = records->getDailyChItemDataForKey(year, month, day);
        if (!record)
            record = DailyChItemData::create(year, month, day);
        int weekday = DailyChallengeData::getWeeklyForDays(year, month, day);
        m_cells.push_back({ record, weekday, row, CalendarDate { year, month, day } > today });
        // The row moves on after a Saturday has been placed. If the 1st is a Friday, the 1st and
        // 2nd are in row 0 and the 3rd starts row 1.
        row += weekday == Saturday;
        m_crowns += record->getCrownType() != Crown::None;
    }

    auto* picked = records->getLastSelectedDate();
    bool isPickedHere = picked && picked->getYear() == year && picked->getMonth() == month;
    // Today's day may not exist in this month: on the 31st, a month of 30 days selects its 30th.
    m_selected = std::clamp(isPickedHere ? picked->getDay() : today.day, 1, length());
    auto* day = selectedRecord();
    // A crownless day whose video was watched keeps the selection, as does one with a new crown
    // waiting; otherwise the default is taken.
    bool isBegun = day->getCrownType() == Crown::None && day->getDidWatchVideo();
    if (!isBegun && day->getNewCrownType() == Crown::None)
        selectDefaultDay();
}

bool ChallengeMonth::hasNext() const { return std::pair(m_year, m_month) < std::pair(m_today.year, m_today.month); }

bool ChallengeMonth::select(int day)
{
    // The range is checked before the cell is read, as day is used as an index.
    if (day == m_selected || day < 1 || day > length() || m_cells[day - 1].isFuture)
        return false;
    m_selected = day;
    return true;
}

bool ChallengeMonth::selectLatest(bool (*fits)(const Cell&))
{
    auto found = std::find_if(m_cells.rbegin(), m_cells.rend(), fits);
    if (found == m_cells.rend())
        return false;
    // The distance from the reverse end is the day itself: the last cell of 31 gives 31.
    m_selected = int(m_cells.rend() - found);
    return true;
}

void ChallengeMonth::selectDefaultDay()
{
    auto isOpen = [](const Cell& cell) {
        return cell.record->getCrownType() == Crown::None && (!cell.isFuture || cell.record->getDidWatchVideo());
    };
    // If neither search finds a day, the selection stays as it was.
    if (!selectLatest(isOpen))
        selectLatest([](const Cell& cell) { return cell.record->getCrownType() != Crown::Gold && !cell.isFuture; });
}

DailyChallengeAction ChallengeMonth::action(DailyChallengeCellStatus video) const
{
    using enum DailyChallengeAction;
    auto* day = selectedRecord();
    bool isSilver = day->getCrownType() == Crown::Silver;
    if (day->getCrownType() == Crown::Gold)
        return Solved;
    if (video == DailyChallengeCellStatus::Watched)
        return isSilver ? CrownUp : Play;
    if (video == DailyChallengeCellStatus::Playing)
        return Loading;
    // Only a silver day in the past asks for a video, and not while an unlocked try is saved.
    // Today's can be replayed freely.
    return isSilver && selectedDate() != m_today && !day->getDidWatchVideo2() ? Unlock : Play;
}

int ChallengeMonth::medal() const
{
    int medal = Medals;
    // Ends at 0 at the latest, which takes no crowns. With 23 crowns in a month of 30 days, 30 and
    // 20 are tried, and the medal is 2.
    while (m_crowns < crownsFor(medal))
        --medal;
    return medal;
}

void pickChallengeDay(DailyChallengeData* records, DailyChItemData* day)
{
    day->setDidWatchVideo2(false);
    records->setLastSelectedData(day);
    // The record may have been made just for the page, so it has to be stored here.
    records->addDailyChItem(day);
    markChanged();
}

bool takeNewCrown(DailyChallengeData* records, DailyChItemData* day)
{
    if (day->getNewCrownType() == Crown::None)
        return false;
    day->setCrownType(day->getNewCrownType());
    // Cleared after the copy, so a second call finds nothing to count.
    day->setNewCrownType(Crown::None);
    records->addTotalCrownNum(1);
    return true;
}
