/*
 * Defines three static gallery entries, each tying a name and a short description to a function
 * that builds a node tree and returns its root. The trees exercise nested transforms and opacity,
 * easing curves, and touch input. Everything that moves is driven by actions set up while
 * building, so nothing here has to be updated frame by frame. The coloured squares all come from
 * one helper.
 */
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"
#include "stage/nodes/Layer.h"
#include "tools/gallery/Gallery.h"

using namespace stage;

namespace gallery {

static ColorLayer* square(ColorAlpha color, float side)
{
    auto* layer = ColorLayer::create(color, { side, side });
    // Callers place and turn squares by their anchor, so the layer must take it into account.
    layer->setIgnoresAnchor(false);
    return layer;
}

static Entry tree("tree", "turning, fading, overlapping squares", [] {
    auto* root = Node::create();
    root->setPosition(windowCentre());
    static constexpr ColorAlpha colors[]
        = { { 255, 122, 107, 255 }, { 255, 228, 92, 255 }, { 164, 234, 79, 255 }, { 199, 155, 255, 255 } };
    Node* parent = root;
    for (int i = 0; i < 4; ++i) {
        // The sides shrink as 200, 160, 120 and 80.
        auto* child = square(colors[i], 200 - 40.0f * float(i));
        // From the second square on, the offset is in the parent's space, so it is carried round
        // by the parent's turning.
        child->setPosition(i ? Point { 30, 30 } : Point {});
        child->setCascadesOpacity(true);
        // Full turns take 3, 4, 5 and 6 seconds, and each square adds its turn to those of its
        // ancestors.
        child->run(forever(rotateBy(3 + i, 360)));
        // The third square goes behind its parent, which shows the effect of a negative order.
        parent->addChild(child, i == 2 ? -1 : 0);
        parent = child;
    }
    root->setCascadesOpacity(true);
    root->run(forever(sequence(fadeTo(1, 90).eased(sineInOut), fadeTo(1, 255).eased(sineInOut))));
    auto* card = square({ 255, 253, 244, 255 }, 120);
    card->setPosition({ 0, 250 });
    card->addChild(square({ 31, 139, 234, 255 }, 40));
    card->run(forever(turnBy(2, 0, 360)));
    root->addChild(card);
    return root;
});

static Entry easings("easings", "every easing as a moving dot", [] {
    auto* root = Node::create();
    const Curve curves[]
        = { sineIn, sineOut, sineInOut, powerIn(2), powerOut(2), powerInOut(2), powerIn(4), powerOut(4), exponentialIn,
              exponentialOut, exponentialInOut, backIn, backOut, backInOut, bounceOut, elasticOut(0.3f) };
    float y = windowSize().height - 40;
    // Sixteen rows, 48 apart, put the last one 760 below the top of the window. A longer list
    // needs a smaller step.
    for (const Curve& curve : curves) {
        auto* line = ColorLayer::create({ 13, 71, 150, 255 }, { 320, 2 });
        line->setPosition({ 80, y });
        root->addChild(line);
        auto* dot = square({ 255, 228, 92, 255 }, 18);
        dot->setPosition({ 80, y });
        // The loop takes 1.5 + 0.3 + 0.2 = 2 seconds for every curve, so the dots start together
        // and can be compared.
        dot->run(forever(sequence(moveTo(1.5, { 400, y }).eased(curve), wait(0.3), moveTo(0.2, { 80, y }))));
        root->addChild(dot);
        y -= 48;
    }
    return root;
});

class TouchMarks : public Layer {
public:
    static TouchMarks* create() { return make<TouchMarks>(); }
    bool init()
    {
        setTouchEnabled(true);
        return Layer::init();
    }
    bool onTouchBegan(Touch* touch) override
    {
        mark(touch, { 255, 228, 92, 255 }, 40);
        return true;
    }
    void onTouchMoved(Touch* touch) override { mark(touch, { 111, 211, 255, 255 }, 12); }
    void onTouchEnded(Touch* touch) override { mark(touch, { 164, 234, 79, 255 }, 30); }

private:
    void mark(Touch* touch, ColorAlpha color, float side)
    {
        auto* mark = square(color, side);
        mark->setPosition(touch->getLocation());
        // Each mark removes itself after two seconds. Without that, a long drag would leave faded
        // marks piling up as children.
        mark->run(sequence(wait(1), fadeOut(1), removeSelf()));
        addChild(mark);
    }
};

static Entry touches("touches", "marks where fingers go down, move and lift", [] { return TouchMarks::create(); });

}
