/*
 * Picks one of four boards by what stopping would cost and pops it up on the panel. A prize within
 * reach comes first, then collected items, then a crown, and with nothing at stake a small bubble
 * asks whether the player is sure. The builders only assemble a board; showStoppingTip places it
 * and runs its entrance.
 */
#include "shell/level/StoppingTip.h"

#include "cards/GameData.h"
#include "data/daily/DailyChItemData.h"
#include "data/events/CollectionData.h"
#include "events/collection/CollectionProgressNode.h"
#include "kit/Ink.h"
#include "kit/Motions.h"
#include "shell/level/LevelRules.h"

using namespace quorvane;
using namespace stage;

using Tip = Placed<Picture>;

// The board takes the place of the dialog's scene: a bubble above the clown, and room at his right.
static constexpr Point InBubble { 0.5f, 0.79f }, BesideClown { 0.7f, 0.31f };

static Placed<QVLabelBMFont> words(const char* textId) { return caption(textId, LabelStyle::Plain).color(InkOnPaper); }
static Tip board() { return picture("NoMovesLayer/dailyTipsBg.png").cascadingOpacity(); }
static void putOn(Tip board, Node* node, Point share) { put(node).on(board).within(share.x, share.y); }

// The text goes into the bubble, and the stakes stand side by side next to the clown.
static Tip warning(const char* textId, const std::vector<Node*>& stakes)
{
    auto tip = board();
    putOn(tip, words(textId).lines(0, -4).scale(0.9f).fit(500_px), InBubble);
    putOn(tip, row(30_px, stakes), BesideClown);
    return tip;
}

static Node* crown() { return picture("NoMovesLayer/crown.png"); }

static Node* collectedItems(const CollectionData* collection)
{
    auto item = picture(collection->getSignFileName());
    // The count hangs on the item's picture, so without the picture there is no stake to show.
    if (!item)
        return nullptr;
    auto count = digits(format("%d", collection->getTempTargetAddNum()), "CommonResources/collectionNum/", -2);
    count.cascadingOpacity().scale(0.9f).anchor(0, 0.5f).on(item);
    // The count is anchored at its left end, 58% across the item, so longer numbers grow to the
    // right.
    count.at(0.58f * item->getContentSize().width, 0.35f * count->getContentSize().height + 2);
    return item.cascadingOpacity();
}

static Tip losesPrize(CollectionData* collection)
{
    auto tip = board();
    // If the bar cannot be made, the board still appears with its words.
    if (auto* bar = CollectionProgressNode::create(collection, true)) {
        putOn(tip, bar, InBubble);
        bar->showCollectionFull();
    }
    putOn(tip, words("NoMoreMove_CollectionFull_Des").scale(0.9f).fit(276_px), BesideClown);
    return tip;
}

static Tip areYouSure()
{
    // The anchor near the lower left is also the point that the bubble grows from when it pops up.
    auto tip = picture("NoMovesLayer/tipsBg.png").anchor(0.2f, 0).cascadingOpacity();
    words("NoMoreMove_AreYou_Des").fit(125).on(tip).within(0.5f, 0.62f);
    return tip;
}

void showStoppingTip(const GameData* deal, Node* panel)
{
    // The distance is measured from the panel's top. The tip grows from 0.2 past its full size to
    // 1.12, dips to 0.98 and rests at 1.
    auto popUp = [panel](Tip tip, float x, float belowTop, double seconds) {
        tip.opacity(0).scale(0.2f).on(panel).at(x, panel->getContentSize().height - belowTop);
        tip.run(sequence(together(scaleTo(seconds, 1.12f), fadeIn(seconds)).eased(sineOut),
            swell({ { 0.08, 0.98f }, { 0.08, 1 } })));
    };
    auto cover = [&](Tip tip) { popUp(tip, panel->getContentSize().width / 2, 292_px, 0.2); };
    auto* collection = collectionData();
    // Items count while the event is running. In any other state they are taken as 0, and the
    // choice falls to the crown or the plain question.
    int items = collection->getCollectionStatus() == CollectionStatus::Running ? collection->getTempTargetAddNum() : 0;
    auto* day = challengeDay(deal);
    // A deal without a challenge day gives null here and so has no crown to lose.
    bool isFirstPlay = day && day->getIsFirstPlay();
    // Tested first, so this board wins even when a crown is at stake too. With 95 shown, 8
    // collected in this deal and a target of 100, the sum of 103 brings it up.
    if (items > 0 && collection->getDisplayNum() + items > collection->getTargetNum())
        cover(losesPrize(collection));
    else if (items > 0)
        cover(warning("NoMoreMove_LoseReward_Des", { isFirstPlay ? crown() : nullptr, collectedItems(collection) }));
    else if (isFirstPlay)
        cover(warning("NoMoreMove_WillLose_Des", { crown() }));
    else
        popUp(areYouSure(), 102_px, 286_px, 0.15);
}
