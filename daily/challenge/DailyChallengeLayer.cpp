#include "daily/challenge/DailyChallengeLayer.h"

#include "daily/DailyWords.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "framework/bridge/QVAdController.h"
#include "framework/widgets/QVProgressSprite.h"
#include "kit/Ink.h"
#include "kit/VideoOffer.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr char Numbers[] = "DailyChallengeLayer/crownNum/";
static constexpr float Breathing = 15;

static float columnX(int weekday) { return 80_px + 102_px * float(weekday); }

static bool isTallScreen()
{
    return QVResolutionHelper::sharedResolutionHelper()->getFitResolutionType() == QVFitResolutionType::Fit480x960;
}

// --- Building

bool DailyChallengeLayer::init(DailyChallengeFrom from)
{
    m_from = from;
    m_records = gameUser()->getDailyChallengeData();
    Look look { .picture = "MainMenu/DailyChallengeLayerBG.pvr.ccz",
        .scale = 1,
        .place = windowCentre() + Point { 0, isTallScreen() ? 15.0f : 62.0f },
        .shadow = 0.15f,
        .blur = true,
        .tag = Tag,
        .z = 1,
        .animation = isInHub() ? QVAlertAnimation::None : QVAlertAnimation::Fade };
    if (!m_records || !Popup::init(std::move(look)))
        return false;
    if (isInHub() && isTallScreen())
        addTitleBar();
    addHeader();
    addScore();
    addVideo();
    showMonth(ChallengeMonth::atOpening(m_records, CalendarDate::today()));

    // After the cells have been built, so that only the award draws it.
    auto* day = m_month->selectedRecord();
    m_crownIsUpgrade = day->getCrownType() != DailyChItemCrownType::None;
    m_isLock = takeNewCrown(m_records, day);
    if (m_isLock)
        gameUser()->setUserDataChanged(true);
    return true;
}

void DailyChallengeLayer::addTitleBar()
{
    Point place { windowCentre().x, windowSize().height - 52_px - notched(0.0f, 16.0f) };
    m_titleBar = picture("DailyChallengeLayer/titleBG.png").on(panel()).at(inPanel(place));
    caption("DailyChHelp_Title", LabelStyle::Title).scale(0.75f).fit(400).on(m_titleBar).at(384_px, 74_px);
}

static Placed<Node> arrowSprite(bool left)
{
    auto arrow = roomy("DailyChallengeLayer/arrow.png", 1.5f).cascading();
    if (arrow && left)
        arrow->children().front()->setScaleX(-1);
    return arrow;
}

void DailyChallengeLayer::addHeader()
{
    auto [width, height] = getVisibleSize();
    button("DailyChallengeLayer/help.png", [this] { press(Help); }).on(menu()).at(60_px, height - 96_px);
    m_previous = button(arrowSprite(true), [this] { turnPage(-1); }).on(menu()).at(126_px, height - 152_px);
    m_next = button(arrowSprite(false), [this] { turnPage(1); }).on(menu()).at(width - 126_px, height - 152_px);
    m_title = label("").fit(400_px).on(panel()).at(width / 2, height - 152_px);

    bool isKorean = QVLanguageHelper::getCurrentLanguage() == QVLanguageType::Korean;
    for (int weekday = 0; weekday < 7; ++weekday) {
        caption(format("DailyCh_W%d_Des", weekday), LabelStyle::Plain)
            .color(InkOnPaper)
            .scale(0.91f)
            .fit(58 / 0.91f)
            .on(panel())
            .at(columnX(weekday), height - (isKorean ? 234_px : 240_px));
    }
}

Point DailyChallengeLayer::crownIconPlace() const
{
    return { QVLanguageHelper::getIsArabic() ? 106_px : 124_px, getVisibleSize().height - 784_px };
}

void DailyChallengeLayer::addScore()
{
    auto [width, height] = getVisibleSize();
    bool isArabic = QVLanguageHelper::getIsArabic();
    auto onPaper = [this] { return label("", LabelStyle::Plain).color(InkOnPaper).fit(260_px).on(panel()); };
    m_monthName = onPaper().scale(0.91f).anchor(0, 0.5f).at(62_px, height - 720_px);
    m_total = onPaper().anchor(1, 0.5f).at(width - 66.96_px, height - 720_px);
    m_totalIcon = picture("DailyChallengeLayer/crown2.png").on(panel());
    picture("CommonResources/crownBig2.png").fit(76_px).on(panel()).at(crownIconPlace());
    m_count = digits("", Numbers, -2).on(panel()).at(crownIconPlace().x, height - 821_px);

    auto growth = isArabic ? QVProgressType::FromRight : QVProgressType::FromLeft;
    Rect middle = authored(Rect { 18, 0, 449, 37 });
    m_progress = put(QVProgressSprite::create("DailyChallengeLayer/progress.png", middle, false, growth))
                     .on(panel())
                     .anchor(0.5f, 0.5f)
                     .at(424_px, height - 795_px);
    auto milestone = [&, height = height](int medal, const char* crowns, float below) {
        float x = isArabic ? 665_px - 156_px * float(medal) : 179_px + 162_px * float(medal);
        picture(format("DailyChallengeLayer/fishMedalSm%d.png", medal)).on(panel()).at(x, height - below);
        return digits(crowns, Numbers, -2).scale(0.85f).on(panel()).at(x, height - 0.946f * below);
    };
    milestone(1, "10", 795_px);
    milestone(2, "20", 797_px);
    m_length = milestone(3, "", 797_px);
}

void DailyChallengeLayer::addVideo()
{
    using enum DailyChallengeCellStatus;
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
                    m_videoCell = selectedCell();
                    m_videoCell->setCellStatus(Playing);
                },
            .unavailable = [this] { showAction(DailyChallengeAction::Loading); },
            .completed =
                [this] {
                    m_videoCell->setCellStatus(Watched);
                    m_videoCell->getDailyChItemData()->setDidWatchVideo2(true);
                    m_records->addDailyChItem(m_videoCell->getDailyChItemData());
                    gameUser()->setUserDataChanged(true);
                },
            .reward = resume,
            .closedEarly =
                [=, this] {
                    m_videoCell->setCellStatus(Idle);
                    resume();
                },
            .cached =
                [this] {
                    if (!m_isLock && selectedCell()->getCellStatus() == Idle)
                        checkRefreshItem();
                },
        });
}

// --- Arriving

void DailyChallengeLayer::showStarted()
{
    if (!m_titleBar)
        return;
    Point place = m_titleBar->getPosition();
    float above = windowSize().height + m_titleBar->getContentSize().height / 2;
    put(m_titleBar).at(place.x, above).run(moveTo(0.5, place).eased(backOut));
}

void DailyChallengeLayer::entryFinished()
{
    Popup::entryFinished();
    if (isInHub())
        prepareInterstitial();
}

void DailyChallengeLayer::didShowActionDone()
{
    auto* marks = gameUser()->getGuideMark();
    if (isInHub() && !marks->getDidGuideDailyChHelp()) {
        marks->setDidGuideDailyChHelp(true);
        gameUser()->setUserDataChanged(true);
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
    m_month = std::move(month);
    for (auto* old : std::exchange(m_cells, {}))
        old->removeFromParent();
    for (auto& [record, weekday, row, isFuture] : m_month->cells()) {
        int day = int(m_cells.size()) + 1;
        auto* added = DailyChallengeCell::create(
            record, [=, this] { daysItemAction(day); }, isFuture);
        put(added).tag(day).on(menu()).at(columnX(weekday), getVisibleSize().height - 304_px - 70_px * float(row));
        m_cells.push_back(added);
    }

    const std::string& name = gameText(format("DailyCh_M%d_Title", m_month->month()));
    m_title->setString(m_month->isOfEarlierYear() ? format("%s %d", name.c_str(), m_month->year()) : name);
    m_monthName->setString(name);
    m_length->setString(std::to_string(m_month->length()));
    for (auto [arrow, leads] : { std::pair(m_previous, m_month->hasPrevious()), { m_next, m_month->hasNext() } }) {
        if (put(arrow).color(leads ? White : DimmedButton))
            arrow->setEnabled(leads);
    }
    showMonthMdealSprite();
    showCrownCount();
    showSelection();
}

void DailyChallengeLayer::showSelection()
{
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
    panel()->removeChild(m_medal);
    m_medal = picture(medalImage(m_month->medal())).scale(MedalScale).on(panel());
    if (m_medal)
        m_medal->setPosition({ width / 2, height - 0.27f * m_medal->boundingBox().height });
}

void DailyChallengeLayer::showCrownCount()
{
    m_count->setString(format("%dx%d", m_month->crowns(), m_month->length()));
    m_total->setString(gameText("DailyCh_Total_Des") + std::to_string(m_records->getTotalCrownNum()));
    put(m_totalIcon)
        .anchor(1, 0.5f)
        .at(getVisibleSize().width - 62_px - 1.13f * m_total->boundingBox().width, m_total->getPosition().y);
    if (m_progress)
        m_progress->setProgressPercentage(float(m_month->crowns()) / float(m_month->length()));
}

// --- What can be done with the selected day

void DailyChallengeLayer::checkRefreshItem()
{
    if (isInHub())
        showAction(m_month->action(selectedCell()->getCellStatus()));
}

static Placed<QVLabelBMFont> actionText(std::string_view textId, LabelStyle style)
{
    return caption(textId, style).scale(0.83f).fit(230_px);
}

static Node* actionRow(Node* icon, std::string_view textId, LabelStyle style)
{
    return row(icon ? 0.3f * icon->getContentSize().width : 0, { icon, actionText(textId, style) });
}

void DailyChallengeLayer::showAction(DailyChallengeAction action)
{
    constexpr char Green[] = "DailyChallengeLayer/greenBtn.png", Blue[] = "DailyChallengeLayer/blueBtn.png";
    auto showButton = [this](const char* plate, Node* content, Callback pressed) {
        m_action = captionButton(plate, content, std::move(pressed), Breathing).on(menu());
    };
    if (m_action)
        m_action->removeFromParent();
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
    put(m_action).at(getVisibleSize().width / 2, getVisibleSize().height - 918_px);
}

// --- Presses

void DailyChallengeLayer::turnPage(int months)
{
    layerIsLock();
    playSound(SoundEffect::Button);
    int index = m_month->year() * 12 + m_month->month() - 1 + months;
    showMonth({ m_records, CalendarDate::today(), index / 12, index % 12 + 1 });
    run(sequence(wait(0.3), call([this] { layerIsUnlock(); })));
}

void DailyChallengeLayer::daysItemAction(int day)
{
    playSound(SoundEffect::Button);
    if (m_month->select(day))
        showSelection();
}

void DailyChallengeLayer::playItemAction()
{
    auto* day = m_month->selectedRecord();
    day->setDidWatchVideo(true);
    startDay(!day->getDidWatchVideo2() && !day->isToday());
}

void DailyChallengeLayer::crownUpItemAction() { startDay(false); }

void DailyChallengeLayer::startDay(bool withInterstitial)
{
    playSound(SoundEffect::Button);
    // For good: the level takes the hub's place.
    layerIsLock();
    pickChallengeDay(m_records, m_month->selectedRecord());
    if (withInterstitial)
        QVAdController::showInterstitialAd();
    auto [year, month, day] = m_month->selectedDate();
    if (auto* delegate = getDelegate())
        delegate->alertLayerDelegatePlayGameForLevelConfig(this, year, month, day);
}
