/*
 * Shows one bowl list at a time under a common bar and turns the lists' taps into changes of the
 * profile. A tab tap switches the visible list. A bowl tap marks the bowl as opened, stores a new
 * choice and reports whether it differs from the bowl in use.
 */
#include "aquarium/bowls/AquariumLayer.h"

#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "kit/popups/TabBar.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr int ListZ = 2, BarZ = 3;

void AquariumLayer::init(FishbowlType type)
{
    Popup::init({ .shadow = 0.15f, .blur = true, .tag = Tag, .z = 1, .animation = QVAlertAnimation::None });
    topBar(this, BarZ);
    caption("Home_Aquarium_Btn", LabelStyle::Title).fit(600_px).on(panel(), BarZ).at(windowCentre().x, topBarLine());
    showList(type);
}

void AquariumLayer::showList(FishbowlType type)
{
    // A reference into the array: the list made below is stored there, and the next visit to the
    // tab finds it.
    auto*& shown = m_lists[int(type)];
    if (!shown) {
        shown = put(AquariumScrollNode::create(type)).on(panel(), ListZ).at(CellList::tabPlace());
        shown->setDelegate(this);
    }
    for (auto* list : m_lists)
        put(list).visible(list == shown);
}

void AquariumLayer::aquariumScrollDelegate_SelectedItem(FishbowlType tab)
{
    playSound(SoundEffect::Button);
    showList(tab);
}

void AquariumLayer::aquariumScrollDelegate_SelectedBowl(FishbowlData* bowl)
{
    auto* user = gameUser();
    bowl->setDidOpened(true);
    if (bowl->getFishbowlID() == user->getFishbowlID())
        return report(SameBowl);
    // Has to precede the next line, which overwrites the bowl that is being left.
    user->setLastFishbowlID(user->getFishbowlID());
    user->setFishbowlID(bowl->getFishbowlID());
    markChanged();
    report(OtherBowl);
}
