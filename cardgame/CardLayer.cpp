/*
 * Sets up the table for a deal, gives each valid card a sprite, plays the dealing and runs the row
 * of buttons. Piles and positions come from the model, and the layout turns them into places.
 * Sprites are kept by card index, so code that holds a card finds its sprite directly. The menus
 * are kept in one list, through which locking the table reaches them.
 */
#include "cardgame/CardLayer.h"

#include "cardgame/BottomItemSprite.h"
#include "data/AppSetting.h"
#include "data/NotificationNames.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/core/QVRandomHelper.h"
#include "framework/widgets/Placing.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// The chest lies over all that flies to and from the deck.
static constexpr int MarkerZ = 1, ButtonZ = 110, ChestZ = 125;
// Tags the fading of the button row and the chest, so that showing them again can stop it.
static constexpr int Fading = 1;
// Shares of a button's width: the three touch without a gap, and the lines lie on the seams.
static constexpr float ButtonSeam = 0.478f, LeftLine = 0.49f, RightLine = 0.492f;
// Seconds that a dealt card flies: in each row a little less, down to the shortest. And between two cards.
static constexpr float DealFlight = 0.23f, LessEachRow = 0.012f, ShortestDealFlight = 0.12f;
static constexpr float BetweenCards = 0.08f, BetweenCardsFromBelow = 0.05f, BetweenDeckCards = 0.02f;
// Seconds from the last card's start to the end of the dealing.
static constexpr float AfterDealing = 0.5f, AfterDealingFromBelow = 0.8f;
// Dealt from below: when the first top card turns over, how much later each next one, and the flight to the deck.
static constexpr float FirstTurn = 1.62f, BetweenTurns = 0.06f, FlightToDeck = 0.3f;
// Levels whose start is counted one by one.
static constexpr int FirstLevels = 10;

bool CardLayer::init(GameData* deal)
{
    if (!deal || !Layer::init())
        return false;
    setAnchor({ 0.5f, 0.5f });
    setIgnoresAnchor(false);
    m_deal = deal;
    // The layout comes before the markers, the cards and the top row, as all of them take their
    // places from it.
    m_layout = TableLayout(appSetting()->getLeftHandEnable());

    m_deckItem = put(DeckItemSprite::create(Callback(this, &CardLayer::deckItemAction))).on(addMenu(0));
    m_autoWinMenu = put(addMenu(ButtonZ)).hidden();
    if (!deal->getIsGuide() && VideoChest::isDue()) {
        // The delegate is looked up when the chest calls, because it is still null while the table
        // is being made.
        m_chest = VideoChest::create(deal->getCollectionID(), [this](GameVideoType type) {
            if (m_delegate)
                m_delegate->cardLayerDelegate_LuckySpin(type);
        });
        addChild(m_chest, ChestZ);
        // The chest is a menu too and must be in this list, or it would stay enabled while the
        // table is locked.
        m_menus.push_back(m_chest);
    }
    for (auto& marker : m_suitMarkers)
        marker = picture("GameLayer/suitStack.png").on(this, MarkerZ);
    for (CardStackIndex stack : TableStacks)
        picture("GameLayer/tableStack.png").on(this, MarkerZ).at(m_layout.getPosForIndex_Table(stack));

    // A guide's deal is laid out in its places even when it is new.
    if (deal->getGameStatus() == GameStatus::New && !deal->getIsGuide())
        initNewCardSprite();
    else
        initCardSprite();
    placeTopRow();
    showBotttomItemSprite();
    setTouchEnabled(true);
    observe(kCardThemesDidChanged, [this] { refreshTheme(); });
    return true;
}

// Its items are placed like the cards.
Menu* CardLayer::addMenu(int z)
{
    auto menu = put(Menu::create()).on(this, z).at(0, 0);
    m_menus.push_back(menu);
    return menu;
}

// Locks are not counted: after two of them a single unlock opens the table.
void CardLayer::layerIsLock()
{
    if (m_delegate)
        m_delegate->cardLayerDelegate_LayerIsLock();
    for (auto* menu : m_menus)
        menu->setEnabled(false);
    m_locked = true;
}

void CardLayer::layerIsUnlock()
{
    for (auto* menu : m_menus)
        menu->setEnabled(true);
    m_locked = false;
    // The delegate hears of it last, when the menus and the flag are already open. If it locks the
    // table again from here, that lock stays.
    if (m_delegate)
        m_delegate->cardLayerDelegate_LayerIsUnlock();
}

// --- Cards and their places

// Null for a card that does not exist; a faulty level may hold one.
CardSprite* CardLayer::addSprite(CardData* card, int position)
{
    int index = card->getCardIndex();
    // Cards have the indices 1 to 52, and slot 0 stays empty. Callers must expect null.
    if (index < 1 || index >= int(m_sprites.size()))
        return nullptr;
    card->setCollectionID(m_deal->getCollectionID());
    auto* sprite = CardSprite::create(card);
    sprite->setIsSaveFish(m_deal->getIsSaveFish() && !isSuitStack(card->getCardStackIndex()));
    // The order is stored in the sprite as well as given to the layer, so that it is still known
    // when a flight raises the sprite. The card at position 3 gets 13.
    sprite->setCardZOrder(CardZ + position);
    sprite->setLanded(Callback(this, &CardLayer::cardLanded));
    addChild(sprite, CardZ + position);
    m_sprites[index] = sprite;
    return sprite;
}

void CardLayer::initNewCardSprite()
{
    int level = m_deal->getLevelConfigID();
    QVFirebaseHelper::levelStart(level);
    // Level 3 posts "LevelStart_3" as well, while level 11 posts nothing more than the start
    // above.
    if (level >= 1 && level <= FirstLevels)
        QVFirebaseHelper::firebasePostEvents(format("LevelStart_%d", level).c_str());
    // Drawn once and kept, since the hiding of the cards here and the later dealing must agree on
    // the way.
    m_dealsFromBelow = QVRandomHelper::randomBool();
    eachCard([this](CardData* card, const CardStackData*, int position) {
        if (m_deal->getCollectionID())
            card->checkCanExistCollectionItem();
        if (auto sprite = put(addSprite(card, position)).at(m_layout.getPosForIndex_Deck()))
            sprite->setVisible(!m_dealsFromBelow);
    });
}

void CardLayer::initCardSprite()
{
    eachCard([this](CardData* card, const CardStackData* pile, int position) {
        if (auto sprite = put(addSprite(card, position)).at(m_layout.getPosForIndex(pile, position)))
            sprite->checkShowIconSprite();
    });
}

// A card without a sprite gives the zero point, which cannot be told from a sprite that lies
// there.
Point CardLayer::getPosForCardData(int cardIndex) const
{
    auto* sprite = getCardSpriteForIndex(cardIndex);
    return sprite ? sprite->getPosition() : Point {};
}

// Reads the model and not the sprite, so it gives where the card belongs even while it flies. The
// card's stack index must name the pile that holds it.
Point CardLayer::placeOf(const CardData* card) const
{
    auto* pile = m_deal->getCardStackData(card->getCardStackIndex());
    return m_layout.getPosForIndex(pile, pile->getCardIndexInArray(card));
}

void CardLayer::cardLanded(CardSprite* sprite)
{
    Point place = placeOf(sprite->getCardData());
    // This also catches a change of hand during a flight, since changeLeftHandedMode leaves busy
    // sprites alone. The rolling waits for a landing in the right place.
    if (sprite->getPosition() != place)
        sprite->regertNormalMoveToTargetStack(place);
    else
        sprite->showCardRollingAction();
}

void CardLayer::placeTopRow()
{
    m_deckItem->setPosition(m_layout.getPosForIndex_Deck());
    if (m_chest)
        m_chest->setDeckPlace(m_layout.getPosForIndex_Deck());
    // The subtraction turns a stack into an index from 0, which relies on the suit stacks being
    // numbered without gaps.
    for (CardStackIndex stack : SuitStacks)
        put(m_suitMarkers[stack - SuitStacks[0]]).at(m_layout.getPosForIndex_Suit(stack));
}

void CardLayer::changeLeftHandedMode()
{
    if (m_layout.isLeftHanded() == appSetting()->getLeftHandEnable())
        return;
    m_layout = TableLayout(appSetting()->getLeftHandEnable());
    restartAutoHints();
    placeTopRow();
    for (auto& sprite : m_sprites) {
        // Only resting cards jump to the new side. The others are sent on by cardLanded, which
        // asks the new layout.
        if (!sprite || !sprite->isIdle())
            continue;
        sprite->stopAllActions();
        sprite->setPosition(placeOf(sprite->getCardData()));
    }
}

void CardLayer::refreshTheme()
{
    restartAutoHints();
    for (auto& sprite : m_sprites) {
        if (sprite)
            sprite->checkRefreshView();
    }
}

// --- Dealing

float CardLayer::startDealCardsAction()
{
    return m_dealsFromBelow ? cardDealActionBottomMid() : cardDealActionNormal();
}

// Row by row, with the place that each card goes to and the length of its flight.
template <class F> void CardLayer::eachDealtCard(F&& deal)
{
    for (int row = 0; row < int(TableStacks.size()); ++row) {
        // Row 3 flies for 0.194 seconds. The lower limit would first count at row 10, where the
        // sum gives 0.11.
        float flight = std::max(DealFlight - LessEachRow * float(row), ShortestDealFlight);
        for (int i = 0; i < int(TableStacks.size()); ++i) {
            // From below they come in a line that swings to the right and back.
            CardStackIndex stack = m_dealsFromBelow && row % 2 ? 6 - i : i;
            auto* pile = m_deal->getCardStackData(stack);
            auto* card = pile->getCard(row);
            auto* sprite = card ? getCardSpriteForIndex(card->getCardIndex()) : nullptr;
            // A pile that is too short for this row is passed over without a call, so it leaves no
            // pause in the dealing.
            if (sprite)
                deal(sprite, m_layout.getPosForIndex(pile, row), flight);
        }
    }
}

// With 28 cards the last one starts at 2.16 seconds and the answer is 2.74, as the delay already
// holds one gap beyond that start.
float CardLayer::cardDealActionNormal()
{
    float delay = 0;
    eachDealtCard([&](CardSprite* sprite, Point place, float flight) {
        sprite->dealCardsMoveAction(delay, flight, place);
        delay += BetweenCards;
    });
    return delay + AfterDealing;
}

float CardLayer::cardDealActionBottomMid()
{
    // Moves the card from the deck, where initNewCardSprite has put it, to the starting point in
    // the middle of the button row, smaller and half transparent.
    auto gather = [](CardSprite* sprite) {
        sprite->setPosition({ windowSize().width / 2, TableLayout::buttonsY() });
        sprite->setOpacity(130);
        sprite->setScale(0.8f);
    };
    float delay = 0;
    eachDealtCard([&](CardSprite* sprite, Point place, float flight) {
        gather(sprite);
        // The top cards turn over together, from the left, once all lie there.
        auto* card = sprite->getCardData();
        // The time depends on the pile and not on the card's own start: pile 3 gets 1.62 + 0.18 =
        // 1.8 seconds. Cards that lie face down get 0.
        float turnDelay = card->getIsFaceUp() ? FirstTurn + BetweenTurns * float(card->getCardStackIndex()) : 0;
        sprite->dealCardsMoveActionBottomMid(delay, flight, turnDelay, place);
        delay += BetweenCardsFromBelow;
    });
    // The delay runs on, so the deck's cards follow those of the table. With 28 on the table and
    // 24 in the deck, the answer is 1.4 + 0.48 + 0.8 = 2.68 seconds.
    for (const auto& card : m_deal->getCardStackData(DeckStack)->getCardsArray()) {
        auto* sprite = getCardSpriteForIndex(card->getCardIndex());
        if (!sprite)
            continue;
        gather(sprite);
        // Their way leads over the table.
        sprite->setZ(CardSprite::FlyingZ + sprite->getCardZOrder());
        sprite->dealCardsMoveActionBottomMid(delay, FlightToDeck, 0, m_layout.getPosForIndex_Deck());
        delay += BetweenDeckCards;
    }
    playSound(SoundEffect::CardDealFromMiddle);
    return delay + AfterDealingFromBelow;
}

// --- The buttons below the cards

void CardLayer::showBotttomItemSprite()
{
    // The row is still null on the first call, which comes from init, and the chest is null in a
    // deal without one.
    for (Menu* shown : { m_bottomRow, static_cast<Menu*>(m_chest) }) {
        if (!shown)
            continue;
        // The fading must stop before the opacity is set, or it would go on and make the row
        // vanish again.
        shown->stopAction(Fading);
        shown->setOpacity(255);
        shown->setVisible(true);
    }
    // The row is built once; later calls only bring it back.
    if (m_bottomRow)
        return;
    m_bottomRow = addMenu(0);
    auto item = [&](BottomItemType type, void (CardLayer::*pressed)()) {
        return put(BottomItemSprite::create(type, Callback(this, pressed))).on(m_bottomRow);
    };
    // A button that could not be made counts as having no width, so the places of the others can
    // still be worked out.
    auto widthOf = [](const Node* node) { return node ? node->getContentSize().width : 0; };
    float middle = windowSize().width / 2, y = TableLayout::buttonsY();
    auto hints = item(BottomItemType::Hints, &CardLayer::hintsItemAction).at(middle, y);
    auto newGame = item(BottomItemType::NewGame, &CardLayer::newGameItemAction);
    auto undo = item(BottomItemType::Undo, &CardLayer::undoItemAction);
    // The middle button comes first, as its width decides where its neighbours and the lines go.
    float width = widthOf(hints);
    // With buttons 100 wide and the middle at 200, this one goes to 102.2 and Undo to 297.8. A
    // seam share just under one half makes neighbours overlap by 2.2, and the lines at 151 and
    // 249.2 fall within these overlaps.
    newGame.at(middle - width / 2 - ButtonSeam * widthOf(newGame), y);
    undo.at(middle + width / 2 + ButtonSeam * widthOf(undo), y);
    picture("BottomLayer/line.png").on(m_bottomRow).at(middle - LeftLine * width, y);
    picture("BottomLayer/line.png").on(m_bottomRow).at(middle + RightLine * width, y);
}

// Takes the buttons away at once, where fadeOutBottomItemAction needs half a second. Both are
// undone by showBotttomItemSprite. The row must have been built before.
void CardLayer::hiddenBottomItemSprite()
{
    m_bottomRow->setVisible(false);
    put(m_chest).hidden();
}

void CardLayer::fadeOutBottomItemAction()
{
    m_bottomRow->run(fadeOut(0.5).tagged(Fading));
    if (m_chest)
        m_chest->run(fadeOut(0.5).tagged(Fading));
}

// Changes nothing on the table itself; what follows is up to the delegate, if there is one.
void CardLayer::newGameItemAction()
{
    playSound(SoundEffect::Button);
    if (m_delegate)
        m_delegate->cardLayerDelegate_DisplayPauseLayer();
}
