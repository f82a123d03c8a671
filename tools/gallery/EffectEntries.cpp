/*
 * Shows things that move: swimming rigs, flying particles and a picture that answers touches. The
 * first two run by actions attached when the nodes are built. The water needs input instead, and
 * its layer passes each touch on to the picture it holds.
 */
#include "framework/widgets/QVParticleMeteor.h"
#include "framework/widgets/StarSpriteScale.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"
#include "stage/nodes/Layer.h"
#include "stage/nodes/ParticleNode.h"
#include "stage/nodes/RipplePicture.h"
#include "stage/skeleton/SkeletonNode.h"
#include "tools/gallery/Gallery.h"

using namespace stage;

namespace gallery {

static Entry skeletons("skeletons", "fish that swim, hurry, and fade out as a whole", []() -> Node* {
    auto* root = Node::create();
    const char* fish = "GameEffect/Fish/Clownfish/Clownfish";
    for (int i = 0; i < 3; ++i) {
        auto* node = SkeletonNode::create(std::string(fish) + ".json", std::string(fish) + ".atlas", 0.625f);
        if (!node)
            return nullptr;
        node->setPosition({ 240, windowSize().height - 180 - 200.0f * float(i) });
        // The cross-fade is set for idle to quickly only, not for the way back.
        node->setCrossFade("idle", "quickly", 0.4f);
        node->setAnimation("idle", true);
        root->addChild(node);
        // The second fish alternates each second; the third fades and turns as a whole. The
        // callbacks hold a plain pointer to the very node that runs them.
        if (i == 1)
            node->run(forever(sequence(wait(1), call([node] { node->setAnimation("quickly", true); }), wait(1),
                call([node] { node->setAnimation("idle", true); }))));
        if (i == 2)
            node->run(forever(sequence(fadeTo(1, 60), fadeIn(1), turnBy(1, 0, 360))));
    }
    return root;
});

static Entry meteors("meteors", "what flies with a trail: two meteors and a star", [] {
    // The star's frame comes from this sheet, so it is loaded before anything is created.
    Sheets::shared().load("MainMenu/AquariumCommon.plist");
    auto* sky = ColorLayer::create({ 10, 20, 60, 255 });
    for (auto color : { QVParticleMeteorColor::Blue, QVParticleMeteorColor::Purple }) {
        auto* meteor = QVParticleMeteor::create(1.6f, color);
        meteor->setPosition({ 60, 200.0f + 200 * int(color) });
        // The second jump undoes the first one's offset, so the meteor comes back to its start.
        // Both last 1.6 seconds together, the same time the meteor was created with.
        meteor->run(sequence(jumpBy(0.8, { 360, 100 }, 300, 1), jumpBy(0.8, { -360, -100 }, 400, 1)));
        sky->addChild(meteor);
    }
    if (auto* star = Picture::fromFrame("AquariumCommon/star.png")) {
        star->setPosition({ 80, 100 });
        star->setScale(2);
        star->run(StarSpriteScale::create(0.8, 1, "AquariumCommon/star.png", 0));
        // Runs beside the scaling, and both take 0.8 seconds.
        star->run(curveTo(0.8, { 80, 500 }, { 400, 700 }, { 400, 300 }).eased(sineInOut));
        sky->addChild(star, 1);
    }
    return sky;
});

// Ripples where it is touched.
class Water : public Layer {
public:
    static Water* create(RipplePicture* picture)
    {
        // Passes a failed picture on as null instead of building a layer that would touch nothing.
        if (!picture)
            return nullptr;
        auto* water = make<Water>();
        water->m_picture = picture;
        picture->setPosition(windowCentre());
        water->addChild(picture);
        water->setTouchEnabled(true);
        return water;
    }
    // Returning true claims the touch, which lets its moves arrive here too.
    bool onTouchBegan(Touch* touch) override
    {
        m_picture->touch(m_picture->ownPoint(touch->getLocation()), 200, 12);
        return true;
    }
    // A drag sends many touches, each with half the value of a press.
    void onTouchMoved(Touch* touch) override { m_picture->touch(m_picture->ownPoint(touch->getLocation()), 100, 12); }

private:
    RipplePicture* m_picture = nullptr;
};

static Entry water("water", "a picture that ripples where it is touched",
    [] { return Water::create(RipplePicture::create("GameLayer/GameLayerBG/GameLayerBG1.webp")); });

}
