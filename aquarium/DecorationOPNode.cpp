/*
 * Builds a five-place button bar for one decoration and keeps it from covering that decoration.
 * Growing, shrinking and flipping act on the decoration directly, while storing and selling only
 * report its tag to the delegate. Once setUsualPlace has been called, update moves the bar bit by
 * bit towards the place that clearPlace works out anew from where the decoration stands.
 */
#include "aquarium/DecorationOPNode.h"

#include "framework/widgets/Placing.h"
#include "kit/Click.h"
#include "stage/nodes/Menu.h"

using namespace quorvane;
using namespace stage;

static constexpr int SmallestSize = 1, LargestSize = 5;
// In authored pixels.
static constexpr float ToolsApart = 82, Clearance = 16;
// The share of the way to its place that the bar would go in a second.
static constexpr float Following = 14;

bool DecorationOPNode::init(DecorationSprite* decoration)
{
    if (!decoration)
        return false;
    m_decoration = decoration;
    setCascadesOpacity(true);
    if (auto bar = picture("MainMenu/selectedBG.png")) {
        setContentSize(bar->getContentSize());
        bar.on(this).centred();
    }

    auto menu = put(Menu::create()).on(this).at(0, 0);
    auto spot = [this](int index) {
        // Index 2 is the middle, so index 0 lies 164 authored pixels to its left and index 4 as
        // far to its right.
        return Point { getContentSize().width / 2 + authored(ToolsApart) * float(index - 2),
            0.49f * getContentSize().height };
    };
    auto tool = [&](int index, const char* image, const char* disabled, std::function<void()> use) {
        Node* grey = disabled ? Picture::create(disabled) : nullptr;
        return put(QVMenuItemNormalSprite::create(Picture::create(image), grey, withClick(std::move(use))))
            .on(menu)
            .at(spot(index));
    };
    m_grow = tool(0, "MainMenu/selectedAdd.png", "MainMenu/selectedAdd_Gray.png", [this] { resize(1); });
    m_shrink = tool(1, "MainMenu/selectedSub.png", "MainMenu/selectedSub_Gray.png", [this] { resize(-1); });
    tool(2, "MainMenu/selectedFlip.png", nullptr,
        [this] { m_decoration->setDecorationSpriteFlipX(!m_decoration->getDecorationSpriteFlipX()); });
    tool(3, "MainMenu/selectedSave.png", nullptr, [this] { report(DecorationOPItemType::Store); });
    // A plain picture instead of a menu item, so there is nothing to press in the selling place.
    if (decoration->isMapEventsDecorations())
        picture("MainMenu/selectedSaleGray.png").on(this, 1).at(spot(4));
    else
        tool(4, "MainMenu/selectedSale.png", nullptr, [this] { report(DecorationOPItemType::Sell); });
    checkRefreshView();

    auto* listener = TouchListener::create(true);
    listener->began = [this](Touch* touch) { return onTouchBegan(touch); };
    listen(listener);
    return true;
}

void DecorationOPNode::setUsualPlace(Point place)
{
    m_usualPlace = place;
    setPosition(clearPlace());
    setUpdating(true);
}

// By the decoration's full height, so that the bar stays under a finger that changes its size.
Point DecorationOPNode::clearPlace() const
{
    // Without both parents the foot can't be converted into the bar's space, so the bar stays
    // where it is.
    if (!getParent() || !m_decoration->getParent())
        return getPosition();
    float foot = getParent()->ownPoint(m_decoration->getParent()->worldPoint(m_decoration->getPosition())).y;
    float reach = getContentSize().height / 2 + authored(Clearance);
    // Reach is half the bar and the clearance. With a usual height of 100 and a reach of 60, a
    // foot at 160 leaves the bar there; a foot at 120 under a decoration 200 high lifts it to 380.
    if (foot >= m_usualPlace.y + reach)
        return m_usualPlace;
    return { m_usualPlace.x, std::max(m_usualPlace.y, foot + m_decoration->getContentSize().height + reach) };
}

void DecorationOPNode::update(float seconds)
{
    // The cap keeps a frame longer than 1/14 second from carrying the bar past its place.
    setPosition(getPosition().towards(clearPlace(), std::min(Following * seconds, 1.0f)));
}

void DecorationOPNode::checkRefreshView()
{
    if (!m_grow || !m_shrink)
        return;
    m_grow->setEnabled(m_decoration->getScaleLevelNum() < LargestSize);
    m_shrink->setEnabled(m_decoration->getScaleLevelNum() > SmallestSize);
}

void DecorationOPNode::resize(int step)
{
    // The decoration ignores a step while the last one still runs, so the buttons are set from the
    // level it really has.
    m_decoration->addScaleLevelNum(step);
    checkRefreshView();
}

void DecorationOPNode::report(DecorationOPItemType operation)
{
    if (m_delegate)
        m_delegate->decorationOPNodeDelegate_SavedAction(m_decoration->getTag(), operation);
}
