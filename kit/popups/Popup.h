#pragma once

#include "framework/widgets/Placing.h"
#include "kit/popups/QVAlertLayer.h"

#include <optional>

// The base of the game's popups. One says how it looks in one line, and then what stands where:
//
//     void QuitLayer::init()
//     {
//         Popup::init({ .picture = "AlertLayer/QuitLayerBG.pvr.ccz" });
//         showTitle("Quit_Title");
//         closeButton();
//         captionButton("CommonResources/btn_Green.png", "Quit_Btn", [this] { press(Quit); }).on(menu()).at(...);
//     }
class Popup : public QVAlertLayer {
public:
    // Of popups with this tag a screen shows one at a time. One that may open over them has a Tag of its own, and says
    // so in its look.
    static constexpr int Tag = 1000;

    struct Look {
        // The panel, a line in content/pictures/. It is drawn 1 pixel to a point unless it has a scale.
        std::string picture {};
        float scale = 0;
        // Of a panel without a picture; else the window's.
        std::optional<stage::Size> size {};
        // Of the panel's middle; else the window's.
        std::optional<stage::Point> place {};
        float shadow = 0.7f;
        // A blurred bowl behind it: this one, else the one in use.
        bool blur = false;
        FishbowlID bowl = 0;
        int tag = Tag;
        int z = 2000;
        int menuZ = 1;
        QVAlertAnimation animation = QVAlertAnimation::Pop;
        // The popup counts as showing, locked and not to be closed, until it calls finishShow().
        bool showsLate = false;
    };

    using QVAlertLayer::dismiss;
    using QVAlertLayer::showInNode;
    // Nothing opens in a popup that is leaving.
    void showInNode(stage::Node* parent, QVAlertAnimation animation) override;
    // None of these does anything while a video of the popup's is under way or unpaid.
    void dismiss(QVAlertAnimation animation) override;
    void pushAlert(QVAlertLayer* layer) override;
    void popAlert() override;

    // On its way in or out.
    bool isMoving() const { return getIsShowing() || getIsDismissing(); }
    // Whether a popup that holds the node is on its way out, and does not only make room for another.
    static bool isLeaving(const stage::Node* node);
    // Not while it moves or its video is under way. Popups add what else they have to finish.
    virtual bool canClose() const;
    // What the close button and the back key ask for. The topmost that is open inside it, and not leaving already, goes
    // first; then it goes itself, if it can close.
    void layerDismiss();
    // From the screen that hears the key. A popup that is open inside this one gets it instead.
    void onBackKey() override;
    Popup* childPopup() const;
    // Over this one, while pushAlert() puts one in its place until that goes. Null when one is open inside already.
    template <class T, class... Args> T* openInside(Args&&... args)
    {
        T* popup = childPopup() ? nullptr : T::create(std::forward<Args>(args)...);
        if (popup)
            popup->showInNode(this);
        return popup;
    }

    // Where a point of the window lies in the panel, and the other way round, as when the panel is at rest.
    stage::Point inPanel(stage::Point inWindow) const { return inWindow - panelCorner(); }
    stage::Point inWindow(stage::Point inPanel) const { return inPanel + panelCorner(); }
    // In the panel: on its middle line, so many authored pixels below its upper edge.
    stage::Point belowTop(float pixels) const;

protected:
    bool init(Look look);

    // Its entry has begun, and the panel has arrived. Without an animation the second comes first.
    virtual void showStarted() { }
    virtual void panelArrived() { }
    // Unlocks it and tells the delegate. Only one that shows late calls it; again, it does nothing.
    void finishShow();

    // How it goes: back to the popup behind, or away.
    virtual void goAway();

    // Word to the delegate, with one of the popup's codes.
    void report(int code);
    // What buttons do: the same with a click; and a click, then layerDismiss(), if it can close.
    void press(int code);
    void close();

    // On the title line of a panel that is drawn with one.
    void showTitle(std::string_view textId);
    // Its place is in the panel, and mirrored in Arabic, also when the player changes the language.
    quorvane::Placed<QVMenuItemNormalSprite> closeButton(
        float x, float y, std::string_view image = "CommonResources/close.png");
    // At the corner of a panel with a title.
    quorvane::Placed<QVMenuItemNormalSprite> closeButton();
    // Higher up, on the title's line.
    void closeButtonByTitle() { closeButton(getVisibleSize().width - quorvane::authored(30), belowTop(46).y); }

    void didShowActionDone() override;
    stage::Node* getBgSprite() override;
    float alertLayerBackgroundScale() override;
    stage::Size alertLayerBackgroundContentSize() override;
    stage::Point getBackgroundPos() override;
    int alertLayerMenuZOrder() override { return m_look.menuZ; }
    stage::ColorAlpha alertLayerShadowColor4B() override;
    bool isShowBlurBGSprite() override { return m_look.blur; }
    FishbowlID getBlurBGSpriteID() override { return m_look.bowl ? m_look.bowl : QVAlertLayer::getBlurBGSpriteID(); }
    int alertLayerZOrder() override { return m_look.z; }
    int alertLayerTag() override { return m_look.tag; }
    float alertLayerShadowOpacity() override { return m_look.shadow; }

private:
    stage::Point panelCorner() const;

    Look m_look;
};
