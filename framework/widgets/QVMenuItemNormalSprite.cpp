/*
 * A button that takes any node as its image and shows a press by its scale or colour. Breathing
 * and the held look both act on the button's own scale, so selected() ends the breathing before it
 * shrinks the button, and unselected() restores the look before it starts the breathing again.
 */
#include "framework/widgets/QVMenuItemNormalSprite.h"

#include "stage/actions/Actions.h"

using namespace stage;

static constexpr int Breathing = 20;
static constexpr Color Grey { 128, 128, 128 };

bool QVMenuItemNormalSprite::init(Node* image, Node* disabled, Callback callback, float index)
{
    if (!PictureItem::init(image, nullptr, disabled, std::move(callback)))
        return false;
    setCascadesOpacity(true);
    setCascadesColor(true);
    m_index = index;
    startRepeatForeverAction();
    return true;
}

Step QVMenuItemNormalSprite::breath(float index)
{
    // Index 1 rests 0.15 seconds and index 3 rests 0.25. The swing after that takes 0.6 seconds
    // and ends at scale 1, so that the repeat joins without a jump.
    return sequence(wait(0.15 + (index - 1) * 0.05), scaleTo(0.2, 1.08f, 1.05f), scaleTo(0.1, 0.96f, 0.93f),
        scaleTo(0.1, 1.02f, 0.98f), scaleTo(0.1, 0.99f, 0.96f), scaleTo(0.1, 1));
}

void QVMenuItemNormalSprite::startRepeatForeverAction()
{
    // Still and 0 both mean no breathing.
    if (m_index <= 0)
        return;
    // Keeps repeated calls from running two breaths at once.
    stopRepeatForeverAction();
    run(forever(breath(m_index)).tagged(Breathing));
}

void QVMenuItemNormalSprite::stopRepeatForeverAction() { stopAction(Breathing); }

void QVMenuItemNormalSprite::selected()
{
    PictureItem::selected();
    stopRepeatForeverAction();
    if (m_change == ItemsSelectedChange::Shrink)
        setScale(0.92f);
    else if (m_change == ItemsSelectedChange::Darken)
        setColor(Grey);
}

void QVMenuItemNormalSprite::unselected()
{
    PictureItem::unselected();
    if (m_change == ItemsSelectedChange::Shrink)
        setScale(1);
    else if (m_change == ItemsSelectedChange::Darken)
        setColor(White);
    startRepeatForeverAction();
}

void QVMenuItemNormalSprite::activate()
{
    // unselected() may have started the breathing again, so it is stopped here too.
    stopRepeatForeverAction();
    PictureItem::activate();
}
