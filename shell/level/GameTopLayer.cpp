/*
 * Shows score, time and moves of the running deal and adds to its playing time once a second. The
 * labels hold no state of their own: each update method reads m_deal again, so whoever changes
 * score or moves must call the matching one. The timer does this itself for the time. Both buttons
 * pass through press to the delegate.
 */
#include "shell/level/GameTopLayer.h"

#include "framework/core/QVResValues.h"
#include "framework/widgets/Placing.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Starting, testing and stopping must use this one name to reach the same timer.
static constexpr char Clock[] = "clock";
// Above the counters. Lines are higher in some languages, so their middles are lined up.
static constexpr float CaptionMiddle = 17.4f;
static constexpr float CaptionScale = 0.62f, CaptionWidth = 76;

bool GameTopLayer::init(GameData* deal)
{
    auto ground = picture("GameTopLayer/topBg.png");
    // The background is required, as the layer takes its size from it and the counters are spaced
    // by that size.
    if (!deal || !ground || !Layer::init())
        return false;
    m_deal = deal;
    setIgnoresAnchor(false);
    setCascadesOpacity(true);
    setContentSize(ground->getContentSize());
    ground.on(this).centred();

    m_menu = put(Menu::create()).on(this).at(0, 0);
    Point settings = authored(Point { 75.5f, 82.5f });
    button(
        "CommonResources/setting.png", [this] { press(&GameTopLayerDelegate::gameTopLayerDelegate_SettingItemAction); })
        .on(m_menu)
        .at(settings);
    button("GameTopLayer/themesBg.png", [this] { press(&GameTopLayerDelegate::gameTopLayerDelegate_ThemeItemAction); })
        .on(m_menu)
        .at(windowSize().width - settings.x - 0.6f, settings.y + 2.2f);

    float width = getContentSize().width, side = 205_px;
    m_score = addCounter("Score_Des", side);
    m_time = addCounter("Time_Des", width / 2);
    m_moves = addCounter("Moves_Des", width - side);
    updateScoreLabel();
    updatePlayTime();
    updateMovesLabel();
    return true;
}

QVLabelSpriteFrame* GameTopLayer::addCounter(const char* textId, float x)
{
    float y = 82_px;
    liveCaption(textId).scale(CaptionScale).fit(CaptionWidth).on(this).at(x, y + authored(CaptionMiddle));
    auto counter = digits("0", "CommonResources/topNum/", -1).on(this);
    // Measured while the text is still 0, so the height of the digits sets the place and later
    // numbers stay centred on x.
    return counter.at(x, y - 0.6f * counter->getContentSize().height).anchor(0.5f, 0.5f);
}

void GameTopLayer::updateScoreLabel() { m_score->setString(format("%d", m_deal->getScore())); }
void GameTopLayer::updateMovesLabel() { m_moves->setString(format("%d", m_deal->getMoves())); }

void GameTopLayer::updatePlayTime() { m_time->setString(clockDigits(m_deal->getPlayTime())); }

std::string GameTopLayer::clockDigits(int time)
{
    // 3725 seconds give 01X02X05; 125 give 02X05, as zero hours are left out.
    int hours = time / 3600, minutes = time / 60 % 60, seconds = time % 60;
    return hours ? format("%.2dX%.2dX%.2d", hours, minutes, seconds) : format("%.2dX%.2d", minutes, seconds);
}

void GameTopLayer::startUpdateTime()
{
    // A second start while the clock runs changes nothing, so the second in progress is not begun
    // anew.
    if (!m_played || isScheduled(Clock))
        return;
    // Whole ticks: a slow frame makes the clock wait, not jump.
    schedule(Clock, 1, [this](float) {
        m_deal->addPlayTime(1);
        updatePlayTime();
    });
}

void GameTopLayer::stopUpdateTime() { unschedule(Clock); }

void GameTopLayer::press(void (GameTopLayerDelegate::*action)())
{
    playSound(SoundEffect::Button);
    // Without a delegate the button still sounds but does nothing else.
    if (m_delegate)
        (m_delegate->*action)();
}
