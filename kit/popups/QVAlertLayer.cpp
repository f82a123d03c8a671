/*
 * Builds a popup from a shadow, a panel and a menu, and runs it through showing, resting and
 * dismissing. The showing and dismissing flags guard every change of state: while either is set,
 * calls to show, dismiss, push or pop are ignored and the menu is locked. Animations run on the
 * panel and the shadow, while a separate timed action on the popup itself calls the method that
 * ends the phase. Pushing slides one popup out and links it to the next, and popping follows that
 * link back.
 */
#include "kit/popups/QVAlertLayer.h"

#include "data/GameUser.h"
#include "framework/widgets/Placing.h"
#include "media/GameBgFitSprite.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/draw/Canvas.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// A slide swings back by this before it starts, and goes as far past its end.
static float swing() { return 33_px; }
// Relies on Above, Left, Right and Below standing next to each other in the enum, so a new value
// between them would count as a slide.
static bool slides(QVAlertAnimation animation)
{
    return animation >= QVAlertAnimation::Above && animation <= QVAlertAnimation::Below;
}

namespace {

// Pictures that fill the window are drawn for the tallest phone. While the panel moves they end where it does.
class Panel : public Node {
public:
    void visit(Canvas& canvas, const Paint& around) override
    {
        // Kept in a variable, so that each scissor pushed is popped again after the children are
        // drawn.
        bool fillsWindow = storedSize() == windowSize();
        if (fillsWindow)
            canvas.pushScissor(toWorld()(bounds()));
        Node::visit(canvas, around);
        if (fillsWindow)
            canvas.popScissor();
    }
};

}

bool QVAlertLayer::init()
{
    Layer::init();
    // Added before the shadow, so that the shadow darkens it. Without a blur m_backdrop stays
    // null.
    if (isShowBlurBGSprite()) {
        m_backdrop = put(GameBgFitSprite::getBackgroundSpriteBlure(getBlurBGSpriteID()))
                         .on(this)
                         .anchor(0.5f, 0)
                         .at(windowCentre().x, 0);
    }
    m_shadow = put(ColorLayer::create(alertLayerShadowColor4B())).on(this);
    // The opacity cascades so that a fade of the panel takes its picture and buttons along.
    m_panel = put(make<Panel>()).on(this, 1).anchor(0.5f, 0.5f).at(getBackgroundPos()).cascadingOpacity();
    // Made before the background is set, because setPanelSize() sizes the menu together with the
    // panel.
    m_menu = put(Menu::create()).anchor(0, 0).at(0, 0);
    if (auto* picture = getBgSprite())
        setBackground(picture, alertLayerBackgroundScale());
    else
        setPanelSize(alertLayerBackgroundContentSize());
    // Added only now, so the first picture finds an empty panel and gets order 0. A later picture
    // finds children there and goes to -1.
    m_panel->addChild(m_menu, alertLayerMenuZOrder());
    setTouchEnabled(true);
    return true;
}

float QVAlertLayer::alertLayerBackgroundScale()
{
    return QVResolutionHelper::sharedResolutionHelper()->getFitContentScale();
}

Size QVAlertLayer::alertLayerBackgroundContentSize() { return windowSize(); }
Point QVAlertLayer::getBackgroundPos() { return windowCentre(); }
FishbowlID QVAlertLayer::getBlurBGSpriteID() { return gameUser()->getFishbowlID(); }

void QVAlertLayer::setPanelSize(Size size)
{
    m_panel->setContentSize(size);
    m_menu->setContentSize(size);
    setVisibleSize(size);
}

void QVAlertLayer::setBackground(Node* picture, float scale)
{
    m_panel->removeChild(m_background);
    // A picture of 720x1000 at scale 0.5 gives a panel, menu and visible size of 360x500.
    setPanelSize(picture->getContentSize() * scale);
    picture->setScale(scale);
    // Below the content that is there already.
    m_background = put(picture).on(m_panel, m_panel->children().empty() ? 0 : -1).anchor(0.5f, 0.5f).centred();
}

void QVAlertLayer::changeBackgroundSprite(std::string_view file)
{
    if (auto* picture = Picture::create(file))
        setBackground(picture, QVResolutionHelper::sharedResolutionHelper()->getFitContentScale());
}

void QVAlertLayer::setLocked(bool locked) { m_menu->setEnabled(!locked); }

void QVAlertLayer::addSpriteFramesWithFile(std::string_view sheet) { Sheets::shared().load(sheet); }
void QVAlertLayer::removeSpriteFramesWithFile(std::string_view sheet) { Sheets::shared().drop(sheet); }
void QVAlertLayer::removeTextureForKey(std::string_view file) { Textures::shared().drop(file); }

void QVAlertLayer::playSoundEffect(SoundEffect effect) { playSound(effect); }

static Step slideIn(Point from, Point to, Point swing)
{
    // The steps take 0.1, 0.25 and 0.15 seconds, which add up to the 0.5 that showInNode() waits.
    // With a swing of 33 upwards, the panel first rises 33 above its start, then drops to 33 below
    // its place, and rises to rest.
    Step landing = moveTo(0.15, to);
    return sequence(moveTo(0.1, from + swing), moveTo(0.25, to - swing).eased(sineInOut),
        swing.x == 0 ? landing.eased(sineInOut) : landing);
}

static Step slideOut(Point from, Point to, Point swing)
{
    // The same timing in reverse roles: a step against the direction of travel, then past the
    // goal, then back to it.
    return sequence(moveTo(0.1, from - swing), moveTo(0.25, to + swing).eased(sineInOut), moveTo(0.15, to));
}

static void fade(Node* node, uint8_t to) { put(node).run(fadeTo(0.3, to)); }

void QVAlertLayer::showInNode(Node* parent, QVAlertAnimation animation)
{
    if (m_showing || m_dismissing || !parent)
        return;
    // Set before anything else happens, so that a second call on the way is refused. The lock
    // below holds until didShowActionDone().
    m_showing = true;
    // What a finger was about to do below belongs to the past.
    Loop::shared().touches().cancelAll();
    layerIsLock();
    setPosition({});
    parent->addChild(this, alertLayerZOrder(), alertLayerTag());

    Point centre = windowCentre(), place = getBackgroundPos();
    Size window = windowSize(), size = m_panel->storedSize();
    // An opacity of 0.7 gives 178, as the fraction is cut off.
    auto darkness = uint8_t(alertLayerShadowOpacity() * 255);
    // A fade left over from an earlier dismissal would work against the new one. Slides then go on
    // from the present darkness, so a popup that comes back halfway through its exit does not
    // flicker.
    m_shadow->stopAllActions();
    if (!slides(animation))
        m_shadow->setOpacity(0);

    auto slide = [&](Point from, Point swing) {
        m_panel->setPosition(from);
        m_panel->run(slideIn(from, place, swing));
    };
    // How long the shadow takes, and all of it.
    double shadow = 0.4, length = 0.5;
    using enum QVAlertAnimation;
    switch (animation) {
    case Pop:
    case PopQuick:
        shadow = animation == Pop ? 0.5 : 0.3;
        // Grows past full size to 1.1 and settles at 1 after 0.4 seconds, just before the popup
        // counts as shown.
        m_panel->setScale(0);
        m_panel->run(sequence(scaleTo(0.2, 1.1f).eased(sineOut), scaleTo(0.2, 1).eased(sineIn)));
        break;
    case Nod:
        shadow = length = 0.55;
        // Here getBackgroundPos() is only where the panel starts. It comes to rest in the window's
        // centre, after a bounce of 40 points, and the three moves fill the 0.55 seconds exactly.
        m_panel->setPosition(place);
        m_panel->run(sequence(moveTo(0.25, centre).eased(sineIn),
            moveTo(0.15, centre + Point { 0, 40 }).eased(sineInOut), moveTo(0.15, centre).eased(sineOut)));
        break;
    case Above:
        // The panel is anchored in its middle, so half its height is added. In a window 960 high,
        // a panel of 400 starts at 1160 with its lower edge at 960, just out of sight.
        slide({ place.x, window.height + size.height / 2 }, { 0, swing() });
        break;
    case Below:
        // Half a window below the lower edge, which hides any panel no taller than the window.
        slide({ centre.x, -centre.y }, { 0, -swing() });
        break;
    case Left:
        // A panel as wide as a window of 640 starts at -320, with its right edge at 0. It thus
        // travels beside a full-width panel that leaves to the right, as in popAlert().
        slide({ size.width / 2 - window.width, place.y }, { -swing(), 0 });
        break;
    case Right:
        slide({ size.width / 2 + window.width, place.y }, { swing(), 0 });
        break;
    case Fade:
        length = 0.4;
        fade(put(m_panel.get()).opacity(0), 255);
        break;
    case Unfold:
        shadow = 0.3;
        length = 0.35;
        m_panel->setScaleY(0);
        m_panel->run(sequence(scaleTo(0.2, 1, 1.02f).eased(sineIn), scaleTo(0.05, 1, 0.98f), scaleTo(0.05, 1)));
        break;
    default:
        // Without an animation the popup is finished before showInNode() returns, so the delegate
        // hears of it inside the call.
        m_shadow->setOpacity(darkness);
        return didShowActionDone();
    }
    // A popup that takes over from another one must not cover it at once.
    if (animation == Fade || animation == Unfold || animation == Left || animation == Right)
        fade(put(m_backdrop.get()).opacity(0), 255);
    m_shadow->run(fadeTo(shadow, darkness));
    // The wait must not be shorter than the panel's moves, or the buttons would unlock while it
    // still moves.
    run(sequence(wait(length), call(Callback(this, &QVAlertLayer::didShowActionDone))));
}

void QVAlertLayer::didShowActionDone()
{
    // Unlocked and at rest before the delegate is told, so the delegate may dismiss or push at
    // once.
    layerIsUnlock();
    m_showing = false;
    if (m_delegate)
        m_delegate->alertLayerDelegateDidShow(this);
}

void QVAlertLayer::dismiss(QVAlertAnimation animation)
{
    if (m_showing || m_dismissing)
        return;
    m_dismissing = true;
    layerIsLock();

    Point centre = windowCentre(), now = m_panel->getPosition(), place = getBackgroundPos();
    Size window = windowSize(), size = m_panel->storedSize();
    double shadow = 0.4, length = 0.5;
    using enum QVAlertAnimation;
    switch (animation) {
    case Pop:
    case PopQuick:
        // Both scale steps together take 0.3 seconds, and the panel fades out during the last 0.1.
        shadow = length = 0.3;
        m_panel->run(sequence(scaleTo(0.2, 1.1f), together(fadeOut(0.1), scaleTo(0.1, 0.8f))));
        break;
    case Nod:
    case Above:
        m_panel->run(sequence(moveTo(0.15, centre - Point { 0, 40 }).eased(sineOut),
            moveTo(0.25, { centre.x, window.height + size.height / 2 }).eased(sineIn)));
        break;
    case Below:
        m_panel->run(sequence(moveTo(0.15, centre + Point { 0, 40 }).eased(sineOut),
            moveTo(0.28, { centre.x, -centre.y }).eased(sineIn)));
        break;
    case Left:
        // Starts from where the panel is now, which after a Nod is the centre and not
        // getBackgroundPos().
        m_panel->run(slideOut(now, { size.width / 2 - window.width, place.y }, { -swing(), 0 }));
        break;
    case Right:
        m_panel->run(slideOut(now, { storedSize().width / 2 + window.width, place.y }, { swing(), 0 }));
        break;
    case Fade:
        fade(m_panel, 0);
        break;
    default:
        // None and Unfold end here, so the popup is already removed when dismiss() returns.
        return didDismissActionDone();
    }
    if (animation == Pop || animation == PopQuick || animation == Fade)
        fade(m_backdrop, 0);
    m_shadow->stopAllActions();
    m_shadow->run(fadeTo(shadow, 0));
    run(sequence(wait(length), call(Callback(this, &QVAlertLayer::didDismissActionDone))));
}

// Runs for a popup that only makes room as well, so a delegate has to ask getIsPushBack() to tell
// the two apart.
void QVAlertLayer::didDismissActionDone()
{
    // The delegate may have removed the popup, or all of its screen.
    if (m_delegate)
        m_delegate->alertLayerDelegateDidDismiss(this);
    layerIsUnlock();
    m_dismissing = false;
    removeFromParent();
}

void QVAlertLayer::pushAlert(QVAlertLayer* layer)
{
    if (m_showing || m_dismissing || !layer || !getParent())
        return;
    Node* parent = getParent();
    // Set before dismiss(), since that may end at once and tell the delegate, and isLeaving()
    // reads it during the slide.
    m_pushedBack = true;
    dismiss(QVAlertAnimation::Left);
    // The link through which popAlert() finds this popup again once it has been removed from its
    // parent.
    layer->setParentLayer(this);
    layer->showInNode(parent, QVAlertAnimation::Right);
}

void QVAlertLayer::popAlert()
{
    // Held in a Ref, because ending the older popup's exit below calls the delegate, which may
    // remove nodes.
    Ref<Node> parent = getParent();
    if (m_showing || m_dismissing || !parent)
        return;
    // Ending the exit early clears the dismissing flag, without which showInNode() would be
    // ignored, and takes the popup off its parent so that it can be added again.
    if (m_parentLayer) {
        // It may still be sliding out.
        if (m_parentLayer->m_dismissing)
            m_parentLayer->didDismissActionDone();
        // Cleared only after that, so the delegate still sees a popup that was pushed back.
        m_parentLayer->setIsPushBack(false);
        m_parentLayer->showInNode(parent, QVAlertAnimation::Left);
    }
    dismiss(QVAlertAnimation::Right);
}
