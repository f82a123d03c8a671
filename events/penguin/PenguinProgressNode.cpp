#include "events/penguin/PenguinProgressNode.h"

#include "events/penguin/PenguinRules.h"
#include "framework/widgets/QVParticleMeteor.h"
#include "media/GameSound.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

// Authored pixels.
static constexpr float BoxX[] = { 185, 313, 447, 578 };
static constexpr float Flight = 0.6f, FramesForAFullBar = 60;

static float allMoves() { return float(PenguinData::getStandardForBoxLevel(std::size(BoxX))); }

bool PenguinProgressNode::init(PenguinData* penguin)
{
    m_bar = QVProgressSprite::create(
        "PenguinLayer/progress.png", authored(Rect { 18, 0, 462, 39 }), false, QVProgressType::FromLeft);
    if (!penguin || !m_bar)
        return false;
    m_penguin = penguin;
    put(this).size({ 600_px, 80_px }).anchor(0.5f, 0.5f).cascadingOpacity();
    auto [width, height] = getContentSize();
    Point bar { width - 6.2_px - m_bar->getContentSize().width / 2, height - 35_px };
    picture("PenguinLayer/progressBG.png").on(this).at(bar - Point { 0, 1_px });
    put(m_bar).on(this).at(bar);
    picture("PenguinLayer/tile_BottomSm.png").on(this).at(42_px, height - 36_px);
    m_count = digits("", "PenguinLayer/tileNum/", -1).on(this, 1).at(42_px, height - 80_px);
    for (PenguinBoxType box = 1; box <= int(m_boxes.size()); ++box)
        refreshBoxSpriteView(box);
    m_moves.shown = m_moves.goal = float(penguin->getTotalMovesCount());
    showMoves();
    return true;
}

void PenguinProgressNode::refreshBoxSpriteView(PenguinBoxType box)
{
    auto*& sprite = m_boxes.at(box - 1);
    if (sprite)
        sprite->removeFromParent();
    sprite
        = put(PenguinBoxSprite::create(box, PenguinData::getStandardForBoxLevel(box), isChestClaimed(m_penguin, box)))
              .on(this, 1)
              .at(authored(BoxX[box - 1]), getContentSize().height - 42_px);
    sprite->setDelegate(this);
}

void PenguinProgressNode::penguinBoxDelegate_TouchedBoxAction(PenguinBoxType box)
{
    for (auto* other : m_boxes) {
        if (other->getBoxType() != box)
            other->unselected();
    }
}

bool PenguinProgressNode::startTilesCountAction(int moves)
{
    if (moves < 1 || !getParent() || std::exchange(m_busy, true))
        return false;
    m_penguin->addTotalMovesCount(moves);
    Point count = getParent()->ownPoint(worldPoint(m_count->getPosition() + Point { 0, 44_px }));
    auto comet = put(Node::create()).cascadingOpacity().on(getParent(), 200).at(getPosition() + Point { 0, 495_px });
    put(QVParticleMeteor::create(Flight, QVParticleMeteorColor::Purple)).on(comet).at(0, 0);
    put(ParticleNode::create("GameEffect/BubbleParticle/BubbleParticle.plist")).on(comet).at(0, 0);
    comet.run(sequence(jumpTo(Flight, count, 150, 1).eased(sineOut), wait(Flight), removeSelf()));
    playSound(SoundEffect::LightFly);
    run(sequence(wait(Flight), call([=, this] { startUpdateCollectionNum(moves); })));
    return true;
}

void PenguinProgressNode::startUpdateCollectionNum(int moves)
{
    m_moves.goal = std::min(m_moves.goal + float(moves), allMoves());
    m_moves.start(
        this, allMoves() / FramesForAFullBar, [this] { showMoves(); },
        [this] {
            m_busy = false;
            if (m_delegate)
                m_delegate->penguinProgressDelegate_ActionDone();
        });
}

void PenguinProgressNode::stopUpdateCollectionNum()
{
    if (!m_moves.isRunning(this))
        return;
    m_moves.stop(this);
    m_busy = false;
}

void PenguinProgressNode::showMoves()
{
    m_bar->setProgressPercentage(m_moves.shown / allMoves());
    m_count->setString(format("%d", int(m_moves.shown)));
}
