/*
 * Checks that a wall unit writes just the fields that were set and reads them back, and that
 * earned points are announced by notification, while zero and negative amounts are not.
 */
#include "framework/bridge/QVPointWallHandler.h"
#include "framework/bridge/QVPointWallUnit.h"

#include <gmock/gmock.h>

using namespace quorvane;
using namespace stage;
using testing::ElementsAre;

TEST(OfferWall, AUnitSavesOnlyWhatItHas)
{
    auto *unit = QVPointWallUnit::create(), *read = QVPointWallUnit::create();
    unit->setAppID(Text::create("app"));
    unit->setPoints(2.5f);
    auto* coder = QVCoder::create();
    unit->encodeWithCoder(coder);
    EXPECT_THAT(coder->getEncodeDic()->textKeys(), ElementsAre("appID", "points"));
    read->initWithCoder(coder);
    EXPECT_EQ(read->getAppID()->str(), "app");
    // A field missing from the coder is read back as null, not as an empty text.
    EXPECT_EQ(read->getIconUrl(), nullptr);
    EXPECT_EQ(read->getPoints(), 2.5f);
    emptyPool();
}

TEST(OfferWall, TellsOnlyOfPointsThatWereEarned)
{
    std::vector<int> told;
    Notifications::shared().observe(&told, kNotificationDidReceivePointsFromWall,
        [&](Object* points) { told.push_back(as<QVNumber>(points)->intValue()); });
    for (int points : { 0, 5, -1 })
        QVPointWallHandler::didRecievePoints(points);
    // The observer holds a reference to told, so it must be gone before that vector is.
    Notifications::shared().removeAll(&told);
    EXPECT_THAT(told, ElementsAre(5));
    emptyPool();
}
