/*
 * Forces one scale on the look and places the head at fixed authored distances below the panel's
 * upper edge. init() must come before showHead(), which measures the panel.
 */
#include "kit/popups/HeroPopup.h"

using namespace quorvane;
using namespace stage;

// Authored pixels from the panel's top, and from its side.
static constexpr float TitleRow = 228, CloseRow = 266, CloseColumn = 44;
static constexpr float TitleScale = 0.82f;

bool HeroPopup::init(Look look)
{
    // Left at 0, the base would use the fit scale.
    look.scale = 1;
    return Popup::init(std::move(look));
}

void HeroPopup::showHead(Node* title, std::string_view close)
{
    auto [width, height] = getVisibleSize();
    put(title).on(panel(), 1).at(belowTop(TitleRow));
    closeButton(width - authored(CloseColumn), height - authored(CloseRow), close);
}

Node* HeroPopup::title(std::string_view textId)
{
    return liveCaption(textId, LabelStyle::Title).scale(TitleScale).fit(TitleWidth);
}
