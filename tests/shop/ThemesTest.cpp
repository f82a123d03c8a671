/*
 * Plays the buying and choosing of card themes through taps on a running level. Each test calls
 * enter() first, which sets the gold and opens the list, and then goes on through previews, popups
 * or the shop. Whether a step worked is read from the screen and from the shared gameUser(), which
 * holds the gold, the statuses and the theme in use.
 */
#include "aquarium/fishshop/CommonLayer.h"
#include "data/aquarium/FishbowlData.h"
#include "shop/gold/ShopLayer.h"
#include "shop/themes/BuyThemesLayer.h"
#include "shop/themes/ThemesCardHelpSprite.h"
#include "shop/themes/ThemesDiplayLayer.h"
#include "shop/themes/ThemesLayer.h"
#include "tests/shell/OnLevel.h"

using namespace stage;

namespace {

// On a level, with the second bowl unlocked and the list of themes open.
class Themes : public OnLevel {
protected:
    static constexpr int Price = 2000;

    // The difference to the present balance is added, so the player ends up with exactly this much
    // gold. Gold and bowl are set before start(), so the level begins with them.
    void enter(int gold)
    {
        gameUser()->addGoldCoinsNum(gold - gameUser()->getGoldCoinsNum());
        gameUser()->getFishbowlDataForKey(2)->setFishbowlStatus(FishbowlStatus::NotYetAnnounced);
        start();
        tapOn("GameTopLayer/themesBg.png");
        ASSERT_TRUE(untilShown<ThemesLayer>());
    }
    // Themes count from 1, the cells found from 0: theme 2 is entry 1. A number without a cell
    // reads outside the list.
    ThemesCardFaceItem* cell(int theme) const { return findAll<ThemesCardFaceItem>()[theme - 1]; }
    void preview(int theme)
    {
        tapOn(find<ThemesCardHelpSprite>(cell(theme)));
        ASSERT_TRUE(untilShown<ThemesDiplayLayer>());
    }
    bool isBackAtTheList() { return untilGone<ThemePopup>() && untilShown<ThemesLayer>(); }
    static int inUse() { return gameUser()->getCardThemesID(); }
    static CardThemeStatus status(int theme)
    {
        return gameUser()->getCardThemeDataForID(CardThemesID(theme))->getCardThemeStatus();
    }
};

}

TEST_F(Themes, OneIsPreviewedBoughtAndSeenOnTheTable)
{
    enter(Price);
    // Kept from before the purchase, since the same call names the new back afterwards.
    std::string oldBack = CardData::getCardBackFileName();
    preview(2);
    tapOn("ThemesLayer/btn.png");
    tapOn("ThemesLayer/btn.png");
    ASSERT_TRUE(isBackAtTheList());
    EXPECT_TRUE(showing("ThemesLayer/selected.png", cell(2)) && !showing("ThemesLayer/selected.png", cell(1)));
    EXPECT_TRUE(showing("0", find<ThemesLayer>()));
    backKey();
    ASSERT_TRUE(untilGone<ThemesLayer>());
    EXPECT_TRUE(showing(CardData::getCardBackFileName(), table()) && !showing(oldBack, table()));

    // What is checked from here on has to outlive leaving the level and a restart.
    leaveFor(1);
    restart();
    EXPECT_EQ(inUse(), 2);
    EXPECT_EQ(status(2), CardThemeStatus::Owned);
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 0);
    EXPECT_TRUE(guideMark()->getDidBuyCardThemes());
}

TEST_F(Themes, TooLittleGoldLeadsToTheShopAndBack)
{
    enter(Price - 1);
    tapOn(cell(2));
    ASSERT_TRUE(untilShown<BuyThemesLayer>());
    tapOn("Themes_Buy");
    ASSERT_TRUE(untilShown<ShopLayer>());
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), Price - 1);
    EXPECT_EQ(status(2), CardThemeStatus::ForSale);
    backKey();
    ASSERT_TRUE(untilGone<ShopLayer>());

    // 1999 + 2001 make 4000. The theme costs 2000, and the 2000 left must still be there after
    // both choices below.
    gameUser()->addGoldCoinsNum(Price + 1);
    tapOn("Themes_Buy");
    ASSERT_TRUE(isBackAtTheList());
    EXPECT_EQ(inUse(), 2);

    // What is owned is chosen for nothing, by its cell or in its preview.
    tapOn(cell(1));
    EXPECT_EQ(inUse(), 1);
    preview(2);
    tapOn("Themes_Select_btn");
    ASSERT_TRUE(isBackAtTheList());
    EXPECT_EQ(inUse(), 2);
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), Price);
}

TEST_F(Themes, ALockedOneNamesItsBowlAndCanOnlyBeLookedAt)
{
    // Gold enough for the price, so that only the lock can stand in the way.
    enter(100'000);
    tapOn(cell(3));
    play(0.2);
    EXPECT_TRUE(showing("CommonResources/aquariumTop3.png", showing("ThemesLayer/tipsBG.png")));
    EXPECT_TRUE(showing("Themes_Tips_Des"));
    preview(3);
    tapOn("NewStar_Ok_Btn");
    ASSERT_TRUE(isBackAtTheList());
    preview(3);
    backKey();
    ASSERT_TRUE(isBackAtTheList());
    EXPECT_EQ(status(3), CardThemeStatus::Locked);
    EXPECT_EQ(inUse(), 1);
}

TEST_F(Themes, TheNoticeToPlayOnClearsThePreviewForGood)
{
    enter(0);
    preview(2);
    level->showCommonLayer(CommonLayerType::NotEnoughGold);
    ASSERT_TRUE(untilShown<CommonLayer>());
    tapOn("CommonLayer_NotEnough_Btn");
    EXPECT_TRUE(untilGone<Popup>());
}
