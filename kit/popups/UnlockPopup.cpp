/*
 * Ends an unlock popup by fading its parts while the new thing jumps to a tab of the hub, then
 * reports the dismissal.
 */
#include "kit/popups/UnlockPopup.h"

#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

// UntilGone outlasts the flight: the thing removes itself after 0.5 + 0.02 seconds, which leaves
// 0.2 to spare.
static constexpr float Fading = 0.2f, Flight = 0.5f, UntilGone = 0.72f, JumpHeight = 200;

void UnlockPopup::throwToTab(Node* thing, int tab, float scale, double delay)
{
    if (isMoving())
        return;
    setIsDismissing(true);
    layerIsLock();
    // The Ref keeps the thing alive until take-off, even if it leaves the popup during the delay.
    auto fly = [=, this, thing = Ref<Node>(thing)] {
        for (Node* part : { static_cast<Node*>(getShadowLayer()), backdrop(), panel() })
            put(part).run(fadeOut(Fading));
        if (!thing)
            return;
        Point target = tabPlace(tab, Flight);
        thing->run(sequence(together(jumpTo(Flight, target, JumpHeight, 1).eased(sineIn), scaleTo(Flight, scale)),
            wait(0.02), removeSelf()));
    };
    auto end = [this] {
        thrown();
        didDismissActionDone();
    };
    run(sequence(wait(delay), call(fly), wait(UntilGone), call(end)));
}

Point UnlockPopup::tabPlace(int tab, float flight)
{
    return getDelegate() ? getDelegate()->alertLayerDelegateGetTargetPos(this, tab, flight) : Point {};
}
