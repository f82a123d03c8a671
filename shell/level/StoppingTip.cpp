#include "shell/level/StoppingTip.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "events/collection/CollectionProgressNode.h"
#include "kit/Ink.h"
#include "kit/Motions.h"
#include "shell/level/LevelRules.h"

using namespace quorvane;
using namespace stage;

using Tip = Placed<Picture>;

// The board leaves the clown room at its left: what is on it stands this far right of the middle.
static constexpr float OffCentre = 25;

static Placed<QVLabelBMFont> words(const char* textId) { return caption(textId, LabelStyle::Plain).color(InkOnPaper); }
static Tip board() { return picture("NoMovesLayer/dailyTipsBg.png").anchor(0, 0.5f).cascadingOpacity(); }

static void putOn(Tip board, Node* node, float belowTop, float aside = 0)
{
    if (!board)
        return;
    auto [width, height] = board->getContentSize();
    put(node).on(board).at(width / 2 + OffCentre + aside, height - belowTop);
}

static Node* collectedItems(const CollectionData* collection)
{
    CollectionID kind = collection->getCurCollectionID();
    if (kind != Starfish && kind != Octopus)
        return nullptr;
    auto item = picture(kind == Starfish ? "MainCollection/starfish.png" : "MainCollection/octopus.png");
    if (!item)
        return nullptr;
    auto count = digits(format("%d", collection->getTempTargetAddNum()), "CommonResources/collectionNum/", -2);
    count.cascadingOpacity().scale(0.7f).anchor(0, 0.5f).on(item);
    count.at(0.58f * item->getContentSize().width, 0.35f * count->getContentSize().height + 2);
    return item.cascadingOpacity();
}

static Tip losesItems(const CollectionData* collection, bool losesCrown)
{
    auto tip = board();
    putOn(tip, words("NoMoreMove_LoseReward_Des").lines(218, -4).fit(218), 123_px);
    putOn(tip, picture("NoMovesLayer/line.png"), 230_px);
    if (losesCrown)
        putOn(tip, picture("NoMovesLayer/crown.png"), 297_px, -82_px);
    putOn(tip, collectedItems(collection), 297_px, losesCrown ? 82_px : 0);
    return tip;
}

static Tip losesPrize(CollectionData* collection)
{
    auto tip = board();
    if (auto* bar = CollectionProgressNode::create(collection, true)) {
        putOn(tip, put(bar).scale(0.8f), 116_px, -22_px);
        bar->showCollectionFull();
    }
    // Beside the clown, who reaches into the board.
    putOn(tip, words("NoMoreMove_CollectionFull_Des").fit(280_px), 253_px, 40_px);
    return tip;
}

static Tip losesCrown()
{
    constexpr float Scale = 0.86f;
    auto tip = board();
    putOn(tip, words("NoMoreMove_WillLose_Des").lines(390_px / Scale, -3).scale(Scale), 123_px);
    putOn(tip, picture("NoMovesLayer/crown.png"), 270_px);
    return tip;
}

static Tip areYouSure()
{
    auto tip = picture("NoMovesLayer/tipsBg.png").anchor(0.2f, 0).cascadingOpacity();
    words("NoMoreMove_AreYou_Des").fit(125).on(tip).within(0.5f, 0.62f);
    return tip;
}

void showStoppingTip(const GameData* deal, Node* panel)
{
    auto popUp = [panel](Tip tip, float x, float belowTop, double seconds) {
        tip.opacity(0).scale(0.2f).on(panel).at(x, panel->getContentSize().height - belowTop);
        tip.run(sequence(together(scaleTo(seconds, 1.12f), fadeIn(seconds)).eased(sineOut),
            swell({ { 0.08, 0.98f }, { 0.08, 1 } })));
    };
    auto* collection = gameUser()->getCollectionData();
    int items = collection->getCollectionStatus() == CollectionStatus::Running ? collection->getTempTargetAddNum() : 0;
    auto* day = challengeDay(deal);
    bool isFirstPlay = day && day->getIsFirstPlay();
    if (items > 0 && collection->getDisplayNum() + items > collection->getTargetNum())
        popUp(losesPrize(collection), 130_px, 315_px, 0.2);
    else if (items > 0)
        popUp(losesItems(collection, isFirstPlay), 130_px, 310_px, 0.2);
    else if (isFirstPlay)
        popUp(losesCrown(), 130_px, 310_px, 0.2);
    else
        popUp(areYouSure(), 90_px, 240_px, 0.15);
}
