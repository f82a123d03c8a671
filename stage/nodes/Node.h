#pragma once

#include "stage/actions/Step.h"
#include "stage/base/Callback.h"
#include "stage/base/Geometry.h"
#include "stage/base/Object.h"

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

namespace stage {

class Action;
class Canvas;
class TouchListener;
struct Lens;
struct Paint;
struct RunningAction;
struct Schedule;

// Everything on the stage is a node in a tree. Children are placed from the lower left corner of their parent's size;
// the position is where a node's own anchor sits, and the anchor is the pivot of scale, rotation and turn.
class Node : public Object {
public:
    static constexpr int NoTag = -1;

    static Node* create() { return make<Node>(); }
    Node();
    ~Node() override;
    bool init() { return true; }
    // How many there are, for whoever looks for leaks.
    static int living();

    // Place. Values can be read at any time and are this frame's, also while an action runs.
    Point getPosition() const { return m_position; }
    virtual void setPosition(Point position);
    float getScale() const { return m_scaleX; }
    float getScaleX() const { return m_scaleX; }
    float getScaleY() const { return m_scaleY; }
    virtual void setScale(float x, float y);
    void setScale(float scale) { setScale(scale, scale); }
    void setScaleX(float x) { setScale(x, m_scaleY); }
    void setScaleY(float y) { setScale(m_scaleX, y); }
    // Degrees, clockwise.
    float getRotation() const { return m_rotation; }
    virtual void setRotation(float degrees);
    // About the vertical axis, seen in perspective: 180 is mirrored, 90 edge on, 360 exactly flat.
    float getTurn() const { return m_turn; }
    void setTurn(float degrees);
    Point getAnchor() const { return m_anchor; }
    virtual void setAnchor(Point fraction);
    // Puts the lower left corner at the position; the anchor stays the pivot.
    bool ignoresAnchor() const { return m_ignoresAnchor; }
    void setIgnoresAnchor(bool on);
    // A list overrides these two; transforms use the stored size.
    virtual Size getContentSize() const { return m_size; }
    virtual void setContentSize(Size size);
    Size storedSize() const { return m_size; }
    Rect bounds() const { return { {}, m_size }; }
    // Around the own size with scale and rotation, in the parent's space.
    Rect boundingBox() const { return toParent()(bounds()); }

    // Looks. Opacity and colour reach the children only where cascading is on.
    bool isVisible() const { return m_visible; }
    virtual void setVisible(bool on) { m_visible = on; }
    // With all ancestors.
    bool isShown() const;
    uint8_t getOpacity() const { return m_opacity; }
    virtual void setOpacity(uint8_t opacity) { m_opacity = opacity; }
    Color getColor() const { return m_color; }
    virtual void setColor(Color color) { m_color = color; }
    void setCascadesOpacity(bool on) { m_cascadesOpacity = on; }
    void setCascadesColor(bool on) { m_cascadesColor = on; }
    // Colours are premultiplied throughout: the switch is kept and changes nothing.
    virtual void setOpacityModifyRGB(bool on) { m_opacityModifyRGB = on; }
    virtual bool isOpacityModifyRGB() const { return m_opacityModifyRGB; }
    uint8_t shownOpacity() const;
    Color shownColor() const;

    // Spaces. The turn counts as a narrowing or mirroring of x, without perspective.
    Transform toParent() const;
    Transform toWorld() const;
    Point worldPoint(Point own) const { return toWorld()(own); }
    Point ownPoint(Point world) const { return toWorld().inverted()(world); }
    // Whether a point of the window lies inside the own size.
    bool holds(Point world) const;

    // Tree. Equal z draws in the order of adding; negative z lies behind the parent's own picture.
    Node* getParent() const { return m_parent; }
    int getZ() const { return m_z; }
    void setZ(int z);
    int getTag() const { return m_tag; }
    void setTag(int tag) { m_tag = tag; }
    void addChild(Node* child);
    void addChild(Node* child, int z);
    virtual void addChild(Node* child, int z, int tag);
    // Clean-up ends the actions and callbacks of the whole subtree for good; without it they wait.
    virtual void removeChild(Node* child, bool cleanUp = true);
    void removeChildByTag(int tag, bool cleanUp = true) { removeChild(childByTag(tag), cleanUp); }
    virtual void removeAllChildren(bool cleanUp = true);
    void removeFromParent(bool cleanUp = true);
    // The first direct child in drawing order.
    Node* childByTag(int tag) const;
    template <class T> T* childByTag(int tag) const { return as<T>(childByTag(tag)); }
    // In drawing order.
    const std::vector<Ref<Node>>& children() const;
    template <class F> void eachChild(F&& visit)
    {
        auto kept = children();
        for (auto& child : kept)
            visit(child.get());
    }

    // Each comes exactly once per stay on the stage. The base passes it on to the children.
    virtual void entered();
    virtual void entryFinished();
    virtual void left();
    bool isOnStage() const { return m_onStage; }

    // Actions run while the node is on the stage and not paused.
    Action* run(const Step& step);
    void stopAction(Action* action);
    void stopAction(int tag);
    void stopAllActions();
    Action* findAction(int tag) const;
    int actionCount() const;

    // Callbacks by name. The first call comes after one full interval; 0 is every frame.
    void schedule(std::string_view name, double interval, std::function<void(float)> callback);
    // A step for each sixtieth of a second: several in a long frame, so that what moves step by step is never slower.
    void everySixtieth(std::string_view name, std::function<void()> step);
    void scheduleOnce(std::string_view name, double delay, std::function<void()> callback);
    void unschedule(std::string_view name);
    void unscheduleAll();
    bool isScheduled(std::string_view name) const;
    // update() every frame while on.
    void setUpdating(bool on);
    virtual void update(float) { }

    // Hears a notification while the node is on the stage. It ends with the node, and another callback for the same
    // name takes its place.
    void observe(std::string_view name, Callback callback);
    // Hears it off the stage too.
    void observeAlways(std::string_view name, Callback callback);

    // Stops the own actions and callbacks, not those of the children.
    void pause() { m_paused = true; }
    void resume() { m_paused = false; }
    bool isPaused() const { return m_paused; }

    // A listener is silent while the node is off the stage and goes with the node.
    void listen(TouchListener* listener);
    void stopListening(TouchListener* listener);
    const std::vector<Ref<TouchListener>>& listeners() const;

    // Drawing. visit() draws children of negative z, the node itself, then the other children; draw() is the node's own
    // picture.
    virtual void visit(Canvas& canvas, const Paint& around);
    virtual void draw(Canvas&, const Paint&) { }

protected:
    // Skeletons, particles and ripples move in tick(), after all callbacks. Clean-up leaves it on.
    void setTicking(bool on);
    virtual void tick(float) { }
    void visitChildren(Canvas& canvas, const Paint& here, bool behind);
    // How this node is shown, from what its parent hands down. `lens` is filled, and used by the result, while turned.
    Paint paintHere(const Paint& around, Lens& lens) const;
    // What this node hands down to its children.
    Paint paintBelow(const Paint& here) const;

private:
    friend class ActionRunner;
    friend class Loop;
    friend class Scheduler;
    friend class Ticker;
    friend class Travel;

    // Only nodes that move, listen or wait for something carry this.
    struct Life {
        std::vector<RunningAction*> actions;
        std::vector<Schedule*> schedules;
        std::vector<Ref<TouchListener>> listeners;
        bool observes = false;
    };
    Life& life();
    void cleanUp();
    void enterWith(Node* parent);
    void enter();
    void finishEntry();
    void leave();
    void sortChildren() const;
    const Transform& flat() const;

    Node* m_parent = nullptr;
    Point m_position;
    float m_scaleX = 1;
    float m_scaleY = 1;
    float m_rotation = 0;
    float m_turn = 0;
    Point m_anchor;
    Size m_size;
    mutable Transform m_flat;
    mutable bool m_moved = false;
    mutable bool m_unsorted = false;
    bool m_ignoresAnchor = false;
    bool m_visible = true;
    bool m_cascadesOpacity = false;
    bool m_cascadesColor = false;
    bool m_opacityModifyRGB = false;
    bool m_onStage = false;
    bool m_finished = false;
    bool m_paused = false;
    bool m_ticking = false;
    uint8_t m_opacity = 255;
    Color m_color;
    int m_z = 0;
    int m_tag = NoTag;
    unsigned m_arrival = 0;
    unsigned long m_enteredFrame = 0;
    // The moves to a place that hold x and y; an older one runs on without moving the node.
    const void* m_moverX = nullptr;
    const void* m_moverY = nullptr;
    mutable std::vector<Ref<Node>> m_children;
    std::unique_ptr<Life> m_life;
};

}
