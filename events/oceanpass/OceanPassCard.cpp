/*
 * Draws a prize card whose art and sizes follow its kind, with one sign at its foot that follows
 * its state. The owner works out the state and passes it to show(), which drops the old sign
 * together with its press area and builds the new one. Whether touches are allowed is remembered
 * apart from the state, so it outlives a change of sign. The icons for the card's face and the
 * copies that fly off at a claim come from the same helper.
 */
#include "events/oceanpass/OceanPassCard.h"

#include "framework/core/QVRandomHelper.h"
#include "kit/Ground.h"
#include "kit/Motions.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"

using namespace quorvane;
using namespace stage;

static constexpr float TextScale = 0.7f, LastCardScale = 1.3f;
// The icons are drawn for the last card.
static constexpr float IconScale = 0.76f;
static constexpr float Rise = 75;

bool OceanPassCard::init(Kind kind, Prize prize, Callback pressed)
{
    m_kind = kind;
    m_prize = prize;
    m_pressed = std::move(pressed);
    auto face = picture(kind == Kind::Free ? "OceanPassLayer/normalBG.png"
            : kind == Kind::Gold           ? "OceanPassLayer/goldBG.png"
                                           : "OceanPassLayer/lastBG.png");
    if (!face)
        return false;
    takeGround(this, face);
    for (auto [icon, place] : makeIcons())
        put(icon).on(this, 1).at(place);
    // A free card is complete here and gets no light.
    if (kind == Kind::Free)
        return true;
    // Out of step with the other cards.
    scheduleOnce("shine", QVRandomHelper::randomFloatBetween(0, 1.7f), [this] {
        rig(GameAnimationType::OceanPass_CardLight, m_kind == Kind::Last ? "idle_Big" : "idle").on(this, 2).centred();
    });
    return true;
}

std::vector<OceanPassCard::Icon> OceanPassCard::makeIcons() const
{
    auto [width, height] = getContentSize();
    bool isLast = m_kind == Kind::Last;
    float scale = isLast ? 1 : IconScale;
    // The last card has a chest in its middle.
    float apart = isLast ? 196_px : m_prize.gold > 0 && m_prize.shells > 0 ? 60_px : 0;
    std::vector<Icon> icons;
    auto add = [&](const char* image, int amount, float x) {
        // A prize without this ware gets no icon, so the result can be empty.
        if (amount < 1)
            return;
        auto icon = picture(image).cascadingOpacity().scale(scale);
        digits(std::to_string(amount), "OceanPassLayer/bonusNum/", -1).cascadingOpacity().on(icon).within(0.5f, 0.1f);
        icons.push_back({ icon, { x, (isLast ? 0.52f : 0.64f) * height } });
    };
    // With both wares the icons stand 60 px to either side of the middle, while a single one has
    // an offset of 0 and is centred. On the last card the offset stays 196 px even for one.
    add("OceanPassLayer/shell.png", m_prize.shells, width / 2 - apart);
    add("OceanPassLayer/gold.png", m_prize.gold, width / 2 + apart);
    return icons;
}

void OceanPassCard::show(State state, bool animated)
{
    // m_state starts empty, so the first call gets through whatever the state. A repeat of the
    // current state leaves the sign and its animation alone.
    if (std::exchange(m_state, state) == state)
        return;
    // The old button lives on for 0.2 s when animated, and must not take presses in that time.
    if (m_area)
        std::exchange(m_area, nullptr)->setEnabled(false);
    if (animated)
        put(m_sign).run(sequence(scaleTo(0.2, 0), removeSelf()));
    else
        removeChild(m_sign);

    // On the last card the text scale becomes 0.7 × 1.3 = 0.91 and the fit 152 px × 1.3, about 198
    // px.
    float scale = m_kind == Kind::Last ? LastCardScale : 1;
    RowLook look { .scale = TextScale * scale,
        .fit = (m_kind == Kind::Free ? 200_px : 152_px) * scale,
        .gap = 9_px,
        .iconScale = 0.7f * scale };
    switch (state) {
    case State::Locked:
        m_sign = addStamp("OceanPassLayer/lock.png");
        break;
    case State::Claimable:
        m_sign = addButton(m_kind == Kind::Free
                ? caption("LuckyCard_Claim", LabelStyle::WhiteOnGreen).scale(look.scale).fit(look.fit).get()
                : videoRow("LuckyCard_Claim", look).get());
        m_area = PressArea::on(m_sign, m_pressed);
        // The new press area takes over the remembered setting, so a button that appears while
        // touches are off starts disabled.
        setTouchEnable(m_touchEnable);
        break;
    case State::Loading:
        // Looks like a button but gets no press area, so waiting for a video cannot be tapped.
        m_sign = addButton(waitingRow(look));
        break;
    case State::Claimed:
        m_sign = addStamp("OceanPassLayer/didClaim.png");
        break;
    }
    if (animated)
        put(m_sign).scale(0).run(scaleTo(0.3, 1).eased(state == State::Claimed ? sineIn : backOut));
}

Node* OceanPassCard::addStamp(const char* image)
{
    return picture(image).on(this, 3).at(getContentSize().width / 2, 14_px);
}

Node* OceanPassCard::addButton(Node* content)
{
    return buttonFace(m_kind == Kind::Last ? "OceanPassLayer/claimBtnBig.png" : "OceanPassLayer/claimBtn.png", content)
        .on(this, 3)
        .at(getContentSize().width / 2, 10_px);
}

void OceanPassCard::setTouchEnable(bool on)
{
    // Stored even when there is no button, for the next one that show() makes.
    m_touchEnable = on;
    if (m_area)
        m_area->setEnabled(on);
}

void OceanPassCard::flyPrize(Node* host)
{
    // makeIcons() builds new nodes here, so the card keeps its own. Each place is in the card's
    // coordinates and is converted through the world to the host's.
    for (auto [icon, place] : makeIcons()) {
        if (!icon)
            continue;
        // Read before the scale is set to 0 below. An icon of a free card peaks at 0.76 × 1.2,
        // about 0.91.
        float peak = icon->getScale() * (m_kind == Kind::Free ? 1.2f : 1.1f);
        put(icon).scale(0).on(host, 30).at(host->ownPoint(worldPoint(place)));
        icon->run(together(scaleTo(Rising, peak), floatAway(Rise, Rising, Rise, Fading)));
    }
}
