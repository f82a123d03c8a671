/*
 * Checks how a screen's shape picks one of the supported artwork resolutions, and how values given
 * in artwork pixels become design points. show sets the frame and hands the helper the supported
 * list, whereupon type, design size and search folder follow. Value holders and authored then
 * answer for the type in use. The helper and the view are shared, so the destructor sets both to a
 * known state.
 */
#include "framework/core/QVResValues.h"
#include "stage/loop/View.h"

#include <gtest/gtest.h>

using namespace quorvane;
using stage::Point;
using stage::Size;
using Type = QVResolutionType;
using Fit = QVFitResolutionType;

namespace {

class Resolution : public testing::Test {
protected:
    ~Resolution() override { show({ 768, 1280 }, { Type::Res768x1280, Type::Res768x1536 }); }

    QVResolutionHelper* helper = QVResolutionHelper::sharedResolutionHelper();

    void show(Size frame, QVResolutionHelper::Resolutions supported = { Type::Res768x1280, Type::Res768x1536 })
    {
        // The frame must be set first, as the choice among the supported types is made from it.
        stage::View::shared().setFrameSize(frame);
        helper->setSupportResolutions(std::move(supported));
    }
};

}

TEST_F(Resolution, FollowsTheShapeOfTheScreen)
{
    struct {
        Size frame;
        Type type;
        Size design;
    } cases[] = {
        { { 768, 1536 }, Type::Res768x1536, { 480, 960 } },
        { { 720, 1280 }, Type::Res768x1280, { 480, 480 * 1280 / 720.0f } },
        { { 600, 1024 }, Type::Res768x1280, { 480, 819.2f } },
        { { 1080, 2340 }, Type::Res768x1536, { 480, 1040 } },
        { { 1536, 2048 }, Type::Res768x1280, { 480, 800 } },
        { { 1280, 768 }, Type::Res768x1280, { 800, 800 } },
    };
    // The type goes by shape, not size: 1280 / 720 = 1.78 is nearer to 1.67 than to 2. A portrait
    // design is 480 wide and its height follows the shape, but not below 800: 1536 x 2048 would
    // give 640. The scale is 768 / 480 = 1.6.
    for (const auto& c : cases) {
        show(c.frame);
        EXPECT_EQ(helper->getResolutionType(), c.type) << c.frame.width;
        EXPECT_EQ(helper->getDesignResolution(), c.design) << c.frame.width;
        EXPECT_EQ(helper->getFitContentScale(), 1.6f);
    }
    // Both types have the same shape here, so the one nearer in size is taken.
    show({ 1600, 2133 }, { Type::Res768x1024, Type::Res1536x2048 });
    EXPECT_EQ(helper->getResolutionType(), Type::Res1536x2048);
    EXPECT_EQ(helper->getDesignResolution(), Size(768, 1024));
    // A frame without size and an empty list both leave the last choice standing.
    show({ 0, 0 });
    show({ 720, 1280 }, {});
    EXPECT_EQ(helper->getResolutionType(), Type::Res1536x2048);
    EXPECT_EQ(helper->getSearchPatch(), "1536x2048");
    helper->setDebugResolutions(4);
    EXPECT_EQ(helper->getSearchPatch(), "480x800");
    // 768 x 1280 divided by 1.6 is the 480 x 800 in use; 768 x 1536 would be 480 x 960.
    EXPECT_TRUE(helper->isFriendResolution(Type::Res768x1280));
    EXPECT_FALSE(helper->isFriendResolution(Type::Res768x1536));
}

TEST_F(Resolution, WithoutArtworkIsNeverChosen)
{
    show({ 768, 1536 });
    stage::Ref<QVResolution> other = QVResolution::create(Type(6));
    EXPECT_EQ(QVResolution::getFitContentScale(Type(6)), 1.6f);
    EXPECT_EQ(other->getResolutionSize(), Size(480, 800));
    EXPECT_FALSE(helper->isSupportResolution(other));
    // Asking for an unsupported type changes nothing.
    helper->fitResolution(Type(6));
    EXPECT_EQ(helper->getResolutionType(), Type::Res768x1536);
    other->setResolutionType(Type::Res768x1280);
    EXPECT_TRUE(helper->isSupportResolution(other));
}

TEST_F(Resolution, KeepsTheValueOfTheDesignInUse)
{
    show({ 768, 1280 });
    QVResPoint point;
    // A value for a type that is not in use is ignored, and the point stays at zero.
    point.setPoint({ 1, 1 }, Type::Res768x1536);
    EXPECT_EQ(point.getPoint(), Point());
    point.setPoint({ 160, 320 }, Type::Res768x1280);
    // Artwork pixels are divided by 1.6: 160 becomes 100. The value set for a Fit type below is
    // already in design points and is taken as it is.
    EXPECT_EQ(point.getPoint(), Point(100, 200));
    point.setPoint({ 7, 8 }, Fit::Fit480x800);
    EXPECT_EQ(point.getPoint(), Point(7, 8));
    // The second number belongs to 768 x 1280: 180 / 1.6 = 112.5. On 768 x 1536 the first counts:
    // 184 / 1.6 = 115.
    EXPECT_EQ(authored(185, 180), 112.5f);

    show({ 768, 1536 });
    EXPECT_EQ(authored(184, 180), 115);
    EXPECT_EQ(authored(Size { 160, 16 }), Size(100, 10));
    QVResNumber number;
    // A truth value is not scaled; 1 / 1.6 would turn into 0 as a whole number.
    number.setNumber(true, Type::Res768x1536);
    EXPECT_TRUE(number.boolValue());
    EXPECT_EQ(number.intValue(), 1);
    number.setNumber(100, Type::Res768x1536);
    EXPECT_EQ(number.floatValue(), 62.5f);
    // 62.5 is cut, not rounded up.
    EXPECT_EQ(number.intValue(), 62);
    QVResString text;
    text.setString("a", Type::Res768x1536);
    EXPECT_EQ(text.getString(), "a");
}
