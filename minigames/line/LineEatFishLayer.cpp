/*
 * Plays a line level on a wide strip of sea that carries the fish, while LineBoard decides what a
 * move does. A touch on the role or a target locks the game and removes the hint; where it ends, a
 * target is attacked or the game unlocks again. attack() settles the move on the board at once,
 * then shows it as one sequence that ends in endTurn(). The lock lasts until then, so no second
 * move can change the board under a running sequence.
 */
#include "minigames/line/LineEatFishLayer.h"

#include "data/GameConfig.h"
#include "media/GameSound.h"
#include "minigames/line/LineFingerSprite.h"
#include "minigames/line/LineFishSprite.h"
#include "stage/actions/Actions.h"
#include "stage/input/Touch.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// DragLine is 3 and Role 4, so the line runs over the other fish but comes out from under the
// role.
enum Order { Others = 2, DragLine, Role, Hint = 6 };
static constexpr int HintTimer = 100;
// Shares of the strip's width: where its middle is while the princess is shown, and how far each scroll takes it. After
// the second, the widest fish just fit on both sides.
static constexpr float AtPrincess = -0.1f;
// Play starts with the middle at 0.5; the scrolls take it to 0.31, 0.11 and -0.098, almost
// AtPrincess.
static constexpr std::array<float, LineBoard::MostScrolls> Scrolls { 0.19f, 0.2f, 0.208f };
// How far fish swim to their places as they come into view.
static constexpr float SwimIn = 60;

void LineEatFishLayer::init(MiniGameType level)
{
    Layer::init();
    auto water = picture("MiniGame/GameBG/miniGameBg2.webp");
    Size size = water ? water->boundingBox().size() : windowSize();
    m_sea = put(Node::create()).size(size).anchor(0.5f, 0.5f).on(this).at(AtPrincess * size.width, windowCentre().y);
    water.on(m_sea).centred();
    m_dragLine = put(DashLineSprite::create(4)).on(m_sea, DragLine);

    if (auto* config = gameConfig()->getMiniLevelConfig(level)) {
        m_board = LineBoard(config);
        for (const auto& entry : *config->getAllFishDic()) {
            auto* fish = static_cast<const MiniFishConfig*>(entry.value.get());
            int z = fish->getFishID() == kLineRole ? Role : Others;
            m_fish.push_back(put(LineFishSprite::create(fish)).on(m_sea, z).at(inSea(fish->getFishPos())));
        }
    }
    // Null when the level has no configuration; onTouchBegan() then refuses every touch.
    m_role = getFishSpriteForIndex(kLineRole);
    setTouchEnabled(true);
}

LineFishSprite* LineEatFishLayer::getFishSpriteForIndex(MiniLineFishID id) const
{
    auto found = std::ranges::find(m_fish, id, &LineFishSprite::getFishID);
    return found == m_fish.end() ? nullptr : *found;
}

// The configuration counts y from the strip's middle, nodes from its bottom: at a height of 1000,
// -200 becomes 300.
Point LineEatFishLayer::inSea(Point place) const { return place + Point { 0, m_sea->getContentSize().height / 2 }; }

double LineEatFishLayer::startPrepareGameAction()
{
    layerIsLock();
    Step intro
        = sequence(wait(1), moveXTo(1.5, m_sea->getContentSize().width / 2), call([this] { startAutoHintsGuide(); }));
    // The answer is 1 + 1.5 = 2.5 seconds, so the owner unlocks the game as the first hint
    // appears.
    return m_sea->run(intro)->length();
}

const MiniFishConfig* LineEatFishLayer::targetUnder(const Touch* touch) const
{
    // Takes the half height off again that inSea() adds, as the board knows only places of the
    // configuration.
    return m_board.targetAt(m_sea->ownPoint(touch->getLocation()) - inSea({}));
}

bool LineEatFishLayer::onTouchBegan(Touch* touch)
{
    if (getIsLock() || !m_role)
        return false;
    m_dragging = m_role->holds(touch->getLocation());
    // Open water is refused before the lock, so the hint and its timer stay.
    if (!m_dragging && !targetUnder(touch))
        return false;
    layerIsLock();
    stopAutoHintsGuide();
    playSound(SoundEffect::TouchFish);
    return true;
}

void LineEatFishLayer::onTouchMoved(Touch* touch)
{
    if (m_dragging)
        m_dragLine->updateDrawPos(m_role->getPosition(), m_sea->ownPoint(touch->getLocation()));
}

void LineEatFishLayer::onTouchEnded(Touch* touch)
{
    m_dragLine->clear();
    // The place where the finger lifts decides, also for a tap that began on another target.
    if (auto* target = targetUnder(touch))
        attack(*target);
    else
        awaitMove();
}

void LineEatFishLayer::attack(const MiniFishConfig& config)
{
    using enum LineBoard::Outcome;
    auto* target = getFishSpriteForIndex(config.getFishID());
    // Noted before the attack, because the outcome Won doesn't tell whether the strip has to
    // scroll.
    int scrolls = m_board.getScrolls();
    auto outcome = m_board.attack(config);

    double arrival = m_role->startMoveAction(target->getPosition(), target->getFishID(), outcome != Lost);
    target->hiddenMultipleBubbleAction(arrival);
    Step clash = call([=, this] {
        if (!target->isBubble())
            attackSmoke().scale(1.4f).on(m_sea, Role).at(target->getPosition());
        playSound(SoundEffect::MiniAttack);
    });
    Step end = call([=, this] { endTurn(outcome); });
    if (outcome == Lost) {
        // If the way takes 1 second, the clash comes at 0.8, the failed move at 1.4 and the report
        // at 2.2.
        run(sequence(
            wait(0.8 * arrival), clash, wait(0.6), call([this] { m_role->startFaildMoveAction(); }), wait(0.8), end));
        return;
    }

    double fight = outcome == Won ? 1.3 : target->isBubble() ? 0.1 : 0.85;
    // The strip slides for 0.5 seconds and fish swim in for 0.4 after delays of 0.1 each, so six
    // of them are in place after this 1 second.
    double rest = outcome == Won ? 0.5 : outcome == Advanced ? 1 : 0;
    Step grow = call([this, number = config.getLifeNum(), type = getLineFishLifeType(config.getFishID())] {
        m_role->showAddBonusLife(number, type, m_board.getLife());
    });
    Step moveOn = call([=, this] {
        if (m_board.getScrolls() > scrolls)
            scroll();
    });
    run(sequence(wait(0.9 * arrival), clash, call([=] { target->hiddenFishAction(0.2); }), wait(0.9 * fight), grow,
        wait(1), moveOn, wait(rest), end));
}

void LineEatFishLayer::scroll()
{
    int count = m_board.getScrolls();
    // The board has counted already, so the first scroll takes entry 0: a strip 3000 wide moves
    // 570 to the left.
    m_sea->run(moveBy(0.5, { -Scrolls[size_t(count - 1)] * m_sea->getContentSize().width, 0 }));
    if (count == LineBoard::MostScrolls)
        return;
    double delay = 0;
    for (auto* fish : m_fish) {
        if (fish->getMoveCol() != count)
            continue;
        // Noted before the fish is set aside, since it has to end exactly where it stood; touches
        // are judged by the configuration, not by the sprite.
        Point place = fish->getPosition();
        delay += 0.1;
        put(fish).at(place + Point { SwimIn, 0 }).opacity(0);
        fish->run(sequence(wait(delay), together(moveTo(0.4, place).eased(sineIn), fadeIn(0.4))));
    }
}

void LineEatFishLayer::endTurn(LineBoard::Outcome outcome)
{
    if (outcome == LineBoard::Outcome::Won) {
        playSound(SoundEffect::GameSuccessWow);
        report(&EatFishLayerDelegate::eatFishLayerDelegate_GameSuccess);
    } else if (outcome == LineBoard::Outcome::Lost) {
        report(&EatFishLayerDelegate::eatFishLayerDelegate_GameFailed);
    } else {
        awaitMove();
    }
}

void LineEatFishLayer::awaitMove()
{
    layerIsUnlock();
    startAutoHintsGuide();
}

// The first move is shown at once; after it the player has time to think.
void LineEatFishLayer::startAutoHintsGuide()
{
    // Keeps it to one timer and one finger, however often this is called.
    stopAutoHintsGuide();
    Step showHint = call([this] {
        if (auto* target = m_board.hint())
            m_hint
                = put(LineFingerSprite::create(inSea(m_board.getPlace()), inSea(target->getFishPos()))).on(m_sea, Hint);
    });
    // Scrolls count here, not moves: a fish eaten without an advance still brings the next hint at
    // once, and the 4 seconds begin with the first scroll.
    run(sequence(wait(m_board.getScrolls() > 0 ? 4 : 0), showHint).tagged(HintTimer));
}

void LineEatFishLayer::stopAutoHintsGuide()
{
    // The timer may still be waiting or the finger may be out already, so both are cleared.
    stopAction(HintTimer);
    m_sea->removeChild(std::exchange(m_hint, nullptr));
}
