#include "aquarium/Furnishing.h"

#include "kit/Words.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static Placed<Node> hang(Node* bar, Popup* screen, int z)
{
    if (!bar)
        return nullptr;
    return put(bar).on(screen->panel(), z).at(screen->inPanel(topBarPlace(bar->getContentSize().height)));
}

Placed<Node> topBar(Popup* screen, int z)
{
    auto bar = stretched("MainMenu/topBG.png", authored(Rect { 15, 0, 40, 198 })).size({ 768_px, 198_px });
    return hang(bar.anchor(0.5f, 0.5f), screen, z);
}

Placed<Node> awning(Popup* screen, int z) { return hang(picture("MainMenu/FishShopTopBG.webp"), screen, z); }

Step awningFlap() { return sequence(scaleTo(0.2, 1, 1.15f), scaleTo(0.2, 1, 0.95f), scaleTo(0.2, 1)); }

Point shopCounterPlace() { return { windowSize().width - 165_px, windowSize().height - notched(50_px, 112_px) }; }

Placed<QVLabelBMFont> paragraph(std::string_view textId, LabelStyle style, float width, float scale, float spacing)
{
    return caption(textId, style).lines(width / scale, spacing).scale(scale).fit(width / scale);
}

std::string numberBetween(std::string_view beforeId, int number, std::string_view afterId)
{
    std::string after = gameText(afterId);
    return format("%s %d", gameText(beforeId).c_str(), number) + (after.empty() ? "" : " " + after);
}

static Placed<QVLabelSpriteFrame> withSign(char sign, int amount)
{
    return digits(format("%c%d", sign, amount), "CommonResources/mainTopGoldNum/", -2);
}

Placed<QVLabelSpriteFrame> gain(int amount) { return withSign('A', amount); }
Placed<QVLabelSpriteFrame> loss(int amount) { return withSign('S', amount); }

Placed<Node> amountOf(Node* amount, std::string_view icon, float gapShare)
{
    return row(gapShare * amount->boundingBox().width, { amount, picture(icon) });
}
