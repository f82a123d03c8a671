/*
 * Builds a button out of two grounds, one of them for the pressed state, with an icon and a
 * caption in a box at its centre. The button's type picks the pictures through a small table. A
 * red mark can be put on it and taken off again later.
 */
#include "cardgame/BottomItemSprite.h"

#include "framework/core/QVResValues.h"
#include "framework/widgets/Placing.h"
#include "framework/widgets/QVLanguageFitSprite.h"

using namespace quorvane;
using namespace stage;

bool BottomItemSprite::init(BottomItemType type, Callback pressed)
{
    struct Look {
        BottomItemType type;
        const char* side;
        const char* name;
    };
    // For Undo the names become "BottomLayer/itemBg_Right.png" and "BottomLayer/undoIcon.png".
    static constexpr Look Looks[] { { BottomItemType::Hints, "Middle", "hints" },
        { BottomItemType::Undo, "Right", "undo" }, { BottomItemType::NewGame, "Left", "newGame" } };
    auto look = std::ranges::find(Looks, type, &Look::type);
    if (look == std::end(Looks))
        return false;
    auto* ground = Picture::create(format("BottomLayer/itemBg_%s.png", look->side));
    auto* held = Picture::create(format("BottomLayer/itemSelectedBg_%s.png", look->side));
    if (!ground || !PictureItem::init(ground, held, nullptr, std::move(pressed)))
        return false;
    setCascadesOpacity(true);

    auto icon = picture(format("BottomLayer/%sIcon.png", look->name));
    auto words = put(QVLanguageFitSprite::createWithPrefixFrameName(format("BottomLayer/%s", look->name)));
    // Without its icon or its caption the button still works, but shows its ground alone.
    if (!icon || !words)
        return true;
    // The caption overlaps the icon a little. Its capitals are in the middle of the line, however high the letters of a
    // language are.
    float gap = -1_px, line = 39_px;
    auto [width, height] = icon->getContentSize();
    // The box lets both parts be centred as one. The icon hangs from its upper edge, and the
    // caption's middle lies half a line above its lower edge.
    auto content = put(Node::create()).on(this).anchor(0.5f, 0.5f).centred();
    content->setCascadesOpacity(true);
    content->setContentSize({ width, height + gap + line });
    icon.on(content).within(0.5f, 1).anchor(0.5f, 1);
    words.on(content).at(width / 2, line / 2);
    return true;
}

void BottomItemSprite::showRedPointSprite()
{
    // A second call keeps the mark that is there.
    if (!m_redPoint)
        m_redPoint = picture("BottomLayer/redPoint.png").on(this).within(0.78f, 0.83f);
}

void BottomItemSprite::hiddenRedPointSprite()
{
    removeChild(m_redPoint);
    // Without this the next showing would take the removed mark for one that still shows.
    m_redPoint = nullptr;
}
