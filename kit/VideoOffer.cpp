/*
 * Carries a rewarded video through its states: play() makes it Playing, complete() Watched and
 * pay() Idle again, while close() ends a wait that brought no reward. The answers arrive as
 * notifications that each offer observes, so its own state decides whether it acts on them. The
 * static pointer to the last starter keeps two offers from being busy at once. Leaving the stage
 * settles what is still open.
 */
#include "kit/VideoOffer.h"

#include "ads/QVAdController.h"
#include "ads/QVVideoAdCallback.h"
#include "data/DataSource.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "kit/popups/Popup.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

static constexpr double BeforeReward = 0.5;
// Seconds of the running game, which rests while a video is on the screen.
static constexpr double Patience = 4;
static constexpr char Waiting[] = "waiting";

// The one that started the last video: the phone's answers name nobody.
static VideoOffer* latest = nullptr;

VideoOffer* VideoOffer::on(Node* owner, Hooks hooks)
{
    auto* offer = make<VideoOffer>(std::move(hooks));
    owner->addChild(offer);
    return offer;
}

VideoOffer::~VideoOffer()
{
    // The pointer is static and would otherwise dangle once this offer is gone.
    if (latest == this)
        latest = nullptr;
}

void VideoOffer::init(Hooks hooks)
{
    m_hooks = std::move(hooks);
    observeAlways(kNotificationVideoAdsCompleted, [this] { complete(); });
    // A dismissal that follows the completion changes nothing, since close() returns at Watched.
    for (const char* end : { kNotificationVideoAdsDidDismiss, kNotificationVideoAdsPlayFailed })
        observeAlways(end, [this] { close(State::Idle); });
    observe(kNotificationVideoAdsDidCache, [this] {
        if (isBusy())
            return;
        if (m_hooks.button.isWaiting())
            showButton(VideoButton::Look::Ready);
        m_hooks.cached();
    });
}

bool VideoOffer::isAvailable() { return QVAdController::isVideoAdAvailable(); }

void VideoOffer::prepare()
{
    if (!isAvailable())
        QVAdController::prepareVideos();
}

bool VideoOffer::isBusy() const { return m_state == State::Playing || m_state == State::Watched; }

bool VideoOffer::isBusyIn(const Node* screen)
{
    for (const Node* node = latest && latest->isBusy() ? latest : nullptr; node; node = node->getParent()) {
        if (node == screen)
            return true;
    }
    return false;
}

bool VideoOffer::play()
{
    if (latest && latest->isBusy())
        return false;
    if (!QVAdController::showVideoAd()) {
        QVAdController::prepareVideos();
        showButton(VideoButton::Look::Waiting);
        m_hooks.unavailable();
        return false;
    }
    // The earlier offer may be Overdue here. Made Idle, it ignores a completion, which would
    // otherwise pay it for this offer's video.
    if (latest)
        latest->m_state = State::Idle;
    latest = this;
    m_state = State::Playing;
    scheduleOnce(Waiting, Patience, [this] { close(State::Overdue); });
    showButton(VideoButton::Look::Dimmed);
    m_hooks.started();
    return true;
}

void VideoOffer::complete()
{
    if (m_state != State::Playing && m_state != State::Overdue)
        return;
    bool isLate = std::exchange(m_state, State::Watched) == State::Overdue;
    unschedule(Waiting);
    QVFirebaseHelper::firebaseEvents(m_hooks.event);
    m_hooks.completed();
    // Its popup may be on its way out by then.
    if (isOnStage() && !isLate)
        scheduleOnce("reward", BeforeReward, [this] { pay(); });
    else
        pay();
}

void VideoOffer::close(State next)
{
    if (m_state == State::Watched || m_state == State::Idle)
        return;
    unschedule(Waiting);
    // Only the step out of Playing reports an early close. After 4 seconds the offer is Overdue
    // and its hook has run, so a later dismissal just makes it Idle.
    if (std::exchange(m_state, next) != State::Playing)
        return;
    uncoverGame(Cover::Video);
    showButton(VideoButton::Look::Ready);
    m_hooks.closedEarly();
}

void VideoOffer::pay()
{
    // Both the timer and left() can come here; whichever is second finds Idle and pays nothing.
    if (m_state != State::Watched)
        return;
    m_state = State::Idle;
    m_hooks.reward();
    // What would show the payment, and tell the counters, goes with the popup.
    if (!isOnStage() || Popup::isLeaving(this)) {
        post(kGoldNumDidChanged);
        post(kShellNumDidChanged);
    }
    // The video has cost the player's time.
    DataSource::saveDataSource();
}

void VideoOffer::entered()
{
    Node::entered();
    if (m_hooks.prepares)
        prepare();
}

void VideoOffer::left()
{
    pay();
    // Overdue rather than Idle, so that a completion can still pay after the owner has left.
    if (m_state == State::Playing)
        close(State::Overdue);
    Node::left();
}
