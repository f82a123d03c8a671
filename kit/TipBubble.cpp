/*
 * Pops bubbles up and keeps hold of the one that is open, from show() or open() until close() or
 * its successor.
 */
#include "kit/TipBubble.h"

#include "kit/Motions.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

double popUpBubble(Node* bubble, double growing, double delay)
{
    if (!bubble)
        return 0;
    playSound(SoundEffect::TipsShow);
    Step grow = together(scaleTo(growing, 1.04f), fadeIn(growing)).eased(sineIn);
    // The settling adds two thirds of the growing time: 0.15 seconds to grow make 0.25 until it
    // stands.
    Step pop = sequence(wait(delay), grow, swell({ { growing / 3, 0.98f }, { growing / 3, 1 } }));
    put(bubble).opacity(0).scale(0.2f).run(pop);
    return pop->length();
}

void TipBubble::show(Node* bubble)
{
    if (m_bubble)
        m_bubble->removeFromParent();
    m_bubble = bubble;
}

void TipBubble::open(Node* bubble, double growing, double staying)
{
    show(bubble);
    double standing = popUpBubble(put(bubble).cascadingOpacity(), growing);
    put(bubble).run(sequence(wait(standing + staying), call([this] { close(); })));
}

void TipBubble::close()
{
    // Emptied before the bubble has gone, so isOpen() is false at once and a second close() does
    // nothing.
    if (auto bubble = std::exchange(m_bubble, nullptr)) {
        bubble->stopAllActions();
        bubble->run(sequence(popOut(), removeSelf()));
    }
}
