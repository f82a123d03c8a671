/*
 * Counts the cakes of a pass up on a bar. The base's collection ends in collectionActionDone(),
 * which sets a new goal for m_cakes; each step redraws through showCount(), and the last one
 * reports through countDone(). A refresh skips the counting and sets shown and goal alike. A pass
 * that is over swaps the bar and count for a word.
 */
#include "hub/top/OceanPassItemSprite.h"

#include "data/events/OceanPassData.h"

using namespace quorvane;
using namespace stage;

// The step is the target divided by this, so with a target of 30 the count moves by 0.5 a frame
// and fills an empty bar in 60.
static constexpr float FramesForAFullBar = 60;

static OceanPassData* pass() { return oceanPassData(); }

bool OceanPassItemSprite::init(MainTopItem item, Callback pressed)
{
    if (!MainTopItemSprite::init(item, std::move(pressed)))
        return false;
    auto [width, height] = getContentSize();
    m_bar = put(QVProgressSprite::create("MainTopLayer/oceanPassProgress.png", authored(Rect { 9, 0, 98, 30 }), false,
                    QVProgressType::FromLeft))
                .on(this, 1)
                .at(width / 2, height - 105_px)
                .anchor(0.5f, 0.5f);
    if (!m_bar)
        return false;
    m_count = digits("", "MainTopLayer/oceanPassNum/", -3).on(this, 2).at(width / 2, height - 105.5_px);
    m_solved = liveCaption("OceanPass_Solved").scale(0.55f).fit(68).on(this, 2).at(width / 2, height - 106_px);
    checkRefreshView();
    return true;
}

void OceanPassItemSprite::checkRefreshView()
{
    MainTopItemSprite::checkRefreshView();
    m_reportedFull = false;
    m_cakes.shown = m_cakes.goal = float(pass()->getTempDisplayNum());
    // Back to the look of a running pass first. showFullTextSprite() must come last, as it hides
    // what the lines between show.
    hiddenFullTextSprite();
    m_bar->setVisible(true);
    showCollectionLabel();
    showCount();
    showFullTextSprite();
}

void OceanPassItemSprite::showFullTextSprite()
{
    if (pass()->getOceanPassStatus() <= OceanPassStatus::Running)
        return;
    // A count under way ends here, and still reports: the entry chain waits for it.
    m_cakes.shown = m_cakes.goal;
    m_solved->setVisible(true);
    m_bar->setVisible(false);
    hiddenCollectionLabel();
}

void OceanPassItemSprite::updateCollectionLabel()
{
    m_count->setString(format("%dX%d", pass()->getDisplayNum(), pass()->getTargetNum()));
}

void OceanPassItemSprite::showCount()
{
    int target = pass()->getTargetNum();
    // Halfway through a step the bar is finer than the digits: 7.5 of 30 fills a quarter and reads
    // 7.
    m_bar->setProgressPercentage(m_cakes.shown / float(target));
    m_count->setString(format("%dX%d", int(m_cakes.shown), target));
}

bool OceanPassItemSprite::checkAutoForceOpen() const
{
    // Without the test for 0, a count and a target that are both 0 would pass for a full step.
    return pass()->getTempDisplayNum() > 0 && pass()->getTempDisplayNum() == pass()->getTargetNum();
}

bool OceanPassItemSprite::checkStartCollectionAction() const
{
    return !m_reportedFull && (MainTopItemSprite::checkStartCollectionAction() || checkAutoForceOpen());
}

void OceanPassItemSprite::startCollectionAction()
{
    // The base's collection goes first. A full step without one has nothing to count and reports
    // at once.
    if (MainTopItemSprite::checkStartCollectionAction())
        MainTopItemSprite::startCollectionAction();
    else if (checkAutoForceOpen())
        countDone();
}

void OceanPassItemSprite::collectionActionDone()
{
    pass()->checkTempSingleCollectionDone();
    m_cakes.goal = float(pass()->getTempDisplayNum());
    m_cakes.start(
        this, float(pass()->getTargetNum()) / FramesForAFullBar, [this] { showCount(); }, [this] { countDone(); });
}

void OceanPassItemSprite::countDone()
{
    // The base's refresh only: the override would also clear m_reportedFull and reset the count.
    MainTopItemSprite::checkRefreshView();
    // Set before the report, so that a check made during it already finds the step reported.
    m_reportedFull = checkAutoForceOpen();
    reportArrival(m_reportedFull);
}
