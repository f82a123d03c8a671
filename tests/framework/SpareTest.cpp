/*
 * Checks widgets by what they draw and how they answer touches. The drawing tests show one node
 * and compare colours at chosen points. The others put a node on the running scene, send touches
 * frame by frame and read offsets or positions. In the scroll test the offset carries over from
 * one step to the next, so its order matters.
 */
#include "framework/widgets/QVDashLine.h"
#include "framework/widgets/QVGLMesh.h"
#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVRippleSprite.h"
#include "framework/widgets/QVScrollLayerTest.h"
#include "stage/draw/Renderer.h"
#include "stage/loop/View.h"
#include "tests/support/Running.h"
#include "tests/support/Screen.h"

#include <GLES2/gl2.h>

using namespace stage;

// Widgets that no screen uses yet.
namespace {
using Dashes = Screen;
using Meshes = Screen;
using View2D = Running;
}

TEST_F(Dashes, GoOnRoundCorners)
{
    struct Case {
        const char* name;
        float phase;
        std::vector<float> seen, gaps;
    };
    for (auto& [name, phase, seen, gaps] : {
             // A dash and its gap make 20, so the phases 25, -75 and 1025 all come to 5. Point 2
             // then falls at 7, inside a dash, and point 10 at 15, inside a gap.
             Case { "from the start", 0, { 5, 25, 45 }, { 15, 35, 55 } },
             Case { "a quarter on", 25, { 2, 20, 40 }, { 10, 30, 50 } },
             Case { "back over the start", -75, { 2, 20, 40 }, { 10, 30, 50 } },
             Case { "many times round", 1025, { 2, 20, 40 }, { 10, 30, 50 } },
         }) {
        SCOPED_TRACE(name);
        // Up, with the corner in the middle of a gap.
        auto* line = QVDashLine::create({ 100, 100 }, { 100, 135 }, 4, 10, 10, phase);
        line->addPath({ 100, 200 });
        line->update(1);
        show(line);
        for (float y : seen)
            expect(White, 100, 100 + y);
        for (float y : gaps)
            expect(Black, 100, 100 + y);
    }
    // No dashes at all, and dashes without end.
    for (float length : { 0.0f, 1e-9f, std::nanf("") })
        show(QVDashLine::create({}, { 400, 400 }, 1, length, 0, 1));
}

TEST_F(Meshes, AreDrawnFromTheirLists)
{
    using namespace quorvane;
    Ref<QVGLMesh> mesh = QVGLMesh::create();
    mesh->positions = { { 0, 0 }, { 100, 0 }, { 0, 100 } };
    // All corners may share one texture coordinate, because the picture is a single white pixel
    // and leaves the vertex colours as they are.
    mesh->texCoords.resize(3);
    mesh->colors.assign(3, { 1, 0, 0, 1 });
    mesh->indices = { { { 0, 1, 2 } } };
    struct Shape : Node {
        Ref<QVGLIndexVBO> buffers = QVGLIndexVBO::create();
        Ref<Program> program = Program::create(Program::MeshVertices, Program::PictureFragments);
        Ref<Texture> white = Ref<Texture>::adopt(new Texture(decodePicture(packedPicture(1, 1, { 255, 255, 255 }))));

        void draw(Canvas& canvas, const Paint& paint) override
        {
            // The transform is copied into the command, which therefore does not need the paint to
            // live on. The shape itself is held by a bare pointer and must outlive the drawing.
            canvas.command([this, transform = paint.transform] {
                program->use();
                glUniformMatrix4fv(
                    program->uniform("transform"), 1, GL_FALSE, Renderer::shared().matrix(transform, nullptr).data());
                glBindTexture(GL_TEXTURE_2D, white->handle());
                buffers->setPointer_position();
                buffers->setPointer_texCoord();
                buffers->setPointer_color();
                buffers->draw(GL_TRIANGLES);
            });
        }
    };
    auto shape = Ref<Shape>::adopt(new Shape);
    shape->buffers->submitPos(mesh->positions, GL_STATIC_DRAW);
    shape->buffers->submitTexCoord(mesh->texCoords, GL_STATIC_DRAW);
    shape->buffers->submitColor(mesh->colors, GL_STATIC_DRAW);
    shape->buffers->submitIndex(mesh->indices, GL_STATIC_DRAW);
    // Empty positions must leave the earlier ones in place: the triangle is still expected below.
    shape->buffers->submitPos({}, GL_STATIC_DRAW);
    show(shape);
    // The slanted edge is where x + y = 100, so 30 + 30 lies inside and 60 + 60 outside.
    expect({ 255, 0, 0 }, 30, 30);
    expect(Black, 60, 60);
    // An empty index list, unlike the empty positions, does take effect and leaves nothing to
    // draw.
    shape->buffers->submitIndex(std::vector<QVGLIDLine>(), GL_STATIC_DRAW);
    show(shape);
    expect(Black, 30, 30);
}

TEST_F(Meshes, OfWaterAreDentedInsideTheirRim)
{
    writeFile("GameLayer/GameLayerBG/GameLayerBG1.pvr.ccz", packedPicture(128, 128, { 255, 255, 255, 255 }));
    auto* water = QVRippleSprite::create(8);
    ASSERT_TRUE(water);
    float top = water->getContentSize().height;
    // The touch is 10 deep, reaches 16 and lands on the grid point one step in from the top left.
    // The next point is 8 away, half the reach, and sinks by half, 5. The rim points are just as
    // near but stay at 0.
    water->doTouch(water->worldPoint({ 8, top - 8 }), 10, 16);
    const auto& rows = water->copySurface()->rows;
    EXPECT_NEAR(rows[1][1], -10, 0.01f);
    EXPECT_NEAR(rows[1][2], -5, 0.01f);
    EXPECT_EQ(rows[0][1], 0);
    EXPECT_EQ(rows[1][0], 0);
}

TEST_F(View2D, TakesHoldAfterAMoment)
{
    auto* view = QVScrollLayerTest::create({ 200, 200 });
    view->setPosition({ 200, 200 });
    view->setContentSize({ 1000, 1000 });
    scene->addChild(view);
    auto& touches = loop.touches();
    auto drag = [&](int finger, Point place) {
        touches.move(finger, place);
        frame();
        return view->getContentOffset().y;
    };
    touches.press(1, { 200, 250 });
    frame();
    EXPECT_EQ(drag(1, { 200, 248 }), 0);
    // Now the view takes hold, yet nothing moves: the offset counts from here, so going on from
    // 230 to 200 gives -30.
    EXPECT_EQ(drag(1, { 200, 230 }), 0);
    EXPECT_EQ(drag(1, { 250, 200 }), -30);
    touches.lift(1, {});
    play(3);
    // After the lift it coasts on: -30 and another 30 / 0.05 = 600 make about -630.
    EXPECT_NEAR(view->getContentOffset().y, -30 - 30 / 0.05f, 60);
    // Two fingers on one point zoom nothing, and the one that stays scrolls on from where it is.
    view->setContentOffset({}, false);
    touches.press(1, { 200, 250 });
    // The distance between the fingers starts at zero, which leaves no ratio to zoom by.
    touches.press(2, { 200, 250 });
    frame();
    drag(1, { 200, 150 });
    touches.lift(2, {});
    frame();
    EXPECT_EQ(view->getContentOffset().y, 0);
    // The remaining finger has to take hold anew, at 130, so only the last 10 count.
    drag(1, { 200, 130 });
    EXPECT_EQ(drag(1, { 200, 120 }), -10);
    // A lock in the middle of a drag ends it, and the next finger is heard.
    view->setTouchEnabled(false);
    // The lift comes while the view is locked. If it still held on to this finger, the press below
    // would go unheard.
    touches.lift(1, {});
    frame();
    view->setTouchEnabled(true);
    touches.press(1, { 200, 250 });
    drag(1, { 200, 230 });
    // The -10 from before the lock is still there, and the way from 230 to 220 adds another 10.
    EXPECT_EQ(drag(1, { 200, 220 }), -20);

    auto* content = Node::create();
    view->addChild(content);
    // What is added to the view lives in its container, so removal through the view has to reach
    // in there.
    view->removeChild(content);
    EXPECT_EQ(content->getParent(), nullptr);
    // Only the content goes.
    view->addChild(Node::create());
    view->removeAllChildren();
    view->addChild(Node::create());
    EXPECT_EQ(view->getContainer()->children().size(), 1u);
}

TEST_F(View2D, MenusAlignTheirItems)
{
    std::vector<MenuItem*> items;
    for (int i = 0; i < 3; ++i) {
        items.push_back(MenuItem::create(nullptr));
        items.back()->setContentSize({ 60, 40 });
    }
    auto* menu = quorvane::QVMenu::create(items);
    auto places = [&] {
        return std::vector { items[0]->getPosition(), items[1]->getPosition(), items[2]->getPosition() };
    };
    using Points = std::vector<Point>;
    menu->alignItemsVertically();
    // Items 40 high with 5 between them stand 45 apart. Side by side, 60 and 5 make 65.
    EXPECT_EQ(places(), (Points { { 0, 45 }, { 0, 0 }, { 0, -45 } }));
    menu->alignItemsHorizontally();
    EXPECT_EQ(places(), (Points { { -65, 0 }, { 0, 0 }, { 65, 0 } }));
    menu->alignItemsInColumns({ 1, 2 });
    // The numbers are items per row. The two rows are 45 apart, and the pair stands 160 apart
    // about the middle.
    EXPECT_EQ(places(), (Points { { 0, 22 }, { -80, -23 }, { 80, -23 } }));
    // The second column has room for five and gets the two items that are left.
    menu->alignItemsInRows({ 1, 5 });
    EXPECT_EQ(places(), (Points { { -35, -360 }, { 30, -315 }, { 30, -365 } }));
}
