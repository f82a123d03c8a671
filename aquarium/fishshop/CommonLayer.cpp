#include "aquarium/fishshop/CommonLayer.h"

#include "aquarium/Furnishing.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

bool CommonLayer::init(CommonLayerType type)
{
    if (!Popup::init({ .picture = "AlertLayer/CommonLayerBG.pvr.ccz", .shadow = 0.35f, .tag = Tag }))
        return false;
    m_type = type;
    auto [width, height] = getVisibleSize();
    auto show = [&](const char* titleId, const char* textId, float textY, const char* buttonId, Callback pressed,
                    const char* clown) {
        caption(titleId).fit(268).on(panel()).at(width / 2, height - 44_px);
        paragraph(textId, LabelStyle::Plain, 510_px, 1, -3).color(InkOnPaper).on(panel()).at(width / 2, height - textY);
        captionButton("CommonResources/luckyCardGreenBtn.png", buttonId, std::move(pressed), 15)
            .on(menu())
            .at(width / 2, height - 452_px);
        rig("GameEffect/ClownCry/ClownCry", clown).scale(0.8f).on(panel(), 1).at(43_px, height - 520_px);
    };
    closeButton(0.97f * width, 0.85f * height);

    bool fish = type == CommonLayerType::NoRoomForFish;
    if (fish || type == CommonLayerType::NoRoomForDecoration) {
        show(
            "CommonLayer_NoRoom_Titile", fish ? "CommonLayer_NoRoom_Des" : "CommonLayer_NoRoom_Des2", 226_px,
            "CommonLayer_NoRoom_Btn", [this] { close(); }, "Clown_Normal_idle");
    } else {
        show(
            "CommonLayer_NotEnough_Title", "CommonLayer_NotEnough_Des", 192_px, "CommonLayer_NotEnough_Btn",
            [this] { press(Play); }, "idle");
        picture("CommonLayer/notEnoughGold.png").on(panel()).at(width / 2, height - 300_px);
    }
    return true;
}
