/*
 * Builds pictures that trail a meteor, and sends any node along a curve until it removes itself.
 */
#include "aquarium/bowls/FlyingToken.h"

#include "kit/Motions.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

bool FlyingToken::build(std::string_view image, float seconds, QVParticleMeteorColor color, float trailScale)
{
    if (!Picture::init(image))
        return false;
    setCascadesOpacity(true);
    put(QVParticleMeteor::create(seconds, color)).on(this, -1).centred().scale(trailScale);
    return true;
}

void flyInBow(Node* thing, Point end, Point bow, double seconds)
{
    if (!thing)
        return;
    Point start = thing->getPosition();
    // From (0, 0) to (200, 0) with a bow of (0, 80), the control points are (0, 80) and (100, 80).
    Step curve = curveTo(seconds, start + bow, (start + end) / 2 + bow, end).eased(sineIn);
    // With 0.8 seconds the node arrives after 0.2 + 0.2 + 0.8 = 1.2 and has faded after 1.5, which
    // are UntilArrival and Flight.
    put(thing).scale(0).opacity(0).run(sequence(together(fadeIn(seconds / 4), scaleTo(seconds / 4, 1.65f)),
        swell({ { 0.1, 1.29f }, { 0.1, 1.5f } }), together(curve, scaleTo(seconds, 0.5f)), fadeOut(0.3), removeSelf()));
    playSound(SoundEffect::Bubble);
}
