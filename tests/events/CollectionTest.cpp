/*
 * Plays the turntable that multiplies the items collected in a level once a video has been
 * watched. A test chooses how the video will go, presses the button while the pointer is in a
 * certain field, and compares the total in the shared collection data. That total starts at three
 * items.
 */
#include "ads/QVVideoAdCallback.h"
#include "events/collection/CollectionMultipleLayer.h"
#include "events/collection/CollectionRules.h"
#include "stage/base/Notifications.h"
#include "tests/events/Purse.h"
#include "tools/month/Seasons.h"

using namespace quorvane;
using namespace stage;

namespace {

class Turntable : public Purse {
protected:
    static CollectionData* collection() { return collectionData(); }

    void SetUp() override
    {
        Purse::SetUp();
        month::startCollection()->resetTempTargetAddNum();
        collection()->addTempTargetAddNum(3);
    }
    // Waits until the pointer is outside the wanted field and then until it enters, so the press
    // cannot fall on the far edge of a field it was already crossing.
    void stopAt(int multiple)
    {
        auto* turntable = find<CollectionAdsItemSprite>(open(CollectionMultipleLayer::create()));
        // As the pointer enters the field: the press takes a frame.
        ASSERT_TRUE(until([=] { return turntable->getMultipleNum() != multiple; }));
        ASSERT_TRUE(until([=] { return turntable->getMultipleNum() == multiple; }));
        tapOn("CollectionMultipleLayer/btn.png");
    }
    void tapToContinue()
    {
        play(3);
        tapOn("Aquarium_TapContinue");
        EXPECT_TRUE(untilGone<CollectionMultipleLayer>());
    }
};

}

TEST(Pointer, EachFieldBeginsAtItsLeftEdge)
{
    // A boundary belongs to the field on its right: -45.1 still gives 2 while -45 gives 3, and 8.9
    // gives 5 while 9 gives 3.
    std::pair<float, int> fields[] = { { -82, 1 }, { -81, 2 }, { -45.1f, 2 }, { -45, 3 }, { -9, 5 }, { 8.9f, 5 },
        { 9, 3 }, { 45, 2 }, { 81, 2 }, { 82, 1 } };
    for (auto [degrees, multiple] : fields)
        EXPECT_EQ(multipleAt(degrees), multiple) << degrees;
}

TEST_F(Turntable, EachVideoMultipliesTheLevelsItemsAlthoughThePlayerTriesToLeaveAfterThePress)
{
    // Cleared first, so that the check further down shows that the multiplication marks the data
    // for saving.
    gameUser()->setUserDataChanged(false);
    video(Video::Watched);
    stopAt(5);
    tapOn("CommonResources/closeRed.png");
    // Once the button is pressed, neither closing nor the back key may cost the player the result,
    // 3 * 5 = 15.
    find<CollectionMultipleLayer>()->onBackKey();
    tapToContinue();
    EXPECT_EQ(collection()->getTempTargetAddNum(), 15);
    EXPECT_EQ(collection()->getCollectionMultipleNum(), 5);
    EXPECT_TRUE(gameUser()->getUserDataChanged());

    video(Video::Watched);
    stopAt(2);
    tapToContinue();
    // The second video multiplies what the first one left: 15 * 2 = 30.
    EXPECT_EQ(collection()->getTempTargetAddNum(), 30);
    EXPECT_EQ(collection()->getCollectionMultipleNum(), 2);
}

TEST_F(Turntable, KeepsItsMultiplierWhileAVideoLoads)
{
    video(Video::Missing);
    stopAt(3);
    play(1);
    EXPECT_TRUE(showing("Loading_Btn"));
    video(Video::Watched);
    post(kNotificationVideoAdsDidCache);
    // The pointer is not stopped anew. The 3 from the first press still counts, which makes 3 * 3
    // = 9.
    tapOn("CollectionMultipleLayer/btn.png");
    tapToContinue();
    EXPECT_EQ(collection()->getTempTargetAddNum(), 9);
}

TEST_F(Turntable, WithoutAWholeVideoOnlyItsCloseButtonIsLeft)
{
    for (Video how : { Video::ClosedEarly, Video::Missing }) {
        video(how);
        stopAt(5);
        play(2);
        // A video would be ready now, but the button must no longer react, so the total stays at
        // 3.
        video(Video::Watched);
        tapOn(how == Video::Missing ? "CollectionMultipleLayer/waitBtn.png" : "CollectionMultipleLayer/btn.png");
        play(2);
        tapOn("CommonResources/closeRed.png");
        ASSERT_TRUE(untilGone<CollectionMultipleLayer>());
        EXPECT_EQ(collection()->getTempTargetAddNum(), 3);
    }
}
