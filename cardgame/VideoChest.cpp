/*
 * Counts draws until a chest appears on the deck and opens, then turns it into the button of a
 * rewarded video. The owner supplies the deck and button places and reports draws; countDraw()
 * drives the rest through open() and showButton(). m_button is set only after the button's flight,
 * so until then a new resting place is merely remembered in m_rest.
 */
#include "cardgame/VideoChest.h"

#include "ads/QVAdController.h"
#include "cardgame/GameVideoSprite.h"
#include "data/GameUser.h"
#include "framework/core/QVRandomHelper.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Spins of the lucky wheel that a day offers by this way.
static constexpr int MostSpins = 4;
// After so many draws it opens; it appears one draw before.
static constexpr int FewestDraws = 3, MostDraws = 7;
// Seconds of its animation until the lid is up, and from then to its end.
static constexpr double Opening = 0.56, StandingOpen = 0.44;
static constexpr int Gliding = 1;

// The -1 that open() writes is not due, and neither is 0 or an odd count.
bool VideoChest::isDue()
{
    int wins = gameUser()->getPlayCount();
    return wins > 0 && wins % 2 == 0 && QVAdController::isVideoAdAvailable();
}

void VideoChest::init(bool collects, Pressed pressed)
{
    Menu::init();
    setPosition({});
    m_collects = collects;
    m_pressed = std::move(pressed);
    m_drawsLeft = QVRandomHelper::randomIntBetween(FewestDraws, MostDraws);
}

void VideoChest::setDeckPlace(Point place)
{
    m_deck = place;
    put(m_chest.get()).at(place);
}

void VideoChest::setButtonPlace(Point place)
{
    // The place is stored even without a button, because showButton() aims at it.
    if (std::exchange(m_rest, place) == place || !m_button)
        return;
    m_button->stopAction(Gliding);
    m_button->run(moveTo(0.25, place).eased(sineOut).tagged(Gliding));
}

void VideoChest::countDraw(int cardsLeft)
{
    // A draw that leaves fewer than two cards does not count. Starting from 3, the first draw
    // leaves 2, the second shows the chest at 1 and the third opens it at 0.
    if (m_drawsLeft == 0 || cardsLeft < 2)
        return;
    --m_drawsLeft;
    if (m_drawsLeft == 1) {
        m_chest = rig("GameEffect/BoxOpen/BoxOpen", nullptr).on(this).at(m_deck).cascadingOpacity();
    } else if (m_drawsLeft == 0) {
        open();
    }
}

void VideoChest::open()
{
    gameUser()->setPlayCount(-1);
    if (m_chest)
        m_chest->setAnimation("active", false);
    run(sequence(wait(Opening), call([this] { showButton(); }), wait(StandingOpen), call([this] {
        removeChild(m_chest);
        m_chest = nullptr;
    })));
}

// Once the spin count passes MostSpins, the wheel drops out. Before that, a deal with items gets
// CollectionMultiple about half the time, and the coin flip shares out the rest.
GameVideoType VideoChest::chooseVideo() const
{
    using enum GameVideoType;
    bool even = QVRandomHelper::randomBool();
    if (gameUser()->getLuckySpinCount() > MostSpins)
        return m_collects && even ? CollectionMultiple : FreeCoins;
    if (m_collects && QVRandomHelper::randomIntBetween(0, 100) >= 51)
        return CollectionMultiple;
    return even ? LuckySpin : FreeCoins;
}

// The button jumps out of the chest, shows itself in the middle and goes to its corner.
void VideoChest::showButton()
{
    GameVideoType type = chooseVideo();
    auto* button = GameVideoSprite::create(type, [=, this](Object* pressed) {
        playSound(SoundEffect::Button);
        as<Node>(pressed)->setVisible(false);
        m_pressed(type);
    });
    put(button).on(this, 1).at(m_deck + Point { 0, 2 }).opacity(0).scale(0.3f);
    button->setEnabled(false);
    // m_rest may have changed during the flight. Putting the aimed place back first lets
    // setButtonPlace() see the difference and glide; without a change it returns at once.
    auto arrived = [=, this, aimedAt = m_rest] {
        button->setEnabled(true);
        m_button = button;
        // A pile may have grown meanwhile.
        setButtonPlace(std::exchange(m_rest, aimedAt));
    };
    button->run(sequence(together(scaleTo(0.2, 0.8f), fadeIn(0.2)).eased(sineIn), wait(0.1),
        together(jumpTo(0.4, windowCentre(), 200, 1).eased(sineIn), scaleTo(0.4, 1.2f)), scaleTo(0.15, 1.14f),
        scaleTo(0.15, 1.2f), wait(0.4), together(moveTo(0.4, m_rest).eased(sineOut), scaleTo(0.4, 1)), call(arrived)));

    flash(GameAnimationType::GoldChange, "active", 0.8).on(this).at(m_deck).scale(1.2f);
}
