#include "framework/widgets/QVMenuItemSprite.h"

#include "framework/widgets/QVMenuItemNormalSprite.h"
#include "stage/actions/Actions.h"

using namespace stage;

static constexpr int Idle = 20, Bounce = 30;

bool QVMenuItemSprite::init(
    Node* normal, Node* selected, Node* disabled, Callback callback, bool bounces, float index, ItemsAction idle)
{
    if (!PictureItem::init(normal, selected, disabled, std::move(callback)))
        return false;
    setCascadesOpacity(true);
    setCascadesColor(true);
    m_bounces = bounces;
    m_index = index;
    m_idle = idle;
    repeatForeverAction();
    return true;
}

void QVMenuItemSprite::repeatForeverAction()
{
    if (m_index <= 0)
        return;
    stopAction(Idle);
    Step idle = m_idle == ItemsAction::Breathe ? QVMenuItemNormalSprite::breath(m_index)
                                               : sequence(scaleTo(0.4, 0.9f), scaleTo(0.4, 1));
    run(forever(idle).tagged(Idle));
}

static Step scales(std::initializer_list<Point> steps, double seconds)
{
    std::vector<Step> all;
    for (Point scale : steps)
        all.push_back(scaleTo(seconds, scale.x, scale.y));
    return sequence(all);
}

Step QVMenuItemSprite::slowlyScaleAction()
{
    return forever(sequence(wait(0.2),
        scales({ { 1.02f, 1.03f }, { 1.04f, 1.02f }, { 1.06f, 1.01f }, { 1.04f, 1.02f }, { 1.02f, 0.98f }, { 1, 1 } },
            0.3)));
}

void QVMenuItemSprite::selected()
{
    PictureItem::selected();
    stopAction(Idle);
    if (m_bounces && getSelectedImage() && !findAction(Bounce)) {
        Step sink = scales({ { 0.92f, 0.92f }, { 1.04f, 1.04f } }, 0.05);
        Step settle = scales({ { 0.93f, 0.93f }, { 1.02f, 1.02f }, { 0.95f, 0.95f }, { 1.02f, 1.02f }, { 0.97f, 0.97f },
                                 { 1, 1 }, { 1, 1 } },
            0.08);
        run(sequence(sink, settle).tagged(Bounce));
    }
    if (m_delegate)
        m_delegate->menuItemSpriteSelected();
}

void QVMenuItemSprite::unselected()
{
    PictureItem::unselected();
    repeatForeverAction();
    if (m_delegate)
        m_delegate->menuItemSpriteUnselected();
}
