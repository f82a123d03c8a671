/*
 * Times a stage frame with many moving and turning pictures against a plain loop over the same
 * sprites. Each picture gets two endless-looking actions, and a bare twin with the same place,
 * speed, spin, size and texture corners. The comparison then calls both sides with the same frame
 * time, and both go on from where their last call ended.
 */
#include "bench/Compared.h"
#include "stage/actions/Actions.h"
#include "stage/loop/Loop.h"
#include "stage/nodes/Picture.h"

#include <cstring>

using namespace stage;

static constexpr int SpriteCount = 10000;
static constexpr double FrameTime = 1.0 / 60;

namespace {

// What the stage computes for a moving, turning sprite, and no more.
struct BareSprite {
    Point place;
    Point speed;
    float angle;
    float spin;
    Size size;
    Point corners[4];
    uint32_t color;
};

// The vertices must hold four for each sprite; the pointer runs on without a check.
void writeBare(std::vector<BareSprite>& sprites, std::vector<Vertex>& vertices)
{
    Vertex* vertex = vertices.data();
    for (auto& sprite : sprites) {
        sprite.place += sprite.speed * float(FrameTime);
        sprite.angle += sprite.spin * float(FrameTime);
        float sine = std::sin(radians(sprite.angle)), cosine = std::cos(radians(sprite.angle));
        float width = sprite.size.width, height = sprite.size.height;
        // The offset keeps the sprite's middle on its place at any angle. At angle 0 a sprite of
        // 64 by 64 starts 32 to the left of and 32 below its place.
        Transform t { cosine, -sine, sine, cosine, sprite.place.x - (cosine * width + sine * height) / 2,
            sprite.place.y - (cosine * height - sine * width) / 2 };
        const Point places[4] = { {}, { width, 0 }, { 0, height }, { width, height } };
        for (int i = 0; i < 4; ++i, ++vertex) {
            Point p = t(places[i]);
            vertex->x = p.x;
            vertex->y = p.y;
            vertex->w = 1;
            vertex->u = sprite.corners[i].x;
            vertex->v = sprite.corners[i].y;
            std::memcpy(vertex->color, &sprite.color, 4);
        }
    }
    // Makes the written vertices count as used, so that the compiler cannot leave the loop out.
    benchmark::DoNotOptimize(vertices.data());
    benchmark::ClobberMemory();
}

}

// Actions, transforms and vertices of a whole frame, without the rasteriser.
static void movingTurningSprites(benchmark::State& state)
{
    auto texture = Ref<Texture>::adopt(new Texture({ 64, 64, std::vector<uint8_t>(64 * 64 * 4) }));
    auto* scene = Scene::create();
    std::vector<BareSprite> bare;
    // The remainders spread the sprites without chance, so each run has the same load. Sprite 1000
    // gets the place 40, 200, the speed 3, -2 and the spin 40.
    for (int i = 0; i < SpriteCount; ++i) {
        Point place { float(i % 480), float(i % 800) }, speed { float(i % 7) - 3, float(i % 5) - 2 };
        float spin = float(30 + i % 90);
        auto* picture = Picture::create(texture.get());
        picture->setPosition(place);
        // The distance grows with the duration, so the speed per second is unchanged. At 1000
        // seconds the actions last for 60000 frames, so they do not run out early.
        picture->run(moveBy(1000, speed * 1000));
        picture->run(rotateBy(1000, spin * 1000));
        scene->addChild(picture);
        BareSprite sprite { place, speed, 0, spin, picture->getContentSize(), {}, ~0u };
        std::copy_n(picture->getFrame()->corners(), 4, sprite.corners);
        bare.push_back(sprite);
    }
    auto& loop = Loop::shared();
    loop.replaceScene(scene);
    Canvas canvas;
    loop.frame(0, &canvas);
    std::vector<Vertex> vertices(SpriteCount * 4);
    compare(
        state, 5, [&] { loop.frame(FrameTime, &canvas); }, [&] { writeBare(bare, vertices); });
}
BENCHMARK(movingTurningSprites)->UseManualTime()->Unit(benchmark::kMicrosecond);
