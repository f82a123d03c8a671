/*
 * Runs the shop screen: one awning and one set of counters above up to three lists, of which the
 * open tab's is visible. showTab() makes a list on first use and afterwards only switches
 * visibility, so a list keeps its state between visits. The lists call back through the delegate
 * methods, which switch tabs or report the chosen ware; the first entrance waits for
 * showStarted().
 */
#include "aquarium/fishshop/FishShopLayer.h"

#include "aquarium/fishshop/ShopCell.h"
#include "aquarium/fishshop/ShopFront.h"
#include "kit/counters/CounterItems.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr int ListZ = 2, AwningZ = 3, CountersZ = 4;
// Between the name and the counter, in authored pixels.
static constexpr float HelpPlace = 420;
// While this action runs a list has only just begun its entrance, and the tabs do not react.
static constexpr int EntranceTag = 1;

void FishShopLayer::init(bool showClownFish, FishShopSelectedType tab)
{
    Popup::init(
        { .shadow = 0.45f, .blur = true, .tag = Tag, .z = 1, .menuZ = CountersZ, .animation = QVAlertAnimation::None });
    m_showsClownFish = showClownFish;
    m_awning = shopFront(this, AwningZ);

    Point counter = shopCounterPlace();
    // Both counters take the same place, and showTab() leaves just one of them visible.
    m_gold = put(GoldItemSprite::create([this] { press(OpenStore); })).on(menu()).at(counter);
    m_shells = put(ShellItemSprite::create([this] { press(OpenStore); })).on(menu()).at(counter);
    m_help = button("CommonResources/help.png", [this] { press(ShellsHelp); })
                 .on(menu())
                 .at(authored(HelpPlace), counter.y)
                 .mirrored();
    showTab(tab);
}

void FishShopLayer::showTab(FishShopSelectedType tab)
{
    // Comes first because list() looks up its entry by m_tab.
    m_tab = tab;
    bool rare = tab == FishShopSelectedType::Rare;
    for (auto [node, shown] : { std::pair { m_gold, !rare }, { m_shells, rare }, { m_help, rare } })
        put(node).visible(shown);
    if (!list()) {
        m_lists[int(tab)]
            = put(FishScrollNode::create(tab, m_showsClownFish)).on(panel(), ListZ).at(CellList::tabPlace());
        list()->setDelegate(this);
    }
    for (auto* each : m_lists)
        put(each).visible(each == list());
    // The dot may be out of date on a list made earlier, since each list has its own tabs.
    list()->tabs()->showDecorationRedPointSp();
}

void FishShopLayer::showStarted()
{
    if (m_tab == FishShopSelectedType::Normal)
        put(m_awning).run(awningFlap());
    showAllFishAction();
}

void FishShopLayer::showAllFishAction()
{
    // A list that is already revealed answers false, so returning to it neither replays the
    // entrance nor holds up the tabs.
    if (list()->showAllFishAction())
        run(wait(0.11).tagged(EntranceTag));
}

void FishShopLayer::showClownFish()
{
    // Kept for a Normal list that is made later; one that already exists is told directly.
    m_showsClownFish = true;
    if (auto* fish = m_lists[int(FishShopSelectedType::Normal)])
        fish->showClownFish();
}

void FishShopLayer::setLocked(bool locked)
{
    Popup::setLocked(locked);
    for (auto* each : m_lists) {
        if (each)
            each->setLocked(locked);
    }
}

void FishShopLayer::fishScrollNodeDelegate_SelectedCell(ShopCell* cell)
{
    playSound(SoundEffect::TipsShow);
    if (!cell->ware().isLocked())
        report(cell->ware().id());
}

void FishShopLayer::fishScrollNodeDelegate_ControlSelectedItem(FishShopSelectedType tab)
{
    if (findAction(EntranceTag))
        return;
    playSound(SoundEffect::Button);
    showTab(tab);
    showAllFishAction();
}
