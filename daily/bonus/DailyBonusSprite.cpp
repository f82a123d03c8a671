/*
 * Draws one day of the week as a tile and animates it when it is today's. init chooses between the
 * fish, the prizes already paid and a closed box; the start methods then open the box or reveal
 * the fish, add the tick and double the numbers. A Prize has its amount from the beginning, but
 * its icon and number only after showPrizes, so doubling has to wait for the opening. Null
 * pointers tell the later steps what is absent.
 */
#include "daily/bonus/DailyBonusSprite.h"

#include "daily/DailyWords.h"
#include "data/GameUser.h"
#include "kit/Motions.h"
#include "kit/Turning.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

static constexpr Color Greyed { 218, 224, 246 };
// Of the box and the numbers on the narrow tiles.
static constexpr float Narrow = 0.85f;
// In pixels from the tile's top; and from the wide tile's middle to each of its prizes.
static constexpr float LabelLine = 33, PrizeLine = 126, BoxLine = 148, AmountLine = 200, PrizesAside = 111;
// Later names lie further in front, so the tick covers the prizes and the burst covers both.
enum { BoxZ = 1, PrizeZ, TickZ, BurstZ };

// --- Building

bool DailyBonusSprite::init(DailyBonusDay day, DailyBonusStatus status, Callback pressed)
{
    // Both are set first, because groundImage chooses by them.
    m_day = day;
    m_status = status;
    auto ground = picture(groundImage());
    // The ground gives the tile its size, so it is made before the item itself, and without it
    // there is no tile.
    if (!ground || !ShrinkingItem::init(ground->getContentSize(), std::move(pressed)))
        return false;
    bool hasTip = isWide() || (day == FirstFishDay && !gameUser()->getDidClaimDailyD2fish());
    // Only a tile that may answer a press with a tip shrinks under it; the conditions follow those
    // of DailyBonusLayer::cellItemAction.
    shrinks(hasTip ? this : nullptr, 0.96f);
    // Set even under a fish or a closed box: the tip reads the amounts, and so does the payment
    // when there is no fish to hand out.
    m_gold.amount = dailyReward(day).gold;
    m_shells.amount = dailyReward(day).shells;

    ground.on(this).centred();
    // Comes before the status: a past second day of the first round still shows its fish, greyed
    // and ticked, and not its 20 shells.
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

const char* DailyBonusSprite::groundImage() const
{
    if (isWide())
        return "DailyBonusLayer/bigBG.png";
    if (m_status == DailyBonusStatus::Today)
        return "DailyBonusLayer/ItemBG.png";
    return m_status == DailyBonusStatus::Past ? "DailyBonusLayer/ItemBGPast.png" : "DailyBonusLayer/ItemBGToCome.png";
}

Point DailyBonusSprite::spot(float aside, float line) const
{
    return { getContentSize().width / 2 + authored(aside), getContentSize().height - authored(line) };
}

Color DailyBonusSprite::tint() const { return m_status == DailyBonusStatus::Past ? Greyed : White; }

const char* DailyBonusSprite::getGoldFileName() const
{
    return isWide() ? "DailyBonusLayer/bigGold.png" : "DailyBonusLayer/gold.png";
}

void DailyBonusSprite::showBGAnimation()
{
    Point middle = getContentSize().centre();
    if (isWide()) {
        auto tank = rig("GameEffect/DailyBonusD7/DailyBonusD7", "loop").color(tint());
        // With the corner that names the day.
        turnedInArabic(tank.on(this).at(middle + Point { 1_px, -11_px }).mirrored());
        return;
    }
    bool isPast = m_status == DailyBonusStatus::Past;
    rig("GameEffect/DailyBonusD2/DailyBonusD2", isPast ? "stop" : "loop")
        .color(tint())
        .on(this)
        .at(middle + Point { 2.2_px, -9_px });
}

void DailyBonusSprite::showDayLabel()
{
    // The fish of the last day takes the whole tile but for a corner.
    bool inCorner = isWide() && isFishDay(m_day);
    label(format("%s %d %s", gameText("DailyBonus_Day1").c_str(), m_day, gameText("DailyBonus_Day2").c_str()))
        .scale(0.72f)
        .fit(inCorner ? 112.32_px : 172.8_px)
        .on(this)
        .at(inCorner ? spot(-250, 42) : spot(0, LabelLine))
        .mirrored();
}

void DailyBonusSprite::showFishAnimation()
{
    FishID id = dailyFish(m_day);
    // m_fish stays null, and startSpecialDayAction then adds just the tick.
    if (!id)
        return;
    auto [width, height] = getContentSize();
    m_fish = fishPicture(id, isWide() ? 123 : 100)
                 .color(tint())
                 .on(this, PrizeZ)
                 .at(isWide() ? Point { width / 2 + 20_px, 0.52f * height } : Point { width / 2, 0.42f * height })
                 .mirrored();
    if (!m_fish)
        return;
    for (auto& body : m_fish->children())
        body->setTurn(180);
}

void DailyBonusSprite::showBonusBoxAnimation()
{
    m_box = rig(GameAnimationType::DailyBonusBox, nullptr)
                .scale(isWide() ? 1 : Narrow)
                .on(this, BoxZ)
                .at(spot(0, BoxLine));
}

void DailyBonusSprite::showPrizes()
{
    if (isWide())
        picture("DailyBonusLayer/add.png").on(this).at(spot(0, BoxLine));
    // A narrow tile puts both prizes in the middle, which works because only the last day pays
    // gold and shells together.
    float aside = isWide() ? PrizesAside : 0;
    showPrize(m_gold, getGoldFileName(), -aside);
    showPrize(m_shells, "DailyBonusLayer/shell.png", aside);
}

void DailyBonusSprite::showPrize(Prize& prize, const char* image, float aside)
{
    // Icon and number stay null, which the opening, the doubling and the flight take as no prize.
    if (prize.amount == 0)
        return;
    prize.icon = picture(image).color(tint()).on(this, PrizeZ).at(spot(aside, PrizeLine));
    prize.number = digits(std::to_string(prize.amount), "DailyBonusLayer/bonusNum/", -2)
                       .cascading()
                       .color(tint())
                       .scale(isWide() ? 1 : Narrow)
                       .on(this, PrizeZ)
                       .at(spot(aside, AmountLine));
}

// Beside the prize, in the corner.
Node* DailyBonusSprite::addTick()
{
    auto [width, height] = getContentSize();
    return picture("DailyBonusLayer/right.png")
        .on(this, TickZ)
        .at(width - 34_px, height - (isWide() ? 50_px : 82_px))
        .mirrored();
}

// --- Today

// It springs out, and goes on pulsing.
static void comeOut(Node* thing, float peak, float pulse)
{
    // Read before the scale drops to 0.3, since the swell and the pulse are both measured from the
    // thing's own size.
    float own = thing->getScale();
    put(thing).scale(0.3f).run(sequence(swell({ { 0.2, peak }, { 0.2, 0.95f }, { 0.2, 1.05f }, { 0.2, 1 } }, own),
        call([=] { thing->run(breathe(own, pulse, 1, 0.6)); })));
}

float DailyBonusSprite::startOpenBoxAction()
{
    constexpr float Opening = 0.9f, Vanishing = 0.65f;
    // Taking the pointer away makes a second call find no box and answer 0.
    auto* box = std::exchange(m_box, nullptr);
    if (!box)
        return 0;
    // Lifts the tile over its neighbours, which the opening box may overlap.
    setZ(getZ() + 2);
    GameAnimationHelper::playSpineAnimation(box, "active", true, false, Opening + Vanishing);
    run(sequence(wait(0.3), sound(SoundEffect::DailyBonusBox), wait(Opening - 0.3), call([this] {
        showPrizes();
        for (auto* prize : { &m_gold, &m_shells }) {
            if (prize->icon)
                comeOut(prize->icon, 1.2f, 1.3f);
            put(prize->number).opacity(0).run(fadeIn(0.5));
        }
        showClaimRightSprite();
    })));
    // The prizes come at 0.3 + 0.6 = 0.9 s. Their swell and the tick take 0.8 s more, to 1.7 s,
    // within the 1.75 s answered here.
    return Opening + Vanishing + 0.2f;
}

float DailyBonusSprite::startSpecialDayAction()
{
    if (m_fish) {
        goldBurst().on(this, BurstZ).centred();
        playSound(SoundEffect::DailyBonusBox);
        comeOut(m_fish, 1.1f, 1.1f);
    }
    // The tick runs alongside the fish, whose swell also takes four steps of 0.2 s, so one answer
    // of 0.8 s covers both.
    return showClaimRightSprite();
}

float DailyBonusSprite::showClaimRightSprite()
{
    if (auto* tick = addTick()) {
        tick->setScale(3);
        // Unseen for 0.2 s, the tick then drops from three times its size to half of it before it
        // springs.
        put(tick).opacity(180).hidden().run(
            sequence(wait(0.2), show(), together(scaleTo(0.2, 0.5f), fadeIn(0.2)), spring()));
    }
    return 0.8f;
}

float DailyBonusSprite::startDoubelAction()
{
    // A tile doubles once; later calls change nothing and answer 0.
    if (std::exchange(m_isDoubled, true))
        return 0;
    float seconds = 0;
    for (auto* prize : { &m_gold, &m_shells }) {
        // A prize that is not on show is not doubled either.
        if (!prize->number)
            continue;
        // The amount doubles at once, because payVideo goes on to collect it straight away; the
        // number on the tile follows at the peak of its swell, 0.2 s later.
        prize->amount *= 2;
        prize->number->run(changeNumber(
            prize->number->getScale(), 3, [prize] { prize->number->setString(std::to_string(prize->amount)); }));
        goldBurst(prize == &m_gold ? 1.5f : 1.6f).on(this, BurstZ).at(prize->number->getPosition());
        playSound(SoundEffect::MoreGold);
        // Set, not added up: gold and shells change side by side, so both together take 0.8 s.
        seconds = NumberChange;
    }
    return seconds;
}

Point DailyBonusSprite::take(Prize& prize)
{
    if (!prize.icon)
        return worldPoint(getContentSize().centre());
    // The pulse may stop at any size on its way to 1.3, so the scale goes back to 1. The icon
    // stays on the tile; what flies is a new picture made by flyToCounters.
    prize.icon->stopAllActions();
    prize.icon->setScale(1);
    return worldPoint(prize.icon->getPosition());
}
