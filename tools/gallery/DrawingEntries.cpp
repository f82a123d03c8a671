/*
 * Exercises the drawing nodes with small scenes of their own: turning cards, a moving stencil,
 * stretched panels, progress and lines. Sheets are loaded before the pictures that come from them.
 * Looping actions are built to end where they began, so the scenes can run for any time without
 * drifting. In most places a missing picture is skipped and the rest still shows.
 */
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"
#include "stage/nodes/ClippingNode.h"
#include "stage/nodes/ColorLayer.h"
#include "stage/nodes/DrawNode.h"
#include "stage/nodes/GradientLayer.h"
#include "stage/nodes/Picture.h"
#include "stage/nodes/Progress.h"
#include "stage/nodes/StretchPicture.h"
#include "tools/gallery/Gallery.h"

using namespace stage;

namespace gallery {

// A card as the table shows it: four pictures of two sheets.
static Node* card(const std::string& suit, const std::string& colour, int number)
{
    // Without a face an empty node is returned, so the caller can set and run it without a check.
    auto* face = Picture::create("CardBack/UnderseaWorldFace.png");
    if (!face)
        return Node::create();
    Size size = face->getContentSize();
    // Pieces are placed in the face's own coordinates and become its children, so they move and
    // turn with it.
    auto put = [face](const std::string& name, Point anchor, Point place) {
        if (auto* piece = Picture::create(name)) {
            piece->setAnchor(anchor);
            piece->setPosition(place);
            face->addChild(piece);
        }
    };
    put("CardSuit/Num" + colour + "1/" + std::to_string(number) + ".png", { 0, 1 }, { 3, size.height - 3 });
    put("CardSuit/" + suit + "Small1.png", { 1, 1 }, { size.width - 3, size.height - 3 });
    put("CardSuit/" + suit + "1.png", { 0.5f, 0 }, { size.width / 2, 0.064f * size.height });
    // Lets the pieces fade together with the face.
    face->setCascadesOpacity(true);
    return face;
}

static Entry cards("cards", "a fan of cards that turn over one after another", [] {
    Sheets::shared().load("GameLayer/CardBack/CardBack.plist");
    Sheets::shared().load("GameLayer/CardSuit.plist");
    auto* root = Node::create();
    root->setPosition({ windowCentre().x, windowCentre().y - 150 });
    const std::pair<const char*, const char*> suits[]
        = { { "Hearts", "Red" }, { "Spades", "Black" }, { "Diamonds", "Red" }, { "Clubs", "Black" } };
    for (int i = 0; i < 10; ++i) {
        auto* node = card(suits[i % 4].first, suits[i % 4].second, i + 1);
        // The pivot lies two card heights below the lower edge, so turning the cards spreads them
        // into a fan.
        node->setAnchor({ 0.5f, -2 });
        // Ten cards run from -45 to 45 degrees, ten apart.
        node->setRotation(float(i) * 10 - 45);
        // Both waits add up to 2 seconds for any card, so each round takes 3.2 and the cards keep
        // their order. Card 3 waits 0.6, turns for 1.2 and waits 1.4.
        node->run(forever(sequence(wait(0.2 * i), turnBy(1.2, 0, 360), wait(0.2 * (10 - i)))));
        root->addChild(node);
    }
    return root;
});

static Entry clipping("clipping", "a list in a stencil, in a popup that slides and fades", [] {
    auto* popup = ColorLayer::create({ 246, 240, 219, 255 }, { 300, 400 });
    // Makes the anchor count, so that the position below is the anchor's and not the corner's.
    popup->setIgnoresAnchor(false);
    popup->setPosition(windowCentre());
    popup->setCascadesOpacity(true);
    auto* hole = Node::create();
    // Squares turned by 0, 30 and 60 degrees form a star with twelve points. They are fully
    // transparent, as only their shape is used.
    for (int i = 0; i < 3; ++i) {
        auto* part = ColorLayer::create({ 0, 0, 0, 0 }, { 200, 200 });
        part->setIgnoresAnchor(false);
        part->setRotation(float(i) * 30);
        hole->addChild(part);
    }
    hole->run(forever(rotateBy(6, 360)));
    auto* clip = ClippingNode::create(hole);
    clip->setPosition({ 150, 200 });
    // Opacity has to be passed on by the popup and by this node for the fade to reach the rows.
    clip->setCascadesOpacity(true);
    for (int i = 0; i < 12; ++i) {
        auto* row = GradientLayer::create({ 31, 139, 234, 255 }, { 13, 71, 150, 255 }, { 1, 0 });
        row->setContentSize({ 300, 30 });
        // The rows reach from -210 to 216 and the star only about 141 from its middle, so the
        // stencil cuts the list on every side.
        row->setPosition({ -150, float(i) * 36 - 210 });
        clip->addChild(row);
    }
    popup->addChild(clip);
    // Movement and fading run side by side with periods of 2 and 3 seconds, and so meet again
    // every 6.
    popup->run(forever(sequence(moveBy(1, { 0, 120 }).eased(sineInOut), moveBy(1, { 0, -120 }).eased(sineInOut))));
    popup->run(forever(sequence(fadeTo(1.5, 120), fadeTo(1.5, 255))));
    return popup;
});

static Entry stretching("stretching", "panels of several sizes from one picture, progress, lines", [] {
    Sheets::shared().load("GameLayer/GameLayer.plist");
    auto* root = Node::create();
    float y = 120;
    for (Size size : { Size { 110, 110 }, { 400, 90 }, { 60, 40 } }) {
        if (auto* panel = StretchPicture::create("GameLayer/autoWin.png", { 35, 25, 140, 10 })) {
            panel->setContentSize(size);
            panel->setPosition({ 240, y });
            root->addChild(panel);
        }
        // Advances even if a panel is missing, so what follows always starts at 120 + 3 * 110 =
        // 450.
        y += 110;
    }
    if (auto* ring = RadialProgress::create("GameLayer/tableStack.png")) {
        ring->setPercentage(70);
        ring->setPosition({ 100, y + 40 });
        root->addChild(ring);
    }
    if (auto* bar = BarProgress::create("GameLayer/deckStack.png")) {
        // Growing from the lower edge with a rate in y only, the bar shows the lower 70 percent at
        // full width.
        bar->setMidpoint({ 0, 0 });
        bar->setRate({ 0, 1 });
        bar->setPercentage(70);
        bar->setPosition({ 200, y + 40 });
        root->addChild(bar);
    }
    auto* lines = DrawNode::create();
    lines->setPosition({ 260, y });
    for (int i = 0; i < 6; ++i) {
        // Six rays from 0 to 1.5 radians, almost a quarter turn, each one thicker than the last.
        Point way { std::cos(float(i) * 0.3f), std::sin(float(i) * 0.3f) };
        lines->drawSegment(way * 30, way * 170, 1 + float(i), { 1, 1, 1, 0.8f });
    }
    root->addChild(lines);
    return root;
});

}
