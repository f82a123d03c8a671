/*
 * Keeps hold of one bubble at a time, from its springing up to its popping out.
 */
#include "aquarium/bowls/TipBubble.h"

#include "kit/Motions.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

void TipBubble::open(Node* bubble, double seconds)
{
    if (m_bubble)
        m_bubble->removeFromParent();
    Step grow = together(scaleTo(seconds, 1.04f), fadeIn(seconds)).eased(sineIn);
    m_bubble = put(bubble).cascadingOpacity().opacity(0).scale(0.2f).run(
        sequence(grow, swell({ { 0.05, 0.98f }, { 0.05, 1 } }), wait(3), call([this] { close(); })));
    playSound(SoundEffect::TipsShow);
}

void TipBubble::close()
{
    if (!m_bubble)
        return;
    // Ends the growing and waiting, which would otherwise run on beside the popping out.
    m_bubble->stopAllActions();
    m_bubble->run(sequence(popOut(), removeSelf()));
    // Let go at once, so isOpen() is false while the old bubble is still vanishing.
    m_bubble = nullptr;
}
