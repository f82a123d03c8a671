/*
 * Puts together the head of a shop screen, with the awning hung from the bar, and works out where
 * the counter goes so that screens can place their own.
 */
#include "aquarium/fishshop/ShopFront.h"

#include "kit/popups/TabBar.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// In authored pixels.
static constexpr float AwningOverlap = 16, NameInset = 26, NameWidth = 340, CounterInset = 146;

Placed<Node> shopFront(Popup* screen, int z)
{
    auto bar = topBar(screen, z);
    caption("Home_Fish_Btn", LabelStyle::Title)
        .scale(0.86f)
        .fit(authored(NameWidth))
        .on(screen->panel(), z)
        .anchor(0, 0.5f)
        .at(screen->inPanel({ authored(NameInset), topBarLine() }))
        .mirrored();
    auto awning = picture("MainMenu/FishShopTopBG.webp").on(screen->panel(), z).anchor(0.5f, 1);
    // The awning's upper edge is tucked 16 under the bar: with a bar 100 high it lies 50 - 16 = 34
    // below the bar's middle.
    if (bar)
        awning.at(bar->getPosition() - Point { 0, bar->getContentSize().height / 2 - authored(AwningOverlap) });
    return awning.get();
}

Step awningFlap() { return sequence(scaleTo(0.2, 1, 1.25f), scaleTo(0.2, 1, 0.92f), scaleTo(0.2, 1)); }

Point shopCounterPlace()
{
    // Measured from the middle, so that onward() can put the counter on either side, 146 from the
    // window's edge.
    float aside = windowSize().width / 2 - authored(CounterInset);
    return { windowCentre().x + onward() * aside, topBarLine() };
}
