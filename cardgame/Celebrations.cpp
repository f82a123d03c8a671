/*
 * Sends the cards of a won deal off in one of five ways. Each function builds a whole sequence of
 * steps per card or butterfly, starts them all in the same call and staggers them by the wait at
 * the front. It answers the length of the longest sequence, so that a caller can wait for the end.
 * Places come from the window and the table's layout. The spade removes its cards at the end and
 * butterflies remove themselves, while the cards that they replace stay hidden on the table.
 */
#include "cardgame/Celebrations.h"

#include "cardgame/ButterflySprite.h"
#include "cardgame/CardMoveCircle.h"
#include "data/GameConfig.h"
#include "framework/core/QVRandomHelper.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

#include <ranges>

using namespace quorvane;
using namespace stage;

static Step raiseTo(CardSprite* card, int z)
{
    // Wrapped in a step, so the height changes when the sequence gets here and not while it is
    // being built.
    return call([=] { card->setZ(z); });
}

// Pile by pile, kings first; called with the card and its turn from 0 to 51.
template <class F> static void inTurn(const WonCards& cards, F&& visit)
{
    int turn = 0;
    for (const auto& pile : cards.piles) {
        // The piles hold aces first, hence the reversal. With full piles the first king has turn
        // 0, its ace 12 and the next king 13.
        for (auto* card : pile | std::views::reverse)
            visit(card, turn++);
    }
}

// --- A spade, drawn by the cards twice over

static constexpr float SpadeStagger = 0.022f;
// From a point below the middle of the screen.
static constexpr Point SpadeOutline[] = { { 0, 198 }, { -7, 189 }, { -21, 169 }, { -41, 149 }, { -55, 130 },
    { -74, 112 }, { -89, 96 }, { -106, 79 }, { -120, 62 }, { -134, 44 }, { -148, 24 }, { -156, 2.5f }, { -159, -20.6f },
    { -153, -44 }, { -142, -65 }, { -123, -84 }, { -106, -94 }, { -84, -96 }, { -66, -88 }, { -50, -76 }, { -31, -68 },
    { -26, -89 }, { -37, -113 }, { -43, -135 }, { -50, -156 }, { -50, -168 }, { -24, -168 }, { 0, -168 }, { 24, -168 },
    { 50, -168 }, { 43, -135 }, { 37, -113 }, { 26, -89 }, { 31, -68 }, { 50, -76 }, { 66, -88 }, { 84, -96 },
    { 106, -94 }, { 123, -84 }, { 142, -65 }, { 153, -44 }, { 159, -20.6f }, { 156, 2.5f }, { 148, 24 }, { 134, 44 },
    { 120, 62 }, { 106, 79 }, { 89, 96 }, { 74, 112 }, { 55, 130 }, { 41, 149 }, { 21, 169 }, { 0, 198 } };

float gameSuccessSpadeAction(const WonCards& cards)
{
    std::vector<Point> outline;
    // Moves the outline 35 below the middle of the window; its tip at 198 ends up 163 above that
    // middle.
    for (Point p : SpadeOutline)
        outline.push_back(windowCentre() + Point { p.x, p.y - 35 });
    double end = 0;
    inTurn(cards, [&](CardSprite* card, int turn) {
        // 52 starts 0.022 seconds apart take 1.144 seconds, almost the 1.15 of one lap, so the
        // cards spread round the whole outline. Its last point is its first, which lets the second
        // lap join on without a leap.
        Step way = sequence(wait(SpadeStagger * float(turn)), together(moveTo(0.2, outline[0]), scaleTo(0.2, 0.6f)),
            raiseTo(card, 20 + card->getCardStackIndex()), repeat(2, pathThrough(1.15, outline, 1)), fadeOut(0.05),
            removeSelf());
        card->run(way);
        // No maximum is needed: only the first wait differs, and it grows with the turn, so the
        // last card visited ends last.
        end = way->length();
    });
    return float(end);
}

// --- The four suits change places round a diamond

float gameSuccessDiamonds(const WonCards& cards)
{
    auto [width, height] = windowSize();
    float side = 0.6f * gameConfig()->getCardSize().width;
    // Top, right, bottom, left.
    const Point corners[4] { { width / 2, height / 2 + width / 2 }, { width - side, height / 2 },
        { width / 2, height / 2 - width / 2 }, { side, height / 2 } };
    bool clockwise = QVRandomHelper::randomBool();
    float stagger = clockwise ? 0.05f : 0.07f;
    constexpr float Gathered = 1.22f;
    double end = 0;
    for (int pile = 0; pile < 4; ++pile) {
        auto corner = [&](int further) { return corners[(pile + further) % 4]; };
        // Both ways round end in the pile's own corner, where the second lap begins. The remainder
        // keeps the corners in range: pile 3 finds corner(2) at index 1.
        std::vector<Point> round { corner(clockwise ? 1 : 0), corner(2), corner(3), corner(0) };
        float turn = 0;
        for (auto* card : cards.piles[pile]) {
            float start = 0.01f * turn;
            // The second wait takes back the first, so a card sets off round the diamond at 1.22
            // seconds plus its stagger. Clockwise, turn 12 gives 0.12 + 0.7 + 1.0 = 1.82. The
            // stagger must stay above 0.01, or that wait could shrink below zero in a long pile.
            Step way = sequence(wait(start), moveTo(0.7, corner(0)).eased(sineOut),
                wait(Gathered - 0.7f - start + stagger * turn), repeat(2, pathThrough(2, round, 1)), wait(0.6),
                moveTo(0.7, cards.layout.getPosForIndex_Deck()).eased(sineIn));
            card->run(way);
            end = std::max(end, way->length());
            ++turn;
        }
    }
    // Run by the table, so that each sound is heard once and not per card: at the start, and as
    // the first cards leave their corners.
    cards.table->run(sequence(sound(SoundEffect::SingleCardDeal), wait(Gathered), sound(SoundEffect::SingleCardDeal)));
    return float(end);
}

// --- Card after card bounces out of the screen

static constexpr float BounceSpeed = 700;

// From the card's place in the top row, until it is out of sight.
static std::vector<Step> bounces(Point from, const TableLayout& layout)
{
    auto [width, height] = gameConfig()->getCardSize();
    // Left-handed tables send the cards out on the left, others on the right.
    float onwards = layout.isLeftHanded() ? -width : width;
    Point spot { from.x + onwards, height / 2 };
    std::vector<Step> jumps { jumpTo(from.distanceTo(spot) / BounceSpeed, spot, 300, 1) };
    float jump = 0.7f * layout.topRow().centre().y;
    // Each landing lies one and a half card widths further on, so the loop ends once the card's
    // middle is half a width past the edge. The first jump is there in any case, and the caller
    // relies on it.
    while (spot.x > -width / 2 && spot.x < windowSize().width + width / 2) {
        spot.x += 1.5f * onwards;
        // Takes the way as a straight line, one jump across and two jump heights up and down, so
        // that lower bounces are also shorter in time.
        float way = Point { 1.5f * width, spot.y - 2 * jump }.length();
        jumps.push_back(jumpTo(way / BounceSpeed, spot, jump, 1));
        jump *= 0.8f;
    }
    return jumps;
}

float gameSuccessSingleJump(const WonCards& cards)
{
    constexpr float Stagger = 0.05f;
    float launched = 0, pause = 0;
    double end = 0;
    for (int pile = 0; pile < 4; ++pile) {
        double firstJump = 0;
        for (auto* card : cards.piles[pile] | std::views::reverse) {
            auto jumps = bounces(card->getPosition(), cards.layout);
            firstJump = jumps[0]->length();
            // The stagger runs on through all piles, while the pause is shared by the cards of one
            // pile.
            Step way = sequence(wait(launched + pause), raiseTo(card, card->getCardZOrder() + 2), sequence(jumps));
            card->run(way);
            end = std::max(end, way->length());
            launched += Stagger;
        }
        cards.table->run(sequence(wait(launched + pause), sound(SoundEffect::CardDeal)));
        // Replaces the last pause instead of adding to it: 1.1 first jumps before the second pile,
        // 2.2 before the third, 3.3 before the fourth.
        pause = 1.1f * float(pile + 1) * float(firstJump);
    }
    return float(end);
}

// --- Two cards each become a butterfly

static Step flutterTo(double seconds, Point place)
{
    return together(moveTo(seconds, place), rotateTo(seconds, QVRandomHelper::randomFloatBetween(-90, 90)));
}

// Anywhere on the screen up to a height.
static Point somewhere(float highest)
{
    Size card = gameConfig()->getCardSize();
    return { QVRandomHelper::randomFloatBetween(card.width / 2, windowSize().width - card.width / 2),
        QVRandomHelper::randomFloatBetween(card.height / 2, highest) };
}

static Point somewhereOutside()
{
    auto [width, height] = windowSize();
    Size card = gameConfig()->getCardSize();
    bool far = QVRandomHelper::randomBool();
    if (QVRandomHelper::randomBool())
        return { QVRandomHelper::randomFloatBetween(0, width), far ? height + card.height : -card.height };
    // A whole card size past the edge, measured at the middle, so that even something as big as a
    // card is out of sight.
    return { far ? width + card.width : -card.width, QVRandomHelper::randomFloatBetween(0, height) };
}

// For two neighbours in the top row.
static ButterflySprite* becomeButterfly(const WonCards& cards, CardSprite* left, CardSprite* right, int z)
{
    // A left-handed table mirrors the top row, so the pile given as left lies on the right.
    if (cards.layout.isLeftHanded())
        std::swap(left, right);
    auto* butterfly = ButterflySprite::create(left->getCardData(), right->getCardData());
    left->setVisible(false);
    right->setVisible(false);
    butterfly->setPosition(left->getPosition().towards(right->getPosition(), 0.5f));
    cards.table->addChild(butterfly, z);
    return butterfly;
}

float gameSuccessButterfly(const WonCards& cards)
{
    constexpr float Stagger = 0.4f;
    float low = cards.layout.topRow().centre().y * 0.8f;
    float high = windowSize().height - gameConfig()->getCardSize().height / 2;
    auto pause = [] { return wait(QVRandomHelper::randomFloatBetween(0.3f, 0.5f)); };
    double end = 0;
    for (int pair = 0; pair < King; ++pair) {
        // Both butterflies of a pair leave through the same place.
        Point exit = somewhereOutside();
        for (bool first : { true, false }) {
            const auto &left = cards.piles[first ? 0 : 2], &right = cards.piles[first ? 1 : 3];
            if (pair >= int(std::min(left.size(), right.size())))
                continue;
            auto* butterfly = becomeButterfly(cards, left[pair], right[pair], 12 + pair);
            // All butterflies are there from the start. The highest pair lies on top and waits for
            // nothing; each pair below it waits 0.4 seconds longer.
            Step start
                = sequence(wait(Stagger * float(King - 1 - pair)), call([butterfly] { butterfly->startFlyAction(); }),
                    wait(0.5), together(flutterTo(0.7, somewhere(low)), scaleTo(0.7, 0.4f)));
            Step flight = first ? sequence(pause(), flutterTo(0.4, somewhere(high)), wait(0.3), flutterTo(0.4, exit))
                                : sequence(wait(0.3), flutterTo(0.7, somewhere(high)), pause(), flutterTo(0.7, exit));
            Step way = sequence(start, flight, removeSelf());
            butterfly->run(way);
            // The pauses are random and the two flights differ in length, so the last one made
            // need not be the last to end.
            end = std::max(end, way->length());
        }
    }
    return float(end);
}

// --- A ring of cards

float gameSuccessCircleAction(const WonCards& cards)
{
    constexpr float Stagger = 0.018f, Radius = 170;
    Point centre = windowCentre() - Point { 0, 40 };
    double end = 0;
    inTurn(cards, [&](CardSprite* card, int turn) {
        // Turn 51 starts after 0.918 seconds, about half of the 1.8 spent on the circle. Heights
        // fall from 74 to 23, which keeps earlier cards above later ones, and the last step sets
        // each card upright at the deck.
        Step way = sequence(wait(Stagger * float(turn)), moveTo(0.2, centre + Point { 0, Radius }),
            raiseTo(card, 74 - turn), CardMoveCircle::create(1.8, centre, Radius, !cards.layout.isLeftHanded()),
            together(moveTo(0.2, cards.layout.getPosForIndex_Deck()), rotateTo(0.2, 0)));
        card->run(way);
        end = way->length();
    });
    return float(end);
}
