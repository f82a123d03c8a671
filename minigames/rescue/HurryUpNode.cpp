/*
 * Repeats a cycle of eight seconds: a bubble for three, then a pause of five. Its content
 * alternates between a picture of water and a text, and the tagged action tells whether the cycle
 * is running.
 */
#include "minigames/rescue/HurryUpNode.h"

#include "framework/widgets/Placing.h"
#include "kit/Ink.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr int Asking = 100;

void HurryUpNode::startDisplayHurryUp()
{
    // A second start leaves the running cycle and its timing alone.
    if (findAction(Asking))
        return;
    run(forever(sequence(call([this] { showhurryUp(); }), wait(3), call([this] { m_bubble.close(); }), wait(5)))
            .tagged(Asking));
}

void HurryUpNode::stopDisplayHurryUp()
{
    // Makes the next start begin with the water again.
    m_showsText = false;
    stopAction(Asking);
    m_bubble.close();
}

void HurryUpNode::showhurryUp()
{
    auto bubble = picture("SaveFishLayer/tipsBox.png").cascadingOpacity().on(this).anchor(0.7f, 0);
    if (!bubble)
        return;
    auto [width, height] = bubble->getContentSize();
    Node* wish = m_showsText
        ? static_cast<Node*>(caption("SaveFish_HurryUp", LabelStyle::Plain).color(InkOnPaper).scale(0.8f).fit(88))
        : picture("SaveFishLayer/water.png");
    put(wish).on(bubble).at(width / 2, height - 28);
    // Switched only once a bubble exists, so a picture that fails to load does not use up a turn.
    m_showsText = !m_showsText;
    popUpBubble(bubble);
    m_bubble.show(bubble);
}
