/*
 * Turns a Look into the answers that QVAlertLayer asks for, and adds rules for when a popup may
 * open, close or make room. Closing runs from the button or the back key through layerDismiss() to
 * the innermost open popup, then through canClose() and goAway() to popAlert() or dismiss(). A
 * video offer that is busy in the popup stops that path, and stops pushAlert() too.
 */
#include "kit/popups/Popup.h"

#include "data/NotificationNames.h"
#include "kit/Ink.h"
#include "kit/VideoOffer.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

bool Popup::init(Look look)
{
    // Stored first, because the base init() already calls the overrides that read it.
    m_look = std::move(look);
    setLayerAnimation(m_look.animation);
    return QVAlertLayer::init();
}

Node* Popup::getBgSprite() { return m_look.picture.empty() ? nullptr : Picture::create(m_look.picture); }

float Popup::alertLayerBackgroundScale()
{
    return m_look.scale ? m_look.scale : QVAlertLayer::alertLayerBackgroundScale();
}

Size Popup::alertLayerBackgroundContentSize() { return m_look.size.value_or(windowSize()); }
ColorAlpha Popup::alertLayerShadowColor4B() { return deepWater(); }
Point Popup::getBackgroundPos() { return m_look.place.value_or(windowCentre()); }
Point Popup::panelCorner() const { return m_look.place.value_or(windowCentre()) - getVisibleSize().centre(); }

Point Popup::belowTop(float pixels) const
{
    return { getVisibleSize().width / 2, getVisibleSize().height - authored(pixels) };
}

void Popup::showTitle(std::string_view textId)
{
    liveCaption(textId).fit(getVisibleSize().width - 160_px).on(panel()).at(belowTop(48));
}

Placed<QVMenuItemNormalSprite> Popup::closeButton(float x, float y, std::string_view image)
{
    auto item = button(roomy(image), [this] { close(); }).on(menu());
    // Runs again after a language change and starts from the unmirrored x each time, so mirroring
    // does not add up.
    auto place = [=] { item.at(x, y).mirrored(); };
    place();
    observeAlways(kAlignmentChanged, place);
    return item;
}

Placed<QVMenuItemNormalSprite> Popup::closeButton()
{
    return closeButton(0.97f * getVisibleSize().width, belowTop(83).y);
}

void Popup::report(int code)
{
    if (auto* delegate = getDelegate())
        delegate->alertLayerDelegateDidPressMenuItem(this, code);
}

void Popup::press(int code)
{
    playSoundEffect(SoundEffect::Button);
    report(code);
}

void Popup::close()
{
    if (!canClose())
        return;
    playSoundEffect(SoundEffect::Button);
    layerDismiss();
}

void Popup::showInNode(Node* parent, QVAlertAnimation animation)
{
    if (isMoving() || !parent || isLeaving(parent))
        return;
    QVAlertLayer::showInNode(parent, animation);
    showStarted();
}

bool Popup::isLeaving(const Node* node)
{
    auto* popup = as<Popup>(node);
    // Climbs the parents, so a node deep inside a leaving popup counts too. A popup that was
    // pushed back does not count by itself.
    return node && ((popup && popup->getIsDismissing() && !popup->getIsPushBack()) || isLeaving(node->getParent()));
}

void Popup::didShowActionDone()
{
    if (!m_look.showsLate)
        finishShow();
    panelArrived();
}

void Popup::finishShow()
{
    // The base call clears this flag, so a second call cannot tell the delegate twice.
    if (getIsShowing())
        QVAlertLayer::didShowActionDone();
}

void Popup::dismiss(QVAlertAnimation animation)
{
    if (!VideoOffer::isBusyIn(this))
        QVAlertLayer::dismiss(animation);
}

void Popup::pushAlert(QVAlertLayer* layer)
{
    // The base marks this popup as pushed back before it calls dismiss(), where a refusal would
    // come too late.
    if (!VideoOffer::isBusyIn(this))
        QVAlertLayer::pushAlert(layer);
}

void Popup::popAlert()
{
    // The base brings the older popup back before it dismisses this one, so a refusal has to come
    // first.
    if (!VideoOffer::isBusyIn(this))
        QVAlertLayer::popAlert();
}

template <class Test> static Popup* topPopup(const Node* parent, Test fits)
{
    Popup* top = nullptr;
    for (auto& child : parent->children()) {
        if (auto* popup = as<Popup>(child.get()); popup && fits(popup))
            top = popup;
    }
    return top;
}

bool Popup::canClose() const { return !isMoving() && !VideoOffer::isBusyIn(this); }

void Popup::layerDismiss()
{
    if (auto* child = topPopup(this, [](Popup* popup) { return !popup->getIsDismissing(); }))
        child->layerDismiss();
    else if (canClose())
        goAway();
}

void Popup::goAway()
{
    if (getParentLayer())
        popAlert();
    else
        dismiss();
}

Popup* Popup::childPopup() const
{
    return topPopup(this, [](Popup*) { return true; });
}

void Popup::onBackKey()
{
    // Unlike in layerDismiss(), a child on its way out still takes the key, so a quick second
    // press does not close this popup as well.
    if (auto* child = childPopup())
        child->onBackKey();
    else
        layerDismiss();
}
