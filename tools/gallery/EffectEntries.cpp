#include "stage/actions/Actions.h"
#include "stage/loop/View.h"
#include "stage/nodes/Layer.h"
#include "stage/nodes/ParticleNode.h"
#include "stage/nodes/RipplePicture.h"
#include "stage/skeleton/SkeletonNode.h"
#include "tools/gallery/Gallery.h"

#include <algorithm>
#include <cmath>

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
        node->setCrossFade("idle", "quickly", 0.4f);
        node->setAnimation("idle", true);
        root->addChild(node);
        if (i == 1)
            node->run(forever(sequence(wait(1), call([node] { node->setAnimation("quickly", true); }), wait(1),
                call([node] { node->setAnimation("idle", true); }))));
        if (i == 2)
            node->run(forever(sequence(fadeTo(1, 60), fadeIn(1), turnBy(1, 0, 360))));
    }
    return root;
});

static Ref<Texture> softSpot()
{
    constexpr int side = 32;
    Pixels pixels { side, side, std::vector<uint8_t>(side * side * 4) };
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) {
            float away = std::hypot(float(x) - 15.5f, float(y) - 15.5f) / 14;
            std::fill_n(
                &pixels.rgba[size_t(y * side + x) * 4], 4, uint8_t(240 * std::clamp(1 - away * away, 0.0f, 1.0f)));
        }
    }
    return Ref<Texture>::adopt(new Texture(std::move(pixels)));
}

static Entry particles("particles", "a meteor and its trail", [] {
    ParticleSettings glow;
    glow.most = 120;
    glow.life = { 0.3f, 0.15f };
    glow.angle = { 90, 360 };
    glow.speed = { 40, 10 };
    glow.gravity = { 0, -100 };
    glow.startSize = { 40, 10 };
    glow.endSize = { 0.5f };
    glow.startColor = { 0.8f, 0.2f, 0.9f, 1 };
    glow.startColorVariance = { 0.4f, 0, 0.5f, 0.1f };
    glow.endColor = { 0, 0, 0, 1 };
    glow.blend = Blend::Add;
    glow.texture = softSpot();
    auto* sky = ColorLayer::create({ 10, 20, 60, 255 });
    auto* meteor = ParticleNode::create(glow);
    meteor->setPosition({ 60, 200 });
    meteor->run(forever(sequence(jumpTo(0.8, { 420, 300 }, 300, 1), jumpTo(0.8, { 60, 200 }, 400, 1))));
    sky->addChild(meteor);
    return sky;
});

static Entry bubbles("bubbles", "what flies and what dives leaves bubbles behind", []() -> Node* {
    auto* root = Node::create();
    auto* flying = ParticleNode::create("GameEffect/BubbleParticle/BubbleParticle.plist");
    auto* diving = ParticleNode::create("GameEffect/BubbleParticle/BubbleParticleLong.plist");
    if (!flying || !diving)
        return nullptr;
    flying->setPosition({ 60, 500 });
    flying->run(forever(sequence(jumpTo(1.2, { 420, 500 }, 150, 1), jumpTo(1.2, { 60, 500 }, 150, 1))));
    diving->setPosition({ 240, 420 });
    diving->run(forever(sequence(moveTo(1.5, { 240, 60 }), wait(1), place({ 240, 420 }))));
    root->addChild(flying);
    root->addChild(diving);
    return root;
});

// Ripples where it is touched.
class Water : public Layer {
public:
    static Water* create(RipplePicture* picture)
    {
        if (!picture)
            return nullptr;
        auto* water = make<Water>();
        water->m_picture = picture;
        picture->setPosition(windowCentre());
        water->addChild(picture);
        water->setTouchEnabled(true);
        return water;
    }
    bool onTouchBegan(Touch* touch) override
    {
        m_picture->touch(m_picture->ownPoint(touch->getLocation()), 200, 12);
        return true;
    }
    void onTouchMoved(Touch* touch) override { m_picture->touch(m_picture->ownPoint(touch->getLocation()), 100, 12); }

private:
    RipplePicture* m_picture = nullptr;
};

static Entry water("water", "a picture that ripples where it is touched",
    [] { return Water::create(RipplePicture::create("GameLayer/GameLayerBG/GameLayerBG1.webp")); });

}
