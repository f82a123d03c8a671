#include "kit/TipBubble.h"

#include "kit/Motions.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

void TipBubble::show(Node* bubble)
{
    if (m_bubble)
        m_bubble->removeFromParent();
    m_bubble = bubble;
}

void TipBubble::open(Node* bubble, double growing, double staying)
{
    Step grow = together(scaleTo(growing, 1.04f), fadeIn(growing)).eased(sineIn);
    show(put(bubble).cascadingOpacity().opacity(0).scale(0.2f).run(
        sequence(grow, swell({ { 0.05, 0.98f }, { 0.05, 1 } }), wait(staying), call([this] { close(); }))));
    playSound(SoundEffect::TipsShow);
}

void TipBubble::close()
{
    if (auto bubble = std::exchange(m_bubble, nullptr)) {
        bubble->stopAllActions();
        bubble->run(sequence(popOut(), removeSelf()));
    }
}
