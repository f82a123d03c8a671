#pragma once

#include "framework/core/Property.h"
#include "kit/popups/QVAlertLayerDelegate.h"
#include "stage/nodes/ColorLayer.h"
#include "stage/nodes/Menu.h"

enum class SoundEffect;

// How a popup comes and goes. Any other number does it at once.
enum class QVAlertAnimation {
    None,
    Pop,
    PopQuick,
    Nod,
    Above,
    Left,
    Right,
    Below,
    Fade,
    // Opens from a line; leaves at once.
    Unfold,
};

// The base of every popup. It covers the window and takes all its touches, darkens what lies below, and moves a panel
// in, with a menu for its buttons. Once dismissed it removes itself.
//
//     class QuitLayer : public QVAlertLayer {
//         void init()
//         {
//             QVAlertLayer::init();
//             auto [width, height] = getVisibleSize();
//             caption("Quit_Title").fit(416_px).on(panel()).at(width / 2, height - 66_px);
//             button("QuitLayer/noBtn.png", [this] { dismiss(); }).on(menu()).at(width / 2, 96_px);
//         }
//         Node* getBgSprite() override { return Picture::create("AlertLayer/QuitLayerBG.pvr.ccz"); }
//         Resources m_resources { "AlertLayer/QuitLayer.plist" };
//     };
class QVAlertLayer : public stage::Layer {
public:
    bool init();

    // Each is ignored while the popup is on its way in or out. A popup that overrides one form hides the other from its
    // own callers.
    virtual void showInNode(stage::Node* parent) { showInNode(parent, m_animation); }
    virtual void showInNode(stage::Node* parent, QVAlertAnimation animation);
    virtual void dismiss() { dismiss(m_animation); }
    virtual void dismiss(QVAlertAnimation animation);

    // Makes room for another popup, and keeps waiting behind it until that one pops.
    virtual void pushAlert(QVAlertLayer* layer);
    virtual void popAlert();
    virtual QVAlertLayer* getParentLayer() const { return m_parentLayer; }
    virtual void setParentLayer(QVAlertLayer* layer) { m_parentLayer = layer; }

    // No button reacts in between.
    void layerIsLock() { setLocked(true); }
    void layerIsUnlock() { setLocked(false); }

    // Both have the visible size, which is that of the panel's picture.
    stage::Node* panel() const { return m_panel; }
    stage::Menu* menu() const { return m_menu; }
    stage::ColorLayer* getShadowLayer() const { return m_shadow; }
    // The blurred aquarium, or null.
    stage::Node* backdrop() const { return m_backdrop; }
    // Another picture for the panel, which takes its size. Without that picture nothing changes.
    virtual void changeBackgroundSprite(std::string_view file);

    PROPERTY(QVAlertLayerDelegate*, Delegate, m_delegate) = nullptr;
    PROPERTY(stage::Size, VisibleSize, m_visibleSize);
    PROPERTY(QVAlertAnimation, LayerAnimation, m_animation) = QVAlertAnimation::Pop;
    PROPERTY(bool, IsShowing, m_showing) = false;
    PROPERTY(bool, IsDismissing, m_dismissing) = false;
    PROPERTY(bool, IsPushBack, m_pushedBack) = false;

public:
    // Every touch that reaches the popup ends here.
    bool onTouchBegan(stage::Touch*) override { return true; }

protected:
    // What a popup decides about itself. These are asked by init(), before its own content exists.
    // The panel's picture, or null.
    virtual stage::Node* getBgSprite() = 0;
    virtual float alertLayerBackgroundScale();
    // Of a panel without a picture.
    virtual stage::Size alertLayerBackgroundContentSize();
    virtual stage::Point getBackgroundPos();
    virtual int alertLayerMenuZOrder() { return 1; }
    virtual stage::ColorAlpha alertLayerShadowColor4B() { return { 0, 0, 0, 0 }; }
    virtual bool isShowBlurBGSprite() { return false; }
    virtual FishbowlID getBlurBGSpriteID();
    // Popups answer these two as well, but nobody asks: who is touched first follows from the drawing order.
    virtual int alertLayerTouchPriority() { return -256; }
    virtual bool isCanActionShowBlurBGSprite() { return false; }
    // These when it is shown.
    virtual int alertLayerZOrder() { return 2000; }
    virtual int alertLayerTag() { return 1000; }
    virtual float alertLayerShadowOpacity() { return 0.7f; }

    virtual void didShowActionDone();
    virtual void didDismissActionDone();
    // A popup with more to press than its menu locks that, too.
    virtual void setLocked(bool locked);

    // Artwork for a part of the popup's life; for all of it there is Resources.
    static void addSpriteFramesWithFile(std::string_view sheet);
    static void removeSpriteFramesWithFile(std::string_view sheet);
    static void removeTextureForKey(std::string_view file);

    void playSoundEffect(SoundEffect effect);

private:
    void setBackground(stage::Node* picture, float scale);
    void setPanelSize(stage::Size size);

    stage::Ref<stage::ColorLayer> m_shadow;
    stage::Ref<stage::Node> m_panel;
    stage::Ref<stage::Node> m_background;
    stage::Ref<stage::Node> m_backdrop;
    stage::Ref<stage::Menu> m_menu;
    stage::Ref<QVAlertLayer> m_parentLayer;
};
