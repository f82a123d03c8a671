/*
 * Builds the wide button of the open tab and runs its animations. Selecting it pops the icon if
 * asked, then settles it; for Play the settled icon breathes, and a bubble follows 0.8 seconds
 * later. The waiting bubble is an action with a tag, so that a new selection or hiding the bubble
 * can cancel it before it appears.
 */
#include "hub/bottom/BtmSelectedItemSprite.h"

#include "data/NotificationNames.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"

using namespace quorvane;
using namespace stage;

static constexpr Size Room { 160, 80 };
static constexpr Point IconPlace { Room.width / 2, 60 }, NamePlace { Room.width / 2, 11.5f };
static constexpr float NameWidth = 143;
static constexpr Point BubblePlace { Room.width / 2, 116 };
static constexpr float BubbleWords = 0.76f;
static constexpr int BubbleComes = 11;

bool BtmSelectedItemSprite::init(MainBottomItemType type, Callback pressed)
{
    if (tabIndex(type) < 0 || !ShrinkingItem::init(Room, std::move(pressed)))
        return false;
    m_type = type;
    const Tab& tab = Tabs[tabIndex(type)];
    m_icon = picture(tab.open).on(this).at(IconPlace);
    // The selection methods use the icon without a check, so init fails without it.
    if (!m_icon)
        return false;
    shrinks(m_icon);
    if (type != Tabs.back().type)
        picture("MainMenu/bottomLine.png").on(this).within(1, 0.5f);
    if (type == MainBottomItemType::Play)
        rig("GameEffect/PlayLight/PlayLight").on(m_icon).centred();
    m_name = liveCaption(tab.textId).on(this).at(NamePlace);
    fitName();
    observe(kAlignmentChanged, [this] { fitName(); });
    return true;
}

void BtmSelectedItemSprite::fitName()
{
    float scale = QVLanguageHelper::getIsArabic() ? 0.56f : 0.66f;
    m_name->setOriginScale(scale);
    // The limit applies before scaling, so it is divided by the scale: 143 / 0.66 is about 217,
    // and 143 / 0.56 about 255 for Arabic.
    m_name->setFitMaxWidth(NameWidth / scale);
}

void BtmSelectedItemSprite::showSelectedItemAction(bool pop)
{
    stopAction(BubbleComes);
    // Ends a pop or an endless breathing left from before, which would otherwise go on changing
    // the scale against the new one.
    m_icon->stopAllActions();
    if (!pop)
        return showSelectedActionDone();
    setEnabled(false);
    m_icon->setScale(0.66f);
    m_icon->run(
        sequence(scaleTo(0.13, 1.3f).eased(sineOut), scaleTo(0.13, 1), call([this] { showSelectedActionDone(); })));
}

void BtmSelectedItemSprite::showSelectedActionDone()
{
    // Undoes the lock of the pop; the scale is reset too, since a stopped motion may have left it
    // halfway.
    setEnabled(true);
    m_icon->setScale(1);
    if (m_type != MainBottomItemType::Play)
        return;
    m_icon->run(breathe(1, 1.12f, 1));
    run(sequence(wait(0.8), call([this] { showNewDealSprite(); })).tagged(BubbleComes));
}

void BtmSelectedItemSprite::showNewDealSprite()
{
    hiddenNewDealSprite();
    Size size { 269_px, 90_px };
    // The bubble bobs 6 down and 6 up again, so each round ends where it began.
    m_bubble = put(Node::create())
                   .size(size)
                   .cascadingOpacity()
                   .on(this, 2)
                   .at(BubblePlace)
                   .anchor(0.5f, 0.5f)
                   .run(forever(sequence(moveBy(0.8, { 0, -6 }), moveBy(0.8, { 0, 6 }))));
    rig(GameAnimationType::NewDeal, "active", false).on(m_bubble).within(0.5f, 0);
    liveCaption("Home_NewDeal_Btn")
        .scale(BubbleWords)
        .fit(QVLanguageHelper::getCurrentLanguage() == French ? 180_px : 155_px)
        .on(m_bubble)
        .at(168_px, 0.58f * size.height)
        .opacity(0)
        .run(sequence(wait(0.34), fadeTo(0.4, 230)));
}

void BtmSelectedItemSprite::hiddenNewDealSprite()
{
    stopAction(BubbleComes);
    removeChild(std::exchange(m_bubble, nullptr));
}
