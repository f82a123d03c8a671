/*
 * Draws a day from its record as a stack of icon, number, crown and light. Selecting swaps the
 * number's digit set and adds a highlight, and showNormalTimeLabel() undoes both. A crown hides
 * the number, whichever set it is drawn in. The record has to hold a new crown before its landing
 * is shown, because the picture is chosen from it.
 */
#include "daily/challenge/DailyChallengeCell.h"

#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;
using Crown = DailyChItemCrownType;

enum { NumberZ = 2, CrownZ, LightZ };

bool DailyChallengeCell::init(DailyChItemData* record, Callback pressed, bool isFuture)
{
    auto area = put(Node::create()).size({ 96_px, 68_px });
    if (!record || !PictureItem::init(area, nullptr, nullptr, std::move(pressed)))
        return false;
    setCascadesOpacity(true);
    m_record = record;
    m_isFuture = isFuture;
    // Comes before the crown, since showCrownSprite() hides the number that is made here.
    showNormalTimeLabel();
    picture(isFuture ? "DailyChallengeLayer/futureIcon.png" : "DailyChallengeLayer/vaildIcon.png")
        .on(this)
        .within(0.5f, 0.49f);
    if (!isFuture)
        showCrownSprite();
    return true;
}

void DailyChallengeCell::showNumber(const char* digitSet)
{
    // Each look has its own digit set, so the number is made anew rather than recoloured.
    removeChild(m_number);
    m_number = digits(std::to_string(getDay()), digitSet).on(this, NumberZ).centred();
    // It would look out from behind the crown.
    m_number->setVisible(!m_crown);
}

void DailyChallengeCell::showNormalTimeLabel()
{
    m_isSelected = false;
    removeChild(std::exchange(m_selection, nullptr));
    removeChild(std::exchange(m_marker, nullptr));
    showNumber(m_isFuture ? "DailyChallengeLayer/futureDays/" : "DailyChallengeLayer/formerDays/");
}

void DailyChallengeCell::showSelectedStatus()
{
    // A second call would otherwise add another highlight over the first.
    if (std::exchange(m_isSelected, true))
        return;
    m_selection = rig(GameAnimationType::DaySelected).on(this).centred();
    if (!m_crown)
        m_marker = picture("DailyChallengeLayer/todayIcon.png").on(this).within(0.5f, 0.49f);
    showNumber("DailyChallengeLayer/todays/");
}

const char* DailyChallengeCell::crownImage() const
{
    return m_record->getCrownType() == Crown::Gold ? "CommonResources/dayGold.png" : "CommonResources/daySliver.png";
}

void DailyChallengeCell::showCrownSprite()
{
    if (m_record->getCrownType() == Crown::None)
        return;
    // When silver becomes gold, the old crown gives way to the new one.
    removeChild(m_crown);
    m_crown = picture(crownImage()).on(this, CrownZ).centred();
    m_number->setVisible(false);
    if (m_record->getCrownType() == Crown::Gold && !m_crownLight)
        m_crownLight = rig(GameAnimationType::CrownLight).on(this, LightZ).centred();
}

float DailyChallengeCell::showMedalChangeAction()
{
    constexpr float Landing = 0.3f;
    // A passing picture does the landing. At 0.3 seconds the lasting crown takes its place and it
    // is removed; the answer of 0.4 leaves the caller a short pause.
    picture(crownImage())
        .on(this, CrownZ)
        .centred()
        .scale(0.1f)
        .run(sequence(scaleTo(Landing, 1).eased(sineIn), call([this] { showCrownSprite(); }), removeSelf()));
    playSound(SoundEffect::Bonus);
    flash("GameEffect/numberChange/numberChange", "active", 0.68).scale(0.8f).on(this, LightZ).within(0.5f, 0.7f);
    removeChild(std::exchange(m_marker, nullptr));
    return Landing + 0.1f;
}
