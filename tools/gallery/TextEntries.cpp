/*
 * Lays out one wrapped label for each of fourteen languages, filling columns from the top of the
 * window down. Each label shows the longest text its language has in two property lists, which is
 * the hardest case for wrapping and for the font. The measured size of a label decides both its
 * coloured ground and where the next label goes.
 */
#include "stage/base/Text.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"
#include "stage/nodes/Label.h"
#include "tools/gallery/Gallery.h"

using namespace stage;

namespace gallery {

static std::string longestText(std::string_view language)
{
    std::string longest;
    // The tables are static, so they are loaded on the first call and serve the calls for the
    // other languages.
    static const Ref<Dictionary> tables[]
        = { loadPropertyList("Text/GameText.plist"), loadPropertyList("Text/GuideText.plist") };
    for (const auto& table : tables) {
        for (const auto& id : *table) {
            auto* all = as<Dictionary>(id.value.get());
            // A value that is not a dictionary, or has no text in this language, is skipped. If
            // none has one, the result is empty.
            auto* text = all ? all->get<Text>(language) : nullptr;
            if (text && text->length() > longest.size())
                longest = text->str();
        }
    }
    return longest;
}

static Label* wrapped(const std::string& language, float width)
{
    auto* label = pooled(new Label(Align::Centre));
    // The language code is part of the file name: "De" gives GameText/GameTextB45_De.fnt.
    std::string font = "GameText/GameTextB45_" + language + ".fnt";
    // Arabic is drawn from a TrueType font, with shadow and outline set here by hand.
    if (language == "Ar") {
        label->setFontName("Font/FontAr.ttf");
        label->setFontSize(33);
        label->setShadow({ 30, 66, 116, 255 }, { 0, -1 }, 2);
        label->setOutline({ 31, 100, 163, 255 }, 2);
    } else {
        // A language without a bitmap font of its own falls back to the English one.
        label->setBitmapFont(Files::shared().exists(font) ? font : "GameText/GameTextB45_En.fnt");
    }
    label->setLineWidth(width);
    label->setString(longestText(language));
    return label;
}

static Entry texts("texts", "a wrapped label in each language", [] {
    auto* root = Node::create();
    static constexpr const char* languages[]
        = { "En", "Zht", "Ru", "Vi", "Th", "Pt", "De", "Fr", "Es", "Pl", "Ja", "It", "Ko", "Ar" };
    constexpr float scale = 0.5f, width = 210, gap = 10;
    Point place { gap, windowSize().height - gap };
    for (const char* language : languages) {
        // The label wraps at 210 / 0.5 = 420, so it comes out 210 wide once it is scaled by half.
        Label* label = wrapped(language, width / scale);
        Size size = label->getContentSize() * scale;
        // A label that would reach below the window starts the next column: from x = 10 that is 10
        // + 210 + 20 = 240, at the top again.
        if (place.y - size.height < 0)
            place = { place.x + width + 2 * gap, windowSize().height - gap };
        // The size is known before anything is drawn.
        auto* ground = ColorLayer::create({ 13, 71, 150, 90 }, size);
        // The place is a top left corner, so the height is taken off for the ground, and a narrow
        // label is centred in its column.
        ground->setPosition({ place.x + (width - size.width) / 2, place.y - size.height });
        root->addChild(ground);
        label->setScale(scale);
        label->setPosition(ground->getPosition() + size.centre());
        root->addChild(label);
        place.y -= size.height + gap;
    }
    auto* version = FontLabel::create("Arial", 14, "Ver:1.0.3 in the default font 默认字体");
    version->setPosition({ 240, 16 });
    root->addChild(version);
    return root;
});

}
