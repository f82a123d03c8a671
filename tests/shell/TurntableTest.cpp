/*
 * Opens the lucky spin through the table's delegate and checks that it stays the single popup
 * after the back key and goes away by its close button.
 */
#include "cardgame/GameVideoSprite.h"
#include "events/collection/CollectionMultipleLayer.h"
#include "tests/shell/OnLevel.h"

using Turntable = OnLevel;

TEST_F(Turntable, OpensOverTheTableAndDoesNotYieldToTheBackKey)
{
    start();
    table()->getDelegate()->cardLayerDelegate_LuckySpin(GameVideoType::CollectionMultiple);
    auto* popup = untilShown<CollectionMultipleLayer>();
    ASSERT_TRUE(popup);
    backKey();
    play(1);
    EXPECT_EQ(findAll<Popup>(), std::vector<Popup*> { popup });
    tapOn("CommonResources/closeRed.png");
    EXPECT_TRUE(untilGone<CollectionMultipleLayer>());
}
