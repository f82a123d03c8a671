/*
 * Builds the daily challenge's calendar and answers the presses on it. m_month holds the shown
 * month and its selected day, and the view follows from it: showMonth replaces it and rebuilds the
 * cells, showSelection moves the mark, and checkRefreshItem puts the matching button below. In the
 * hub that button leads through startDay to the delegate, or through the video offer to an
 * unlocked day. A crown taken in init sets m_isLock, which holds until didShowActionDone hands it
 * to the award or drops it for the help pages.
 */
#include "daily/challenge/DailyChallengeLayer.h"

#include "ads/QVAdController.h"
#include "daily/DailyWords.h"
#include "daily/challenge/MonthScore.h"
#include "data/SaveNow.h"
#include "data/daily/DailyChallengeData.h"
#include "data/tutorial/GuideMark.h"
#include "kit/Ink.h"
#include "kit/Interstitial.h"
#include "kit/TallScreen.h"
#include "kit/VideoOffer.h"
#include "kit/popups/TabBar.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr float Breathing = 15;
// In pixels from the panel's top, and from the side at which reading begins.
static constexpr float HelpLine = 96, MonthLine = 152, WeekdayLine = 238, FirstWeekLine = 306, WeekStep = 69;
static constexpr float ScoreLine = 784, ActionLine = 940;
static constexpr float HelpX = 60, ArrowX = 136, SundayX = 90, DayStep = 98;
// The opacity of an arrow that leads nowhere.
static constexpr uint8_t Faint = 80;

// Weekday 0 lies at 90 and weekday 6 at 90 + 6 * 98 = 678, before the conversion from authored
// pixels. The names of the weekdays and the cells share these columns.
static float columnX(int weekday) { return authored(SundayX + DayStep * float(weekday)); }

// --- Building

void DailyChallengeLayer::init(DailyChallengeFrom from)
{
    // Set before Popup::init, because isInHub() already chooses the animation in its arguments.
    m_from = from;
    m_records = dailyChallengeData();
    Popup::init({ .picture = "MainMenu/DailyChallengeLayerBG.pvr.ccz",
        .scale = 1,
        .place = windowCentre() + Point { 0, isTallScreen() ? 5.0f : 50.0f },
        .shadow = 0.15f,
        .blur = true,
        .tag = Tag,
        .z = 1,
        .animation = isInHub() ? QVAlertAnimation::None : QVAlertAnimation::Fade });
    if (isInHub() && isTallScreen())
        addTitleBar();
    addHeader();
    // The score, like the title and the arrows from addHeader, has to exist before the first
    // showMonth, which fills them all.
    m_score = put(MonthScore::create()).on(panel()).at(belowTop(ScoreLine));
    addVideo();
    showMonth(ChallengeMonth::atOpening(m_records, CalendarDate::today()));

    // After the cells have been built, so that only the award draws it.
    auto* day = m_month->selectedRecord();
    // Read before takeNewCrown is handed the day, so that it tells of the crown the day had until
    // now.
    m_crownIsUpgrade = day->getCrownType() != DailyChItemCrownType::None;
    m_isLock = takeNewCrown(m_records, day);
    if (m_isLock)
        markChanged();
    schedule("midnight", 1, [this](float) { followDate(); });
}

void DailyChallengeLayer::addTitleBar()
{
    m_titleBar = topBar(this, 0).cascadingOpacity();
    if (!m_titleBar)
        return;
    Point title = inPanel({ windowCentre().x, topBarLine() }) - m_titleBar->boundingBox().origin();
    caption("DailyChHelp_Title", LabelStyle::Title).scale(0.88f).fit(598_px).on(m_titleBar).at(title);
}

void DailyChallengeLayer::addHeader()
{
    float width = getVisibleSize().width;
    auto help = button("DailyChallengeLayer/help.png", [this] { press(Help); });
    help.on(menu()).at(authored(HelpX), belowTop(HelpLine).y).mirrored();
    // The number of months serves twice: as the step for turnPage and as the direction of the
    // sprite.
    auto arrow = [this](int months, float x) {
        auto turn = [=, this] { turnPage(months); };
        return arrowSprite("DailyChallengeLayer/arrow.png", months, turn)
            .on(menu())
            .at(x, belowTop(MonthLine).y)
            .mirrored();
    };
    m_previous = arrow(-1, authored(ArrowX));
    m_next = arrow(1, width - authored(ArrowX));
    m_title = label("").fit(400_px).on(panel()).at(belowTop(MonthLine));

    for (int weekday = 0; weekday < 7; ++weekday) {
        caption(format("DailyCh_W%d_Des", weekday), LabelStyle::Plain)
            .color(InkOnPaper)
            .scale(0.9f)
            .fit(0.9f * authored(DayStep))
            .on(panel())
            .at(columnX(weekday), belowTop(WeekdayLine).y)
            .mirrored();
    }
}

void DailyChallengeLayer::addVideo()
{
    using enum DailyChallengeCellStatus;
    // The action is chosen by the status of the selected cell, so Watched or Idle must have been
    // set before this runs.
    auto resume = [this] {
        checkRefreshItem();
        layerIsUnlock();
    };
    m_video = VideoOffer::on(this,
        {
            .event = "Video_DailyCHSecond",
            .started =
                [this] {
                    layerIsLock();
                    // The later callbacks go to this cell and not to the selected one. The
                    // reference keeps it alive even when the calendar drops its cells.
                    m_videoCell = selectedCell();
                    m_videoCell->setCellStatus(Playing);
                },
            .unavailable = [this] { showAction(DailyChallengeAction::Loading); },
            .completed =
                [this] {
                    m_videoCell->setCellStatus(Watched);
                    // The unlock is recorded and saved here, not with the reward, so it holds even
                    // if the tab is left before the reward comes.
                    m_videoCell->getDailyChItemData()->setDidWatchVideo2(true);
                    m_records->addDailyChItem(m_videoCell->getDailyChItemData());
                    markChanged();
                },
            .reward = resume,
            .closedEarly =
                [=, this] {
                    m_videoCell->setCellStatus(Idle);
                    resume();
                },
            .cached =
                [this] {
                    if (!m_isLock)
                        checkRefreshItem();
                },
        });
}

// --- Arriving

void DailyChallengeLayer::showStarted()
{
    // The bar exists only in the hub on a tall screen. It is set above the window's top and drops
    // back to the place it was built at.
    if (!m_titleBar)
        return;
    Point place = m_titleBar->getPosition();
    float above = windowSize().height + m_titleBar->getContentSize().height / 2;
    put(m_titleBar).at(place.x, above).run(moveTo(0.5, place).eased(backOut));
}

void DailyChallengeLayer::entryFinished()
{
    // Loaded ahead for startDay; the button that can ask for an interstitial is put up in the hub
    // only.
    Popup::entryFinished();
    if (isInHub())
        prepareInterstitial();
}

void DailyChallengeLayer::didShowActionDone()
{
    // On the first visit to the hub the help comes up by itself. This way out passes by
    // finishShow, so the end of the showing and the unlocking are done here. A crown that init
    // took is not on the cells yet, and only building the month anew draws it.
    auto* marks = guideMark();
    if (isInHub() && !marks->getDidGuideDailyChHelp()) {
        marks->setDidGuideDailyChHelp(true);
        markChanged();
        setIsShowing(false);
        layerIsUnlock();
        // A crown that was due gets no award below the help pages.
        if (std::exchange(m_isLock, false))
            showMonth(ChallengeMonth::atOpening(m_records, CalendarDate::today()));
        return report(Help);
    }
    finishShow();
    // The level screen waits for the end of the award, also when there is none.
    if (m_isLock)
        showMedalChange();
    else if (!isInHub())
        medalChangeActionDone();
}

// --- The month

void DailyChallengeLayer::showMonth(ChallengeMonth month)
{
    // Replaced first, since everything below reads it. It comes by value, so a caller may work out
    // the new month from the one on show.
    m_month = std::move(month);
    for (auto* old : std::exchange(m_cells, {}))
        old->removeFromParent();
    // The days are counted by the cells added so far: the first finds an empty list and becomes
    // day 1, which cell(1) looks up at index 0. This needs the old list to have been emptied
    // above, and the month to give its days in order.
    for (auto& [record, weekday, row, isFuture] : m_month->cells()) {
        int day = int(m_cells.size()) + 1;
        auto* added = DailyChallengeCell::create(
            record, [=, this] { daysItemAction(day); }, isFuture);
        // Each row lies 69 below the one before: row 2 is at 306 + 2 * 69 = 444 from the panel's
        // top.
        put(added).on(menu()).at(columnX(weekday), belowTop(FirstWeekLine + WeekStep * float(row)).y).mirrored();
        m_cells.push_back(added);
    }

    const std::string& name = gameText(format("DailyCh_M%d_Title", m_month->month()));
    m_title->setString(m_month->isOfEarlierYear() ? format("%s %d", name.c_str(), m_month->year()) : name);
    // An arrow without a month to lead to is both faint and disabled; turnPage itself checks no
    // bounds.
    for (auto [arrow, leads] : { std::pair(m_previous, m_month->hasPrevious()), { m_next, m_month->hasNext() } }) {
        if (put(arrow).opacity(leads ? 255 : Faint))
            arrow->setEnabled(leads);
    }
    showMonthMdealSprite();
    showCrownCount();
    // Last, because it looks the selected day up among the new cells.
    showSelection();
}

// Not while an award or a video is under way: the menu is locked then.
void DailyChallengeLayer::followDate()
{
    // Goes on when the date has changed or the shown month lies ahead of today. A tick that finds
    // the menu locked changes nothing, so the next one tries again.
    auto today = CalendarDate::today();
    CalendarDate first { m_month->year(), m_month->month(), 1 };
    if ((today == m_month->today() && first <= today) || !menu()->isEnabled())
        return;
    // A shown month that has begun stays: with March on show, the step from 31 May to 1 June keeps
    // March. If the clock goes back from 3 May to 28 April while May is on show, the smaller date
    // is 28 April, and April is shown.
    auto shown = std::min(first, today);
    showMonth({ m_records, today, shown.year, shown.month });
}

void DailyChallengeLayer::showSelection()
{
    // The month holds the new day already, so another cell that still counts itself selected is
    // the one being left.
    for (auto* other : m_cells) {
        if (other->getIsSelected() && other != selectedCell())
            other->showNormalTimeLabel();
    }
    selectedCell()->showSelectedStatus();
    checkRefreshItem();
}

std::string DailyChallengeLayer::medalImage(int medal) { return format("DailyChallengeLayer/fishMedal%d.png", medal); }

void DailyChallengeLayer::showMonthMdealSprite()
{
    auto [width, height] = getVisibleSize();
    // The old medal goes first, as each month brings its own.
    panel()->removeChild(m_medal);
    m_medal = picture(medalImage(m_month->medal())).scale(MedalScale).on(panel());
    // The bounding box includes the scale, so the place can only be worked out from the finished
    // picture. One drawn 200 high lies 54 below the top.
    if (m_medal)
        m_medal->setPosition({ width / 2, height - 0.27f * m_medal->boundingBox().height });
}

void DailyChallengeLayer::showCrownCount() { m_score->show(*m_month, m_records->getTotalCrownNum()); }

// --- What can be done with the selected day

void DailyChallengeLayer::checkRefreshItem()
{
    // On the level screen no day is picked, so no button is put up for the selected one.
    if (isInHub())
        showAction(m_month->action(selectedCell()->getCellStatus()));
}

static Placed<QVLabelBMFont> actionText(std::string_view textId, LabelStyle style)
{
    return caption(textId, style).scale(0.9f).fit(252_px);
}

static Node* actionRow(Node* icon, std::string_view textId, LabelStyle style)
{
    // The gap follows the icon: one that is 40 wide leaves 12 before the text.
    return readingRow(icon ? 0.3f * icon->getContentSize().width : 0, { icon, actionText(textId, style) });
}

void DailyChallengeLayer::showAction(DailyChallengeAction action)
{
    // The tag of m_action is the action it stands for, which is how a repeated call is recognised.
    // What can be pressed goes on the menu; Loading and Solved are mere faces on the panel.
    constexpr char Green[] = "DailyChallengeLayer/greenBtn.png", Blue[] = "DailyChallengeLayer/blueBtn.png";
    auto showButton = [this](const char* plate, Node* content, Callback pressed) {
        m_action = captionButton(plate, content, std::move(pressed), Breathing).on(menu());
    };
    // The one that is due already may be under a finger.
    if (m_action && m_action->getTag() == int(action))
        return;
    if (m_action)
        m_action->removeFromParent();
    // Each case has to set m_action. One that did not would leave it pointing at the node just
    // removed, and the tag below would be written there.
    switch (action) {
    case DailyChallengeAction::Play:
        showButton(Green, actionText("DailyCh_Play_Btn", LabelStyle::WhiteOnGreen), [this] { playItemAction(); });
        break;
    case DailyChallengeAction::CrownUp: {
        auto crown = picture("DailyChallengeLayer/crownSliver.png");
        picture("DailyChallengeLayer/upArrow.png").on(crown).within(0.8f, 0.36f);
        auto* content = actionRow(crown, "DailyCh_Play_Btn", LabelStyle::WhiteOnGreen);
        showButton(Green, content, [this] { crownUpItemAction(); });
        break;
    }
    case DailyChallengeAction::Unlock: {
        auto* content
            = actionRow(picture("DailyChallengeLayer/videoIcon.png"), "DailyCh_Unlock_Btn", LabelStyle::White);
        showButton(Blue, content, [this] { m_video->play(); });
        break;
    }
    // There is nothing to press here. When a video has been cached, its callback refreshes the
    // action and can replace this face.
    case DailyChallengeAction::Loading: {
        auto spinner = picture("DailyChallengeLayer/loadingIcon.png").run(forever(rotateBy(3.5, 360)));
        m_action = buttonFace(Blue, actionRow(spinner, "Loading_Btn", LabelStyle::White)).on(panel());
        break;
    }
    case DailyChallengeAction::Solved:
        m_action = buttonFace("DailyChallengeLayer/grayBtn.png", actionText("DailyCh_Solved_Btn", LabelStyle::White))
                       .on(panel());
        break;
    }
    put(m_action).tag(int(action)).at(belowTop(ActionLine));
}

// --- Presses

void DailyChallengeLayer::turnPage(int months)
{
    // Locked for 0.3 seconds, so that quick taps do not turn several pages at once.
    layerIsLock();
    playSound(SoundEffect::Button);
    // Months counted from year 0, so that the year carries over by itself. From January 2024 one
    // back is 2024 * 12 + 0 - 1 = 24287, which gives year 2023 and remainder 11, hence December.
    int index = m_month->year() * 12 + m_month->month() - 1 + months;
    showMonth({ m_records, CalendarDate::today(), index / 12, index % 12 + 1 });
    run(sequence(wait(0.3), call([this] { layerIsUnlock(); })));
}

void DailyChallengeLayer::daysItemAction(int day)
{
    playSound(SoundEffect::Button);
    // When the month refuses the day, the old selection and its button stay as they are.
    if (m_month->select(day))
        showSelection();
}

void DailyChallengeLayer::playItemAction()
{
    auto* day = m_month->selectedRecord();
    // Set on every play from this button, with or without a video. DidWatchVideo2 is the mark of a
    // completed video, and a day that has it is started without an interstitial, as is today's.
    day->setDidWatchVideo(true);
    startDay(!day->getDidWatchVideo2() && !day->isToday());
}

// Playing again for a better crown brings no interstitial, whichever day it is.
void DailyChallengeLayer::crownUpItemAction() { startDay(false); }

void DailyChallengeLayer::startDay(bool withInterstitial)
{
    playSound(SoundEffect::Button);
    // For good: the level takes the hub's place.
    layerIsLock();
    // The day is picked before the delegate is told to start the level, which gets only the date
    // and not the record.
    pickChallengeDay(m_records, m_month->selectedRecord());
    if (withInterstitial)
        QVAdController::showInterstitialAd();
    auto [year, month, day] = m_month->selectedDate();
    if (auto* delegate = getDelegate())
        delegate->alertLayerDelegatePlayGameForLevelConfig(this, year, month, day);
}
