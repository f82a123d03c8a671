#include "aquarium/fishshop/CommonLayer.h"

#include "aquarium/Furnishing.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

bool CommonLayer::init(CommonLayerType type)
{
    if (!Popup::init({ .picture = "AlertLayer/NoticeLayerBG.pvr.ccz", .tag = Tag }))
        return false;
    m_type = type;
    auto [width, height] = getVisibleSize();
    auto show = [&](const char* titleId, const char* textId, const char* image, const char* buttonId, Callback pressed,
                    const char* clown) {
        caption(titleId).fit(268).on(panel()).at(width / 2, height - 44_px);
        paragraph(textId, LabelStyle::Plain, 540_px, 0.92f, -4)
            .color(InkOnPaper)
            .on(panel())
            .at(width / 2, height - 182_px);
        picture(image).on(panel()).at(width / 2, height - 348_px);
        captionButton("CommonResources/luckyCardGreenBtn.png", buttonId, std::move(pressed), 15)
            .on(menu())
            .at(width / 2, height - 520_px);
        rig("GameEffect/ClownCry/ClownCry", clown).scale(0.62f).on(panel(), 1).at(62_px, height - 610_px);
    };
    closeButton(0.97f * width, height - 81_px);

    bool fish = type == CommonLayerType::NoRoomForFish;
    if (fish || type == CommonLayerType::NoRoomForDecoration) {
        show(
            "CommonLayer_NoRoom_Titile", fish ? "CommonLayer_NoRoom_Des" : "CommonLayer_NoRoom_Des2",
            fish ? "CommonLayer/manyFish.png" : "CommonLayer/manyDecorations.png", "CommonLayer_NoRoom_Btn",
            [this] { close(); }, "Clown_Normal_idle");
    } else {
        show(
            "CommonLayer_NotEnough_Title", "CommonLayer_NotEnough_Des", "CommonLayer/notEnoughGold.png",
            "CommonLayer_NotEnough_Btn", [this] { press(Play); }, "idle");
    }
    return true;
}
