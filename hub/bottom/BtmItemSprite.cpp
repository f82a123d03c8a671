/*
 * Builds the narrow button of a tab that is not open, and puts a red dot on it or takes it off.
 */
#include "hub/bottom/BtmItemSprite.h"

#include "data/GameUser.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr Size Room { 80, 80 };

bool BtmItemSprite::init(MainBottomItemType type, Callback pressed, bool line)
{
    if (tabIndex(type) < 0 || !ShrinkingItem::init(Room, std::move(pressed)))
        return false;
    const Tab& tab = Tabs[tabIndex(type)];
    // Decided once, here: at 2 games the button gets the locked picture, and one created at 3 gets
    // the normal one.
    bool locked = type == MainBottomItemType::DailyChallenge && gameUser()->getPlayGameCount() < GamesForDailyChallenge;
    shrinks(picture(locked ? "MainMenu/dailyChallenged2.png" : tab.closed).on(this).centred());
    if (line && type != Tabs.back().type)
        picture("MainMenu/bottomLine.png").on(this).within(1, 0.5f);
    return true;
}

void BtmItemSprite::showRedPointSprite(bool shown)
{
    // A dot that is already there is kept, so repeated calls add no second one.
    if (shown && !m_redPoint)
        m_redPoint = redPoint().on(this).within(0.85f, 0.88f);
    else if (!shown)
        removeChild(std::exchange(m_redPoint, nullptr));
}
