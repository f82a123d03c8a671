/*
 * Keeps the list of entries, which fill it themselves as they are constructed, and the helpers
 * that put a screen or popup over the player's bowl. The subject is one word shared by the
 * entries; it has to be set before an entry's build function runs, because that is where it is
 * read. The bowl's preparation writes to the player's own data, so it belongs before the screen
 * that shows it.
 */
#include "tools/gallery/Gallery.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/aquarium/FishbowlData.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/tutorial/GuideMark.h"
#include "framework/widgets/Placing.h"
#include "kit/popups/QVAlertLayer.h"
#include "media/GameBgFitSprite.h"
#include "stage/loop/View.h"

#include <algorithm>
#include <cstdio>
#include <ranges>
#include <set>

using namespace quorvane;
using namespace stage;

namespace gallery {

static std::vector<Entry*>& known()
{
    // A local static is made at the first call, so entries in other files can register whatever
    // the order in which those files are initialised.
    static std::vector<Entry*> entries;
    return entries;
}

Entry::Entry(
    std::string name, std::string about, std::string profile, std::function<stage::Node*()> build, Sandbox sandbox)
    : name(std::move(name))
    , about(std::move(about))
    , profile(std::move(profile))
    , build(std::move(build))
    , sandbox(std::move(sandbox))
{
    // The list keeps a bare pointer, so an entry has to live as long as the list is used, as a
    // static one does.
    known().push_back(this);
}

const std::vector<Entry*>& entries() { return known(); }

Node* overBowl(Node* screen)
{
    auto root = put(Node::create()).size(windowSize());
    picture(GameBgFitSprite::getGameBgFileName(gameUser()->getFishbowlID())).on(root).anchor(0.5f, 0).within(0.5f, 0);
    root->addChild(screen);
    return root;
}

Node* opened(QVAlertLayer* popup)
{
    if (!popup)
        return nullptr;
    Node* root = overBowl();
    // The popup has no parent until this runs, so the closure holds it in a Ref.
    root->scheduleOnce("open", 0, [root, popup = Ref(popup)] { popup->showInNode(root); });
    return root;
}

// One decoration of each kind, in two rows with room between them.
static void tidy(FishbowlData* bowl)
{
    static constexpr Point Spots[]
        = { { 118, 194 }, { 356, 194 }, { 244, 190 }, { 62, 169 }, { 182, 169 }, { 304, 169 } };
    std::set<DecorationsID> kinds;
    for (int slot = 1; slot <= FishbowlData::DecorationSlots; ++slot) {
        auto* decoration = bowl->getDecorationDataForKey(slot);
        // The insertion is part of the test: the first new kind makes the size 1 and takes
        // Spots[0]. A second piece of a kind, or a seventh kind, falls through and is removed.
        if (decoration && kinds.size() < std::size(Spots) && kinds.insert(decoration->getDecorationsID()).second)
            decoration->setDecorationPos(Spots[kinds.size() - 1]);
        else if (decoration)
            bowl->getDecorationsItemDic()->remove(slot);
    }
}

void showOffBowl()
{
    auto* user = gameUser();
    auto things = [=](FishbowlID id) {
        auto* bowl = user->getFishbowlDataForKey(id);
        return bowl->getFishDataDic()->count() + bowl->getDecorationsItemDic()->count();
    };
    // Bowl ids run from 1 to the configured count, which must be at least 1. On a tie the lowest
    // id wins.
    user->setFishbowlID(
        std::ranges::max(std::views::iota(1, gameConfig()->getAllFishbowlConfigCount() + 1), {}, things));
    tidy(user->getInUseFishbowlData());
    // This turns the day, which would bring the offers back.
    user->canCollectDailyBonus();
    user->setNextDailyBonusCoolTimeForDays();
    guideMark()->setDidDisplayRareFishUnlock(true);
    mapEventsData()->setDidDisplayPKGForMain(true);
    frogData()->setDidForceDisplay(true);
    endlessTreasureData()->setDidAutoDisplay(true);
}

static std::string theSubject;

void setSubject(std::string word) { theSubject = std::move(word); }
std::string subject() { return theSubject; }

int number(int otherwise)
{
    // Text that doesn't begin with a number leaves the fallback as it was; "12x" gives 12.
    std::sscanf(theSubject.c_str(), "%d", &otherwise);
    return otherwise;
}

}
