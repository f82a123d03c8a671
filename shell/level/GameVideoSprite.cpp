/*
 * Makes a menu item whose moving picture depends on the type it is given. init creates an image
 * node, lets one builder fill it and hands it with the callback to PictureItem. The motions loop
 * on the parts inside, while pressing scales the whole item.
 */
#include "shell/level/GameVideoSprite.h"

#include "data/GameConfig.h"
#include "framework/core/QVResValues.h"
#include "framework/widgets/Placing.h"
#include "stage/actions/Actions.h"
#include "stage/skeleton/SkeletonNode.h"

using namespace quorvane;
using namespace stage;

bool GameVideoSprite::init(GameVideoType type, Callback pressed)
{
    m_type = type;
    auto* image = Node::create();
    // Set before the builders run, because they place their parts by this size. A type without a
    // builder leaves the square empty.
    image->setContentSize({ 130_px, 130_px });
    image->setCascadesOpacity(true);
    if (type == GameVideoType::LuckySpin)
        addLuckySpin(image);
    else if (type == GameVideoType::FreeCoins)
        addFreeCoins(image);
    else if (type == GameVideoType::CollectionMultiple)
        addCollectionMultiple(image);
    setCascadesOpacity(true);
    return PictureItem::init(image, nullptr, nullptr, std::move(pressed));
}

static void runOn(Node* node, const Step& step)
{
    // A picture that could not be loaded costs only its motion.
    if (node)
        node->run(forever(step));
}

// Draws the eye now and then.
static Step nod()
{
    // Ends at scale 1, where the next round begins, so the loop has no jump. One round takes 3 + 4
    // x 0.15 = 3.6 seconds.
    return sequence(wait(3), scaleTo(0.15, 1.2f), scaleTo(0.15, 0.95f), scaleTo(0.15, 1.03f), scaleTo(0.15, 1));
}

void GameVideoSprite::addLuckySpin(Node* image)
{
    picture("BottomLayer/luckySpinBg.png").on(image).centred();
    auto wheel
        = picture("BottomLayer/luckySpinCircle.png").on(image).at(image->bounds().centre() + authored(Point { 1, 1 }));
    picture("BottomLayer/luckySpinPointer.png")
        .on(image)
        .at(image->getContentSize().width / 2, image->getContentSize().height - 11_px)
        .anchor(0.5f, 0.72f);
    // 720 degrees are two whole turns, so every round leaves the wheel as it found it.
    runOn(wheel, sequence(rotateBy(3, 720).eased(backInOut), wait(0.2)));
}

void GameVideoSprite::addFreeCoins(Node* image)
{
    auto coins = put(SkeletonNode::create("GameEffect/VideoGold/VideoGold.json", "GameEffect/VideoGold/VideoGold.atlas",
                         gameConfig()->getAnimationScale()))
                     .on(image)
                     .centred();
    if (coins)
        coins->setAnimation("idle", true);
    runOn(picture("CommonResources/redPoint.png").on(image).within(0.9f, 0.75f), nod());
}

void GameVideoSprite::addCollectionMultiple(Node* image)
{
    auto dial = picture("BottomLayer/collectionBG.png").on(image).centred();
    if (!dial)
        return;
    auto [width, height] = dial->getContentSize();
    // A child of the dial, so it nods along with it. The low anchor is the point about which the
    // needle turns.
    auto needle = picture("BottomLayer/collectionPointer.png")
                      .on(dial, 2)
                      .at(width / 2 - 0.5f, 0.32f * height)
                      .anchor(0.5f, 0.2f);
    picture("BottomLayer/collectionRedPointer.png").on(dial, 2).at(width / 2, 0.33f * height);
    runOn(dial, nod());
    // The first swing starts from upright; after that each one covers 150 degrees, from one side
    // to the other.
    runOn(needle, sequence(rotateTo(0.75, 75).eased(sineInOut), rotateTo(0.75, -75).eased(sineInOut)));
}

void GameVideoSprite::selected()
{
    PictureItem::selected();
    // Scales the item and not the image inside, so it does not disturb the nodding parts.
    setScale(0.92f);
}

void GameVideoSprite::unselected()
{
    PictureItem::unselected();
    setScale(1);
}
