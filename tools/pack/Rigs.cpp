#include "tools/pack/Rigs.h"

#include "tools/pack/Layout.h"
#include "tools/pack/rigs/Rig.h"

#include <algorithm>

namespace pack {

// Reads the rigs of one file; the lines of "[name]" blocks go where "like name" stands.
static std::vector<RigText> readRigs(Job& job, const std::string& file)
{
    std::map<std::string, Lines> blocks;
    std::vector<RigText> rigs;
    Lines* lines = nullptr;
    for (const auto& [line, where] : readLines(job, file).value_or(Lines())) {
        size_t start = line.find_first_not_of(' ');
        if (line[0] == '[') {
            lines = &blocks[line.substr(1, line.find(']') - 1)];
        } else if (start == 0) {
            size_t end = std::min(line.find(' '), line.size() - 1);
            rigs.push_back({ line.substr(0, end), line.substr(end + 1), where, {} });
            lines = &rigs.back().lines;
        } else if (!lines) {
            job.fail(where + ": a part before the first rig");
        } else if (line.compare(start, 5, "like ") == 0) {
            auto block = blocks.find(line.substr(start + 5));
            if (block == blocks.end())
                job.fail(where + ": no block [" + line.substr(start + 5) + "] above");
            else
                lines->insert(lines->end(), block->second.begin(), block->second.end());
        } else {
            lines->push_back({ line.substr(start), where });
        }
    }
    return rigs;
}

static bool makeRig(Job& job, const std::string& file, const std::string& name)
{
    std::vector<RigText> rigs = readRigs(job, file);
    auto skeleton = Rig(job).build(*std::ranges::find(rigs, name, &RigText::name));
    if (!skeleton)
        return false;

    std::vector<Box> boxes;
    for (const Picture& part : skeleton->getPictures())
        boxes.push_back({ 0, 0, part.width, part.height });
    Box area = layOut(boxes);
    if (!area.width)
        return job.fail(name + ": too much for one picture");
    Picture page(area.width, area.height, Fine);
    std::string picture = name.substr(name.rfind('/') + 1) + ".png";
    std::string atlas = "\n" + picture + "\nsize: " + std::to_string(area.width) + "," + std::to_string(area.height)
        + "\nformat: RGBA8888\nfilter: Linear,Linear\nrepeat: none\n";
    for (size_t i = 0; i < boxes.size(); i++) {
        const Picture& part = skeleton->getPictures()[i];
        page.put(part, boxes[i].x, boxes[i].y);
        std::string size = std::to_string(part.width) + ", " + std::to_string(part.height);
        atlas += std::to_string(i) + "\n  rotate: false\n  xy: " + std::to_string(boxes[i].x) + ", "
            + std::to_string(boxes[i].y) + "\n  size: " + size + "\n  orig: " + size
            + "\n  offset: 0, 0\n  index: -1\n";
    }
    return job.write(Artwork + name + ".json", skeleton->json()) && job.write(Artwork + name + ".atlas", atlas)
        && job.write(Artwork + name + ".png", packed(page));
}

void addRigs(Packer& packer)
{
    Job reader(packer);
    for (const std::string& file : packer.list("rigs", ".txt"))
        for (const RigText& rig : readRigs(reader, file))
            packer.add("rigs/" + rig.name, [=, name = rig.name](Job& job) { return makeRig(job, file, name); });
}

std::optional<Recipe> rigAtRest(Job& job, const std::string& name)
{
    size_t slash = name.find('/');
    if (slash == std::string::npos)
        return std::nullopt;
    for (const RigText& rig : readRigs(job, "rigs/" + name.substr(0, slash) + ".txt")) {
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
        std::sscanf(rig.head.c_str(), "%fx%f", &still.size.width, &still.size.height);
        return still;
    }
    return std::nullopt;
}

}
