/*
 * Shows an X and a number beside the fire word. It unfolds from a twentieth of its height, pops at
 * each new count, and leaves its parent once folded.
 */
#include "events/seamonster/FireCountNode.h"

#include "kit/Words.h"
#include "stage/actions/Actions.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

void FireCountNode::init(int count)
{
    setCascadesOpacity(true);
    picture("SeaMonsterLayer/fireBgBig.png").on(this);
    // It grows and swells away from the word.
    m_count = digits(format("X%d", count), "SeaMonsterLayer/fireNum/", -6_px).anchor(0, 0.5f).mirrored();
    readingRow(16, { wording("SeaMonsterLayer/Fire").fit(260_px), m_count }).on(this).at(0, 0);
    setScaleY(0.05f);
    run(sequence(scaleTo(0.2, 1, 1.02f).eased(sineIn), scaleTo(0.05, 1, 0.98f), scaleTo(0.05, 1)));
}

void FireCountNode::showCount(int count)
{
    m_count->setString(format("X%d", count));
    m_count->run(sequence(scaleTo(0.1, 1.7f).eased(sineOut), scaleTo(0.1, 1)));
}

void FireCountNode::fold()
{
    // The unfolding may still be running, and would pull at the same scale. After the fold the
    // node removes itself, so the caller must let go of its pointer.
    stopAllActions();
    run(sequence(scaleTo(0.2, 1, 0), removeSelf()));
}
