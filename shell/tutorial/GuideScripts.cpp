#include "data/DataSource.h"
#include "data/GameUser.h"
#include "events/seamonster/SeaCannonItemSprite.h"
#include "framework/bridge/QVAdController.h"
#include "framework/widgets/Placing.h"
#include "kit/guides/GuideLayer.h"
#include "stage/actions/Actions.h"

// What each guide says, points at and waits for.

using namespace quorvane;
using namespace stage;
using Item = GuideLayerItem;

static Point inWindow(float x, float y) { return { x * windowSize().width, y * windowSize().height }; }

// --- Guides that wait for a touch

static void showNewUserWelcome(GuideLayer& guide)
{
    guide.setUp(0);
    guide.showGuideSprite(inWindow(0.5f, 0.3f));
    guide.run(sequence(wait(3), call([&] { guide.showFinerSprite(inWindow(0.5f, 0.17f)); })));
    guide.onTouch([&](Point) { guide.endGuide(false); });
}

static void showHomePlayGame(GuideLayer& guide)
{
    guide.setUp(0, Item::Play);
    guide.showGuideSprite(inWindow(0.5f, 0.4f));
    guide.showFinerSprite({ windowCentre().x, 105_px }, -20);
    auto touched = [&](Point place) {
        if (!Rect { inWindow(0.3f, 0), { 159, 90 } }.contains(place))
            return guide.endGuide(true);
        // The overlay goes with the hub.
        guide.markDone();
        guide.report(Item::Play);
    };
    guide.run(sequence(wait(0.7), call([&guide, touched] { guide.onTouch(touched); })));
}

// The battle screen fires its own cannon when this has ended.
static void showSeaMonsterCannon(GuideLayer& guide)
{
    guide.needs({ "AlertLayer/SeaMonster/SeaMonsterLayer.plist" });
    guide.setUp(0.7f, Item::Cannon);
    Point cannon = guide.target();
    guide.showGuideSprite({ windowCentre().x, cannon.y + 325 });
    auto pressed = guide.onPress([&] { guide.endGuide(true); });
    put(SeaCannonItemSprite::create(gameUser()->getSeaMonsterData(), pressed, true)).on(guide.menu()).at(cannon);
    guide.showArrowSprite(cannon + Point { 0, 170 });
}

void GuideLayer::checkShowGuideLayer()
{
    static constexpr std::pair<GuideKind, void (*)(GuideLayer&)> Scripts[] = {
        { GuideKind::Welcome, showNewUserWelcome },
        { GuideKind::Play, showHomePlayGame },
        { GuideKind::Cannon, showSeaMonsterCannon },
    };
    for (auto [id, script] : Scripts) {
        if (id == kind())
            script(*this);
    }
}
