#include "cardgame/CardFace.h"
#include "cardgame/CardLayer.h"
#include "data/AppSetting.h"
#include "data/GameConfig.h"
#include "framework/widgets/Placing.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr int HintTimer = 10000, HintZ = 120;
// Seconds without an operation before a hint comes by itself.
static constexpr double IdleLength = 8;
// How long a new hint keeps the table locked.
static constexpr float LockOfOwnAccord = 0.1f, LongestLock = 0.4f;
// Shares of the speed at which cards fly.
static constexpr float MoveShare = 0.2f, DrawShare = 0.1f;
// Seconds that a hint rests where it has arrived, takes to fade, and stays away.
static constexpr float HintRest = 0.2f, HintFade = 0.3f, HintPause = 1;

void CardLayer::restartAutoHints()
{
    stopAutoHints();
    startAutoHints();
}

void CardLayer::startAutoHints()
{
    if (appSetting()->getAutoHintsEnable() && m_deal->getGameStatus() == GameStatus::Playing)
        hintAfter(IdleLength);
}

void CardLayer::hintAfter(double seconds)
{
    stopAutoHints();
    run(sequence(wait(seconds), call([this] { autoCheckAutoHints(); })).tagged(HintTimer));
}

void CardLayer::stopAutoHints()
{
    m_deckItem->hiddenHintsSprite();
    stopAction(HintTimer);
    removeChild(m_hint);
    m_hint = nullptr;
}

void CardLayer::hintsItemAction()
{
    if (m_locked || !m_picked.empty() || m_deal->getGameStatus() > GameStatus::Playing)
        return;
    playSound(SoundEffect::CardTip);
    // A deal that can finish by itself is not stuck, whatever the search says.
    if (!checkAutoHints(true) && !m_deal->checkCanAutoWin() && m_delegate)
        m_delegate->cardLayerDelegate_DisplayNoMoreLayer();
}

bool CardLayer::checkAutoHints(bool fromButton)
{
    layerIsLock();
    stopAutoHints();
    if (m_deal->hintsArrayIsEmpty())
        m_deal->checkNoMoreMoves();
    auto* move = m_deal->getHintsLastStackData();
    if (!move) {
        layerIsUnlock();
        return false;
    }
    float time = showHint(move);
    run(sequence(wait(fromButton ? std::min(time, LongestLock) : LockOfOwnAccord), call([this] { layerIsUnlock(); })));
    return true;
}

// Copies of the cards glide to where they could go, again and again. Answers how long the first time takes.
float CardLayer::showHint(const CardStackData* move)
{
    bool isStock = move->getOriginStackIndex() >= DeckStack;
    auto* discard = m_deal->getCardStackData(DiscardStack);
    bool isDraw = isStock && !discard->isLastCard(move->getLastCard());
    if (isDraw && m_deal->getIsEmpty_DeckStack()) {
        m_deckItem->showHintsSprite();
        return 0;
    }
    Size card = gameConfig()->getCardSize();
    float step = gameConfig()->getCardOffsetY();
    m_hint = put(Node::create()).on(this, HintZ).anchor(0.5f, 0.5f);
    m_hint->setContentSize(card);
    m_hint->setCascadesOpacity(true);

    Point from = m_layout.getPosForIndex_Deck(), to = m_layout.getPosForIndex_Discard(0);
    if (isDraw) {
        picture(CardData::getCardBackFileName()).on(m_hint).centred();
    } else {
        auto* target = m_deal->getCardStackData(move->getCardStackIndex());
        from = getPosForCardData(move->getFirstCard()->getCardIndex());
        to = m_layout.getPosForIndex(target, target->getCardsCount());
        float down = 0;
        for (const auto& copy : move->getCardsArray()) {
            put(createCardFace(copy->getCardSuitType(), copy->getCardNumTypes()))
                .on(m_hint)
                .at(card.width / 2, card.height / 2 - down);
            down += step;
        }
    }
    put(createCardGlow(isDraw ? 1 : move->getCardsCount())).on(m_hint);

    float glide = from.distanceTo(to) / (gameConfig()->getMoveSpeed() * (isDraw ? DrawShare : MoveShare));
    m_hint->setPosition(from);
    m_hint->run(forever(sequence(
        moveTo(glide, to), wait(HintRest), fadeOut(HintFade), place(from), wait(HintPause), stage::setOpacity(255))));
    return glide + HintRest;
}
