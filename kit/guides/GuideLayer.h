#pragma once

#include "data/tutorial/GuideData.h"
#include "data/tutorial/GuideKind.h"
#include "framework/widgets/Resources.h"
#include "kit/guides/GuideLayerDelegate.h"
#include "kit/guides/GuideSprite.h"
#include "media/SoundEffect.h"
#include "stage/nodes/ColorLayer.h"
#include "stage/nodes/Menu.h"

// The overlay that runs one guide over a screen. It takes every touch; what the player is to press stands on it as a
// copy, and the screen is told to do the real thing.
//
//     if (GuideLayer::open(GuideKind::Cannon, this, this, cannonSpot))
//         return;
//
// What each guide says, points at and waits for is its script. shell/tutorial/GuideScripts.cpp hands them in.
class GuideLayer : public stage::Layer {
public:
    static constexpr int Tag = 100000, Z = 10000;
    // Runs the script of the guide's kind.
    static inline void (*checkShowGuideLayer)(GuideLayer&) = nullptr;

    // Null for a guide that the tables lack.
    static GuideData* dataFor(GuideKind kind);
    // Both open nothing and answer null then. The target is a place in the window, for the guides that need one.
    static GuideLayer* open(GuideKind kind, stage::Node* host, GuideLayerDelegate* delegate, stage::Point target = {});
    static GuideLayer* open(GuideData* data, stage::Node* host, GuideLayerDelegate* delegate, stage::Point target = {});

    static GuideLayer* create(GuideData* data, stage::Point target) { return stage::make<GuideLayer>(data, target); }
    void init(GuideData* data, stage::Point target);

    // Both are ignored while the guide is on its way in or out.
    void showInNode(stage::Node* parent);
    void dismiss(bool animated);
    // Marks the guide as done in any case, and dismisses it.
    void endGuide(bool animated);
    void layerIsLock();
    void layerIsUnlock();

    PROPERTY(GuideLayerDelegate*, Delegate, m_delegate) = nullptr;
    READ_PROPERTY(bool, IsLock, m_locked) = false;

public:
    // --- For the scripts. Places are the window's.

    GuideData* data() const { return m_data; }
    GuideKind kind() const { return GuideKind(m_data ? m_data->getGuideID() : 0); }
    stage::Point target() const { return m_target; }
    // For copies that can be pressed, and for whatever else fades in and out with them.
    stage::Menu* menu() const { return m_menu; }
    stage::Node* content() const { return m_content; }
    // Further sheets.
    static void needs(std::initializer_list<const char*> files) { quorvane::Resources { files }; }
    // How dark it is, from 0 to 1, and what it ends with.
    void setUp(float shadow, GuideLayerItem endItem = GuideLayerItem::None);
    // Something that makes its own entry, in so many seconds, below the copies.
    void addPanel(stage::Node* panel, double seconds);

    // The text of the present step; empty without one.
    std::string text() const;
    // The clown, with the first text.
    void showGuideSprite(stage::Point place);
    // He swims there, and goes on to the next step's text.
    void moveGuideSprite(stage::Point place);
    // He shrinks as he fades, or only fades.
    void hiddenGuideSprite(bool shrinks = true);
    // One arrow and one finger at most. Unturned, the arrow points down.
    void showArrowSprite(stage::Point place, float rotation = 0);
    void hiddenArrowSprite();
    void showFinerSprite(stage::Point place, float rotation = 0);
    void hiddenFinerSprite();
    void clearShadow(double seconds);
    // Clears it for a while, so that the screen can be seen to change.
    void blinkShadow(double clearing, double stay);

    // The callback for a copy: the sound, the lock, then what follows. It does nothing while the overlay is locked.
    stage::Callback onPress(stage::Callback then, SoundEffect effect = SoundEffect::Button);
    // For the next touch beside the copies, once.
    void onTouch(std::function<void(stage::Point)> touched) { m_touched = std::move(touched); }
    // Builds the next step after so many seconds, and unlocks a moment later.
    void nextStep(double delay, stage::Callback build);
    void report(GuideLayerItem item, FishID fish = 0);
    void reportEnd(GuideLayerItem item);
    // For the next save.
    void markDone();

    bool onTouchBegan(stage::Touch* touch) override;

private:
    void didShowActionDone();
    void dismissingActionDone();
    uint8_t darkness() const { return uint8_t(m_shadowOpacity * 255); }

    quorvane::Resources m_resources { "AlertLayer/GuideLayer.plist" };
    stage::Ref<GuideData> m_data;
    stage::Point m_target;
    float m_shadowOpacity = 0.2f;
    double m_showTime = 0.4;
    GuideLayerItem m_endItem = GuideLayerItem::None;
    std::function<void(stage::Point)> m_touched;
    bool m_moving = false;

    stage::ColorLayer* m_shadow = nullptr;
    stage::Node* m_content = nullptr;
    stage::Menu* m_menu = nullptr;
    stage::Node* m_panel = nullptr;
    GuideSprite* m_clown = nullptr;
    stage::Node* m_arrow = nullptr;
    stage::Node* m_finger = nullptr;
};
