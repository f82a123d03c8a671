/*
 * Turns the angle of a swinging pointer into a multiplier, which a button displays and finally
 * applies to the level's items. While the pointer swings, a scheduled reading passes its rotation
 * through multipleAt() and updates the label. Stopping the pointer ends the swing and the reading
 * together, so the number stays fixed for showBonusAction(). The button's face alternates between
 * the offer and a waiting row, and m_loading is set only while that row is shown.
 */
#include "events/collection/CollectionAdsItemSprite.h"

#include "data/SaveNow.h"
#include "data/events/CollectionData.h"
#include "events/collection/CollectionRules.h"
#include "kit/Motions.h"
#include "kit/Words.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

static constexpr char Turntable[] = "GameEffect/Turntable/Turntable", Reading[] = "multiple";
static constexpr char Button[] = "CollectionMultipleLayer/btn.png",
                      WaitingButton[] = "CollectionMultipleLayer/waitBtn.png";
static constexpr double Swing = 0.75;
static constexpr int Swinging = 1;

bool CollectionAdsItemSprite::init(Callback pressed)
{
    ShrinkingItem::init({ 650_px, 520_px }, std::move(pressed));
    picture("CollectionMultipleLayer/spinBG.png").on(this).within(0.5f, 1).anchor(0.5f, 1);
    rig(Turntable, "light").on(this).at(pivot());
    m_pointer = picture("CollectionMultipleLayer/pointer.png").on(this, 1).at(pivot()).anchor(0.5f, 0);
    picture("CollectionMultipleLayer/redPoint.png").on(this, 2).at(pivot());

    bool isOctopus = collectionData()->getCurCollectionID() == Octopus;
    m_label = digits("X2", "CollectionMultipleLayer/MultipleNum/", -2);
    m_videoSign = picture("CommonResources/loadingIcon_Green.png");
    m_offer = readingRow(10_px,
        { m_videoSign,
            picture(isOctopus ? "CollectionMultipleLayer/octopus.png" : "CollectionMultipleLayer/starfish.png"),
            m_label });
    m_button = buttonFace(Button, m_offer).on(this, 3).within(0.5f, 0).anchor(0.5f, 0);
    // Later methods use both without a check, so init() fails if either is missing.
    if (!m_pointer || !m_button)
        return false;

    // Starting at one end lets the first turn cover the whole range.
    m_pointer->setRotation(-PointerReach);
    startPointerRotation();
    return true;
}

Point CollectionAdsItemSprite::pivot() const
{
    // Measured down from the upper edge, where the background is anchored, so that light, pointer
    // and red point share one centre.
    return { getContentSize().width / 2, getContentSize().height - 287.5_px };
}

void CollectionAdsItemSprite::updateMultiple()
{
    // Rounding may carry it a hair past its turn.
    setMultipleNum(multipleAt(std::clamp(m_pointer->getRotation(), -PointerReach, PointerReach)));
}

void CollectionAdsItemSprite::setMultipleNum(int multiple)
{
    // The new number is stored in any case, but the label is rewritten only on a change, such as
    // from 5 to 3 when the pointer passes 9 degrees.
    if (std::exchange(m_multiple, multiple) != multiple)
        m_label->setString(format("X%d", multiple));
}

void CollectionAdsItemSprite::startUpdateMultiple()
{
    if (!isScheduled(Reading))
        schedule(Reading, 0, [this](float) { updateMultiple(); });
    // Reads at once instead of waiting for the schedule: at -81 degrees the initial 1 becomes 2,
    // as the label already says.
    updateMultiple();
}

void CollectionAdsItemSprite::stopUpdateMultiple() { unschedule(Reading); }

void CollectionAdsItemSprite::startPointerRotation()
{
    // The tag finds a swing that is still running, so a repeated call doesn't add a second one.
    if (m_pointer->findAction(Swinging))
        return;
    auto swingTo = [](float degrees) { return rotateTo(Swing, degrees).eased(sineInOut); };
    m_pointer->run(forever(sequence(swingTo(PointerReach), swingTo(-PointerReach))).tagged(Swinging));
    startUpdateMultiple();
}

void CollectionAdsItemSprite::stopPointerRotation()
{
    m_pointer->stopAction(Swinging);
    stopUpdateMultiple();
    // The last scheduled reading may be older than the final angle, so it is taken again once the
    // pointer rests.
    updateMultiple();
}

void CollectionAdsItemSprite::showVideoItemSprite()
{
    m_button->setVisible(true);
    hiddenLoadingSprite();
}

void CollectionAdsItemSprite::hiddenVideoItemSprite()
{
    m_button->setVisible(false);
    stopUpdateMultiple();
}

void CollectionAdsItemSprite::showLoadingSprite()
{
    // Removes an earlier waiting row, so that a repeated call leaves just one, and m_loading
    // points to it.
    hiddenLoadingSprite();
    m_loading = waitingRow({ .scale = 0.93f, .fit = 270_px, .gap = 14_px, .style = LabelStyle::White })
                    .on(this, 4)
                    .at(pivot().x, 0.53f * m_button->getContentSize().height);
    m_button->setFrame(WaitingButton);
    m_offer->setVisible(false);
    setEnabled(false);
}

void CollectionAdsItemSprite::hiddenLoadingSprite()
{
    // Returning here also leaves the enabled state alone: a turntable disabled by a press isn't
    // enabled again when a video is reported as cached.
    if (!m_loading)
        return;
    std::exchange(m_loading, nullptr)->removeFromParent();
    m_button->setFrame(Button);
    m_offer->setVisible(true);
    setEnabled(true);
}

void CollectionAdsItemSprite::showBonusAction()
{
    setEnabled(false);
    multiplyLevelItems(collectionData(), m_multiple);
    markChanged();
    if (m_videoSign)
        m_videoSign->setFrame("CollectionMultipleLayer/watched.png");
    flash(Turntable, "active", 0.8).on(this, 2).at(pivot());
    m_label->run(forever(swell({ { 0.6, 1.35f }, { 0.6, 1 } })));
}
