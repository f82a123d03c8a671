/*
 * Leads the player through the tutorial's deal with a single step counter, which decides the text,
 * the shades, the hints and whether the deck can be pressed. beginGuide sets it to the first step;
 * after that each call of checkGuideCardLayerStatus looks at the piles, moves it on where they
 * allow, and refreshes what is shown. Until beginGuide the counter stays at NotBegun, and that
 * check only stops the hints.
 */
#include "cardgame/GuidedCardLayer.h"

#include "data/AppSetting.h"
#include "data/SaveNow.h"
#include "data/tutorial/GuideMark.h"
#include "kit/guides/SpeechBubble.h"
#include "media/GameAnimationHelper.h"

using namespace stage;

// Up to the first of these, each step is one card for the suit piles.
static constexpr int LastSuitCard = 6, FreeTheKing = 7, MoveTheKing = 8, Draw = 9, PlayDrawnCard = 10, OnHisOwn = 11;
static constexpr CardStackIndex FirstCardsPile = 1, KingsPile = 6;
static constexpr int FingerZ = 100;
// Seconds after a step, and after the check that follows a move.
static constexpr double GuidedHint = 0.5, OwnHint = 1;
static constexpr float TipsWidth = 385;

// Null when the guide is not in the table; callers also check for a missing step.
static GuideStepConfig* stepConfig(GuideKind guide, int step)
{
    auto* config = GuideMark::getGuideCfgForGuideID(GuideID(guide));
    return config ? config->getGuideStepConfigForIndex(step) : nullptr;
}

static GuideStepText textOf(int step)
{
    using enum GuideStepText;
    // Steps 0 to 5 speak of the ace, 6 and 7 of going on, 8 of the king, and later ones of the
    // deck.
    return step < LastSuitCard ? Ace : step < MoveTheKing ? KeepGoing : step == MoveTheKing ? King : Deck;
}

bool GuidedCardLayer::init(GameData* deal)
{
    if (!CardLayer::init(deal))
        return false;
    hiddenBottomItemSprite();
    deckItem()->setEnabled(false);
    return true;
}

// --- The steps

void GuidedCardLayer::beginGuide()
{
    // Set before the refresh, which reads the step to choose shades and the deck's state.
    m_step = 0;
    checkRrfreshView();
    showTipsTextSprite(textOf(m_step));
}

void GuidedCardLayer::checkGuideCardLayerStatus()
{
    stopAutoHints();
    if (m_step == NotBegun || !advance())
        return;
    // Must come before the refresh, because that stops the hints again when the king is to be
    // moved.
    guideStarAutoHints();
    if (m_step == OnHisOwn)
        hiddenTipesTextSprite();
    else if (m_step != PlayDrawnCard)
        showTipsTextSprite(textOf(m_step));
    checkRrfreshView();
    removeChild(std::exchange(m_finger, nullptr));
}

// False while the player draws in vain.
bool GuidedCardLayer::advance()
{
    switch (m_step) {
    case LastSuitCard:
    case FreeTheKing:
        // Step 7 is skipped if the king is already free after step 6, and repeated until he is.
        m_step = checkToGuideSKing() ? MoveTheKing : FreeTheKing;
        return true;
    case MoveTheKing:
        // Any empty pile will do.
        if (std::ranges::any_of(
                TableStacks, [this](int pile) { return pile != KingsPile && tops(pile, Spades, King); }))
            m_step = Draw;
        return true;
    case Draw:
        // Drawing goes on until the king of hearts lies on the discard pile; until then text and
        // shades stay as they are.
        if (!tops(DiscardStack, Hearts, King))
            return false;
        m_step = PlayDrawnCard;
        return true;
    default:
        // One step per call, and the last one, 11, is kept from then on.
        m_step = std::min(m_step + 1, OnHisOwn);
        return true;
    }
}

// Whether the king is free to move.
bool GuidedCardLayer::checkToGuideSKing() const { return tops(KingsPile, Spades, King); }

bool GuidedCardLayer::tops(CardStackIndex stack, CardSuitTypes suit, CardNumTypes number) const
{
    // An empty pile has no last card and so never matches.
    auto* top = getGameData()->getCardStackData(stack)->getLastCard();
    return top && top->getCardIndex() == cardIndex(suit, number);
}

// --- What a step shows

void GuidedCardLayer::checkRrfreshView()
{
    deckItem()->setEnabled(m_step >= Draw);
    // Freeing the king and drawing keep the shades of the step before.
    if (m_step != FreeTheKing && m_step != Draw)
        showCardSpriteShade();
    if (m_step == MoveTheKing)
        stopAutoHints();
}

void GuidedCardLayer::showCardSpriteShade()
{
    auto* step = stepConfig(GuideKind::HowToPlay, m_step);
    auto* named = step ? step->getCardConfigForIndex(0) : nullptr;
    for (int index = 1; index <= cardIndex(Diamonds, King); ++index) {
        auto* sprite = getCardSpriteForIndex(index);
        if (!sprite)
            continue;
        // Only cards in table piles are shaded. Without a card named for the step, every shade
        // comes off.
        if (named && index != named->getCardIndexCfg() && isTableStack(sprite->getCardStackIndex()))
            sprite->showShade();
        else
            sprite->hiddenShade();
    }
}

void GuidedCardLayer::showFigerSprite()
{
    if (m_step == 0 && !m_finger)
        m_finger = rig("GameEffect/Finger/Finger").on(this, FingerZ).at(layout().getPosForIndex_Table(FirstCardsPile));
}

Node* GuidedCardLayer::tipsBubble(GuideStepText text) const
{
    bool isIntroduction = text == GuideStepText::None;
    if (!(isIntroduction ? stepConfig(GuideKind::Rescue, 0) : stepConfig(GuideKind::HowToPlay, m_step)))
        return nullptr;
    // The number is the value of the text, so Ace gives Guide1-1 and Deck gives Guide1-4.
    std::string textId = isIntroduction ? "Guide12" : format("Guide1-%d", int(text));
    return speechBubble("GuideLayer/textBG.png", guideText(textId), 1, TipsWidth, 0.6f);
}

void GuidedCardLayer::markHowToPlayDone()
{
    guideMark()->setDidGuideHowToPlay(true);
    markChanged();
}

// --- Hints

void GuidedCardLayer::guideStarAutoHints()
{
    if (getGameData()->getGameStatus() > GameStatus::Playing)
        return;
    layerIsLock();
    hintAfter(GuidedHint);
}

// With the setting off, the step's own hint stays.
void GuidedCardLayer::startAutoHints()
{
    // Also keeps hints away before the first step and once the deal is no longer being played.
    if (m_step == NotBegun || getGameData()->getGameStatus() > GameStatus::Playing)
        stopAutoHints();
    else if (appSetting()->getAutoHintsEnable())
        hintAfter(OwnHint);
}

// --- Touches

bool GuidedCardLayer::onTouchBegan(Touch* touch)
{
    // The table's own answer is dropped: taking every touch is what keeps it from whatever lies
    // below.
    CardLayer::onTouchBegan(touch);
    return true;
}

// The next step waits until the cards lie.
void GuidedCardLayer::onTouchEnded(Touch* touch)
{
    if (letsGo(touch))
        touchOperationEnd(checkOperationLawful(ownPoint(touch->getLocation())));
}

bool GuidedCardLayer::checkTouchedCardSprite_Top(Point point)
{
    // In the top row only the discard pile gives cards, so none can be taken back from a suit
    // pile.
    return layout().getTopStackIndexForTouch(point) == DiscardStack && CardLayer::checkTouchedCardSprite_Top(point);
}
