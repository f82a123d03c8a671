/*
 * Shows either the number of feedings left or a ring and a countdown for the wait, and lets a
 * video end that wait. checkRefreshView chooses between the two from the feeding data; the
 * countdown calls it at its end, and so does the video's reward. Once a video has started the
 * button is disabled, until the reward or an early close enables it again.
 */
#include "hub/bottom/FeedFishItemSprite.h"

#include "data/SaveNow.h"
#include "data/aquarium/FeedFishData.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

static constexpr Size Room { 87, 87 };
static constexpr Point RingPlace { Room.width / 2, 45.5f }, NumberPlace { Room.width / 2, 22 };

static std::string waitText(int seconds)
{
    int minutes = seconds / 60;
    // 125 seconds give 02S05; 3900 seconds are 65 minutes and give 1H5M, without the seconds.
    return minutes < 60 ? format("%.2dS%.2d", minutes, seconds % 60) : format("%dH%dM", minutes / 60, minutes % 60);
}

bool FeedFishItemSprite::init(Callback pressed)
{
    ShrinkingItem::init(Room, std::move(pressed));
    shrinks(this, 0.96f);
    m_waitBehind = put(Node::create()).cascadingOpacity().on(this);
    picture("MainMenu/feedProgressBG.png").on(m_waitBehind).at(RingPlace);
    m_ring = put(RadialProgress::create("MainMenu/feedProgress.png")).on(m_waitBehind).at(RingPlace);
    m_rig = rig("GameEffect/FeedFishBtn/FeedFishBtn").on(this, 1).centred();
    if (!m_ring || !m_rig)
        return false;
    m_ring->setRotation(180);
    m_feedings = digits("", "MainMenu/feedNum/").on(this, 2).at(NumberPlace);

    m_waitInFront = put(Node::create()).cascadingOpacity().on(this, 2);
    // The countdown asks showWait for the seconds left, which also moves the ring, so the two stay
    // in step.
    m_time = countdown({ .digits = "MainMenu/feedTime/",
                           .gap = -2,
                           .left = [this] { return showWait(); },
                           .ended = [this] { checkRefreshView(); },
                           .text = waitText })
                 .on(m_waitInFront)
                 .at(NumberPlace);
    picture("MainMenu/feedAd.png").on(m_waitInFront).at(Room.width - 35_px, Room.height - 68_px);

    auto noVideo = [this] {
        if (m_delegate)
            m_delegate->feedFishItemDelegate_ShowLoading();
    };
    auto offerAnother = [this] {
        setEnabled(true);
        VideoOffer::prepare();
    };
    m_video = VideoOffer::on(this,
        { .event = "Video_FeedFishItemSkipTime",
            .started = [this] { setEnabled(false); },
            .unavailable = noVideo,
            .reward = [this] { skipWait(); },
            .closedEarly = offerAnother });
    checkRefreshView();
    return true;
}

bool FeedFishItemSprite::getIsFeedingFish() const { return feedFishData()->checkFeedFishEnable(); }

void FeedFishItemSprite::checkRefreshView()
{
    // Asked once and kept, because asking can itself start or end a wait.
    bool ready = getIsFeedingFish();
    m_rig->setAnimation(ready ? "idle" : "idle_stop", true);
    m_feedings->setVisible(ready);
    m_waitBehind->setVisible(!ready);
    m_waitInFront->setVisible(!ready);
    updateFeedNumLabel();
    if (ready)
        m_time->stop();
    else
        m_time->start();
}

void FeedFishItemSprite::updateFeedNumLabel()
{
    // With a count of 1 it shows 3. When nothing is left the label keeps its last number.
    if (int left = Feedings - feedFishData()->getOneTouchNum(); left > 0)
        m_feedings->setString(format("%d", left));
}

// The ring empties with the seconds that are left.
double FeedFishItemSprite::showWait()
{
    double left = secondsUntil(feedFishData()->getFeedCoolTime()), whole = feedFishData()->getDelayCoolTime();
    // Whole seconds, so the ring moves in steps: 45.7 left of 180 counts as 45 and gives 25
    // percent. A total of 0 cannot be divided by and shows a full ring instead.
    m_ring->setPercentage(whole > 0 ? float(100 * std::trunc(left) / whole) : 100);
    return left;
}

void FeedFishItemSprite::videoItemAction()
{
    if (!getIsFeedingFish())
        m_video->play();
}

void FeedFishItemSprite::skipWait()
{
    // The data must change first, since checkRefreshView reads it to leave the waiting view.
    feedFishData()->canStartFeedingFish();
    markChanged();
    checkRefreshView();
    setEnabled(true);
}
