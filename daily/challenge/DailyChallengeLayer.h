#pragma once

#include "daily/challenge/DailyChallengeCell.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

class MonthScore;
class VideoOffer;

// In the hub the calendar is the page of a tab, on which a day is picked. After a won deal it only awards the crown,
// and goes by itself.
enum class DailyChallengeFrom { MainMenu, CardGame };

// The calendar of the daily challenge. Its rules are ChallengeMonth; the award is in DailyChallengeAward.cpp.
class DailyChallengeLayer : public Popup {
public:
    static constexpr int Tag = 1002;
    // One code with two meanings: the hub opens the help pages, the level screen hears that the award is over.
    enum Code { Help = 1, Awarded = 1 };

    static DailyChallengeLayer* create(DailyChallengeFrom from) { return stage::make<DailyChallengeLayer>(from); }
    void init(DailyChallengeFrom from);

    const ChallengeMonth& shownMonth() const { return *m_month; }
    // Of the shown month.
    DailyChallengeCell* cell(int day) const { return m_cells[day - 1]; }

    using Popup::dismiss;
    // A tab cannot wait for a video to be paid; its unlock is in the record already.
    void dismiss(QVAlertAnimation animation) override { QVAlertLayer::dismiss(animation); }
    void onBackKey() override { }
    void entryFinished() override;

    // While a crown waits for its award, or is getting it.
    READ_PROPERTY(bool, IsLock, m_isLock) = false;

private:
    bool isInHub() const { return m_from == DailyChallengeFrom::MainMenu; }
    DailyChallengeCell* selectedCell() const { return cell(m_month->selectedDate().day); }
    static std::string medalImage(int medal);
    // Medals are drawn large, for their award.
    static constexpr float MedalScale = 0.5f;

    void addTitleBar();
    void addHeader();
    void addVideo();
    void showStarted() override;
    void didShowActionDone() override;

    void showMonth(ChallengeMonth month);
    void followDate();
    void showSelection();
    void showMonthMdealSprite();
    void showCrownCount();
    void checkRefreshItem();
    void showAction(DailyChallengeAction action);

    void turnPage(int months);
    void daysItemAction(int day);
    void playItemAction();
    void crownUpItemAction();
    void startDay(bool withInterstitial);

    void showMedalChange();
    void showMonthCrownAction();
    void showProgressAction();
    void refreshMonthCrownSprite();
    void medalChangeActionDone();

    quorvane::Resources m_resources { "MainMenu/MainMenu.plist", "MainMenu/DailyChallengeLayer.plist" };
    DailyChallengeFrom m_from {};
    stage::Ref<DailyChallengeData> m_records;
    std::optional<ChallengeMonth> m_month;
    std::vector<DailyChallengeCell*> m_cells;
    // A silver crown that turns golden is no further crown of the month.
    bool m_crownIsUpgrade = false;

    VideoOffer* m_video = nullptr;
    stage::Ref<DailyChallengeCell> m_videoCell;

    stage::Node* m_titleBar = nullptr;
    stage::MenuItem* m_previous = nullptr;
    stage::MenuItem* m_next = nullptr;
    stage::Node* m_medal = nullptr;
    stage::Node* m_action = nullptr;
    quorvane::QVLabelBMFont* m_title = nullptr;
    MonthScore* m_score = nullptr;
};
