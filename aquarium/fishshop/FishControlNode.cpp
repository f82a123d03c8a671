/*
 * Draws a row of three tabs and turns a press into a FishShopSelectedType for the owner's
 * callback. It also keeps a red dot on the bar, driven by a flag in the user's profile. A press on
 * the decorations tab clears dot and flag before the callback runs.
 */
#include "aquarium/fishshop/FishControlNode.h"

#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr Size BarSize { 443, 42 }, TabSize { 146, 42 };

namespace {
struct Face {
    const char* icon;
    const char* textId;
};
}
// Indexed by tab number, which is also cast to FishShopSelectedType, so the order has to be that
// of the enum.
static constexpr Face Faces[] = {
    { "FishShopLayer/normalFish.png", "FishShop_Normal" },
    { "FishShopLayer/shellSm.png", "FishShop_Rare" },
    { "FishShopLayer/decoration.png", "FishShop_Decorations" },
};

static Placed<Node> tabLabel(const Face& face, uint8_t opacity)
{
    return readingRow(5, { picture(face.icon), caption(face.textId).scale(0.7f).fit(98).opacity(opacity) });
}

void FishControlNode::init(FishShopSelectedType open, Chosen chosen)
{
    auto pressed = [this, chosen = std::move(chosen)](int tab) {
        if (FishShopSelectedType(tab) == FishShopSelectedType::Decorations
            && gameUser()->getFSTopDecorationRedPoint()) {
            hiddenDecorationRedPointSp();
            gameUser()->setFSTopDecorationRedPoint(false);
            markChanged();
        }
        chosen(FishShopSelectedType(tab));
    };
    TabSwitch::init(BarSize, pressed);
    // Has to be set before the dot is asked for below, which depends on the open tab.
    m_open = open;
    picture("FishShopLayer/topBtnBG.png").on(this).centred();
    float places[] = { 115_px, BarSize.width / 2, BarSize.width - 115_px };
    // Only the places are reversed, not the tab numbers: in Arabic tab 0 takes the last place and
    // still means Normal.
    if (QVLanguageHelper::getIsArabic())
        std::ranges::reverse(places);
    for (int tab = 0; tab < 3; ++tab) {
        auto closed = put(Node::create()).size(TabSize).cascadingOpacity();
        tabLabel(Faces[tab], 215).on(closed).within(0.5f, 0.47f);
        addTab(tab, { places[tab], BarSize.height / 2 }, closed,
            buttonFace("FishShopLayer/topBtn.png", tabLabel(Faces[tab], 255)));
    }
    select(int(open));
    showDecorationRedPointSp();
}

void FishControlNode::showDecorationRedPointSp()
{
    // The flag is read anew on each call, as it may have been cleared from another list's tabs
    // since.
    if (m_open == FishShopSelectedType::Decorations || !gameUser()->getFSTopDecorationRedPoint())
        hiddenDecorationRedPointSp();
    else if (!m_redPoint)
        m_redPoint = redPoint(0.8f).on(this, 2).within(0.98f, 0.87f).mirrored();
}

// The pointer is emptied along with the removal; left set, it would keep a later call from making
// a new dot.
void FishControlNode::hiddenDecorationRedPointSp() { removeChild(std::exchange(m_redPoint, nullptr)); }
