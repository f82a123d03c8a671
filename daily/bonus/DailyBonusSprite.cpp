#include "daily/bonus/DailyBonusSprite.h"

#include "daily/DailyWords.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "kit/Motions.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

static constexpr Color Greyed { 205, 198, 222 };
static constexpr Color LabelInk { 155, 85, 12 };
// Of the box and the numbers on the narrow tiles.
static constexpr float Narrow = 0.77f;
enum { BoxZ = 1, PrizeZ, TickZ, BurstZ };

// --- Building

bool DailyBonusSprite::init(DailyBonusDay day, DailyBonusStatus status, Callback pressed)
{
    m_day = day;
    m_status = status;
    auto ground = picture(isWide() ? "DailyBonusLayer/bigBG.png" : "DailyBonusLayer/ItemBG.png");
    if (!ground || !ShrinkingItem::init(ground->getContentSize(), std::move(pressed)))
        return false;
    bool hasTip = isWide() || (day == FirstFishDay && !gameUser()->getDidClaimDailyD2fish());
    shrinks(hasTip ? this : nullptr, 0.96f);
    m_gold.amount = dailyReward(day).gold;
    m_shells.amount = dailyReward(day).shells;

    ground.color(tint()).on(this).centred();
    if (isFishDay(day)) {
        showBGAnimation();
        showFishAnimation();
    } else if (status == DailyBonusStatus::Past) {
        showPrizes();
    } else {
        showBonusBoxAnimation();
    }
    showDayLabel();
    if (status == DailyBonusStatus::Past)
        addTick();
    return true;
}

Color DailyBonusSprite::tint() const { return m_status == DailyBonusStatus::Past ? Greyed : White; }

const char* DailyBonusSprite::getGoldFileName() const
{
    return isWide() || m_day == FirstFishDay ? "DailyBonusLayer/bigGold.png" : "DailyBonusLayer/gold.png";
}

void DailyBonusSprite::showBGAnimation()
{
    Point middle = getContentSize().centre();
    if (isWide()) {
        rig("GameEffect/DailyBonusD7/DailyBonusD7", "loop").color(tint()).on(this).at(middle + Point { 1_px, -11_px });
        return;
    }
    bool isPast = m_status == DailyBonusStatus::Past;
    rig("GameEffect/DailyBonusD2/DailyBonusD2", isPast ? "stop" : "loop")
        .color(isPast ? Color { 200, 200, 200 } : White)
        .on(this)
        .at(middle + Point { 2.2_px, -9_px });
}

void DailyBonusSprite::showDayLabel()
{
    auto [width, height] = getContentSize();
    bool inCorner = isWide() && isFishDay(m_day);
    label(format("%s %d %s", gameText("DailyBonus_Day1").c_str(), m_day, gameText("DailyBonus_Day2").c_str()),
        LabelStyle::Plain)
        .color(LabelInk)
        .scale(0.86f)
        .fit((inCorner ? 120_px : 93) / 0.86f)
        .on(this)
        .at(inCorner ? Point { 72_px, height - 42.5_px } : Point { width / 2, height - 34_px });
}

void DailyBonusSprite::showFishAnimation()
{
    FishID id = dailyFish(m_day);
    if (!id)
        return;
    auto [width, height] = getContentSize();
    m_fish = fishPicture(id, isWide() ? 123 : 100)
                 .color(tint())
                 .on(this, PrizeZ)
                 .at(isWide() ? Point { width / 2 + 20_px, 0.55f * height } : Point { width / 2, 0.42f * height });
    if (!m_fish)
        return;
    for (auto& body : m_fish->children())
        body->setTurn(180);
}

void DailyBonusSprite::showBonusBoxAnimation()
{
    auto [width, height] = getContentSize();
    m_box = rig(GameAnimationType::DailyBonusBox, nullptr)
                .scale(isWide() ? 1 : Narrow)
                .on(this, BoxZ)
                .at(width / 2, height - (isWide() ? 150_px : 144_px));
}

void DailyBonusSprite::showPrizes()
{
    constexpr char Shell[] = "DailyBonusLayer/shell.png";
    auto [width, height] = getContentSize();
    if (isWide()) {
        showPrize(m_gold, getGoldFileName(), { 215_px, height - 130_px });
        showPrize(m_shells, Shell, { width - 215_px, height - 130_px });
        picture("DailyBonusLayer/add.png").on(this).at(width / 2, height - 136_px);
    } else if (m_day == FirstFishDay) {
        showPrize(m_shells, Shell, { width / 2, height - 135_px });
    } else {
        showPrize(m_gold, getGoldFileName(), { width / 2, height - 130_px });
    }
}

void DailyBonusSprite::showPrize(Prize& prize, const char* image, Point place)
{
    prize.icon = picture(image).color(tint()).on(this, PrizeZ).at(place);
    prize.number = digits(std::to_string(prize.amount), "DailyBonusLayer/bonusNum/", -2)
                       .cascading()
                       .color(tint())
                       .scale(isWide() ? 1 : Narrow)
                       .on(this, PrizeZ)
                       .at(place.x, getContentSize().height - (isWide() ? 202_px : 196_px));
}

Node* DailyBonusSprite::addTick()
{
    auto [width, height] = getContentSize();
    return picture("DailyBonusLayer/right.png")
        .scale(isWide() ? 1.25f : 1)
        .on(this, TickZ)
        .at(isWide() ? Point { width - 111_px, height - 186_px } : Point { width - 64_px, height - 146_px });
}

// --- Today

// It springs out, and goes on pulsing.
static void comeOut(Node* thing, float peak, float pulse)
{
    float own = thing->getScale();
    put(thing).scale(0.3f).run(sequence(swell({ { 0.2, peak }, { 0.2, 0.95f }, { 0.2, 1.05f }, { 0.2, 1 } }, own),
        call([=] { thing->run(breathe(own, pulse, 1, 0.6)); })));
}

float DailyBonusSprite::startOpenBoxAction()
{
    constexpr float Opening = 0.9f, Vanishing = 0.65f;
    auto* box = std::exchange(m_box, nullptr);
    if (!box)
        return 0;
    setZ(getZ() + 2);
    box->setAnimation("active", false);
    box->run(sequence(wait(Opening + Vanishing), removeSelf()));
    run(sequence(wait(0.3), sound(SoundEffect::DailyBonusBox), wait(Opening - 0.3), call([this] {
        showPrizes();
        for (auto* prize : { &m_gold, &m_shells }) {
            if (prize->icon)
                comeOut(prize->icon, 1.2f, 1.3f);
            put(prize->number).opacity(0).run(fadeIn(0.5));
        }
        showClaimRightSprite();
    })));
    return Opening + Vanishing + 0.2f;
}

float DailyBonusSprite::startSpecialDayAction()
{
    if (m_fish) {
        goldBurst().on(this, BurstZ).centred();
        playSound(SoundEffect::DailyBonusBox);
        comeOut(m_fish, 1.1f, 1.1f);
    }
    return showClaimRightSprite();
}

float DailyBonusSprite::showClaimRightSprite()
{
    if (auto* tick = addTick()) {
        float own = tick->getScale();
        tick->setScale(3);
        put(tick).opacity(180).hidden().run(sequence(wait(0.2), show(), together(scaleTo(0.2, 0.5f * own), fadeIn(0.2)),
            swell({ { 0.2, 1.05f }, { 0.1, 0.97f }, { 0.1, 1 } }, own)));
    }
    return 0.8f;
}

float DailyBonusSprite::startDoubelAction()
{
    if (std::exchange(m_isDoubled, true))
        return 0;
    float seconds = 0;
    for (auto* prize : { &m_gold, &m_shells }) {
        if (!prize->number)
            continue;
        prize->amount *= 2;
        prize->number->run(changeNumber(
            prize->number->getScale(), 3, [prize] { prize->number->setString(std::to_string(prize->amount)); }));
        goldBurst(prize == &m_gold ? 1.5f : 1.6f).on(this, BurstZ).at(prize->number->getPosition());
        playSound(SoundEffect::MoreGold);
        seconds = NumberChange;
    }
    return seconds;
}

Point DailyBonusSprite::take(Prize& prize)
{
    if (!prize.icon)
        return worldPoint(getContentSize().centre());
    prize.icon->stopAllActions();
    prize.icon->setScale(1);
    return worldPoint(prize.icon->getPosition());
}
