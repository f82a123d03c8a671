/*
 * Hands over a map event's bowl while the popup is being built, then celebrates it. init() draws
 * the card from the old data and only afterwards adds the bowl to the player's. Closing leads to
 * goAway(), which breaks the lock on the card and throws it to the tab.
 */
#include "events/mapevents/MEUnlockFishbowlLayer.h"

#include "aquarium/bowls/AquariumSquareNode.h"
#include "data/GameUser.h"
#include "kit/Motions.h"
#include "kit/Paragraph.h"
#include "kit/Ribbon.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// In authored pixels; heights are from the panel's upper edge, on which the title stands.
static constexpr float PanelHeight = 1050, Card = 290, Stage = 756, Line = 836, LineWidth = 590, Button = 996;
static constexpr float StarSize = 164;
// The first of the event's fish, above their stands: from the panel's middle line, and from its upper edge.
static constexpr Point Stars[] { { -174, 630 }, { 0, 606 }, { 174, 630 } };

void MEUnlockFishbowlLayer::init(FishbowlID bowl)
{
    Size size { windowSize().width, authored(PanelHeight) };
    Popup::init({ .size = size, .shadow = 0.2f, .blur = true, .animation = QVAlertAnimation::Fade });
    m_bowl = bowl;
    ribbonTitle("FishUnlock_Title").on(panel(), 1).at(belowTop(0));

    // The card first: it shows the bowl as it was.
    m_card
        = put(AquariumSquareNode::create(gameUser()->getFishbowlDataForKey(bowl), nullptr, AquariumNodeFrom::Unlocked))
              .cascadingOpacity()
              .on(this)
              .anchor(0.5f, 0.5f)
              .at(inWindow(belowTop(Card)));
    // Lies behind the card as its child, and so moves and scales with it.
    rig(GameAnimationType::AquariumUnlockLight).on(m_card, -1).centred();
    gameUser()->addMapEventsFishbowlDic(bowl);

    picture("MainMenu/MEUnlockStage.webp").on(panel()).at(belowTop(Stage));
    // The fish are numbered in a row from MapEventsFish, one for each entry of Stars, from left to
    // right.
    for (FishID star = MapEventsFish; auto [aside, below] : Stars)
        fishPicture(star++, authored(StarSize)).on(panel()).at(belowTop(below) + Point { authored(aside), 0 });
    paragraph("AquariumME_Unlock", LabelStyle::Plain, authored(LineWidth), 1, -3)
        .color(InkOnPaper)
        .on(panel(), 1)
        .at(belowTop(Line));
    captionButton("CommonResources/btn_Green.png", "NewStar_Btn", [this] { close(); }).on(menu()).at(belowTop(Button));
}

void MEUnlockFishbowlLayer::showStarted()
{
    // Starts from nothing, so the card is unseen until it pops in. The flash follows 0.2 seconds
    // later.
    put(m_card).scale(0).run(popIn());
    run(sequence(wait(0.2), call([this] {
        flash("GameEffect/MiniGameFlower/MiniGameFlower", "active", 1.6)
            .on(this, 3)
            .at(windowCentre() + Point { 0, 10 });
    })));
}

void MEUnlockFishbowlLayer::panelArrived() { playSound(SoundEffect::Bonus); }

void MEUnlockFishbowlLayer::goAway()
{
    // The card is given away below, so a further call finds none and simply dismisses.
    if (!m_card)
        return dismiss();
    float breaking = m_card->showUnlockAction();
    // The delay follows the length of the breaking: 1 second gives 1 * 0.7 + 0.2 = 0.9.
    throwToTab(std::exchange(m_card, nullptr), BowlsTab, 0.15f, breaking * 0.7 + 0.2);
}
