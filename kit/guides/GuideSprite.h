#pragma once

#include "kit/TipBubble.h"

// The clown of the guides, with a bubble that holds one text at a time.
class GuideSprite : public stage::Node {
public:
    static GuideSprite* create() { return stage::make<GuideSprite>(); }
    void init();

    // In a new bubble; one that follows a press has larger letters. An empty text changes nothing.
    void showText(std::string_view text, bool isFollowUp, float delay);
    void hiddenTextAction() { m_bubble.close(); }
    void hiddenText() { m_bubble.show(nullptr); }
    // Makes the clown if he is missing; he does not move yet then.
    void showRoleAnimation();

private:
    stage::Node* m_clown = nullptr;
    TipBubble m_bubble;
};
