/*
 * Draws small scenes with show() and compares single points of the result with the colours
 * expected there. Points given to expect() are in stage units and count upwards from the bottom,
 * while rows of the captured pixels in seen count downwards from the top. Expected colours come
 * from blending over black or over a backdrop, so half opaque green over black reads as 128. Where
 * the number of draw calls matters, it is read from the canvas after the frame.
 */
#include "stage/draw/Mesh.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "stage/nodes/ClippingNode.h"
#include "stage/nodes/ColorLayer.h"
#include "stage/nodes/DrawNode.h"
#include "stage/nodes/PictureBatch.h"
#include "stage/nodes/Progress.h"
#include "stage/nodes/RenderTexture.h"
#include "stage/nodes/StretchPicture.h"
#include "tests/support/Screen.h"

#include <GLES2/gl2.h>
#include <SDL.h>

using namespace stage;

static constexpr Color Red { 255, 0, 0 }, Green { 0, 255, 0 }, Blue { 0, 0, 255 };

class Drawing : public Screen {
protected:
    static ColorLayer* box(Color color, Rect place, uint8_t opacity = 255)
    {
        auto* layer = ColorLayer::create({ color.r, color.g, color.b, opacity }, place.size());
        layer->setPosition(place.origin());
        return layer;
    }
};

TEST_F(Drawing, OpacityAndColourCascadeWhereAskedWithoutDarkRims)
{
    // A white disc whose rim is half transparent.
    writeFile("soft.png", packedPicture(16, 16, [](int x, int) {
        // The colour is already multiplied by the opacity: white at half cover is 128 in all four
        // parts.
        uint8_t cover = x < 8 ? 128 : 255;
        return ColorAlpha { cover, cover, cover, cover };
    }));
    auto* backdrop = box({ 200, 200, 200 }, { 0, 0, 480, 800 });
    auto* group = Node::create();
    backdrop->addChild(group);
    group->setOpacity(128);
    group->setColor({ 255, 0, 255 });
    group->setCascadesOpacity(true);
    auto* picture = Picture::create("soft.png");
    picture->setPosition({ 100, 100 });
    picture->setScale(10);
    group->addChild(picture);
    auto* inner = Node::create();
    group->addChild(inner);
    inner->addChild(box(Blue, { 200, 200, 50, 50 }));
    auto* faded = Node::create();
    faded->setCascadesOpacity(true);
    faded->addChild(box(Blue, { 300, 200, 50, 50 }));
    group->addChild(faded);

    show(backdrop);
    // Half opaque white over grey never gets darker than the grey, at the rim neither.
    expect({ 228, 228, 228 }, 130, 100);
    // At the rim 128 / 255 of the group's 128 is about 64, and 64 + 200 * (1 - 64 / 255) = 214.
    expect({ 214, 214, 214 }, 70, 100);
    // The inner node takes the opacity but hands nothing on.
    expect(Blue, 220, 220);
    expect({ 100, 100, 228 }, 320, 220);

    // Only now does the group's magenta reach the picture. It takes the white's green part away,
    // and 200 * 127 / 255 = 100 of the grey is left there.
    group->setCascadesColor(true);
    show(backdrop);
    expect({ 228, 100, 228 }, 130, 100);
    picture->setOpacity(0);
    show(backdrop);
    expect({ 200, 200, 200 }, 130, 100);
}

TEST_F(Drawing, ScissorsAndStencilsHoldTogetherInASlidingPopupOnAWindowWithBars)
{
    // Bars of 60 pixels left and right, 1.5 pixels to a point.
    resize({ 840, 900 }, { 480, 600 });

    struct List : Node {
        void visit(Canvas& canvas, const Paint& around) override
        {
            // The bounds are taken to world coordinates, so the scissor slides and grows with the
            // popup.
            canvas.pushScissor(toWorld()(bounds()));
            Node::visit(canvas, around);
            canvas.popScissor();
        }
    };
    auto* popup = Node::create();
    popup->setPosition({ 100, 50 });
    popup->setScale(2);
    popup->setOpacity(128);
    popup->setCascadesOpacity(true);
    // The stencil has an opacity of 0 and still lets its whole shape through.
    auto* clip = ClippingNode::create(box(Black, { 10, 10, 100, 100 }, 0));
    clip->setCascadesOpacity(true);
    popup->addChild(clip);
    auto* list = pooled(new List);
    list->setContentSize({ 60, 200 });
    list->setCascadesOpacity(true);
    clip->addChild(list);
    list->addChild(box(Green, { -500, -500, 2000, 2000 }));
    // A stencil within both, and something behind it all.
    auto* hole = ClippingNode::create(box(White, { 20, 20, 20, 20 }));
    hole->addChild(box(Red, { -500, -500, 2000, 2000 }));
    list->addChild(hole);
    auto* root = Node::create();
    root->addChild(popup);
    root->addChild(box(Blue, { 0, 0, 5, 5 }));

    auto check = [&](Point shift) {
        SCOPED_TRACE(shift.x);
        show(root);
        // Takes places in the popup's own coordinates: at a scale of 2, 10.7 across is 100 + 2 *
        // 10.7 = 121.4 on the stage, before any shift.
        auto at = [&](Color color, float x, float y) { expect(color, 100 + shift.x + 2 * x, 50 + shift.y + 2 * y); };
        // 0.7 * 2 * 1.5 = 2.1 pixels to either side of an edge, so that its rounding does not
        // matter.
        constexpr float in = 0.7f;
        Color green { 0, 128, 0 };
        // List and stencil overlap from 10 to 60 across and from 10 to 110 upwards. Each pair
        // looks just inside and just outside one edge.
        at(green, 10 + in, 50);
        at(Black, 10 - in, 50);
        at(green, 60 - in, 50);
        at(Black, 60 + in, 50);
        at(green, 50, 110 - in);
        at(Black, 50, 110 + in);
        at(green, 50, 10 + in);
        at(Black, 50, 10 - in);
        at(Red, 20 + in, 40 - in);
        at(green, 20 - in, 40 - in);
        at(green, 40 + in, 20 + in);
        // Drawn after the popup and outside its clipping, so it shows only if scissor and stencil
        // were both taken back.
        expect(Blue, 2, 2);
    };
    check({});
    popup->setPosition({ 150, 120 });
    check({ 50, 70 });
    // The bars stay black, whatever is drawn outside the window.
    popup->removeFromParent();
    root->addChild(box(Green, { -500, -500, 2000, 2000 }));
    show(root);
    // 480 points are 720 pixels, so the window spans columns 60 to 779.
    EXPECT_EQ(seen.at(59, 400)[1], 0);
    EXPECT_EQ(seen.at(60, 400)[1], 255);
    EXPECT_EQ(seen.at(779, 400)[1], 255);
    EXPECT_EQ(seen.at(780, 400)[1], 0);
}

TEST_F(Drawing, TurnedCardsNarrowMirrorAndComeBackFlat)
{
    auto* card = box(White, { 140, 300, 200, 300 });
    card->addChild(box(Red, { 0, 0, 50, 300 }));
    auto* root = Node::create();
    root->addChild(box(Blue, { 0, 440, 480, 20 }), -1);
    root->addChild(card);
    root->addChild(box(Green, { 0, 500, 480, 20 }), 1);
    show(root);
    Pixels flat = seen;

    card->setTurn(45);
    show(root);
    // Around the middle (240, 450), about 0.71 as wide; the near side taller than the far one.
    expect(White, 290, 450);
    expect(Blue, 325, 450);
    expect(Red, 180, 450);
    expect(Blue, 155, 450);
    expect(Green, 180, 510);
    // Counts the rows of a column with much red in them, which the white and red of the card have,
    // but not the green and blue strips.
    auto height = [&](float x) {
        int rows = 0;
        for (int y = 0; y < 800; ++y)
            rows += seen.at(int(x), y)[0] > 128;
        return rows;
    };
    EXPECT_NE(height(180), height(300));
    // The middle lies on the axis and keeps its height of 300, of which the green strip in front
    // hides 20.
    EXPECT_NEAR(height(240), 280, 2);

    card->setTurn(180);
    show(root);
    expect(Red, 330, 400);
    expect(White, 150, 400);
    card->setTurn(360);
    show(root);
    // Byte for byte: after a full turn no trace of the perspective may be left.
    EXPECT_EQ(seen.rgba, flat.rgba);
}

TEST_F(Drawing, StretchedPicturesKeepTheirMargins)
{
    // Red margins of 16 pixels left, 32 at the top, none at the right; the rest is green above blue.
    writeFile("panel.png", packedPicture(64, 80, [](int x, int y) {
        Color color = x < 16 || y < 32 ? Red : y < 48 ? Green : Blue;
        return ColorAlpha { color.r, color.g, color.b };
    }));
    // The rectangle is the part that stretches, in points from the top left, at 1.6 pixels to a
    // point. Its 10 and 20 leave the red margins of 16 and 32 pixels, and its height of 10 is the
    // green. The width of 500 goes beyond the picture's 40 and is cut there, which leaves no
    // margin on the right.
    auto* panel = StretchPicture::create("panel.png", { 10, 20, 500, 10 });
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->getContentSize(), (Size { 40, 50 }));
    panel->setAnchor({ 0, 0 });
    panel->setContentSize({ 200, 100 });
    show(panel);
    expect(Red, 8, 50);
    expect(Green, 12, 50);
    expect(Green, 198, 50);
    expect(Red, 100, 82);
    expect(Green, 100, 75);
    expect(Green, 100, 25);
    expect(Blue, 100, 18);

    // Too low for both margins.
    panel->setContentSize({ 60, 20 });
    show(panel);
    expect(Red, 30, 12);
    expect(Blue, 30, 8);
    expect(Black, 30, 21);
    panel->setContentSize({});
    show(panel);
    expect(Black, 1, 1);
}

TEST_F(Drawing, ProgressUncoversAShare)
{
    writeFile("dot.png", packedPicture(160, 160, { 255, 0, 0 }));
    auto* ring = RadialProgress::create("dot.png");
    ring->setPosition({ 100, 100 });
    // Places clockwise from the top, and how far round they lie.
    const std::pair<Point, float> spots[] = { { { 110, 140 }, 4 }, { { 140, 110 }, 21 }, { { 140, 90 }, 29 },
        { { 110, 60 }, 46 }, { { 90, 60 }, 54 }, { { 60, 90 }, 71 }, { { 60, 110 }, 79 }, { { 90, 140 }, 96 } };
    for (float percentage : { 0.0f, 10.0f, 25.0f, 50.0f, 60.0f, 75.0f, 90.0f, 100.0f }) {
        SCOPED_TRACE(percentage);
        ring->setPercentage(percentage);
        show(ring);
        // The spots lie on both sides of each quarter. At 60, the one at 54 is uncovered and the
        // one at 71 is not.
        for (auto [spot, share] : spots)
            expect(share < percentage ? Red : Black, spot.x, spot.y);
    }

    auto* bar = BarProgress::create("dot.png");
    bar->setPosition({ 100, 100 });
    bar->setMidpoint({ 0, 0 });
    // Only the height follows the percentage, from the bottom up: 30 of 100 points reach from 50
    // to 80.
    bar->setRate({ 0, 1 });
    bar->setPercentage(30);
    show(bar);
    expect(Red, 149, 79);
    expect(Red, 51, 51);
    expect(Black, 100, 81);
}

TEST_F(Drawing, SegmentsHaveRoundEndsAndAddUp)
{
    auto* lines = DrawNode::create();
    lines->setBlend(Blend::Add);
    // Half opaque red adds 128, so where the segments cross, it stands beside the full green of
    // the other.
    lines->drawSegment({ 100, 100 }, { 200, 100 }, 20, { 1, 0, 0, 0.5f });
    lines->drawSegment({ 150, 50 }, { 150, 150 }, 20, { 0, 1, 0, 1 });
    show(lines);
    expect({ 128, 0, 0 }, 110, 118);
    expect({ 128, 255, 0 }, 150, 100);
    expect({ 128, 0, 0 }, 82, 100);
    // 16 across and 16 up from the end is about 22.6 away, outside the radius of 20, where a
    // square end would still reach.
    expect(Black, 84, 116);
    expect(Green, 150, 168);
    lines->clear();
    show(lines);
    expect(Black, 150, 100);
}

TEST_F(Drawing, NeighboursOfOneTextureGoOutTogether)
{
    writeFile("white.png", packedPicture(8, 8, { 255, 255, 255 }));
    writeFile("other.png", packedPicture(8, 8, { 255, 255, 255 }));
    auto* root = Node::create();
    // A quad has four corners, so 16-bit indices reach 65536 / 4 = 16384 quads, and 20000 of one
    // texture take two calls.
    for (int i = 0; i < 40000; ++i)
        root->addChild(Picture::create(i < 20000 ? "white.png" : "other.png"));
    // Quads queued before a command are drawn first, and what it does to GL harms nobody.
    int seenBefore = -1;
    struct Commander : Node {
        std::function<void()> code;
        void draw(Canvas& canvas, const Paint&) override { canvas.command(code); }
    };
    auto* commander = pooled(new Commander);
    // Looks at the screen in the middle of the frame, at a point that the green box covers later.
    // Row 798 of 800 from the top is a height of 1.
    commander->code = [&] { seenBefore = capture().at(1, 798)[0]; };
    root->addChild(box(Red, { 0, 0, 10, 10 }));
    root->addChild(commander);
    root->addChild(box(Green, { 0, 0, 10, 10 }));
    show(root);
    EXPECT_EQ(seenBefore, 255);
    expect(Green, 1, 1);
    // More than 16-bit indices reach need a second call.
    EXPECT_EQ(canvas.drawCalls(), 2 + 2 + 2);

    auto* batch = PictureBatch::create();
    batch->setBlend(Blend::Add);
    for (Color color : { Red, Green }) {
        auto* picture = Picture::create("white.png");
        picture->setColor(color);
        batch->addChild(picture);
    }
    show(batch);
    expect({ 255, 255, 0 }, 1, 1);
    EXPECT_EQ(canvas.drawCalls(), 1);
}

TEST_F(Drawing, ATableOfFlyingCardsIsAHandfulOfCalls)
{
    // Face, ranks and marks lie on sheets of their own, as bars and backdrop do.
    const std::pair<const char*, ColorAlpha> sheets[]
        = { { "face.png", { 250, 250, 240 } }, { "rank.png", { 200, 0, 0 } }, { "mark.png", { 0, 0, 200 } },
              { "bar.png", { 90, 60, 30 } }, { "backdrop.png", { 0, 80, 80 } } };
    for (auto [file, color] : sheets)
        writeFile(file, packedPicture(16, 16, color));
    auto piece = [](const char* file, Point place, float scale) {
        auto* picture = Picture::create(file);
        picture->setPosition(place);
        picture->setScale(scale);
        return picture;
    };
    auto* table = Node::create();
    table->addChild(piece("backdrop.png", { 240, 400 }, 80));
    table->addChild(piece("bar.png", { 240, 20 }, 4), 5);
    table->addChild(box(Black, { 0, 770, 480, 30 }, 100), 5);
    table->addChild(piece("bar.png", { 240, 780 }, 4), 5);
    Node* card = nullptr;
    // Each card goes through three sheets, for face, ranks and mark. A call for every change would
    // make 156 for the cards alone.
    for (int i = 0; i < 52; ++i) {
        card = Node::create();
        card->setContentSize({ 60, 100 });
        card->setAnchor({ 0.5f, 0.5f });
        card->setPosition({ 100 + float(i % 10) * 30, 200 + float(i) * 8 });
        card->setRotation(float(i) * 7);
        card->setTurn(i % 2 ? 30 : 0);
        card->addChild(piece("face.png", { 30, 50 }, 6));
        for (Point place : { Point { 10, 90 }, { 50, 90 }, { 30, 30 } })
            card->addChild(piece("rank.png", place, 1));
        card->addChild(piece("mark.png", { 30, 60 }, 1));
        table->addChild(card);
    }
    // The last card lies on top. Laid flat, its pieces are found by adding their places to its
    // lower left corner.
    card->setRotation(0);
    card->setTurn(0);
    show(table);
    EXPECT_LE(canvas.drawCalls(), 10);
    Point corner = card->worldPoint({});
    expect({ 250, 250, 240 }, corner.x + 45, corner.y + 50);
    expect({ 200, 0, 0 }, corner.x + 10, corner.y + 90);
    expect({ 0, 0, 200 }, corner.x + 30, corner.y + 60);
    expect({ 90, 60, 30 }, 240, 20);
    expect({ 0, 80, 80 }, 20, 100);
}

TEST_F(Drawing, NodesAreDrawnIntoATexture)
{
    auto* scene = Node::create();
    scene->addChild(box(Red, { 0, 0, 100, 50 }));
    auto* clip = ClippingNode::create(box(White, { 0, 50, 50, 50 }));
    clip->addChild(box(Green, { 0, 0, 480, 800 }));
    scene->addChild(clip);
    auto* texture = RenderTexture::create({ 100, 100 });
    EXPECT_EQ(texture->getContentSize(), (Size { 100, 100 }));
    texture->setAnchor({ 0, 0 });
    texture->setPosition({ 200, 300 });
    // Once more, and once more in another GL context.
    for (int time = 0; time < 3; ++time) {
        // What is drawn between begin() and end() goes to the canvas returned here, which hides
        // the fixture's of the same name. The clear colour is half opaque blue and shows as 128
        // over black.
        Canvas& canvas = texture->begin({ 0, 0, 255, 128 });
        canvas.pushScissor({ 0, 0, 100, 90 });
        scene->visit(canvas, {});
        canvas.popScissor();
        texture->end();

        show(texture);
        expect(Red, 290, 310);
        expect(Green, 210, 360);
        expect({ 0, 0, 128 }, 260, 360);
        // The scissor ends at 90, but clearing came before it, so a height of 95 still shows the
        // blue.
        expect({ 0, 0, 128 }, 210, 395);
        expect(Black, 210, 405);
        if (time == 1)
            loseContext();
    }
    EXPECT_EQ(RenderTexture::create()->getContentSize(), windowSize());
}

TEST_F(Drawing, PicturesTakeProgramsWithValuesOfTheirOwn)
{
    writeFile("plain.png", packedPicture(16, 16, { 255, 255, 255 }));
    // The varyings tint and where have to match those the vertex program hands over.
    auto* program = Program::create(Program::PictureVertices,
        "precision mediump float; uniform sampler2D picture; uniform vec3 glow; varying vec4 tint; varying vec2 where;"
        "void main() { gl_FragColor = texture2D(picture, where) * tint * vec4(glow, 1.0); }");
    auto* root = Node::create();
    for (float x : { 0.0f, 100.0f, 200.0f }) {
        auto* picture = Picture::create("plain.png");
        picture->setPosition({ x, 5 });
        root->addChild(picture);
        if (x == 200)
            continue;
        // The three pictures share a texture and two of them a program, yet each glow may reach
        // only its own picture.
        auto* shading = Shading::create(program);
        shading->set("glow", { 1, x / 100, 0 });
        picture->setShading(shading);
    }
    for (int context = 0; context < 2; ++context) {
        show(root);
        expect(Red, 1, 1);
        expect({ 255, 255, 0 }, 100, 1);
        expect(White, 200, 1);
        // Program and values were set once, before the loop, and have to work again in the new
        // context.
        loseContext();
    }
}

TEST_F(Drawing, CommandsDrawMeshesInTheNodesPlace)
{
    struct Triangle : Node {
        Ref<Mesh> mesh = Ref<Mesh>::adopt(new Mesh);
        Ref<Program> program = Program::create(Program::MeshVertices, Program::PictureFragments);
        Ref<Texture> white = Ref<Texture>::adopt(new Texture(decodePicture(packedPicture(1, 1, { 255, 255, 255 }))));

        void draw(Canvas& canvas, const Paint& paint) override
        {
            // Lens and transform are copied into the command, which may run after paint is gone.
            Lens lens = paint.lens ? *paint.lens : Lens {};
            canvas.command([this, lens, transform = paint.transform] {
                program->use();
                glUniformMatrix4fv(
                    program->uniform("transform"), 1, GL_FALSE, Renderer::shared().matrix(transform, &lens).data());
                glBindTexture(GL_TEXTURE_2D, white->handle());
                for (auto slot : { Program::PlaceSlot, Program::ColorSlot, Program::SpotSlot })
                    mesh->point(slot);
                mesh->draw(GL_TRIANGLES);
            });
        }
    };
    auto* triangle = pooled(new Triangle);
    triangle->mesh->set(Program::PlaceSlot, 2, { 0, 0, 100, 0, 0, 100 }, GL_STATIC_DRAW);
    triangle->mesh->set(Program::ColorSlot, 4, { 1, 0, 0, 1, 1, 0, 0, 1, 1, 0, 0, 1 }, GL_STATIC_DRAW);
    triangle->mesh->set(Program::SpotSlot, 2, { 0, 0, 0, 0, 0, 0 }, GL_STATIC_DRAW);
    triangle->mesh->setIndices({ 0, 1, 2 }, GL_STATIC_DRAW);
    triangle->setPosition({ 200, 200 });
    auto* root = Node::create();
    root->addChild(box(Blue, { 190, 190, 200, 200 }));
    root->addChild(triangle);
    root->addChild(box(Green, { 200, 200, 10, 10 }));
    show(root);
    expect(Red, 230, 230);
    expect(Red, 202, 290);
    expect(Blue, 260, 260);
    expect(Blue, 195, 230);
    expect(Green, 205, 205);
    // Without a content size the triangle turns about its own origin, and is mirrored to the left
    // of x = 200.
    triangle->setTurn(180);
    show(root);
    expect(Red, 170, 230);
    expect(Blue, 230, 230);
}

// A phone that is short of memory says so while the player is away, and the context with him.
TEST_F(Drawing, WhatGoesBetweenFramesLeavesTheCardWithTheNext)
{
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    SDL_GLContext context = SDL_GL_GetCurrentContext();
    Ref<Texture> texture = Ref<Texture>::adopt(new Texture({ 1, 1, { 255, 255, 255, 255 } }));
    unsigned name = texture->handle();
    EXPECT_TRUE(glIsTexture(name));
    // With no context current, GL can delete nothing, so the texture let go here has to wait for
    // the next frame.
    SDL_GL_MakeCurrent(window, nullptr);
    texture = nullptr;
    SDL_GL_MakeCurrent(window, context);
    Loop::shared().start();
    // Starts as true, so the test also fails if the command does not run.
    bool isInTheWay = true;
    canvas.command([&] { isInTheWay = glIsTexture(name); });
    Loop::shared().frame(0, &canvas);
    EXPECT_FALSE(isInTheWay) << "what is drawn next needs the room";
}

TEST_F(Drawing, LinesHaveAWidthInPixels)
{
    resize({ 960, 960 }, { 480, 480 });
    struct Line : Node {
        // 8 pixels are 4 points at 2 pixels to a point, whatever the node's scale. The line lies
        // at 10 * 2 = 20, covers 18 to 22 and ends at a height of 100 without reaching further.
        void draw(Canvas& canvas, const Paint& paint) override { canvas.line(paint, { 10, 10 }, { 10, 50 }, 8); }
    };
    auto* line = pooled(new Line);
    line->setScale(2);
    show(line);
    expect(White, 18.5f, 60);
    expect(White, 21.5f, 60);
    expect(Black, 17.5f, 60);
    expect(Black, 22.5f, 60);
    expect(Black, 20, 101);
}
