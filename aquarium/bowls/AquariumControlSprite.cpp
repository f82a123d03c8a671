/*
 * Builds the two tabs and routes a press on one of them. A press first takes away the dot and
 * clears the pressed tab's mark, then calls the owner's callback. The open tab is fixed at init,
 * and the dot speaks for the other list.
 */
#include "aquarium/bowls/AquariumControlSprite.h"

#include "data/SaveNow.h"
#include "data/tutorial/GuideMark.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr Size BarSize { 416, 50 }, TabSize { 208, 55 };

void AquariumControlSprite::init(FishbowlType open, Chosen chosen)
{
    auto pressed = [this, chosen = std::move(chosen)](int tab) {
        clearRedPoint(FishbowlType(tab));
        chosen(FishbowlType(tab));
    };
    TabSwitch::init(BarSize, pressed);
    picture("AquariumCommon/topBtnBG.png").on(this).centred();
    auto add = [this](FishbowlType tab, float x, const char* icon, const char* textId) {
        auto face = [=](uint8_t opacity) {
            return readingRow(8, { picture(icon), caption(textId).scale(0.78f).fit(125).opacity(opacity) });
        };
        auto closed = put(Node::create()).size(TabSize).cascadingOpacity();
        face(215).on(closed).within(0.5f, 0.47f);
        addTab(int(tab), { x, BarSize.height / 2 }, closed, buttonFace("AquariumCommon/topBtn.png", face(255)));
    };
    // Arabic swaps the two places: the classic tab then stands 165 px from the right edge and the
    // event tab from the left.
    float first = QVLanguageHelper::getIsArabic() ? BarSize.width - 165_px : 165_px;
    add(FishbowlType::Normal, first, "AquariumCommon/topIconNoraml.png", "AquariumTap_Classic");
    add(FishbowlType::MapEvents, BarSize.width - first, "AquariumCommon/topIconME.png", "AquariumTap_Event");
    select(int(open));

    auto* marks = guideMark();
    bool normal = open == FishbowlType::Normal;
    // With the classic list open the event list's mark is asked, and the other way round.
    if (normal ? marks->getAquariumTopMERedPoint() : marks->getAquariumTopRedPoint())
        m_redPoint = redPoint().on(this, 2).within(normal ? 0.97f : 0.03f, 0.85f).mirrored();
}

void AquariumControlSprite::clearRedPoint(FishbowlType tab)
{
    // The pointer is emptied along with the removal, so a second press cannot reach a dot that is
    // gone.
    removeChild(std::exchange(m_redPoint, nullptr));
    if (tab == FishbowlType::Normal)
        guideMark()->setAquariumTopRedPoint(false);
    else
        guideMark()->setAquariumTopMERedPoint(false);
    markChanged();
}
