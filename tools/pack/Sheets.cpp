/*
 * Turns lists of recipes into packed sheets with a frame list, into single pictures and into
 * icons. While jobs are registered, the lists are read once to learn the names and to find those
 * drawn twice. A sheet's job reads its list again, whereas the jobs of pictures and icons carry
 * their recipe with them. Within a sheet the path is: draw, crop, share equal pixels, lay out,
 * then write the texture and the frames.
 */
#include "tools/pack/Sheets.h"

#include "tools/pack/Drawings.h"
#include "tools/pack/Layout.h"

#include <algorithm>

namespace pack {

namespace {

struct Frame {
    std::string name;
    Picture picture; // cropped to what is not transparent
    int width, height, left, top; // uncropped size, and where the cropped part lies in it
};

}

// `margin`: how far the picture reaches over the frame on all sides.
static Frame crop(const std::string& name, const Picture& whole, int margin)
{
    // A picture 40 wide with a margin of 8 comes in 56 wide. Ink that begins at x = 3 then gives
    // left = 3 - 8 = -5 and the width 40 again, so offsets are negative where ink hangs over the
    // size.
    Box ink = inkOf(whole, { 0, 0, whole.width, whole.height });
    return { name, whole.cut(ink), whole.width - 2 * margin, whole.height - 2 * margin, ink.x - margin,
        ink.y - margin };
}

static std::string frameList(
    const std::string& texture, const std::vector<Frame>& frames, const std::vector<Box>& boxes)
{
    std::string out = "<key>texture</key><string>" + texture + "</string>\n<key>frames</key><dict>\n";
    for (size_t i = 0; i < frames.size(); i++) {
        const Frame& frame = frames[i];
        // With the clear pixel around it, or else its round edges would end flat where they touch the crop.
        Box box { boxes[i].x - 1, boxes[i].y - 1, boxes[i].width + 2, boxes[i].height + 2 };
        out += "<key>" + frame.name + "</key><dict>";
        // Left and top move back by 1 like the box, so the ink stays where it was in the frame.
        for (auto [key, value] :
            { std::pair("x", box.x), { "y", box.y }, { "w", box.width }, { "h", box.height }, { "width", frame.width },
                { "height", frame.height }, { "left", frame.left - 1 }, { "top", frame.top - 1 } })
            out += "<key>" + std::string(key) + "</key><integer>" + std::to_string(value) + "</integer>";
        out += "<key>turned</key><false/></dict>\n";
    }
    return propertyList(out + "</dict>");
}

static bool makeSheet(Job& job, const std::string& list, const std::string& name)
{
    auto drawn = recipes(job, list);
    if (!drawn)
        return false;
    Drawings drawings(job);
    std::vector<Frame> frames;
    // Frames that look alike, as the same symbol in several card themes, share their pixels.
    std::map<std::vector<uint32_t>, size_t> known;
    // The boxes to lay out, and for each frame the index of its box. If the first and third of
    // three frames look alike, there are two boxes and the places are 0, 1, 0.
    std::vector<Box> shared;
    std::vector<size_t> place;
    bool succeeded = true;
    for (const Recipe& recipe : *drawn) {
        // Their ink hangs over their size.
        int margin = recipe.text.starts_with("digit:") ? 8 : recipe.text.starts_with("unit:") ? 16 : 0;
        auto picture = drawings.draw(recipe, Fine, margin);
        if (!picture) {
            // Goes on with the other recipes, so that one run reports all that cannot be drawn.
            succeeded = false;
            continue;
        }
        Frame frame = crop(recipe.name, *picture, margin);
        auto [same, fresh] = known.try_emplace(frame.picture.pixels, shared.size());
        // Pixels are one flat list, so pictures of 2 x 6 and 3 x 4 can have equal lists. A
        // different width therefore gets a box of its own, which later frames are compared with.
        if (fresh || shared[same->second].width != frame.picture.width) {
            same->second = shared.size();
            shared.push_back({ 0, 0, frame.picture.width, frame.picture.height });
        }
        place.push_back(same->second);
        frames.push_back(std::move(frame));
    }
    if (!succeeded)
        return false;

    // Two neighbours each take one clear pixel around their ink, which needs 2 between them.
    static constexpr int Gap = 2, Highest = 2048;
    Box area = layOut(shared, Gap, Highest);
    if (!area.width)
        return job.fail(list + ": too much for one sheet");
    Picture texture(area.width, area.height, Fine);
    std::vector<Box> boxes;
    // A shared box is repeated here, since frameList goes through frames and boxes in step.
    for (size_t i = 0; i < frames.size(); i++) {
        boxes.push_back(shared[place[i]]);
        texture.put(frames[i].picture, boxes.back().x, boxes.back().y);
    }
    std::string file = name.substr(name.rfind('/') + 1) + ".pvr.ccz";
    return job.write(Artwork + name + ".pvr.ccz", packed(texture))
        && job.write(Artwork + name + ".plist", frameList(file, frames, boxes));
}

static bool makePicture(Job& job, const Recipe& recipe)
{
    // The first drawing shows whether all pixels are opaque, their alpha being the top byte. If
    // one is not, the recipe is drawn again in the finer resolution.
    auto picture = Drawings(job).draw(recipe);
    if (!picture)
        return false;
    // Large ones that fill the screen are soft water.
    if (std::ranges::all_of(picture->pixels, [](uint32_t pixel) { return pixel >> 24 == 255; }))
        return job.write(Artwork + recipe.name, webp(*picture, 88));
    picture = Drawings(job).draw(recipe, Fine);
    return picture && job.write(Artwork + recipe.name, packed(*picture));
}

static bool makeIcon(Job& job, const Recipe& recipe)
{
    auto picture = Drawings(job).draw(recipe);
    return picture && job.write(recipe.name, png(*picture));
}

void addSheets(Packer& packer)
{
    Job reader(packer);
    std::map<std::string, std::string> names;
    // The names are kept across all lists, so a sheet and a picture cannot both draw the same one.
    // A list that cannot be read counts as empty, and the rest are still gone through.
    auto read = [&](const std::string& list) {
        auto found = recipes(reader, list).value_or(std::vector<Recipe> {});
        for (const Recipe& recipe : found) {
            auto [first, fresh] = names.try_emplace(recipe.name, recipe.where);
            if (!fresh)
                packer.fail(recipe.where + ": '" + recipe.name + "' is already drawn at " + first->second);
        }
        return found;
    };
    for (const std::string& list : packer.list("sheets", ".txt")) {
        read(list);
        // Cuts off "sheets/" with 7 characters and ".txt" with 4: "sheets/fish/Small.txt" has 21,
        // so 10 remain, "fish/Small".
        std::string name = list.substr(7, list.size() - 11);
        packer.add("sheets/" + name, [=](Job& job) { return makeSheet(job, list, name); });
    }
    // What is drawn and how large, handed over along with the job: "fish" at 40 by 30 gives "fish
    // 40.000000x30.000000".
    auto order = [](const Recipe& recipe) {
        return recipe.text + " " + std::to_string(recipe.size.width) + "x" + std::to_string(recipe.size.height);
    };
    for (const std::string& list : packer.list("pictures", ".txt"))
        for (const Recipe& recipe : read(list))
            packer.add(
                "pictures/" + recipe.name, [=](Job& job) { return makePicture(job, recipe); }, order(recipe));
    if (reader.has("icon.txt"))
        for (const Recipe& recipe : read("icon.txt"))
            packer.add(
                recipe.name, [=](Job& job) { return makeIcon(job, recipe); }, order(recipe));
}

}
