/*
 * Turns a rig's text into three artwork files: the skeleton as JSON, an atlas that says where the
 * parts lie, and the page picture that holds them. Jobs are registered first, one for each rig; a
 * job then builds the skeleton, lays its parts out on a page and writes the results. A second path
 * never builds a skeleton: it joins the visible lines of a rig into the recipe of one still
 * drawing.
 */
#include "tools/pack/Rigs.h"

#include "tools/pack/Layout.h"
#include "tools/pack/rigs/Rig.h"

#include <algorithm>

namespace pack {

namespace {

// Box i is the place of the skeleton's picture i on the page, so both lists must stay in the same
// order.
struct LaidOut {
    Skeleton skeleton;
    std::vector<Box> boxes;
    Box area;
};

}

// A rig with a limit to its page is drawn in less detail until it fits, down to what still looks sharp.
static std::optional<LaidOut> fitOnPage(Job& job, const RigText& text)
{
    static constexpr std::array Details { 0.8f, 0.7f, 0.6f };
    // A pixel takes 4 bytes, and a unit of the page has Fine x Fine pixels. Were Fine 2, a unit
    // would take 16 bytes and a page of 256 x 256 units 1024 kilobytes.
    static constexpr float KilobytesPerPixel = 4.f * Fine * Fine / 1024;
    float limit = numberIn(wordsOf(text.head), "kilobytes");
    for (float detail : Details) {
        // Without a limit there is one attempt, in full detail; less detail is tried only for the
        // sake of the limit.
        auto skeleton = Rig(job, limit ? detail : 1).build(text);
        if (!skeleton)
            return std::nullopt;
        std::vector<Box> boxes;
        for (const Picture& part : skeleton->getPictures())
            boxes.push_back({ 0, 0, part.width, part.height });
        Box area = layOut(boxes);
        if (area.width && (!limit || float(area.width * area.height) * KilobytesPerPixel <= limit))
            return LaidOut { std::move(*skeleton), boxes, area };
        if (!limit)
            break;
    }
    job.fail(text.name + ": too much for one picture");
    return std::nullopt;
}

static bool makeRig(Job& job, const RigText& text)
{
    auto rig = fitOnPage(job, text);
    if (!rig)
        return false;
    const auto& [skeleton, boxes, area] = *rig;
    const std::string& name = text.name;
    Picture page(area.width, area.height, Fine);
    std::string picture = name.substr(name.rfind('/') + 1) + ".png";
    std::string atlas = "\n" + picture + "\nsize: " + std::to_string(area.width) + "," + std::to_string(area.height)
        + "\nformat: RGBA8888\nfilter: Linear,Linear\nrepeat: none\n";
    // The parts are named by their index in the atlas, in the order of getPictures().
    for (size_t i = 0; i < boxes.size(); i++) {
        const Picture& part = skeleton.getPictures()[i];
        page.put(part, boxes[i].x, boxes[i].y);
        std::string size = std::to_string(part.width) + ", " + std::to_string(part.height);
        atlas += std::to_string(i) + "\n  rotate: false\n  xy: " + std::to_string(boxes[i].x) + ", "
            + std::to_string(boxes[i].y) + "\n  size: " + size + "\n  orig: " + size
            + "\n  offset: 0, 0\n  index: -1\n";
    }
    return job.write(Artwork + name + ".json", skeleton.json()) && job.write(Artwork + name + ".atlas", atlas)
        && job.write(Artwork + name + ".png", packed(page));
}

void addRig(Packer& packer, const RigText& rig)
{
    // The job holds its own copy of the rig, because the RigFile in addRigs lives for one pass of
    // the loop only.
    packer.add(
        "rigs/" + rig.name, [rig](Job& job) { return makeRig(job, rig); }, rig.content());
}

void addRigs(Packer& packer)
{
    Job reader(packer);
    for (const std::string& name : packer.list("rigs", ".txt")) {
        RigFile file(reader, name);
        for (const RigText& rig : file.rigs())
            addRig(packer, rig);
    }
}

std::optional<Recipe> rigAtRest(Job& job, const std::string& name)
{
    size_t slash = name.find('/');
    if (slash == std::string::npos)
        return std::nullopt;
    RigFile file(job, "rigs/" + name.substr(0, slash) + ".txt");
    for (const RigText& rig : file.rigs()) {
        // For "decorations/Snowman" this looks for the ending "/Snowman". The slash put in front
        // lets a rig without a folder match and keeps "BigSnowman" from matching.
        if (!("/" + rig.name).ends_with(name.substr(slash)))
            continue;
        std::vector<std::string> layers;
        for (const auto& [line, where] : rig.lines) {
            size_t equals = line.find(" = ");
            auto unseen = [](const std::string& word) {
                return word == "hidden" || word == "shadow" || word.starts_with("copies=");
            };
            if (equals != std::string::npos && std::ranges::none_of(split(line.substr(0, equals), " "), unseen))
                layers.push_back(line.substr(equals + 3));
        }
        Recipe still { name, {}, joined(layers, " + "), rig.where };
        // A head that begins with "120x80" gives that size; one without numbers leaves 0, the
        // drawing's own.
        std::sscanf(rig.head.c_str(), "%fx%f", &still.size.width, &still.size.height);
        return still;
    }
    return std::nullopt;
}

}
