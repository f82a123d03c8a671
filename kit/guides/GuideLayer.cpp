/*
 * Runs a guide as an overlay: open() creates it, init() lets the script furnish it, and
 * showInNode() fades it in and tells the delegate when it stands. A press on a copy locks the
 * overlay until nextStep() has built what follows, or until the guide ends. m_moving covers the
 * way in and out, m_locked also the time between steps. endGuide() marks the guide and dismisses
 * it; the delegate hears of the end just before the overlay leaves its parent.
 */
#include "kit/guides/GuideLayer.h"

#include "data/DataSource.h"
#include "data/SaveNow.h"
#include "data/tutorial/GuideMark.h"
#include "kit/Ink.h"
#include "kit/Motions.h"
#include "kit/guides/SpeechBubble.h"
#include "media/GameSound.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr int MenuZ = 1, ArrowZ = 1, ClownZ = 2, FingerZ = 3;
// Seconds.
static constexpr double Leaving = 0.2, BeforeUnlock = 0.4;

GuideData* GuideLayer::dataFor(GuideKind kind)
{
    return GuideData::create(GuideMark::getGuideCfgForGuideID(GuideID(kind)));
}

GuideLayer* GuideLayer::open(GuideKind kind, Node* host, GuideLayerDelegate* delegate, Point target)
{
    return open(dataFor(kind), host, delegate, target);
}

GuideLayer* GuideLayer::open(GuideData* data, Node* host, GuideLayerDelegate* delegate, Point target)
{
    auto* guide = data ? create(data, target) : nullptr;
    if (!guide)
        return nullptr;
    guide->setDelegate(delegate);
    guide->showInNode(host);
    return guide;
}

void GuideLayer::init(GuideData* data, Point target)
{
    Layer::init();
    m_data = data;
    m_target = target;
    m_shadow = put(ColorLayer::create(deepWater())).on(this);
    m_content = put(Node::create()).size(windowSize()).cascadingOpacity().on(this, 1);
    m_menu = put(Menu::create()).on(m_content, MenuZ).at(0, 0);
    // The script runs before the overlay is shown, so the darkness and entry time it sets are
    // there for showInNode(). The delegate is not set yet, so a report made directly from the
    // script would reach nobody.
    if (data && checkShowGuideLayer)
        checkShowGuideLayer(*this);
    setTouchEnabled(true);
}

void GuideLayer::setUp(float shadow, GuideLayerItem endItem)
{
    m_shadowOpacity = shadow;
    m_endItem = endItem;
}

void GuideLayer::addPanel(Node* panel, double seconds)
{
    m_panel = put(panel).on(this);
    m_showTime = seconds;
}

// --- Coming and going

void GuideLayer::showInNode(Node* parent)
{
    if (m_moving || !parent)
        return;
    m_moving = true;
    // Ends touches already under way, so that a press begun on the screen below does not carry on
    // under the overlay.
    Loop::shared().touches().cancelAll();
    layerIsLock();
    // The default shadow of 0.2 gives 51 of 255.
    m_shadow->run(fadeTo(0.4, darkness()));
    put(m_content).opacity(0).run(fadeIn(0.3));
    parent->addChild(this, Z, Tag);
    run(sequence(wait(m_showTime), call([this] { didShowActionDone(); })));
}

void GuideLayer::didShowActionDone()
{
    m_moving = false;
    layerIsUnlock();
    if (m_delegate)
        m_delegate->guideLayerDidShow();
}

void GuideLayer::markDone()
{
    guideMark()->finishGuide(m_data);
    markChanged();
}

void GuideLayer::endGuide(bool animated)
{
    m_touched = nullptr;
    // Comes before dismiss(), which does nothing while the overlay is moving; the guide counts as
    // done even then.
    markDone();
    if (kind() == GuideKind::SecondFish || kind() == GuideKind::Fishbowls)
        DataSource::saveDataSource();
    dismiss(animated);
}

void GuideLayer::dismiss(bool animated)
{
    if (m_moving)
        return;
    // Not reset on this path: the overlay removes itself at the end, and until then a second
    // dismiss() is ignored.
    m_moving = true;
    layerIsLock();
    if (animated) {
        for (Node* part : { static_cast<Node*>(m_shadow), m_content, m_panel })
            put(part).run(fadeOut(Leaving));
    }
    run(sequence(wait(animated ? Leaving : 0), call([this] { dismissingActionDone(); })));
}

void GuideLayer::dismissingActionDone()
{
    // Reported first, while the overlay is still attached to its parent.
    reportEnd(m_endItem);
    removeFromParent();
}

// --- Presses

void GuideLayer::layerIsLock()
{
    m_menu->setEnabled(false);
    m_locked = true;
}

void GuideLayer::layerIsUnlock()
{
    m_menu->setEnabled(true);
    m_locked = false;
}

Callback GuideLayer::onPress(Callback then, SoundEffect effect)
{
    return [=, this] {
        if (m_locked)
            return;
        playSound(effect);
        // Nothing here unlocks again. What follows has to go through nextStep() or
        // layerIsUnlock(), or end the guide, or the copies stay dead.
        layerIsLock();
        then();
    };
}

bool GuideLayer::onTouchBegan(Touch* touch)
{
    if (!m_moving && m_touched)
        std::exchange(m_touched, nullptr)(touch->getLocation());
    return true;
}

void GuideLayer::nextStep(double delay, Callback build)
{
    // With a delay of 0.5 the step is built at 0.5 seconds and can be pressed from 0.9.
    run(sequence(
        wait(delay), build ? call(std::move(build)) : wait(0), wait(BeforeUnlock), call([this] { layerIsUnlock(); })));
}

void GuideLayer::report(GuideLayerItem item, FishID fish)
{
    if (m_delegate)
        m_delegate->guideLayerDidPressItem(item, fish);
}

void GuideLayer::reportEnd(GuideLayerItem item)
{
    if (m_delegate)
        m_delegate->guideLayerDidEndGuide(item);
}

// --- The clown, the pointers and the shadow

std::string GuideLayer::text() const
{
    auto* step = m_data->getCurGuideStepConfig();
    return step && !step->getTextKey().empty() ? guideText(step->getTextKey()) : "";
}

void GuideLayer::showGuideSprite(Point place)
{
    m_content->removeChild(m_clown);
    m_clown = put(GuideSprite::create()).on(m_content, ClownZ).at(place);
    m_clown->showText(text(), false, 0.3f);
}

void GuideLayer::moveGuideSprite(Point place)
{
    if (!m_clown)
        return;
    m_clown->hiddenTextAction();
    // Also drops the call at the end of a swim still under way, so that swim no longer moves the
    // guide on a step.
    m_clown->stopAllActions();
    m_clown->run(sequence(moveTo(0.4, place), call([this, clown = m_clown] {
        m_data->getNextStepGuideStepConfig();
        clown->showText(text(), true, 0);
    })));
}

void GuideLayer::hiddenGuideSprite(bool shrinks)
{
    // Forgotten at once, though he is still fading: moveGuideSprite() then leaves him alone, and
    // showGuideSprite() can make a new clown meanwhile.
    auto* clown = std::exchange(m_clown, nullptr);
    if (!clown)
        return;
    if (shrinks)
        clown->hiddenTextAction();
    clown->run(sequence(shrinks ? popOut(Leaving) : fadeOut(0.3), removeSelf()));
}

void GuideLayer::showArrowSprite(Point place, float rotation)
{
    hiddenArrowSprite();
    m_arrow = rig("GameEffect/Arrows/Arrows").on(m_content, ArrowZ).at(place).rotated(rotation);
}

void GuideLayer::hiddenArrowSprite() { m_content->removeChild(std::exchange(m_arrow, nullptr)); }

void GuideLayer::showFinerSprite(Point place, float rotation)
{
    m_content->removeChild(m_finger);
    m_finger = rig("GameEffect/Finger/Finger").on(m_content, FingerZ).at(place).rotated(rotation);
}

void GuideLayer::hiddenFinerSprite()
{
    put(std::exchange(m_finger, nullptr)).run(sequence(popOut(Leaving), removeSelf()));
}

void GuideLayer::clearShadow(double seconds) { m_shadow->run(fadeOut(seconds)); }

void GuideLayer::blinkShadow(double clearing, double stay)
{
    m_shadow->run(sequence(fadeOut(clearing), wait(stay), fadeTo(0.2, darkness())));
}
