/*
 * Shows the moves walked as a bar with chests along it, and plays their increase.
 * startTilesCountAction writes the moves to the record, sends a comet from the board, and on its
 * arrival the shown number runs up to the new goal; then the delegate is told. m_busy covers
 * flight and count together and turns a second call away. A touched chest reports to the node,
 * which closes the bubbles of the others.
 */
#include "events/penguin/PenguinProgressNode.h"

#include "framework/widgets/QVParticleMeteor.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

// Authored pixels in the node.
static constexpr float FeetX = 44, BarLeft = 96, BarY = 26, FeetY = 92;
// From its middle up to that of the board, where the moves set out.
static constexpr float CometAbove = 538;
static constexpr float Flight = 0.6f, FramesForAFullBar = 60;

// The full bar is what the last chest asks for.
static float allMoves() { return float(PenguinData::getStandardForBoxLevel(PenguinChests)); }

bool PenguinProgressNode::init(PenguinData* penguin)
{
    m_bar = QVProgressSprite::create(
        "PenguinLayer/progress.png", authored(Rect { 18, 0, 462, 39 }), false, QVProgressType::FromLeft);
    if (!penguin || !m_bar)
        return false;
    m_penguin = penguin;
    put(this).size({ 648_px, 120_px }).anchor(0.5f, 0.5f).cascadingOpacity();
    Point bar { authored(BarLeft) + m_bar->getContentSize().width / 2, authored(BarY) };
    picture("PenguinLayer/progressBG.png").on(this).at(bar - Point { 0, 1_px });
    put(m_bar).on(this).at(bar);
    picture("PenguinLayer/tile_BottomSm.png").on(this).at(authored(Point { FeetX, FeetY }));
    m_count = digits("", "PenguinLayer/tileNum/", -1.5f).on(this, 1).at(authored(Point { FeetX, BarY }));
    for (PenguinBoxType box = 1; box <= PenguinChests; ++box)
        refreshBoxSpriteView(box);
    m_moves.shown = m_moves.goal = float(penguin->getTotalMovesCount());
    showMoves();
    return true;
}

void PenguinProgressNode::refreshBoxSpriteView(PenguinBoxType box)
{
    // Chests count from 1 and the array from 0. The reference lets the new sprite take the old
    // one's slot.
    auto*& sprite = m_boxes.at(box - 1);
    removeChild(sprite);
    // Where the bar ends when its moves are reached.
    int moves = PenguinData::getStandardForBoxLevel(box);
    // A chest that asks for half of allMoves stands at the middle of the bar, the last one at its
    // right end.
    float x = authored(BarLeft) + m_bar->getContentSize().width * float(moves) / allMoves();
    sprite = put(PenguinBoxSprite::create(box, moves, m_penguin->isChestClaimed(box)))
                 .on(this, 1)
                 .anchor(0.5f, 0)
                 .at(x, authored(BarY));
    sprite->setDelegate(this);
}

void PenguinProgressNode::penguinBoxDelegate_TouchedBoxAction(PenguinBoxType box)
{
    // Box 0 matches no chest, so hiddenBonusTipsSprite closes every bubble this way.
    for (auto* other : m_boxes) {
        if (other->getBoxType() != box)
            other->unselected();
    }
}

bool PenguinProgressNode::startTilesCountAction(int moves)
{
    // m_busy is exchanged last, so a call refused for having no moves or no parent does not leave
    // the node busy.
    if (moves < 1 || !getParent() || std::exchange(m_busy, true))
        return false;
    m_penguin->addTotalMovesCount(moves);
    // The comet flies in the parent, so the target is converted to it. It lies 92 - 26 = 66
    // authored pixels from the number, on the tile picture.
    Point count = getParent()->ownPoint(worldPoint(m_count->getPosition() + Point { 0, authored(FeetY - BarY) }));
    auto comet = put(Node::create())
                     .cascadingOpacity()
                     .on(getParent(), 200)
                     .at(getPosition() + Point { 0, authored(CometAbove) });
    put(QVParticleMeteor::create(Flight, QVParticleMeteorColor::Purple)).on(comet).at(0, 0);
    put(ParticleNode::create("GameEffect/BubbleParticle/BubbleParticle.plist")).on(comet).at(0, 0);
    // The comet stays for another 0.6 seconds after landing, while the count already runs.
    comet.run(sequence(jumpTo(Flight, count, 150, 1).eased(sineOut), wait(Flight), removeSelf()));
    playSound(SoundEffect::LightFly);
    run(sequence(wait(Flight), call([=, this] { startUpdateCollectionNum(moves); })));
    return true;
}

void PenguinProgressNode::startUpdateCollectionNum(int moves)
{
    // The goal stops at the full bar, however many moves come in.
    m_moves.goal = std::min(m_moves.goal + float(moves), allMoves());
    m_moves.start(
        this, allMoves() / FramesForAFullBar, [this] { showMoves(); },
        [this] {
            // Free again before the report, so that the delegate may start another count.
            m_busy = false;
            if (m_delegate)
                m_delegate->penguinProgressDelegate_ActionDone();
        });
}

void PenguinProgressNode::stopUpdateCollectionNum()
{
    // While the comet is still flying no count runs, and the call does nothing.
    if (!m_moves.isRunning(this))
        return;
    m_moves.stop(this);
    m_busy = false;
}

void PenguinProgressNode::showMoves()
{
    m_bar->setProgressPercentage(m_moves.shown / allMoves());
    // The fraction is cut off, so 12.9 still reads 12.
    m_count->setString(std::to_string(int(m_moves.shown)));
}
