/*
 * Shows packed artwork by searching the resource folder for files and building nodes from what it
 * finds. The sheet and rig entries first collect everything to show, because Shelf needs the count
 * to choose its cell size, and then put the nodes one by one. The font entry stacks its labels
 * from the top of the window instead. All three take their search word from the subject.
 */
#include "stage/base/Text.h"
#include "stage/draw/Sheets.h"
#include "stage/files/Files.h"
#include "stage/files/Json.h"
#include "stage/files/PropertyList.h"
#include "stage/loop/View.h"
#include "stage/nodes/Label.h"
#include "stage/nodes/Picture.h"
#include "stage/skeleton/SkeletonNode.h"
#include "tools/gallery/Gallery.h"

#include <filesystem>

using namespace stage;

// What the packer made of content/, as the game will show it.
namespace gallery {

// The ending slash is needed, since this is joined directly to file names and to the resource
// root.
static const std::string artwork = "768x1280/";
static const char plainFont[] = "GameText/GameTextB35_En.fnt";

// The artwork files with an ending that hold a word in their names, without that ending.
static std::vector<std::string> files(const std::string& ending, const std::string& word = subject())
{
    std::vector<std::string> names;
    std::filesystem::path root = Files::shared().resourceRoot() + artwork;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(root)) {
        std::string name = entry.path().lexically_relative(root).string();
        // The word is matched against the path below the root, so a folder's name can match as
        // well.
        if (name.ends_with(ending) && name.find(word) != name.npos)
            names.push_back(name.substr(0, name.size() - ending.size()));
    }
    // A directory iterator promises no order, so sorting keeps the picture the same from run to
    // run.
    std::sort(names.begin(), names.end());
    return names;
}

// Sets things side by side, row below row, as large as the window allows for so many.
class Shelf {
public:
    // Shrinks a square cell from the window's width until enough fit. For 10 things in a window of
    // 480 by 800, a side of 161 gives 2 columns of 4, too few, and 160 gives 3 columns of 4. The
    // side stops near 20, after which further rows run off the bottom.
    explicit Shelf(size_t count)
    {
        Size window = windowSize();
        auto room = [&](float side) { return int(window.width / side) * int(window.height / (side + NameHeight)); };
        float side = window.width;
        while (side > 20 && room(side) < int(count))
            side -= 1;
        m_cell = { side, side };
    }

    // Fits a node of this size into the next place, with its name below. Its own place is its middle.
    void put(Node* node, Size size, std::string_view name)
    {
        // m_place counts down from the window's top, while nodes are placed from the bottom, hence
        // the subtraction.
        Point middle { m_place.x + m_cell.width / 2, windowSize().height - m_place.y - m_cell.height / 2 };
        float room = m_cell.width - 8;
        // Things are shrunk to fit but never enlarged. The lower bound of 1 keeps an empty size
        // from dividing by zero.
        node->setScale(std::min({ 1.0f, room / std::max(size.width, 1.0f), room / std::max(size.height, 1.0f) }));
        node->setPosition(middle);
        root->addChild(node);
        auto* label = BitmapLabel::create(plainFont, name, Align::Centre);
        label->setScale(std::min(0.4f, room / label->getContentSize().width));
        label->setPosition({ middle.x, middle.y - m_cell.height / 2 - 4 });
        root->addChild(label);
        m_place.x += m_cell.width;
        // The spare 1 absorbs rounding when the cells fill the width exactly: with a side of 160
        // and a width of 480, the third cell still belongs to the row.
        if (m_place.x + m_cell.width > windowSize().width + 1)
            m_place = { 0, m_place.y + m_cell.height + NameHeight };
    }

    Node* root = Node::create();

private:
    static constexpr float NameHeight = 12;
    Size m_cell;
    Point m_place;
};

static Entry sheet("sheet", "every drawing with SUBJECT in its name or its sheet's", []() -> Node* {
    std::vector<std::string> shown;
    for (const std::string& name : files(".plist", "")) {
        auto* list = readPropertyList(name + ".plist");
        auto* frames = list ? list->get<Dictionary>("frames") : nullptr;
        // Sheet and drawing names are joined by a space and searched together. A sheet is loaded
        // only for a match, and it has to be loaded before Picture::create asks for the drawing
        // below.
        for (const std::string& frame : frames ? frames->textKeys() : std::vector<std::string>())
            if ((name + ' ' + frame).find(subject()) != name.npos && Sheets::shared().load(name + ".plist"))
                shown.push_back(frame);
    }
    if (shown.empty())
        return nullptr;
    Shelf shelf(shown.size());
    for (const std::string& frame : shown) {
        auto* picture = Picture::create(frame);
        // Without a slash, find gives npos and adding 1 wraps to 0, so the whole name is kept.
        shelf.put(picture, picture->getContentSize(), frame.substr(frame.find('/') + 1));
    }
    return shelf.root;
});

static Entry font("font", "a line of the game's texts in every font that has SUBJECT in its name", [] {
    auto* root = Node::create();
    auto* texts = readPropertyList("Text/GameText.plist");
    float top = windowSize().height;
    for (const std::string& name : files(".fnt")) {
        // The language is what follows the last underscore: GameTextB35_En gives En.
        std::string language = name.substr(name.rfind('_') + 1), line;
        for (const auto& [id, number, translations, live] : *texts) {
            auto* text = as<Dictionary>(translations.get())->get<Text>(language);
            // The length is checked before adding, so the last text may run past 120. It counts
            // bytes, so scripts with longer encodings get fewer characters.
            if (text && line.size() < 120)
                line += std::string(text->str()) + "  ";
        }
        auto* label = BitmapLabel::create(name + ".fnt", name.substr(name.rfind('/') + 1) + "  " + line);
        label->setLineWidth(windowSize().width - 20);
        label->setAnchor({ 0, 1 });
        label->setPosition({ 10, top });
        root->addChild(label);
        top -= label->getContentSize().height;
    }
    return root;
});

static Entry rig("rig", "every animation of the rigs that have SUBJECT in their names", [] {
    std::vector<std::pair<std::string, std::string>> shown;
    for (const std::string& name : files(".json")) {
        JsonText text(Files::shared().read(name + ".json").value_or(""));
        for (Json animation : text.root()["animations"])
            shown.emplace_back(name, animation.name());
    }
    Shelf shelf(shown.size());
    for (const auto& [name, animation] : shown) {
        auto* rig = SkeletonNode::create(name + ".json", name + ".atlas", 0.625f);
        rig->setAnimation(animation, true);
        // Each rig is given the same nominal size, so all are scaled alike whatever their pose.
        shelf.put(rig, { 200, 200 }, name.substr(name.rfind('/') + 1) + " " + animation);
    }
    return shelf.root;
});

}
