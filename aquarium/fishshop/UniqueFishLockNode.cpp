/*
 * Builds a group of fish pictures around a light, with a text on top, and animates how they come
 * and go. init puts the parts where they come to rest; showAllFishAction reads the resting places
 * of the outer fish back, shifts them aside and lets them return. dismissAllFishAction gives up
 * its hold on the nodes as they leave, so it has to be the last call. Guests and m_around share an
 * index, which ties a picture to its place and its two ways.
 */
#include "aquarium/fishshop/UniqueFishLockNode.h"

#include "data/GameUser.h"
#include "kit/Ink.h"
#include "kit/Ribbon.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

namespace {
// When a fish starts, how far from its place it is at the other end, and how opaque it is there.
struct Way {
    // On the way in this is added to the caller's delay; on the way out it counts from the call
    // itself.
    float delay;
    Point offset;
    uint8_t opacity;
};
struct Guest {
    FishID fish;
    // In authored pixels, from the upper left corner.
    Point place;
    Way in, out;
};
}
static constexpr FishID Pirate = 1007, Corgi = 1008, Witch = 1009, QueenFish = 1025, Farmer = 1028, SantaClaus = 1043;
// The loops run to the size of m_around, so a table with fewer entries would be read past its end.
// Corgi is absent because it is the one in the middle.
static constexpr Guest Guests[] = {
    { Farmer, { 160, 219 }, { 0, { 30, -30 }, 40 }, { 0.2f, { -200, 180 }, 90 } },
    { Pirate, { 488, 215 }, { 0, { -30, 30 }, 30 }, { 0.2f, { 260, 108 }, 90 } },
    { QueenFish, { 117, 496 }, { 0.03f, { 30, 30 }, 20 }, { 0.23f, { -180, -108 }, 90 } },
    { Witch, { 551, 523 }, { 0.03f, { -30, 30 }, 20 }, { 0.23f, { 210, -144 }, 90 } },
    { SantaClaus, { 317, 648 }, { 0.05f, { 0, 30 }, 10 }, { 0.25f, { -54, -360 }, 0 } },
};

static Node* levelsToWin()
{
    std::string levels = std::to_string(std::max(gameUser()->getRareFishUnlockRemainLevel(), 0));
    auto plate = picture("FishShopLayer/lockedBG.png");
    auto text
        = label(gameText("UniqueFish_Unlock_Des1") + levels + gameText("UniqueFish_Unlock_Des2"), LabelStyle::Plain);
    readingRow(8, { picture("CommonResources/lock.png"), text.color(InkOnPaper).fit(560_px) })
        .on(plate)
        .within(0.5f, 0.53f);
    return plate;
}

void UniqueFishLockNode::init(bool announcement)
{
    put(this).size(authored(Size { 670, 760 })).anchor(0.5f, 0.5f).cascadingOpacity();
    auto [width, height] = getContentSize();
    m_light = rig(GameAnimationType::AquariumUnlockLight, "idle_Blue").on(this).at(width / 2, height / 2 - 25);

    m_text = announcement ? ribbonTitle("UniqueFish_Title").get() : levelsToWin();
    put(m_text).on(this).at(width / 2, height - 16_px);

    for (size_t i = 0; i < m_around.size(); ++i) {
        Point place = authored(Guests[i].place);
        // Places count downwards and the node's y upwards: the Farmer, 219 from the top of 760,
        // stands 541 above the lower edge.
        m_around[i] = fishPicture(Guests[i].fish, 230_px).on(this).at(place.x, height - place.y);
    }
    m_middle = fishPicture(Corgi).on(this, 1).at(width / 2 + 3_px, height - 377_px);
}

float UniqueFishLockNode::showAllFishAction(float delay)
{
    put(m_text).opacity(0).run(sequence(wait(delay), fadeIn(0.66)));
    for (size_t i = 0; i < m_around.size(); ++i) {
        if (!m_around[i])
            continue;
        const Way& way = Guests[i].in;
        // Read before the picture is shifted. A call while it is still moving would take a point
        // on the way for its resting place.
        Point place = m_around[i]->getPosition();
        put(m_around[i])
            .opacity(0)
            .at(place + way.offset)
            .run(sequence(wait(delay + way.delay), stage::setOpacity(way.opacity),
                together(moveTo(0.6, place).eased(backOut), fadeTo(0.6, 255).eased(powerOut(4)))));
    }
    float later = delay + 0.11f;
    put(m_middle).hidden().scale(0.3f).run(sequence(wait(later), show(), scaleTo(0.6, 1).eased(backOut)));
    put(m_light).hidden().scale(0.2f).run(sequence(wait(later), show(), scaleTo(0.42, 1)));
    return 2 * later + 0.6f;
}

float UniqueFishLockNode::dismissAllFishAction(Point target)
{
    // The member is nulled before its node starts to leave, so that it does not go on pointing to
    // a node that has removed itself.
    auto leave
        = [](Node*& node, const Step& way) { put(std::exchange(node, nullptr)).run(sequence(way, removeSelf())); };
    leave(m_text, fadeOut(0.3));
    for (size_t i = 0; i < m_around.size(); ++i) {
        const Way& way = Guests[i].out;
        leave(m_around[i],
            sequence(wait(way.delay), together(moveBy(0.3, way.offset).eased(sineIn), fadeTo(0.3, way.opacity))));
    }
    // The target is a point of the window, while the picture moves in the space of this node,
    // hence ownPoint.
    Step jump = sequence(
        wait(0.35), together(jumpTo(0.6, ownPoint(target), 300, 1).eased(sineIn), scaleTo(0.6, 0.25f)), wait(0.02));
    leave(m_middle, jump);
    leave(m_light, together(wait(0.65), scaleTo(0.3, 0), fadeOut(0.3)));
    // The jump lasts 0.35 + 0.6 + 0.02 = 0.97 seconds, so the answer is 1.32, later than the last
    // removal.
    return 0.35f + float(jump->length());
}
