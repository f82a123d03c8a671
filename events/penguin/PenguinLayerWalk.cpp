// The board plays a turn back: the die, the hops, what the tiles do, and the moves' way to the chests.

#include "events/penguin/PenguinLayer.h"
#include "media/GameAnimationType.h"

#include "aquarium/bowls/FlyingToken.h"
#include "events/penguin/PenguinBonusLayer.h"
#include "kit/Words.h"
#include "kit/rewards/ShellBonusSprite.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

// Seconds for each tile, forward and back, and of the rest before the moves are counted.
static constexpr double Hop = 0.65, HopBack = 0.2, Rest = 0.5, CounterFade = 0.15;
// Of a hop: the penguin crouches, flies, and its floe gives way a moment after it has landed.
static constexpr double Crouch = 0.1, InTheAir = 0.3, Settling = 0.05, InTheAirBack = 0.15;
static constexpr double TipShown = 1.62;
static constexpr float HopHeight = 20;

// Each wait is an action of its own on the layer, so several can run side by side, such as a
// prize's announcement and the turn's next step.
void PenguinLayer::after(double seconds, Callback then) { run(sequence(wait(seconds), call(std::move(then)))); }

void PenguinLayer::startTurn()
{
    m_walking = true;
    layerIsLock();
    // The record now stands at the end of the turn. From here on the hops take their places from
    // the walks, not from the record.
    m_walks = takeTurn(m_record);
}

// The die shows the length of the first waiting walk: four tiles show a 4. There must be a walk
// left, as front() has no answer for an empty list.
double PenguinLayer::rollDie() { return m_die->startDiceRandomAction(int(m_walks.front().tiles.size())); }

void PenguinLayer::startPenguinMoveAction()
{
    // Taken out at once, so that the front is the next walk by the time a tile asks for another
    // roll or for further hops.
    PenguinWalk walk = std::move(m_walks.front());
    m_walks.erase(m_walks.begin());
    std::vector<Step> steps;
    for (PenguinTileIndex index : walk.tiles) {
        auto* floe = tile(index);
        // Only the tile where the walk ends can be a bonus. One that is merely passed counts as
        // plain, even if it has a rule.
        bool isBonus = index == walk.tiles.back() && walk.landing.effect != PenguinEffect::None;
        auto land = [=, this] {
            floe->startDownAction(isBonus);
            m_penguin->setPenguinFlippedX(floe->getIsTileFlipX());
        };
        // A hop lasts 0.65 seconds: 0.1 crouching, 0.3 in the air, 0.05 settling and the remaining
        // 0.2 at rest. The parts must not add up to more than Hop, or the last wait turns
        // negative.
        steps.push_back(sequence(call([this] { m_penguin->startJumpAnimation(); }), wait(Crouch),
            jumpTo(InTheAir, floe->getPosition(), HopHeight, 1), wait(Settling), call(land),
            wait(Hop - Crouch - InTheAir - Settling)));
    }
    // The walk is captured by value, because the local one is gone when the penguin arrives.
    steps.push_back(call([=, this] { penguinBonusTileAction(walk); }));
    m_penguin->run(sequence(std::move(steps)));
}

void PenguinLayer::penguinBonusTileAction(const PenguinWalk& walk)
{
    auto done = [this] { penguinMoveActionDone(); };
    int amount = walk.landing.amount;
    using enum PenguinEffect;
    switch (walk.landing.effect) {
    case None:
        return after(Rest, done);
    case Gold:
        // The extra 0.1 second puts the announcement of the prize before the turn's next step.
        return after(bonusGoldAction(amount) + 0.1, done);
    case Shells:
        return after(bonusShellAction(amount) + 0.1, done);
    case RollAgain:
        // takeTurn has already made the second roll, so the die only shows the walk that now
        // stands first.
        return after(bonusDiceAutoRandomAction(tile(walk.end())->getPosition()), [this] { rollDie(); });
    case Further:
        // The further tiles are a walk of their own, hopped without a die: from tile 9 it is one
        // hop to tile 10, which then pays its gold.
        return after(bonusMovesAction(amount, false), [this] { startPenguinMoveAction(); });
    case GoBack:
        // The way is copied, since the walk behind the reference need not last until the wait is
        // over.
        return after(bonusMovesAction(0, true), [this, way = walk.back] { startBonusGoBackAction(way); });
    }
}

void PenguinLayer::startBonusGoBackAction(const std::vector<PenguinTileIndex>& way)
{
    std::vector<Step> steps;
    for (PenguinTileIndex index : way)
        steps.push_back(
            sequence(jumpTo(InTheAirBack, tile(index)->getPosition(), HopHeight, 1), wait(HopBack - InTheAirBack)));
    // The way is not empty here, as walkFrom gives a tile that sends back one entry for each step.
    // The penguin turns only after the last hop and keeps its direction until then.
    bool flipped = tile(way.back())->getIsTileFlipX();
    m_penguin->run(sequence(sequence(std::move(steps)), call([=, this] { m_penguin->setPenguinFlippedX(flipped); }),
        wait(Rest), call([this] { penguinMoveActionDone(); })));
}

// --- What the tiles do. Each answers the seconds until the turn goes on.

double PenguinLayer::bonusMovesAction(int moves, bool goBack)
{
    auto text = [](const char* id) { return std::string(gameText(id)); };
    bool one = moves < 2;
    std::string words = goBack ? text("Penguin_BonusGoBack")
                               : text(one ? "Penguin_BonusMove1" : "Penguin_BonusMoves1") + std::to_string(moves)
            + text(one ? "Penguin_BonusMove2" : "Penguin_BonusMoves2");
    // Over the rink, where it hides no tile that the penguin can be told to leave.
    risingTip(words, "PenguinLayer/tipsBg.png").on(panel(), 150).at(boardMiddle() - Point { 0, 24_px });
    return TipShown;
}

double PenguinLayer::bonusDiceAutoRandomAction(Point from)
{
    Point button = buttonPlace();
    auto burst = [=, this] { flash(GameAnimationType::GoldChange, "active", 0.8).on(panel(), 113).at(button); };
    Step flight = sequence(wait(0.3), show(), together(jumpTo(0.7, button, 150, 1).eased(sineIn), scaleTo(0.7, 1)),
        call(burst), wait(0.05), removeSelf());
    picture("PenguinLayer/dice_Btn.png").hidden().scale(0.6f).on(panel(), 114).at(from).run(flight);
    // It waits 0.3, flies 0.7 and stays 0.05 seconds; with Rest the die rolls after about 1.55.
    return flight->length() + Rest;
}

double PenguinLayer::bonusGoldAction(int gold)
{
    double seconds = m_gold->showClaimGoldUIAction(gold, inWindow(boardMiddle())) + 0.2;
    showCounter(m_gold, seconds);
    // The gold was paid in takeTurn; only the showing of it is timed here.
    after(seconds, [=] { Prize { .gold = gold }.announce(); });
    return seconds;
}

double PenguinLayer::bonusShellAction(int shells)
{
    constexpr double Flight = 1.3;
    Point to = m_shells->getPosition();
    flyInBow(put(ShellBonusSprite::create(shells)).on(panel(), 200).at(boardMiddle()), to, { 150, 150 }, 0.64);
    // At 0.8 * 1.3 = 1.04 seconds, while the counter is still in view.
    after(0.8 * Flight, [=, this] {
        flash(GameAnimationType::GoldChange, "active", 1).on(panel(), 200).at(to);
        playSound(SoundEffect::MoreGold);
        Prize { .shells = shells }.announce();
    });
    showCounter(m_shells, Flight + 0.2);
    return Flight + 0.2;
}

void PenguinLayer::showCounter(Node* counter, double seconds)
{
    // A fade left over from an earlier prize would hide the counter too soon. For 1.5 seconds it
    // fades in for 0.15, stays for 1.35 and only then fades out, after the time that was asked
    // for.
    counter->stopAllActions();
    put(counter).cascadingOpacity().opacity(0).run(
        sequence(show(), fadeIn(CounterFade), wait(seconds - CounterFade), fadeOut(CounterFade), hide()));
}

// --- The end of the turn

void PenguinLayer::penguinMoveActionDone()
{
    // Moves that the bar refuses wait for the next turn.
    if (!m_progress->startTilesCountAction(m_record->getTempMoveTilesAddNum()))
        return penguinProgressDelegate_ActionDone();
    // Cleared only after the bar has taken the moves into the total, so they are neither lost nor
    // counted twice.
    m_record->setTempMoveTilesAddNum(0);
}

void PenguinLayer::penguinProgressDelegate_ActionDone()
{
    if (PenguinBoxType box = m_record->checkBonusBoxType())
        showPenguinBonusLayer(box);
    // The lock set by startTurn or panelArrived ends here.
    m_walking = false;
    layerIsUnlock();
}

void PenguinLayer::showPenguinBonusLayer(PenguinBoxType box)
{
    // The chest is drawn anew from the record once its popup is open. If the popup does not open,
    // the old one stays.
    if (openInside<PenguinBonusLayer>(box))
        m_progress->refreshBoxSpriteView(box);
}
