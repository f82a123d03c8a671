/*
 * Builds a popup from a header with the bar of the present step and a scrolling list of rows, then
 * plays the progress made since the list was last shown. The show is a chain of callbacks:
 * panelArrived starts either the first-time scroll or the bar, the bar's end folds up the old
 * light and fills the completed rows, and the list then scrolls to the new step. The end of that
 * scroll unfolds the light there and unlocks the layer. m_animating spans the whole chain and
 * keeps the popup from closing, while m_shownStep remembers where the list stands until the bar
 * has finished.
 */
#include "events/oceanpass/OceanPassLayer.h"

#include "data/GameConfig.h"
#include "data/SaveNow.h"
#include "data/events/OceanPassData.h"
#include "events/TimePlate.h"
#include "events/oceanpass/OceanPassHelpLayer.h"
#include "kit/CellList.h"
#include "kit/Click.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

// Points a second, and the power of the easing.
static constexpr float FastScroll = 700, SlowScroll = 140, ScrollRate = 3.2f;
// Seconds: the light of the old step folds up, then the rows fill.
static constexpr double BeforeFill = 0.536, BeforeScroll = 1;
// Authored pixels above the header's foot.
static constexpr float TitleY = 388, TimeY = 134, WavesY = 100, BarY = 54, RailFoot = -14;

// The time keeps clear of the whale.
static constexpr float TimeAside = 130;

static float headerHeight() { return notched(450_px, 520_px); }
// The extra item is the bonus row after the steps: with 31 items the last step is 30, and row 31
// has no step of its own.
static int lastStep() { return gameConfig()->getAllOceanPassItemsCount() - 1; }

bool OceanPassLayer::init()
{
    Popup::init({ .menuZ = 3 });
    m_pass = oceanPassData();
    m_shownStep = m_pass->getCurOceanPassItemID();
    addHeader();
    // A missing bar ends the setup before the list is built, and a row that can't be made fails it
    // too.
    return m_bar && addList();
}

void OceanPassLayer::addHeader()
{
    auto [width, height] = getVisibleSize();
    float middle = width / 2, foot = height - headerHeight(), titleY = foot + authored(TitleY);
    picture("AlertLayer/OceanPassTopBG.pvr.ccz").on(panel(), 2).at(middle, foot).anchor(0.5f, 0);
    rig("GameEffect/OceanPassTopFish/OceanPassTopFish").on(panel(), 2).at(middle, foot + authored(WavesY));
    caption("OceanPass_Title", LabelStyle::Title).scale(0.9f).fit(468_px).on(panel(), 4).at(middle, titleY);
    auto help = withClick([this] { showOceanPassHelpLayer(); });
    button(roomy("CommonResources/help.png"), help).on(menu()).at(58_px, titleY).mirrored();
    closeButton(width - 58_px, titleY, "CommonResources/closeRed.png");

    picture("OceanPassLayer/menuBG.png").on(panel(), 3).at(middle, foot + authored(RailFoot)).anchor(0.5f, 0);
    timePlate("OceanPassLayer/timeBG.png", m_pass->getCollectionCoolTime(),
        { .digits = "OceanPassLayer/time/", .gap = -1, .signs = { .colon = 'S', .gap = 'W' } })
        .on(panel(), 4)
        .at(middle + authored(TimeAside), foot + authored(TimeY));
    m_bar = put(OceanPassTopProgressSprite::create()).on(panel(), 3).at(middle, foot + authored(BarY));
    if (m_bar)
        m_bar->setDelegate(this);
}

bool OceanPassLayer::addList()
{
    Size view { getVisibleSize().width, getVisibleSize().height - headerHeight() };
    // On a screen taller than the picture it stretches; on a shorter one the header hides its top.
    if (auto depths = picture("AlertLayer/OceanPassListBG.webp").on(panel()).anchor(0, 0).at(0, 0))
        depths->setScale(1, std::max(view.height / depths->getContentSize().height, 1.0f));
    m_list = put(QVScrollLayer::createList(view, this)).on(panel(), 1).anchor(0, 0).at(0, 0);

    // The order falls as the id rises: with 31 rows, row 1 gets 30 and row 31 gets 0.
    for (int id = 1; id <= lastStep() + 1; ++id) {
        // A row's track reaches under the badge of the row above.
        auto row = put(OceanPassCellNode::create(m_pass->getOceanPassItemData(id))).on(m_list, lastStep() + 1 - id);
        if (!row)
            return false;
        row->setDelegate(this);
        m_cells.push_back(row);
    }
    placeCells(
        m_list, { m_cells.begin(), m_cells.end() }, { .above = 15_px, .below = cell(1)->getContentSize().height });
    // Measured downwards from the first row, which gets 0. offsetOfStep and scrollToStep need
    // these values, so they are set once the rows are placed.
    for (auto* row : m_cells)
        row->setCardPosY(cell(1)->boundingBox().top() - row->boundingBox().top());

    cell(m_shownStep)->showCardLineAnimation(false);
    // Offset 0 shows the foot of the list. The first opening starts there, so that panelArrived
    // can travel up the track to step 1.
    m_list->setContentOffset({ 0, m_pass->getDidDisplayAllBonus() ? offsetOfStep(m_shownStep) : 0 }, false);
    return true;
}

// The id is clamped, so cell(0) answers the first row. offsetOfStep(1) relies on this when it asks
// for the step before.
OceanPassCellNode* OceanPassLayer::cell(int id) const { return m_cells[std::clamp(id, 1, int(m_cells.size())) - 1]; }

// With the step before it at the top, as far as the list reaches.
float OceanPassLayer::offsetOfStep(int id) const
{
    // The offset that shows the top is negative: a view of 1000 over a content of 5000 gives
    // -4000. A previous row at 900 makes it -3100; one at 4500 would make it 500, which is held at
    // 0, the foot of the list.
    float top = m_list->getBoundSize().height - m_list->getContentSize().height;
    return std::min(top + cell(id - 1)->getCardPosY(), 0.0f);
}

void OceanPassLayer::scrollLayerDidScroll(QVScrollLayer* list) { list->showOnlyInView(list->getContainer(), 100_px); }

void OceanPassLayer::showOceanPassHelpLayer() { openInside<OceanPassHelpLayer>(); }

// --- Locks

void OceanPassLayer::setLocked(bool locked)
{
    Popup::setLocked(locked);
    m_locked = locked;
    // A finger would stop the scroll whose end the animation waits for.
    m_list->setTouchEnabled(!locked && !m_animating);
    for (auto* row : m_cells)
        row->setTouchEnable(!locked);
}

// Any row asks for it when a video has been loaded, also while another one's is not paid yet.
void OceanPassLayer::oceanPassCellNodeDelegate_LayerIsUnLock()
{
    if (!VideoOffer::isBusyIn(this) && !isMoving())
        layerIsUnlock();
}

void OceanPassLayer::startAnimating()
{
    // Set before the lock is asked for, because setLocked reads it to decide whether the list
    // takes touches. stopAnimating clears it first for the same reason.
    m_animating = true;
    layerIsLock();
}

void OceanPassLayer::stopAnimating()
{
    m_animating = false;
    layerIsUnlock();
}

// --- What has happened since the last time

void OceanPassLayer::panelArrived()
{
    VideoOffer::prepare();
    // The first opening plays the trip along the track and doesn't start the bar, so cakes that
    // wait are not poured in here.
    if (!m_pass->getDidDisplayAllBonus()) {
        m_pass->setDidDisplayAllBonus(true);
        startAnimating();
        m_list->setContentOffset(
            { 0, offsetOfStep(1) }, QVScrollLayerOffsetAnimation::EaseInOut, FastScroll, ScrollRate);
    } else if (m_bar->checkStartOceanPassAction()) {
        startAnimating();
        m_bar->startProgressAction();
    }
}

void OceanPassLayer::oceanPassTopProgress_ActionDone()
{
    // The same step, still open, means that the list has nothing to show. The same step can also
    // come back completed, at the end of the track, and then its row still has to fill.
    int from = m_shownStep, to = m_pass->getCurOceanPassItemID();
    if (from == to && !cell(from)->getDidCompletedTarget())
        return stopAnimating();
    layerIsLock();
    cell(from)->hiddenCardLineAnimation();
    m_shownStep = to;
    // The rows fill after 0.536 s and the scroll starts 1 s later, at 1.536 s. Both calls use the
    // copied step numbers, since m_shownStep has already moved on.
    run(sequence(wait(BeforeFill), call([=, this] { fillCompletedRows(from, to); }), wait(BeforeScroll),
        call([=, this] { scrollToStep(to); })));
}

void OceanPassLayer::fillCompletedRows(int from, int to)
{
    // Stops at the first open step: from 3 to 5, with 5 still open, it fills rows 3 and 4. After
    // the last step the bonus row has no track to fill, so its gold card is just brought up to
    // date.
    for (int id = from; id <= to && cell(id)->getDidCompletedTarget(); ++id) {
        cell(id)->startUpdateCollectionNum();
        if (id == lastStep())
            cell(id + 1)->showVideoSprite(false);
    }
}

void OceanPassLayer::scrollToStep(int id)
{
    bool isLast = id == lastStep();
    float depth = cell(id)->getCardPosY() / m_list->getContentSize().height;
    // Deeper rows are reached faster: halfway down the content gives 350 points a second, while a
    // tenth gives 70, which is raised to 140. The last step goes slowly to the foot, where the
    // bonus row is.
    float speed = isLast ? SlowScroll : std::max(depth * FastScroll, SlowScroll);
    m_list->setContentOffset(
        { 0, isLast ? 0 : offsetOfStep(id) }, QVScrollLayerOffsetAnimation::SineIn, speed, ScrollRate);
}

void OceanPassLayer::scrollLayerDidContentOffsetAnimationDone()
{
    // A scroll that ends outside the show must not unfold the light or unlock the layer.
    if (!m_animating)
        return;
    // The answer is the light's length in seconds, and the unlocking waits for it. The first time
    // the help opens over the list instead, and the show ends without that wait.
    float unfolding = cell(m_shownStep)->showCardLineAnimation(true);
    if (m_pass->getDidDisplayHelp()) {
        run(sequence(wait(unfolding), call([this] { stopAnimating(); })));
        return;
    }
    m_pass->setDidDisplayHelp(true);
    markChanged();
    showOceanPassHelpLayer();
    stopAnimating();
}
