/*
 * Checks what the game's code takes for granted about its tables, so that a bad number is found
 * while packing and not while playing. brokenRules runs one check after another on the same
 * configuration; each check hands its conditions to expect, which collects a sentence for each one
 * that does not hold. An empty list means that all rules are kept. The order matters in two
 * places: the fish come first, and the prices come after fish, bowls and decorations, because
 * these checks stop when earlier faults have been found.
 */
#include "tools/pack/ConfigRules.h"

#include "data/GameConfig.h"
#include "framework/core/QVDictionaryUtil.h"
#include "media/GameAnimationData.h"
#include "media/GameAnimationType.h"
#include "minigames/MiniGameType.h"
#include "tools/pack/Buyer.h"
#include "tools/pack/MiniLevel.h"

#include <algorithm>
#include <cstdarg>

using namespace stage;
using quorvane::QVDictionaryUtil;

namespace pack {

namespace {

class Rules {
public:
    explicit Rules(GameConfig& config)
        : m_config(config)
    { }

    void checkFish();
    void checkBowls();
    void checkDecorations();
    void checkPrices();
    void checkGuides();
    void checkCollections();
    void checkOceanPass();
    void checkStore();
    void checkEndlessTreasure();
    void checkMiniLevels();

    std::vector<std::string> broken;

private:
    // The attribute lets the compiler compare the arguments with the format. The hidden object is
    // parameter 1, so the format is number 3 and its arguments begin at 4.
    void expect(bool kept, const char* rule, ...) __attribute__((format(printf, 3, 4)));

    // Screens count a table's records and walk the ids from the first, as far as there are pictures and texts.
    template <class Find> void expectIds(const char* table, int first, int count, int least, int most, Find find)
    {
        // A wrong count is only noted, and the ids are walked all the same.
        expect(count >= least && count <= most, "%s has %d rows, but needs %d to %d", table, count, least, most);
        // The count says how far to look, so a gap shows: three rows with the ids 1001, 1002 and
        // 1004 are reported as lacking 1003.
        for (int id = first; id < first + count; ++id)
            expect(find(id), "%s lacks %d", table, id);
    }

    // After so many ids the next kind of fish or decoration begins.
    static constexpr int MostOfAKind = 1000;

    GameConfig& m_config;
};

// The caller computes the condition and all arguments before this is entered, even for a rule that
// is kept. A record that may be null therefore has to be tested in the condition itself or before
// the call.
void Rules::expect(bool kept, const char* rule, ...)
{
    if (kept)
        return;
    va_list arguments;
    va_start(arguments, rule);
    broken.push_back(formatList(rule, arguments));
    va_end(arguments);
}

void Rules::checkFish()
{
    auto find = [this](int id) { return m_config.getFishConfigIndex(id); };
    // The four kinds have separate tables and counts but share one range of ids, a thousand apart,
    // and one way to find them.
    expectIds("FishConfig", 1, m_config.getAllFishConfigCount(), 2, MostOfAKind, find);
    expectIds("RareFishConfig", 1001, m_config.getAllRareFishConfigCount(), 3, MostOfAKind, find);
    expectIds("EventsFishConfig", 2001, m_config.getAllEventsFishConfigCount(), 4, MostOfAKind, find);
    expectIds("MapEventsFishCfg", 3001, m_config.getAllMapEventsFishCfgCount(), 6, 6, find);
    for (int first : { 1, 1001, 2001, 3001 }) {
        // The walk ends at the first id without a record, so fish behind a gap are not reached;
        // the gap itself was reported above.
        for (int id = first; find(id); ++id)
            expect(GameAnimationData::getAnimationTypeForFishType(id) != GameAnimationType::None,
                "fish %d has no rig in GameAnimationData", id);
    }
    // From here on, records such as fish 1, 2 and 3001 are used without a test for null. As this
    // check runs first, the list can hold only the faults found above.
    if (!broken.empty())
        return;

    expect(find(1)->getPrice() == 800, "fish 1 must cost the 800 gold that its guide takes");
    expect(find(3001)->getPrice() == 75, "fish 3001 must cost the 75 crystals that its guide takes");
    expect(find(2)->getUnlockLevel() == 2, "fish 2 must open at level 2, since the rescue hands it out");
    // The count of games won stops at the last fish, and map events and mini levels wait for it.
    int last = m_config.getLastFishUnlockLevel();
    expect(last >= 49, "the last fish must open at level 49 or later, or map events never start");
    for (int id = 1; id <= m_config.getALLMiniLevelNum(); ++id) {
        auto* level = m_config.getMiniLevelConfig(id);
        // A mini level that does not exist is passed over here, since checkMiniLevels reports it.
        expect(!level || level->getUnlockLevel() <= last, "mini level %d opens after the last fish", id);
    }
    // With three rare fish this visits 1001 to 1003.
    for (int id = 1001; id <= 1000 + m_config.getAllRareFishConfigCount(); ++id) {
        // The bowl must be named and must also exist, as a rare fish is tied to it.
        int bowl = find(id)->getUnlockFishbowlID();
        expect(bowl > 0 && m_config.getFishbowlConfigIndex(bowl), "rare fish %d comes with no bowl", id);
    }
    for (int first : { 2001, 3001 }) {
        for (int id = first; find(id); ++id)
            expect(find(id)->getUnlockLevel() == 0, "fish %d must have level 0, or it cannot leave its store", id);
    }
}

void Rules::checkBowls()
{
    auto find = [this](int id) { return m_config.getFishbowlConfigIndex(id); };
    expectIds("FishBowlConfig", 1, m_config.getAllFishbowlConfigCount(), 1, 24, find);
    expectIds("FishbowlMapEventsCfg", 1001, m_config.getAllMapEventsFishbowlCfgCount(), 1, 1, find);

    static constexpr int Slots = 40;
    // Starting at -1 lets the first bowl open with 0 stars, and its upper limit of 3 * 0 allows no
    // other number. The second may then ask for 1 to 3 stars, and the third for at most 6.
    int stars = -1;
    for (int id = 1; find(id); ++id) {
        auto* bowl = find(id);
        expect(bowl->getFishMaxCapacity() <= Slots, "bowl %d has room for more than %d fish", id, Slots);
        expect(bowl->getUnlockStarNum() <= 3 * (id - 1) && bowl->getUnlockStarNum() > stars,
            "bowl %d must open with more stars than the one before, and with no more than those can earn", id);
        stars = bowl->getUnlockStarNum();
    }
}

// Nobody gets stuck: saving up for the best fills every bowl, and even the cheapest things open all of them.
void Rules::checkPrices()
{
    // fillBowls uses the rows of fish and decorations without testing them, so it may run only
    // when their ids are known to be complete.
    if (!broken.empty())
        return;
    int bowls = m_config.getAllFishbowlConfigCount();
    // Three stars are asked only of the buyer of the dearest things. With the cheapest a bowl may
    // be full before that, as long as the next one still opens.
    for (const auto& bowl : fillBowls(m_config, Taste::Dearest))
        expect(bowl.stars == 3, "bowl %d is full of the dearest fish before its third star", bowl.bowl);
    for (Taste taste : { Taste::Cheapest, Taste::Dearest }) {
        // The list ends at the first bowl that stays shut: if it holds 5 of 8 bowls, bowl 6 is the
        // one to name.
        int opened = int(fillBowls(m_config, taste).size());
        expect(opened == bowls, "bowl %d never opens for a buyer of the %s things", opened + 1,
            taste == Taste::Cheapest ? "cheapest" : "dearest");
    }
}

void Rules::checkDecorations()
{
    auto find = [this](int id) { return m_config.getDecorationItemConfig(id); };
    expectIds("DecorationConfig", 1, m_config.getAllDecorationConfigCount(), 1, MostOfAKind, find);
    // The map events sell exactly three decorations, counted from 1001 like their bowl.
    expectIds("MapEventsDecorationCfg", 1001, m_config.getAllMapEventsDecorationCfgCount(), 3, 3, find);
    for (int first : { 1, 1001 }) {
        for (int id = first; find(id); ++id)
            expect(GameAnimationData::getAnimationTypeForDecorationsType(id) != GameAnimationType::None,
                "decoration %d has no rig in GameAnimationData", id);
    }
    for (int id = 1001; find(id); ++id)
        expect(find(id)->getUnlockLevel() == 0, "decoration %d must have level 0, or it cannot leave its store", id);
    // Card themes have a table and ids of their own, so they need another way to find them.
    expectIds("CardThemeConfig", 1, m_config.getAllCardThemesConfigCount(), 6, 6,
        [this](int id) { return m_config.getCardThemesConfig(id); });
}

void Rules::checkGuides()
{
    static constexpr struct {
        int id;
        // Unsigned, to be compared with the size of a list without a change of sign.
        unsigned steps;
    } guides[] = { { 1, 12 }, { 2, 1 }, { 3, 2 }, { 4, 1 }, { 5, 1 }, { 8, 2 }, { 9, 1 }, { 10, 1 }, { 11, 1 },
        { 12, 1 }, { 13, 1 }, { 14, 1 }, { 15, 1 }, { 16, 1 } };
    // The number of steps must match exactly: a guide with one step more is reported like one that
    // is too short. A missing guide breaks the same rule.
    for (const auto& [id, steps] : guides) {
        auto* guide = m_config.getGuideConfig(id);
        expect(guide && guide->getSteps().size() == steps, "guide %d must have %u steps", id, steps);
    }
}

void Rules::checkCollections()
{
    for (int id : { Starfish, Octopus }) {
        auto* collection = m_config.getCollectionConfig(id);
        expect(collection && collection->getAllCollectionItems().size() == 18, "collection %d must have 18 steps", id);
        // Without the collection or its last step there is nothing to compare with; going on would
        // use a null pointer.
        if (!collection || !collection->getLastCollectionItemCfg())
            continue;
        int last = collection->getLastCollectionItemCfg()->getTargetNum();
        for (const auto& item : collection->getAllCollectionItems()) {
            // The last step is told apart by its pointer and may equal itself. If it wants 50, any
            // other step that wants 50 or more breaks the rule.
            expect(item->getTargetNum() < last || item == collection->getLastCollectionItemCfg(),
                "collection %d ends at step %d, which wants as much as the last", id, item->getCurItemID());
            // The reward must be one of these two kinds; any other is reported together with its
            // step.
            expect(item->getBonusType() == CollectionBonusType::Gold
                    || item->getBonusType() == CollectionBonusType::Shells,
                "collection %d pays neither gold nor shells at step %d", id, item->getCurItemID());
        }
    }
}

void Rules::checkOceanPass()
{
    auto find = [this](int id) { return m_config.getOceanPassItemConfig(id); };
    expectIds("OceanPassConfig", 1, m_config.getAllOceanPassItemsCount(), 31, 31, find);
    for (int id = 1; find(id); ++id) {
        auto* step = find(id);
        bool free = step->getGoldNum() > 0 || step->getShellNum() > 0;
        // The comparison works both ways: step 30 must pay something for free, and step 31 must
        // not.
        expect(free == (id < 31), "step %d of the Ocean Pass: every step but the last pays without the gold card", id);
        // This holds for the last step as well, and here both amounts are needed, not just one of
        // them.
        expect(step->getGoldCardGoldNum() > 0 && step->getGoldCardShellNum() > 0,
            "step %d of the Ocean Pass: the gold card pays both gold and shells", id);
    }
}

void Rules::checkStore()
{
    static constexpr const char* amounts[] = { "price_usd", "price_rmb", "reward_gold", "reward_shell", "reward_bomb",
        "reward_jewel", "discount", "isconsumable", "remove_ad" };
    auto* store = m_config.getIAPProductsConfigDic();
    // Android's list is the measure for the others. If it is missing, the comparison is left out
    // and only the count is reported.
    auto* phone = QVDictionaryUtil::tryToGetArrayValue(store, "Android");
    for (const char* platform : { "Android", "iPhone", "iPad" }) {
        auto* products = QVDictionaryUtil::tryToGetArrayValue(store, platform);
        expect(products && products->count() == 19, "IAPProductConfig must have 19 products for %s", platform);
        for (int i = 0; phone && products && i < products->count(); ++i) {
            for (const char* amount : amounts) {
                // The values are compared as text, so "5" and "5.0" count as different. Android is
                // compared with itself too, which reveals an amount that is missing there.
                auto* one = QVDictionaryUtil::tryToGetStringValue(products->at<Dictionary>(i), amount);
                auto* other = QVDictionaryUtil::tryToGetStringValue(phone->at<Dictionary>(i), amount);
                expect(one && one->equals(other), "product %d differs in %s between Android and %s", i + 1, amount,
                    platform);
            }
        }
    }
}

void Rules::checkEndlessTreasure()
{
    auto find = [this](int id) { return m_config.getEndlessTrCellConfig(id); };
    int count = m_config.getAllEndlessCellCont();
    expectIds("EndlessTrConfig", 1, count, 2, 12, find);
    // Android's products are enough here, because checkStore holds the other platforms to the same
    // rewards.
    auto products
        = each<Dictionary>(QVDictionaryUtil::tryToGetArrayValue(m_config.getIAPProductsConfigDic(), "Android"));
    for (int id = 1; find(id); ++id) {
        auto* cell = find(id);
        bool package = cell->getEndlessTrCellType() == EndlessTrCellType::Package;
        // Equality of the two conditions covers both faults: a fish before the end, and an end
        // without a fish.
        expect((cell->getEndlessTrCellType() == EndlessTrCellType::EventsFish) == (id == count),
            "cell %d of the Endless Treasure: the fish, and only it, is the last", id);
        // A package without an id is as wrong as an id on a cell that is no package.
        expect(package == (cell->getIapPkgID() > 0), "cell %d of the Endless Treasure: type and package disagree", id);
        if (!package)
            continue;
        // Package 2 is looked up as driftwell.pkg.endlesstreasure2.
        std::string name = format("driftwell.pkg.endlesstreasure%d", cell->getIapPkgID());
        auto row = std::ranges::find_if(products,
            [&](const auto& row) { return QVDictionaryUtil::tryToGetStringValue(row, "product_id")->str() == name; });
        // The search result is tested first, so a product that does not exist breaks the rule
        // before any reward is read from it.
        expect(row != products.end() && QVDictionaryUtil::tryToGetIntValue(*row, "reward_gold") == cell->getGoldNum()
                && QVDictionaryUtil::tryToGetIntValue(*row, "reward_shell") == cell->getShellNum()
                && QVDictionaryUtil::tryToGetBoolValue(*row, "remove_ad") == cell->getIsRemoveAd(),
            "cell %d of the Endless Treasure shows other rewards than %s pays", id, name.c_str());
    }
}

void Rules::checkMiniLevels()
{
    static constexpr int PerPage = 14, Pages = 5;
    auto find = [this](int id) { return m_config.getMiniLevelConfig(id); };
    expectIds("MiniFishConfig", 1, m_config.getALLMiniLevelNum(), 2, PerPage * Pages, find);
    for (int id = 1; find(id); ++id) {
        auto* level = find(id);
        // Ids 1 to 14 belong to page 1, and 15 is the first on page 2.
        expect(level->getPageIndex() == (id - 1) / PerPage + 1, "mini level %d stands on the wrong page", id);
        expect(level->getPosX() >= 0 && level->getPosX() <= 480 && level->getPosY() >= 0 && level->getPosY() <= 800,
            "mini level %d stands off its page", id);
        // Level 3 is the first that is compared with its neighbour; equal unlock levels are
        // allowed. Levels 1 and 2 must have exactly 0.
        expect(id > 2 ? level->getUnlockLevel() >= find(id - 1)->getUnlockLevel() : level->getUnlockLevel() == 0,
            "mini level %d: the first two are open from the start, and no later one opens before its neighbour", id);
        for (const auto& entry : *level->getAllFishDic()) {
            auto* fish = static_cast<MiniFishConfig*>(entry.value.get());
            expect(fish->getLifeNum() > 0, "mini level %d: fish %d has no number", id, fish->getFishID());
        }
        // The tower game is exempt, and the test on its id comes first so that it is not played
        // through. Every other level must be won by following its hints.
        expect(id == kMiniTowerGame || hintsWin(*level), "mini level %d is lost by following the hints", id);
    }
    // The guide points at a fixed place, so moving this level in the table means moving the guide
    // as well.
    expect(find(1) && find(1)->getMapPosition() == Point { 381, 238 }, "the guide looks for mini level 1 at 381, 238");
}

}

std::vector<std::string> brokenRules(GameConfig& config)
{
    Rules rules(config);
    // The fish must stay first and the prices behind bowls and decorations, since both look at the
    // faults found so far to decide whether they can go on. The checks after the prices do not
    // depend on that list.
    rules.checkFish();
    rules.checkBowls();
    rules.checkDecorations();
    rules.checkPrices();
    rules.checkGuides();
    rules.checkCollections();
    rules.checkOceanPass();
    rules.checkStore();
    rules.checkEndlessTreasure();
    rules.checkMiniLevels();
    return rules.broken;
}

}
