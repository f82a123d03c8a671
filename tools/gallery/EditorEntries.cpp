/*
 * Opens the level editor's screens, each from a level number or from the start screen. The
 * editor's resources are switched on before a level or list is read. Its plain screens are laid
 * over black, while test play is returned as it is.
 */
#include "cards/GameData.h"
#include "data/GameLevels.h"
#include "data/tutorial/GuideMark.h"
#include "editor/EditGameLayer.h"
#include "editor/EditLevelLayer.h"
#include "editor/EditLevelPointsLayer.h"
#include "editor/TestLayer.h"
#include "stage/nodes/ColorLayer.h"
#include "tools/gallery/Gallery.h"

using namespace stage;

namespace gallery {

// As on a scene of its own.
static Node* overBlack(Node* screen)
{
    auto* black = ColorLayer::create({ 0, 0, 0, 255 });
    black->addChild(screen);
    return black;
}

static LevelConfig* level()
{
    // Comes first so that the level below is read with the editor's resources in use.
    TestLayer::useEditorResources();
    return GameLevels::getEditLevelConfig(number(1));
}

// The editor opens in the tablet's edition only.
static Entry start("TestLayer", "the developer's start screen: the way into the level editor", "new",
    [] { return overBlack(TestLayer::create(true, true, true)); }, { { "channel", "0" } });

static Entry levels("EditLevelPointsLayer", "the editor's lists, at level SUBJECT", [] {
    TestLayer::useEditorResources();
    return overBlack(make<EditLevelPointsLayer>(number(1)));
});

static Entry edit(
    "EditLevelLayer", "level SUBJECT in the editor", [] { return overBlack(make<EditLevelLayer>(level())); });

static Entry play("EditGameLayer", "level SUBJECT as the editor has it, in test play", [] {
    // The cards are dealt from the level before the layer is made from the deal, and the guide is
    // marked as done so that play starts without it.
    auto* deal = GameData::create();
    deal->createCardsForLevelConigData(level(), false);
    guideMark()->setDidGuideHowToPlay(true);
    return make<EditGameLayer>(deal);
});

}
