/*
 * A button with up to three images, an idle motion and a bounce when pressed. Both motions scale
 * the button itself and carry separate tags, so that each can be stopped alone. A press stops the
 * idle motion, starts the bounce and then tells the delegate; the release starts the idle motion
 * again and tells it too. The bounce ends itself through stopSelectedAction().
 */
#include "framework/widgets/QVMenuItemSprite.h"

#include "framework/widgets/QVMenuItemNormalSprite.h"
#include "stage/actions/Actions.h"

using namespace stage;

static constexpr int Idle = 20, Bounce = 30;

bool QVMenuItemSprite::init(
    Node* normal, Node* selected, Node* disabled, Callback callback, bool bounces, float index, ItemsAction idle)
{
    // The base gets only the normal image here; the other two go through this class's setters,
    // which also anchor them.
    if (!PictureItem::init(normal, nullptr, nullptr, std::move(callback)))
        return false;
    // Has to come first, because the other two setters compare their image with the normal one.
    setNormalImage(normal);
    setSelectedImage(selected);
    setDisabledImage(disabled);
    setCascadesOpacity(true);
    setCascadesColor(true);
    m_bounces = bounces;
    m_index = index;
    m_idle = idle;
    repeatForeverAction();
    return true;
}

static void hang(Node* image, bool byScale)
{
    if (!image)
        return;
    image->setIgnoresAnchor(false);
    // A scale of 1.2 gives an anchor of 0.1, which moves the image down and to the left by part of
    // its excess; a scale of 1 gives the corner.
    image->setAnchor(byScale ? Point { image->getScaleX() - 1, image->getScaleY() - 1 } / 2 : Point {});
}

void QVMenuItemSprite::setNormalImage(Node* image)
{
    PictureItem::setNormalImage(image);
    hang(image, true);
}

void QVMenuItemSprite::setSelectedImage(Node* image)
{
    // One node cannot serve as both images, so the normal one is ignored here.
    if (image == getNormalImage())
        return;
    PictureItem::setSelectedImage(image);
    hang(image, true);
}

void QVMenuItemSprite::setDisabledImage(Node* image)
{
    if (image == getNormalImage())
        return;
    PictureItem::setDisabledImage(image);
    hang(image, false);
}

void QVMenuItemSprite::repeatForeverAction()
{
    // An index of 0, as createWithNormal() passes, means no idle motion.
    if (m_index <= 0)
        return;
    // Keeps a second call from adding another loop. The index sets the rest between breaths, but
    // has no effect on the speed of the pulse.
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
    // One round takes 2 seconds: a wait of 0.2 and six steps of 0.3, the last of them back to 1.
    return forever(sequence(wait(0.2),
        scales({ { 1.02f, 1.03f }, { 1.04f, 1.02f }, { 1.06f, 1.01f }, { 1.04f, 1.02f }, { 1.02f, 0.98f }, { 1, 1 } },
            0.3)));
}

void QVMenuItemSprite::bounce()
{
    Node* image = getSelectedImage();
    // A bounce that is still running is left to finish, so quick presses do not pile up.
    if (!m_bounces || !image || !image->isVisible() || findAction(Bounce))
        return;
    // The steps are shares of the selected image's scale, though they run on the button. At a
    // scale of 1 it dips to 0.92, swings to 1.04 and settles in ever smaller swings, 0.66 seconds
    // in all.
    float scale = image->getScale();
    std::vector<Step> steps { scaleTo(0.05, 0.92f * scale), scaleTo(0.05, 1.04f * scale) };
    for (float share : { 0.93f, 1.02f, 0.95f, 1.02f, 0.97f, 1.0f, 1.0f })
        steps.push_back(scaleTo(0.08, share * scale));
    steps.push_back(call([this] { stopSelectedAction(); }));
    run(sequence(steps).tagged(Bounce));
}

void QVMenuItemSprite::stopSelectedAction()
{
    if (!m_bounces)
        return;
    stopAction(Bounce);
    // The bounce may be cut off at any step, so the scale is set outright.
    setScale(getNormalImage()->getScale());
}

void QVMenuItemSprite::selected()
{
    PictureItem::selected();
    // Must stop before the bounce starts, or both would set the button's scale at the same time.
    stopAction(Idle);
    bounce();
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
