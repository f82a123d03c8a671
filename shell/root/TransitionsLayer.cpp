/*
 * Shows a random creature with bubbles on a fading panel and closes itself through a chain of
 * timed steps, from the panel's arrival to transitionDismiss().
 */
#include "shell/root/TransitionsLayer.h"

#include "framework/core/QVRandomHelper.h"
#include "media/GameAnimationHelper.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr char Rig[] = "GameEffect/Transitions/Transitions";
static constexpr const char* Creatures[]
    = { "idle_hippocampus", "idle_anglerfish", "idle_aquarium", "idle_jellyfish", "idle_whale" };

void TransitionsLayer::init()
{
    Popup::init({ .picture = "AlertLayer/TransitionsLayerBG.png",
        .shadow = 0.2f,
        .tag = Tag,
        .z = 2002,
        .animation = QVAlertAnimation::Fade });
    const char* creature = Creatures[QVRandomHelper::randomInt(std::size(Creatures))];
    m_creature = rig(Rig, creature).on(panel()).within(0.5f, 0.55f);
    rig(Rig, "active_bubble", false).on(panel()).centred();
}

void TransitionsLayer::showStarted() { put(m_creature.get()).opacity(0).run(fadeIn(0.2)); }

void TransitionsLayer::panelArrived()
{
    // With the 0.2 in transitionDismiss() it begins to lift 0.8 seconds after arriving. Closed
    // counts 1.2 from the showing, so these waits and Closed must change together.
    run(sequence(wait(0.6), call([this] { transitionDismiss(); })));
}

void TransitionsLayer::transitionDismiss()
{
    put(m_creature.get()).run(fadeOut(0.3));
    run(sequence(wait(0.2), call([this] { dismiss(); })));
}
