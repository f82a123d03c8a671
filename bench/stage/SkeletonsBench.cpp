/*
 * Times a frame of a stage full of swaying skeletons against a bare loop that does only the sums
 * such rigs need. A rig, its atlas and its page are first written to temporary files and read back
 * through the stage's own loader. The stage's nodes and the bare bones then advance by the same
 * frame time, and the two closures go to one comparison. Both keep their state between calls, so
 * each call computes a new pose.
 */
#include "bench/Compared.h"
#include "stage/base/Text.h"
#include "stage/files/Files.h"
#include "stage/loop/Loop.h"
#include "stage/skeleton/SkeletonNode.h"

#include <cstring>
#include <filesystem>

using namespace stage;

static constexpr int SkeletonCount = 60;
static constexpr int BoneCount = 10;
static constexpr double FrameTime = 1.0 / 60;

namespace {

// A chain of bones with a picture on each, which all sway in curves.
SkeletonData* chain()
{
    // A prefix for file names rather than a folder: "rig.json" ends up as
    // "driftwell-bench-rig.json" in the temporary folder, so no folder has to be made first.
    std::string folder = std::filesystem::temp_directory_path() / "driftwell-bench-";
    std::string bones, slots, skin, sway;
    for (int i = 0; i < BoneCount; ++i) {
        const char* comma = i ? "," : "";
        // Bone 0 is the root, without a parent or an offset. Bone 3 names bone 2 as its parent and
        // sits 20 along it.
        bones += format(R"(%s{"name":"%d")", comma, i) + (i ? format(R"(,"parent":"%d","x":20})", i - 1) : "}");
        slots += format(R"(%s{"name":"%d","bone":"%d","attachment":"a"})", comma, i, i);
        skin += format(R"(%s"%d":{"a":{"width":24,"height":40}})", comma, i);
        // Bone i turns from i to -i - 5 and back within 1.2 seconds; bone 3 goes 3, -8, 3. The
        // first and last angles are equal, so the loop closes without a jump.
        sway += format(R"(%s"%d":{"rotate":[{"angle":%d,"curve":[0.37,0,0.63,1]},{"time":0.6,"angle":%d,)"
                       R"("curve":[0.37,0,0.63,1]},{"time":1.2,"angle":%d}]})",
            comma, i, i, -i - 5, i);
    }
    auto& files = Files::shared();
    files.write(folder + "rig.json",
        R"({"bones":[)" + bones + R"(],"slots":[)" + slots + R"(],"skins":{"default":{)" + skin
            + R"(}},"animations":{"swim":{"bones":{)" + sway + "}}}}");
    writePng(folder + "page.png", { 64, 64, std::vector<uint8_t>(64 * 64 * 4) });
    // The atlas names its page by the bare file name, so all up to the last slash is cut off the
    // prefix.
    files.write(folder + "rig.atlas",
        folder.substr(folder.rfind('/') + 1) + "page.png\nsize: 64,64\na\n  xy: 0, 0\n  size: 24, 40\n");
    return SkeletonData::create(folder + "rig.json", SkeletonAtlas::create(folder + "rig.atlas"), 1);
}

struct BareBone {
    float angle;
    float speed;
    Point corners[4];
    Point texture[4];
    uint32_t color;
};

// The lower bound: the transforms and vertices of such rigs, and no more.
void writeBare(std::vector<BareBone>& bones, std::vector<Vertex>& vertices)
{
    // There must be four vertices for each bone, and the bones must come in whole rigs of
    // BoneCount, since the inner loop runs to the end of a rig without looking at the size.
    Vertex* vertex = vertices.data();
    for (size_t i = 0; i < bones.size(); i += BoneCount) {
        Transform way;
        for (size_t k = i; k < i + BoneCount; ++k) {
            BareBone& bone = bones[k];
            bone.angle += bone.speed * float(FrameTime);
            float sine = std::sin(radians(bone.angle)), cosine = std::cos(radians(bone.angle));
            // The product gathers along the chain, so a bone inherits the turns of all before it
            // in its rig. A new transform for each rig keeps the rigs apart.
            way = way * Transform { cosine, sine, -sine, cosine, 20, 0 };
            for (int corner = 0; corner < 4; ++corner, ++vertex) {
                Point p = way(bone.corners[corner]);
                vertex->x = p.x;
                vertex->y = p.y;
                vertex->w = 1;
                vertex->u = bone.texture[corner].x;
                vertex->v = bone.texture[corner].y;
                std::memcpy(vertex->color, &bone.color, 4);
            }
        }
    }
    // Nothing reads the vertices, so without these two calls the compiler might drop the work that
    // is to be timed.
    benchmark::DoNotOptimize(vertices.data());
    benchmark::ClobberMemory();
}

}

static void swayingSkeletons(benchmark::State& state)
{
    auto* data = chain();
    auto* scene = Scene::create();
    for (int i = 0; i < SkeletonCount; ++i) {
        auto* node = SkeletonNode::create(data);
        node->setPosition({ 8.0f * float(i), 400 });
        node->setAnimation("swim", true);
        scene->addChild(node);
    }
    auto& loop = Loop::shared();
    loop.replaceScene(scene);
    Canvas canvas;
    // One frame of no duration runs before the comparison, which keeps the work of the very first
    // frame out of it.
    loop.frame(0, &canvas);

    // It turns by 20 degrees a second, a third of a degree in each frame, and is 24 by 40 like the
    // rig's pictures.
    BareBone bone { 0, 20, { { 0, -20 }, { 24, -20 }, { 0, 20 }, { 24, 20 } }, {}, ~0u };
    std::vector<BareBone> bones(SkeletonCount * BoneCount, bone);
    std::vector<Vertex> vertices(bones.size() * 4);
    compare(
        state, 6, [&] { loop.frame(FrameTime, &canvas); }, [&] { writeBare(bones, vertices); });
}
BENCHMARK(swayingSkeletons)->UseManualTime()->Unit(benchmark::kMicrosecond);
