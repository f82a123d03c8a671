/*
 * Shows the game's main screens and the bowl, from the whole game down to a bare bowl with one new
 * inhabitant. The entries for the hub stock the bowl in the player's data before they create the
 * screen that draws it. Those for a single fish or decoration make the bowl first and add the
 * newcomer afterwards, so that it arrives as a purchase. The startup, curtain and pause screens
 * need no such preparation.
 */
#include "aquarium/DecorationOPNode.h"
#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "framework/widgets/Placing.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "shell/root/GameBGLayer.h"
#include "shell/root/GamePauseLayer.h"
#include "shell/root/TransitionsLayer.h"
#include "shell/startup/HomeLayer.h"
#include "shell/startup/SplashLayer.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"
#include "tools/gallery/Poking.h"

using namespace quorvane;
using namespace stage;

namespace gallery {

static Entry game("game", "the whole game from its start; the hub is there after 2.5 seconds", [] {
    // A save without fish in bowl 1 is left as it is, so a new player's game starts untouched.
    if (gameUser()->getFishbowlDataForKey(1)->getFishDataDic()->count()) {
        showOffBowl();
        DataSource::saveDataSource();
    }
    // What was shown off has been saved by now. Forgetting it earlier would lose it.
    DataSource::forget();
    GameConfig::forget();
    Loop::shared().replaceScene(SplashLayer::scene());
    // The game runs as a scene of its own; this empty node is only what an entry has to return.
    return Node::create();
});

static Entry splash("SplashLayer", "the first picture", [] { return SplashLayer::create(); });
static Entry loading("HomeLayer", "the loading screen", [] { return HomeLayer::create(); });
static Entry curtain("TransitionsLayer", "the curtain", [] { return opened(TransitionsLayer::create()); });
static Entry pause("GamePauseLayer", "on coming back to the game", [] { return opened(GamePauseLayer::create()); });
static Entry root("GameBGLayer", "a bowl by its id and the hub, without loading", "month", [] {
    showOffBowl();
    // Without a SUBJECT the bowl stays the one in use.
    gameUser()->setFishbowlID(number(gameUser()->getFishbowlID()));
    return GameBGLayer::create();
});

static Entry toolbar(
    "DecorationOPNode", "the hub, when decoration number SUBJECT of its bowl has been tapped", "month", [] {
        showOffBowl();
        auto* hub = GameBGLayer::create();
        // SUBJECT counts from 1 and the list from 0. A number past the last decoration makes at()
        // throw.
        return tapped(2, hub, [=] { return all<DecorationSprite>(hub).at(size_t(number(1) - 1)); });
    });

// The bowl without a screen in front of it.
class Bowl : public Layer {
public:
    void init()
    {
        Layer::init();
        put(GameBgFitSprite::create()).on(this).anchor(0.5f, 0).within(0.5f, 0);
        gameUser()->setFishTouchEnable(true);
        fish.showAllFishSprite(gameUser()->getInUseFishbowlData());
        decorations.showAllDecorationsSprite(gameUser()->getInUseFishbowlData());
    }

    // Both members are given the layer while it is still being constructed, so they are filled
    // only in init, after the layer's own.
    BowlFish fish { this };
    BowlDecorations decorations { this, nullptr };
};

static Entry fish("FishSprite", "a bought fish, by its id, joins others; food falls after 9 seconds", [] {
    for (FishID id = 1; id <= 7; ++id)
        gameUser()->addNewFishToFishbowl(id);
    // The seven fish are in the data before the bowl is made, so it shows them at once. The eighth
    // is added after that and gets its sprite separately.
    auto* bowl = make<Bowl>();
    gameUser()->addNewFishToFishbowl(number(8));
    bowl->fish.createBuyNewFishSpriteForData(gameUser()->getInUseFishbowlData()->getFishDataForKey(8));
    // The food appears after 9 seconds and the fish are sent to it at 9.57.
    bowl->run(
        sequence(wait(9), call([bowl] { flash(GameAnimationType::FeedFish, "active", 2.34).on(bowl, 2000).centred(); }),
            wait(0.57), call([bowl] { bowl->fish.startFeedFishAction(windowCentre()); })));
    return bowl;
});

static Entry decoration("DecorationSprite", "a bought decoration, by its id, with its toolbar", [] {
    auto* bowl = make<Bowl>();
    gameUser()->addNewDecorationToFishbowl(number(1));
    bowl->decorations.creatBuyNewDecorationsSpForData(1, { windowCentre().x, DecorationFloor().landing() });
    // The toolbar is made for a sprite, so the decoration has to be in the bowl before it is
    // looked up by its tag.
    auto* toolbar = DecorationOPNode::create(bowl->childByTag<DecorationSprite>(11001));
    if (put(toolbar).on(bowl, 2000).anchor(0.5f, 0.5f).at(windowCentre().x, 80))
        toolbar->showSelectedAnimation();
    return bowl;
});

}
