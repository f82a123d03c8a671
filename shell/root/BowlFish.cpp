/*
 * Keeps the fish of the shown bowl crossing the window in a loop. createNewFishSpriteForData()
 * makes a sprite and starts swim(), whose end calls createNewFishSprite(); that brings in a
 * waiting fish or sends the same one across again. Food breaks into the loop by stopping the
 * crossing, and eat() leads back into it. The bowl's display count and its pool of waiting slots
 * have to change together with the sprites, which is why a fish that leaves during the loop goes
 * through remove().
 */
#include "shell/root/BowlFish.h"

#include "framework/core/QVRandomHelper.h"
#include "framework/widgets/QVSpeed.h"
#include "kit/Motions.h"
#include "shell/root/BowlLayers.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr int InView = FishbowlData::FishInView;
// A bought fish joins the others while its presentation ends.
static constexpr double Presentation = 4.3, JoinsAfter = 3.5;
static constexpr Point PresentedOffCentre { 50, 0 };
// Among so many hungry fish some let the food pass.
static constexpr size_t Crowd = 6;
static constexpr int MostSentToFood = 7;
// Within which a fish has the food at its mouth, and within which the others gather.
static constexpr float FoodSize = 10, Gathering = 60;

static float between(float low, float high) { return QVRandomHelper::randomFloatBetween(low, high); }
static bool coin() { return QVRandomHelper::randomBool(); }

std::vector<FishSprite*> BowlFish::sprites() const
{
    std::vector<FishSprite*> found;
    for (int slot = 1; slot <= FishbowlData::FishSlots; ++slot) {
        if (auto* fish = spriteAt(slot))
            found.push_back(fish);
    }
    return found;
}

// Compares the records, not just the slot numbers: after a sale the slot may hold another fish,
// and the sprite of the old one must then count as a stranger.
bool BowlFish::livesHere(const FishData* fish) const
{
    return m_bowl && fish && m_bowl->getFishDataForKey(fish->getFishRankIndex()) == fish;
}

void BowlFish::hiddenAllFishSprite()
{
    for (auto* fish : sprites())
        fish->removeFromParent();
    // Timers of bought fish may still be running. They look for their fish in this list and do
    // nothing when it is gone.
    m_arriving.clear();
    if (m_bowl)
        m_bowl->removeAllRandomFishIndex();
}

void BowlFish::showAllFishSprite(FishbowlData* bowl)
{
    // Must come before m_bowl changes, since it empties the pool of the bowl that is being left.
    if (bowl != m_bowl)
        hiddenAllFishSprite();
    m_bowl = bowl;
    m_arriving.clear();
    if (!bowl)
        return;
    for (auto* fish : sprites()) {
        if (!livesHere(fish->getFishData()))
            fish->removeFromParent();
    }
    bowl->resetAllRandomFishIndex();
    // Fish that go on swimming are taken out of the freshly reset pool and counted, so that the
    // loop below fills only the places that remain.
    for (auto* fish : sprites()) {
        bowl->removeRandomFishForIndex(fish->getFishRankIndex());
        bowl->addDisplayFishCount(1);
    }

    // Of a few each one, wherever its slot; of more those that chance chooses.
    float delay = 0;
    for (int place = 1; place <= FishbowlData::FishSlots && bowl->getDisplayFishCount() < InView; ++place) {
        int slot = bowl->getAllFishCounts() > InView ? bowl->getRandomFishRankIndex() : place;
        if (auto* fish = bowl->getFishDataForKey(slot)) {
            createNewFishSpriteForData(fish, delay);
            // The delays add up: with draws of 1 and 0.5 the first three fish enter after 0, 1 and
            // 1.5 seconds.
            delay += between(0.3f, 2);
        }
    }
}

void BowlFish::createNewFishSpriteForData(FishData* data, float delay)
{
    if (!livesHere(data))
        return;
    int slot = data->getFishRankIndex();
    if (auto* earlier = spriteAt(slot)) {
        if (earlier->getFishData() == data)
            return;
        // Sold, and its slot taken again.
        remove(earlier);
    }
    auto* fish = FishSprite::create(data);
    if (!fish || !fish->checkInCurFishbowl())
        return;
    data->setFishStatus(FishStatus::Listed);
    // Pool, count and sprite change together here; remove() is the counterpart.
    m_bowl->removeRandomFishForIndex(slot);
    m_bowl->addDisplayFishCount(1);
    m_water->addChild(fish, NearFishZ, FirstTag + slot);
    swim(fish, delay);
}

void BowlFish::swim(FishSprite* fish, float delay)
{
    // Set for each crossing: far fish pass under the light at 1005, near ones over it.
    fish->setZ(fish->getIsFarFish() ? FarFishZ : NearFishZ);
    fish->setFishTouchEnable(true);
    Step crossing = sequence(wait(delay), fish->getFishBezierTo(), call([this, fish] { createNewFishSprite(fish); }));
    fish->run(Step(QVSpeed::create(crossing, 1)).tagged(FishSprite::SwimAction));
}

// Gives up the fish's place in the count. Only a fish that still lives in the bowl returns to the
// pool; a sold one must not be drawn again.
void BowlFish::remove(FishSprite* fish)
{
    fish->removeFromParent();
    m_bowl->addDisplayFishCount(-1);
    if (livesHere(fish->getFishData()))
        m_bowl->addRandomFishForIndex(fish->getFishRankIndex());
}

void BowlFish::createNewFishSprite(FishSprite* fish)
{
    fish->stopAllActions();
    // Bought fish can make them too many for a while.
    if (!fish->checkInCurFishbowl() || !livesHere(fish->getFishData()) || m_bowl->checkSingleSceneFishMaxNum())
        return remove(fish);
    // Drawn while the present fish is still outside the pool, so it cannot become its own
    // successor. Only afterwards does remove() put it back.
    auto* waiting = m_bowl->getFishDataForKey(m_bowl->getRandomFishRankIndex());
    if (!waiting) {
        fish->refreshViewData();
        return swim(fish, 0);
    }
    remove(fish);
    createNewFishSpriteForData(waiting, between(0.3f, 3));
}

void BowlFish::createBuyNewFishSpriteForData(FishData* fish)
{
    Point spot = windowCentre() + PresentedOffCentre;
    flash(GameAnimationData::getAnimationTypeForFishType(fish->getFishID()), "fishBonus", Presentation)
        .on(m_water, NewcomerZ)
        .at(spot);
    flash(NewcomerEffect, "active", Presentation).on(m_water, NewcomerEffectZ).at(spot);
    // The presentation plays in any case, but only a fish of the shown bowl goes on to swim here.
    if (!livesHere(fish))
        return;

    // Its place in the water is kept for it.
    m_bowl->removeRandomFishForIndex(fish->getFishRankIndex());
    m_bowl->addDisplayFishCount(1);
    m_arriving.emplace_back(fish);
    m_water->run(sequence(wait(JoinsAfter), call([this, fish = Ref<FishData>(fish)] {
        // Fish that were shown anew meanwhile have it among them.
        if (!std::erase(m_arriving, fish))
            return;
        // Gives back the reserved place, because createNewFishSpriteForData() counts the fish
        // itself. If the fish was sold meanwhile, the place simply becomes free.
        m_bowl->addDisplayFishCount(-1);
        createNewFishSpriteForData(fish, 0);
    })));
}

// Not busy with food, and not yet past the far edge.
static bool isHungry(const FishSprite* fish)
{
    // For a sprite 90 wide the margin is 30: swimming left it is gone at x = -30, swimming right
    // in a window of 640 at x = 670.
    float x = fish->getPosition().x, beyond = fish->getContentSize().width / 3;
    bool gone = fish->getFishDirection() == FishDirection::Left ? x <= -beyond : x >= windowSize().width + beyond;
    return fish->isVisible() && !fish->getIsFeeding() && !gone;
}

bool BowlFish::startFeedFishAction(Point food)
{
    auto hungry = sprites();
    std::erase_if(hungry, std::not_fn(isHungry));
    Rect mouthful { food - Point { FoodSize / 2, FoodSize / 2 }, Size { FoodSize, FoodSize } };
    int sent = 0;
    bool lastWasSent = false;
    for (auto* fish : hungry) {
        if (sent == MostSentToFood)
            break;
        bool isThere = fish->boundingBox().intersects(mouthful);
        // With six or more hungry fish, chance may pass one over, but never two in a row, since a
        // skip clears lastWasSent. Of twelve with none at the food, six or seven go. Fish already
        // at the food are not counted as sent.
        if (!isThere && hungry.size() >= Crowd && lastWasSent && !coin()) {
            lastWasSent = false;
            continue;
        }
        // The crossing has to stop first, or its end could replace the fish in the middle of a
        // meal. The feeding flag keeps further food from calling it again.
        fish->stopAllActions();
        fish->setIsFeeding(true);
        if (isThere) {
            eat(fish, fish->getRotation());
        } else {
            sendToFood(fish, food);
            ++sent;
            lastWasSent = true;
        }
    }
    return !hungry.empty();
}

void BowlFish::sendToFood(FishSprite* fish, Point food)
{
    Point spot = food;
    // For food at (300, 400) the spot lies between 240 and 360 across and between 382 and 460 in
    // height, so the fish spread out, mostly above the food.
    spot.x += between(0, Gathering) * (coin() ? -1 : 1);
    spot.y += between(0, Gathering) * (coin() ? -0.3f : 1);
    float x = fish->getPosition().x;
    bool ahead = fish->getFishDirection() == FishDirection::Left ? x > spot.x : x < spot.x;
    // Both calls start the movement and answer how long to wait before the curve to the food
    // begins; a fish that has already passed the spot turns back first.
    float start = ahead ? fish->startFeedFastSwim() : fish->startFeedTurnBack();
    fish->run(sequence(wait(start), fish->getFeedFishBezierToPos(spot),
        call([this, fish, rotation = fish->getRotation()] { eat(fish, rotation); })));
}

void BowlFish::eat(FishSprite* fish, float rotation)
{
    fish->run(sequence(rotateTo(fish->startFeedFishEatAction(), rotation), call([this, fish] {
        // From here on new food can call the fish again, even while it swims on. If nothing does,
        // it ends like an ordinary crossing.
        fish->setIsFeeding(false);
        fish->run(sequence(fish->getFeedMoveToContinue(), call([this, fish] { createNewFishSprite(fish); })));
    })));
}
