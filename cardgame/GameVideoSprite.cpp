/*
 * Builds one of three buttons in init, according to its type. The pictures hang on the button, and
 * the wheel and the pointer repeat their movements forever without another call.
 */
#include "cardgame/GameVideoSprite.h"

#include "kit/Motions.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

void GameVideoSprite::init(GameVideoType type, Callback pressed)
{
    ShrinkingItem::init({ 130_px, 130_px }, std::move(pressed));
    m_type = type;
    // A value outside the three types leaves a button without pictures that can still be pressed.
    if (type == GameVideoType::LuckySpin)
        addLuckySpin();
    else if (type == GameVideoType::FreeCoins)
        addFreeCoins();
    else if (type == GameVideoType::CollectionMultiple)
        addCollectionMultiple();
}

void GameVideoSprite::addLuckySpin()
{
    picture("BottomLayer/luckySpinBg.png").on(this).centred();
    // Two whole turns in 3 seconds end at the angle they began with, so the repetition does not
    // show.
    picture("BottomLayer/luckySpinCircle.png")
        .on(this)
        .at(getContentSize().centre() + authored(Point { 1, 1 }))
        .run(forever(sequence(rotateBy(3, 720).eased(backInOut), wait(0.2))));
    picture("BottomLayer/luckySpinPointer.png")
        .on(this)
        .at(getContentSize().width / 2, getContentSize().height - 11_px)
        .anchor(0.5f, 0.72f);
}

void GameVideoSprite::addFreeCoins()
{
    rig("GameEffect/VideoGold/VideoGold").on(this).centred();
    redPoint().on(this).within(0.9f, 0.75f);
}

void GameVideoSprite::addCollectionMultiple()
{
    auto dial = picture("BottomLayer/collectionBG.png").on(this).centred().run(nod());
    // Both pointers hang on the dial and are placed by its size, so without it there is nothing to
    // add.
    if (!dial)
        return;
    auto [width, height] = dial->getContentSize();
    picture("BottomLayer/collectionPointer.png")
        .on(dial, 2)
        .at(width / 2 - 0.5f, 0.32f * height)
        .anchor(0.5f, 0.2f)
        .run(forever(sequence(rotateTo(0.75, 75).eased(sineInOut), rotateTo(0.75, -75).eased(sineInOut))));
    picture("BottomLayer/collectionRedPointer.png").on(dial, 2).at(width / 2, 0.33f * height);
}
