/*
 * An event's icon is built from its table row, follows the event's clock and plays the arrival of
 * what a level has paid. When the time is up, the clock stops, the row's expire() closes the event
 * and the delegate is told. An arrival takes the pending amount from the record, flies three
 * pictures into the icon and then reports to the delegate, which can start the next one.
 * m_collecting is set for the whole flight, so a second cannot begin on the same icon.
 */
#include "hub/top/MainTopItemSprite.h"

#include "framework/core/QVRandomHelper.h"
#include "hub/top/FrogItemSprite.h"
#include "hub/top/OceanPassItemSprite.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

static constexpr char Clock[] = "clock";
// While things fly in they pass over the neighbours.
static constexpr int RaisedZ = 10;
static constexpr double Stagger = 0.1, PopUp = 0.3, Rest = 0.1, Jump = 0.3;

MainTopItemSprite* MainTopItemSprite::create(MainTopItem item, Callback pressed)
{
    if (item == MainTopItem::OceanPass)
        return make<OceanPassItemSprite>(item, std::move(pressed));
    if (item == MainTopItem::Frog)
        return make<FrogItemSprite>(item, std::move(pressed));
    return make<MainTopItemSprite>(item, std::move(pressed));
}

bool MainTopItemSprite::init(MainTopItem item, Callback pressed)
{
    m_icon = eventIcon(item);
    // The row is tested before anything reads it: an item that is no event's has none, and init
    // fails.
    if (!m_icon || !ShrinkingItem::init({ 127_px, 127_px }, std::move(pressed)))
        return false;
    shrinks(this, 0.96f);
    if (m_icon->animation)
        rig(m_icon->look, m_icon->animation).on(this).centred();
    else
        picture(m_icon->look).on(this).centred();

    // With a plate, the count-down itself notices the end. Without one, a timer looks at the end
    // every clockInterval seconds, which is 2 for the Frog and 1 by default.
    if (m_icon->showsTime) {
        m_time = addTime(m_icon->end, [this] { timeIsUp(); });
    } else if (m_icon->end) {
        schedule(Clock, m_icon->clockInterval, [this](float) {
            if (secondsUntil(m_icon->end()) <= 0)
                timeIsUp();
        });
    }
    // Named with its class on purpose: a virtual call would reach the Frog's version before its
    // two labels are made.
    MainTopItemSprite::checkRefreshView();
    return true;
}

Countdown* MainTopItemSprite::addTime(double (*end)(), Callback ended)
{
    picture("MainTopLayer/timeBG.png").on(this, 1).within(0.5f, 0);
    auto left = [=] { return secondsUntil(end()); };
    return countdown({ .digits = "MainTopLayer/time/", .gap = -2, .left = left, .ended = std::move(ended) })
        .on(this, 2)
        .within(0.5f, 0);
}

void MainTopItemSprite::stopUpdateTime()
{
    unschedule(Clock);
    if (m_time)
        m_time->stop();
}

void MainTopItemSprite::timeIsUp()
{
    // The clock is stopped first, or the timer would come back here at each interval. reportEnd()
    // stays last because the delegate may remove this icon in answer.
    stopUpdateTime();
    if (m_icon->expire)
        m_icon->expire();
    if (m_icon->reportsEnd)
        reportEnd();
}

void MainTopItemSprite::reportEnd()
{
    if (m_delegate)
        m_delegate->mainTopItemDelegate_TimeOver(m_icon->item);
}

void MainTopItemSprite::checkRefreshView()
{
    if (!m_icon->hasNews)
        return;
    if (m_icon->hasNews())
        showRedPointSprite();
    else
        hiddenRedPointSprite();
}

void MainTopItemSprite::showRedPointSprite()
{
    if (!m_redPoint)
        m_redPoint = redPoint(0.8f).on(this, 1).within(0.85f, 0.85f);
}

void MainTopItemSprite::showTimeLabel()
{
    if (m_time)
        m_time->start();
}

bool MainTopItemSprite::checkStartCollectionAction() const
{
    return m_icon->gain.pending && m_icon->gain.pending() > 0;
}

void MainTopItemSprite::startCollectionAction()
{
    const auto& gain = m_icon->gain;
    // The base's own test is named, so an override cannot change what this flight needs: an amount
    // above 0.
    if (m_collecting || !MainTopItemSprite::checkStartCollectionAction())
        return;
    m_collecting = true;
    // Read before take(), which clears the amount in the record.
    int amount = gain.pending();
    if (gain.take)
        gain.take();
    setZ(RaisedZ);

    Point middle = getContentSize().centre(), edge { 0, middle.y };
    for (int i = 0; i < int(gain.places.size()); ++i) {
        auto thing = picture(gain.picture).on(this, 10 - i).at(edge + gain.places[i]).opacity(gain.opacity);
        if (!thing)
            break;
        thing->setScale(0, 0.3f);
        thing.run(sequence(wait(gain.delay + Stagger * i), together(fadeIn(PopUp), scaleTo(PopUp, 1).eased(backOut)),
            wait(Rest), jumpTo(Jump, middle, 75, 1), call([this] { showBreakParticular(); }), removeSelf()));
    }
    // The label stands beside the first picture: places[0] of { -70, -25 } and the default offset
    // of { -15, -15 } put it at { -85, -40 } from the middle of the left edge.
    digits(format("A%d", amount), "CommonResources/goldBonusNum/")
        .on(this, 11)
        .at(edge + gain.places[0] + gain.amountOffset)
        .scale(0)
        .opacity(0)
        .run(sequence(wait(0.2), together(fadeIn(0.3), scaleTo(0.3, 0.7f)), wait(0.3), floatAway(80, 0.3, 40, 0.15)));
    playSound(SoundEffect::CollectionBonus);
    // This is the moment the third picture lands. With the default delay it is 0.1 + 0.2 + 0.3 +
    // 0.1 + 0.3 = 1 second, and the first two land at 0.8 and 0.9. A change to the pictures'
    // sequence has to be made here too.
    run(sequence(wait(gain.delay + 2 * Stagger + PopUp + Rest + Jump), call([this] {
        setZ(0);
        collectionActionDone();
    })));
}

void MainTopItemSprite::showBreakParticular()
{
    auto burst = flash(GameAnimationType::GoldChange, "active", 1).on(this, 11).centred();
    if (!burst)
        return;
    burst->setScale(QVRandomHelper::randomFloatBetween(1, 1.2f));
    burst->setRotation(float(QVRandomHelper::randomIntBetween(0, 360)));
    if (m_icon->gain.chimes)
        playSound(SoundEffect::CollectionNumber);
}

void MainTopItemSprite::collectionActionDone()
{
    showRedPointSprite();
    if (!m_icon->isOpen())
        reportEnd();
    reportArrival(false);
}

void MainTopItemSprite::reportArrival(bool full)
{
    // Cleared before the delegate is told, because its answer may be to start another arrival,
    // which is refused while this is set.
    m_collecting = false;
    if (m_delegate)
        m_delegate->mainTopItemDelegate_CollectionActionDone(m_icon->item, full);
}
