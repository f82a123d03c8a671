/*
 * Builds the image of a video button by its type, a lucky wheel, free coins or a collection dial,
 * and hands it to PictureItem. The wheel and the dial's pointer run endless actions, so nothing
 * has to drive them afterwards.
 */
#include "cardgame/table/GameVideoSprite.h"

#include "kit/Motions.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

bool GameVideoSprite::init(GameVideoType type, Callback pressed)
{
    m_type = type;
    auto* image = Node::create();
    image->setContentSize({ 130_px, 130_px });
    image->setCascadesOpacity(true);
    if (type == GameVideoType::LuckySpin)
        addLuckySpin(image);
    else if (type == GameVideoType::FreeCoins)
        addFreeCoins(image);
    else if (type == GameVideoType::CollectionMultiple)
        addCollectionMultiple(image);
    // Opacity must cascade here and in the image, or a fade of the button would not reach its
    // pictures.
    setCascadesOpacity(true);
    return PictureItem::init(image, nullptr, nullptr, std::move(pressed));
}

void GameVideoSprite::addLuckySpin(Node* image)
{
    picture("BottomLayer/luckySpinBg.png").on(image).centred();
    // Two full turns in 3 seconds and a rest of 0.2, again and again.
    picture("BottomLayer/luckySpinCircle.png")
        .on(image)
        .at(image->bounds().centre() + authored(Point { 1, 1 }))
        .run(forever(sequence(rotateBy(3, 720).eased(backInOut), wait(0.2))));
    picture("BottomLayer/luckySpinPointer.png")
        .on(image)
        .at(image->getContentSize().width / 2, image->getContentSize().height - 11_px)
        .anchor(0.5f, 0.72f);
}

void GameVideoSprite::addFreeCoins(Node* image)
{
    rig("GameEffect/VideoGold/VideoGold").on(image).centred();
    redPoint().on(image).within(0.9f, 0.75f);
}

void GameVideoSprite::addCollectionMultiple(Node* image)
{
    // Both pointers hang on the dial and move with it, so without the dial there is nothing to
    // add.
    auto dial = picture("BottomLayer/collectionBG.png").on(image).centred().run(nod());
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
