#include "aquarium/bowls/FlyingToken.h"

#include "kit/Motions.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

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

void FlyingToken::flyTo(Point end, Point bow)
{
    Point start = getPosition();
    setScale(0);
    setOpacity(0);
    run(sequence(together(fadeIn(0.2), scaleTo(0.2, 1.65f)), swell({ { 0.1, 1.29f }, { 0.1, 1.5f } }),
        together(curveTo(0.8, start + bow, (start + end) / 2 + bow, end).eased(sineIn), scaleTo(0.8, 0.5f)),
        fadeOut(0.3), removeSelf()));
    playSound(SoundEffect::Bubble);
}
