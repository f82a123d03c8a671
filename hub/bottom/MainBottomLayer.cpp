/*
 * Runs the row of five tabs and what stands above it. A press or an outside call sets m_current,
 * and review brings the rest in line with it: backdrop, report to the delegate, buttons, dots,
 * toolbar and feed button. While the backdrop slides the menu is disabled, and a timer then asks
 * for the unlock. Pictures of a fish or a crown can fly into a tab, timed so that an effect starts
 * as they land.
 */
#include "hub/bottom/MainBottomLayer.h"

#include "data/AppSetting.h"
#include "data/GameUser.h"
#include "data/tutorial/GuideMark.h"
#include "kit/Motions.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;
using enum MainBottomItemType;

static constexpr float Height = 168.13f;
static constexpr float RowY = Height - 45;
static constexpr Point BackdropLift { 0, 0.3f };
static constexpr double Slide = 0.5;
// The length of the moves in flyToTab up to the landing: 0.2 + 0.6 + 0.02. The effects at the tab
// wait this long, so change both together.
static constexpr double Flight = 0.82;

static Step slideTo(Point place) { return moveTo(Slide, place).eased(powerOut(4)); }

// Play and the daily challenge have no mark and answer false; setNews ignores them likewise.
static bool hasNews(MainBottomItemType tab)
{
    auto* marks = guideMark();
    return tab == Fishbowls ? marks->getAquariumRedPoint()
        : tab == FishShop   ? marks->getFishRedPoint()
                            : tab == MiniGames && marks->getMiniGameRedPoint();
}

static void setNews(MainBottomItemType tab, bool news)
{
    auto* marks = guideMark();
    if (tab == Fishbowls)
        marks->setAquariumRedPoint(news);
    else if (tab == FishShop)
        marks->setFishRedPoint(news);
    else if (tab == MiniGames)
        marks->setMiniGameRedPoint(news);
}

bool MainBottomLayer::init()
{
    Layer::init();
    put(this).size({ windowSize().width, Height }).anchor(0.5f, 0.5f);
    picture("MainMenu/bottomBG.png").on(this).centred();
    m_backdrop = picture("MainMenu/bottomSelected.png").on(this, 1).at(placeOf(tabIndex(Play), Play) + BackdropLift);
    m_menu = put(Menu::create()).on(this, 2).at(0, 0);
    for (int i = 0; i < int(Tabs.size()); ++i) {
        auto type = Tabs[i].type;
        auto* closed = BtmItemSprite::create(
            type, [=, this] { tabPressed(type); }, true);
        auto* open = BtmSelectedItemSprite::create(type, type == Play ? Callback([this] { playPressed(); }) : nullptr);
        if (!closed || !open || !m_backdrop)
            return false;
        m_tabs[i] = { put(closed).on(m_menu).at(placeOf(i, Play)), put(open).on(m_menu).at(placeOf(i, type)).hidden() };
    }
    // Needs the finished m_tabs, which review walks. None keeps Play, so nothing pops, and the
    // report goes nowhere because no delegate is set yet.
    checkReviewItem(None);
    setTouchEnabled(true);
    return true;
}

bool MainBottomLayer::onTouchBegan(Touch* touch) { return m_chainDone && holds(touch->getLocation()); }

// The bar is placed by its middle, about 84 above its lower edge, so 4 above the banner leaves
// some 80 points covered: with a banner of 50 the middle is at 54 and the lower edge at about -30.
Point MainBottomLayer::placeAbove(float banner) { return { windowSize().width / 2, banner + 4 }; }

Point MainBottomLayer::tabPlace(MainBottomItemType type)
{
    return placeAbove(0) - Point { windowSize().width / 2, Height / 2 } + placeOf(tabIndex(type), Play);
}

// The row has six slots, of which the open tab takes two.
Point MainBottomLayer::placeOf(int index, MainBottomItemType open)
{
    int openIndex = tabIndex(open);
    // In a window 600 wide a slot is 100. With Play open the centres are 50, 150, 300, 450 and
    // 550: a tab before the open one sits half a slot in, and one after it is pushed on by a whole
    // slot more.
    float slots = float(index) + (index < openIndex ? 0.5f : index == openIndex ? 1 : 1.5f);
    return { slots * windowSize().width / 6, RowY };
}

Point MainBottomLayer::getItemPosForItemType(MainBottomItemType type) const
{
    return tabIndex(type) < 0 || type == Play ? Point {} : placeOf(tabIndex(type), Play);
}

void MainBottomLayer::report(MainBottomItemType type)
{
    if (m_delegate)
        m_delegate->mainBottomDelegate_SelectedItemType(type);
}

void MainBottomLayer::tabPressed(MainBottomItemType type)
{
    // Below 3 games a press is just reported for the tip: no sound, and no tab is opened here.
    if (type == DailyChallenge && gameUser()->getPlayGameCount() < GamesForDailyChallenge)
        return report(ChallengeLockedTip);
    playSound(SoundEffect::Button);
    // Cleared as the tab opens, so that its dot does not come back when it closes again.
    setNews(type, false);
    checkReviewItem(type);
}

void MainBottomLayer::playPressed()
{
    playSound(SoundEffect::Button);
    hiddenFeedFishItem();
    if (m_delegate)
        m_delegate->mainBottomDelegate_PlayGame();
}

void MainBottomLayer::checkReviewItem(MainBottomItemType type)
{
    if (tabIndex(type) >= 0)
        m_current = type;
    // Pops for a named tab, and for None when a tab other than Play is open; None with Play open
    // stays still.
    review(type != None || m_current != Play);
}

void MainBottomLayer::forceSelectedMiniGameItem()
{
    // Unlike a press, this makes no sound, pops nothing and leaves the tab's mark set.
    m_current = MiniGames;
    review(false);
}

void MainBottomLayer::review(bool pop)
{
    // First the backdrop, which may lock the bar, then the report: the delegate hears of the new
    // tab while the buttons still show the old one.
    showSelectedSprite();
    report(m_current);
    for (int i = 0; i < int(Tabs.size()); ++i) {
        auto [closed, open] = m_tabs[i];
        // wasOpen has to be read before setVisible changes it.
        bool isOpen = Tabs[i].type == m_current, wasOpen = open->isVisible();
        open->setVisible(isOpen);
        closed->setVisible(!isOpen);
        closed->showRedPointSprite(!isOpen && hasNews(Tabs[i].type));
        closed->stopAllActions();
        if (isOpen) {
            open->showSelectedItemAction(pop);
            continue;
        }
        open->hiddenNewDealSprite();
        // A tab that closes starts from where its wide button stood: in a window 600 wide, Play
        // slides from 300 to 350 when the fish shop opens.
        if (wasOpen)
            closed->setPosition(open->getPosition());
        closed->run(slideTo(placeOf(i, m_current)));
    }
    hiddenSelectedDecorationSp();
    if (m_current == Play)
        showFeedFishItem();
    else
        hiddenFeedFishItem();
}

void MainBottomLayer::hiddenItem(MainBottomItemType type)
{
    // Without this, buttons would index m_tabs with -1.
    if (tabIndex(type) < 0)
        return;
    buttons(type).closed->showRedPointSprite(false);
    buttons(type).closed->setVisible(false);
}

void MainBottomLayer::hiddenSelectedItem(MainBottomItemType type)
{
    if (tabIndex(type) < 0)
        return;
    buttons(type).open->hiddenNewDealSprite();
    buttons(type).open->setVisible(false);
    if (type == Play)
        hiddenSelectedDecorationSp();
}

void MainBottomLayer::showSelectedSprite()
{
    Point target = placeOf(tabIndex(m_current), m_current) + BackdropLift;
    m_backdrop->stopAllActions();
    // Already there, give or take a point: no slide, so no lock either.
    if (std::abs(m_backdrop->getPosition().x - target.x) < 1)
        return m_backdrop->setPosition(target);
    bottomLayerIsLock();
    m_backdrop->run(slideTo(target));
    // The timer runs on the bar and not on the backdrop, whose actions a new review stops; the
    // unlock would be lost with them.
    run(sequence(wait(Slide), call([this] { bottomLayerIsUnlock(); })));
}

void MainBottomLayer::bottomLayerIsLock()
{
    m_menu->setEnabled(false);
    if (m_delegate)
        m_delegate->mainBottomDelegate_IsLock();
}

void MainBottomLayer::bottomLayerIsUnlock()
{
    if (!m_chainDone || m_forceLock)
        return;
    m_menu->setEnabled(true);
    if (m_delegate)
        m_delegate->mainBottomDelegate_IsUnlock();
}

// --- The feed button

void MainBottomLayer::showFeedFishItem()
{
    if (!gameUser()->checkFeedFishVisable())
        return hiddenFeedFishItem();
    // A button that was merely hidden is used again; one that popped out left m_feed null, and a
    // new one is made.
    if (!m_feed) {
        m_feed = put(FeedFishItemSprite::create([this] { feedFishItemAction(); }))
                     .on(m_menu)
                     .at(getContentSize().width - 80_px, Height + 80_px);
    }
    if (!m_feed)
        return;
    m_feed->setDelegate(this);
    m_feed->setEnabled(true);
    m_feed->setVisible(true);
    m_feed->checkRefreshView();
}

void MainBottomLayer::hiddenFeedFishItem()
{
    if (!m_feed)
        return;
    // Done first, so that a button on its way out takes no press.
    m_feed->setEnabled(false);
    // A button that shows the wait for the next feedings is only hidden, and goes on counting.
    if (!m_feed->getIsFeedingFish())
        return m_feed->setVisible(false);
    m_feed->run(sequence(popOut(0.2), removeSelf()));
    // The node removes itself after the pop. Forgetting it now lets the next showFeedFishItem
    // build a fresh one.
    m_feed = nullptr;
}

void MainBottomLayer::feedFishItemAction()
{
    if (m_feedWaiting || !m_feed)
        return;
    if (m_feed->getIsFeedingFish())
        return report(Feed);
    // Without this setting the video is asked for straight away; with it the delegate gets
    // FeedVideo instead.
    if (!appSetting()->getIsFeedAdLayerDisplay())
        return m_feed->videoItemAction();
    playSound(SoundEffect::Button);
    report(FeedVideo);
}

void MainBottomLayer::checkShowFeedFishItem()
{
    if (m_current == Play)
        showFeedFishItem();
}

void MainBottomLayer::checkFeedFishItemView()
{
    if (m_feed)
        m_feed->checkRefreshView();
}

void MainBottomLayer::updateFeedFishNumLabel()
{
    if (m_feed)
        m_feed->updateFeedNumLabel();
}

void MainBottomLayer::stopAllUpdate()
{
    if (m_feed)
        m_feed->stopUpdateTopTime();
}

// --- The toolbar of a decoration

void MainBottomLayer::showSelectedDecorationSp(DecorationSprite* decoration)
{
    if (!decoration || (m_toolbar && m_toolbar->getSelectedItemSp() == decoration))
        return;
    if (m_toolbar) {
        m_toolbar->hiddenSelectedAnimation();
        m_toolbar->removeFromParent();
    }
    m_toolbar = put(DecorationOPNode::create(decoration))
                    .on(this, 5)
                    .anchor(0.5f, 0.5f)
                    .opacity(100)
                    .scale(0.2f)
                    .run(sequence(together(scaleTo(0.18, 1.04f), fadeIn(0.18)).eased(sineIn), scaleTo(0.05, 0.98f),
                        scaleTo(0.05, 1)));
    if (!m_toolbar)
        return;
    m_toolbar->setUsualPlace({ getContentSize().width / 2, Height + 100_px });
    m_toolbar->setDelegate(this);
    m_toolbar->showSelectedAnimation();
    // Also cancels a bubble that is still waiting to appear.
    buttons(Play).open->hiddenNewDealSprite();
}

void MainBottomLayer::hiddenSelectedDecorationSp()
{
    if (!m_toolbar)
        return;
    m_toolbar->hiddenSelectedAnimation();
    m_toolbar->stopAllActions();
    m_toolbar->run(sequence(popOut(), removeSelf()));
    m_toolbar = nullptr;
}

void MainBottomLayer::decorationOPNodeDelegate_SavedAction(int tag, DecorationOPItemType operation)
{
    if (!m_toolbar || !m_delegate)
        return;
    // Read before hiddenSelectedDecorationSp, which sets m_toolbar to null.
    int price = m_toolbar->getDiscountPrice(), exp = m_toolbar->getExpNum();
    hiddenSelectedDecorationSp();
    if (operation == DecorationOPItemType::Store)
        m_delegate->mainBottomDelegate_SavedDecorations(tag, receiveAt(FishShop, 0.5f), operation);
    else
        m_delegate->mainBottomDelegate_SaleDecorations(tag, price, exp);
}

// --- What flies into a tab

Point MainBottomLayer::receiveAt(MainBottomItemType type, float delay)
{
    showBreakAnimation(delay, type);
    return worldPoint(getItemPosForItemType(type));
}

void MainBottomLayer::showBreakAnimation(float delay, MainBottomItemType type)
{
    run(sequence(wait(delay), call([=, this] {
        showBreakAnimation(getItemPosForItemType(type));
        // The dot of the fish shop lasts only until the next review.
        if (type != FishShop)
            setNews(type, true);
        // The fish shop gets a dot with no mark behind it; the other tabs need hasNews, so one
        // that keeps no mark gets none.
        if (type == FishShop || hasNews(type))
            buttons(type).closed->showRedPointSprite();
    })));
}

float MainBottomLayer::showBreakAnimation(Point place)
{
    constexpr float Seconds = 0.74f;
    return flash("GameEffect/GetCrown/GetCrown", "active", Seconds).on(this, 2).at(place) ? Seconds : 0;
}

float MainBottomLayer::flyToTab(const char* image, MainBottomItemType type, float size)
{
    Size window = windowSize();
    picture(image)
        .on(this, 2)
        .at(ownPoint({ window.width / 2, 0.55f * window.height }))
        .run(sequence(scaleTo(0.2, size),
            together(moveTo(0.6, getItemPosForItemType(type)).eased(exponentialIn), scaleTo(0.6, 0.6f * size)),
            wait(0.02), removeSelf()));
    // 1.12 seconds, which is 0.3 after the landing.
    return Flight + 0.3f;
}

float MainBottomLayer::showFishStoredAction()
{
    playSound(SoundEffect::NewStar);
    showBreakAnimation(Flight, FishShop);
    return flyToTab("MainMenu/fish.png", FishShop, 2);
}

float MainBottomLayer::showGainCrownTipsAction()
{
    playSound(SoundEffect::Bonus);
    // Calls the overload for a point, which just plays the effect: the crown sets no mark and no
    // dot on the tab.
    run(sequence(wait(Flight), call([this] { showBreakAnimation(getItemPosForItemType(MiniGames)); })));
    return flyToTab("CommonResources/crownBig2.png", MiniGames, 1.8f);
}
