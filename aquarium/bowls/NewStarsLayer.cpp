/*
 * Runs a popup of one or two pages. The first drops the newest star onto the card of the bowl in
 * use; the second shows a newly unlocked bowl. goAway() chooses the way on: it throws the unlocked
 * card if there is one, else turns to the second page if a bowl waits, else dismisses. m_locked
 * keeps canClose() false while the star lands or the page turns.
 */
#include "aquarium/bowls/NewStarsLayer.h"

#include "aquarium/bowls/AquariumNode.h"
#include "aquarium/bowls/AquariumSquareNode.h"
#include "data/GameUser.h"
#include "framework/widgets/StarSpriteScale.h"
#include "kit/Ink.h"
#include "kit/Motions.h"
#include "kit/Ribbon.h"
#include "kit/Turning.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr char Star[] = "AquariumCommon/star.png";
// In authored pixels; heights are from the panel's upper edge, on which the title stands.
static constexpr float PanelHeight = 880, Card = 300, Bonus = 650, FirstButton = 822, SecondButton = 700;

// Null if the user has no record for the id, so callers have to test the card. The light is a
// child at z -1, which puts it behind the card's own parts.
static BowlCard* litCard(FishbowlID id, AquariumNodeFrom from)
{
    auto* bowl = gameUser()->getFishbowlDataForKey(id);
    if (!bowl)
        return nullptr;
    BowlCard* card = isMapEventsBowl(id) ? static_cast<BowlCard*>(AquariumSquareNode::create(bowl, nullptr, from))
                                         : AquariumNode::create(bowl, nullptr, from);
    rig(GameAnimationType::AquariumUnlockLight).on(card, -1).centred();
    return card;
}

static Placed<Node> goldBonus()
{
    auto ground = turnedInArabic(picture("AquariumCommon/bonusBg.png"));
    auto plate = put(Node::create()).size(authored(Size { 600, 150 })).anchor(0.5f, 0.5f).cascadingOpacity();
    ground.on(plate).centred();
    readingRow(8,
        { label(format("+%d", gameUser()->getGoldBonusForStarNum()), LabelStyle::Title),
            caption("NewStar_EachLevel", LabelStyle::Plain).color(InkOnPaper) })
        .fit(390_px)
        .on(plate)
        .at(380_px, 66_px)
        .mirrored();
    return plate;
}

void NewStarsLayer::init()
{
    Size size { windowSize().width, authored(PanelHeight) };
    Popup::init({ .size = size, .shadow = 0.2f, .blur = true, .animation = QVAlertAnimation::Fade });
    m_card = put(litCard(gameUser()->getFishbowlID(), AquariumNodeFrom::NewStar)).on(panel()).at(belowTop(Card));
    // Stops short of the newest star, which showGetStarAction() brings. With 2 stars only star 1
    // is filled here; with 1 star none is.
    for (int star = 1; m_card && star < m_card->getAquariumStarsNum(); ++star)
        m_card->showStarProgressTimer(star);
    // Kept so that presentBowl() can sweep the whole page away. The card among them may be null.
    m_firstPage = { addTitle("NewStar_Title"), m_card, goldBonus().on(panel()).at(belowTop(Bonus)),
        addButton("NewStar_Btn", FirstButton) };
}

Node* NewStarsLayer::addTitle(std::string_view textId) { return ribbonTitle(textId).on(panel(), 1).within(0.5f, 1); }

Node* NewStarsLayer::addButton(std::string_view textId, float below)
{
    return captionButton("CommonResources/btn_Green.png", textId, [this] { close(); }).on(menu()).at(belowTop(below));
}

void NewStarsLayer::didShowActionDone()
{
    // Goes first, so that a flying star has already set m_locked when the base class takes its
    // turn.
    showGetStarAction();
    UnlockPopup::didShowActionDone();
    playSound(SoundEffect::NewStar);
}

void NewStarsLayer::showGetStarAction()
{
    int stars = m_card ? m_card->getAquariumStarsNum() : 0;
    auto star = stars ? picture(Star) : nullptr;
    if (!star)
        return;
    // Must hold until the star has landed: the landing step uses m_card, which presentBowl() sets
    // to null.
    m_locked = true;
    // getStar1Pos() answers in the card's space, but the star is a child of the panel, so the
    // point is converted to the space of the card's parent.
    Point slot = m_card->toParent()(m_card->getStar1Pos(stars - 1));
    auto land = [=, this] {
        // The star after the new one shows how far the bowl has come towards it. With 3 stars this
        // asks for star 4, which does nothing.
        m_card->showStarProgressTimer(stars + 1);
        m_card->showStarProgressTimer(stars);
        flash("GameEffect/getStar/getStar", "getStar", 0.67).scale(0.48f).on(panel(), 9).at(slot + Point { 0, 7 });
        playSound(SoundEffect::StarDown);
    };
    star.on(panel(), 10)
        .at(slot)
        .scale(6.25f)
        .opacity(0)
        .run(sequence(together(StarSpriteScale::create(0.5, 1, Star, 0), fadeIn(0.5)).eased(powerIn(3)), call(land),
            wait(0.3), call([this] { m_locked = false; }), removeSelf()));
}

void NewStarsLayer::goAway()
{
    if (m_unlocked)
        return throwToTab(m_unlocked, BowlsTab, 0.15f, 0.7 * m_unlocked->showUnlockAction() + 0.2);
    FishbowlID next = gameUser()->getNewUnlockFishbowID();
    if (next)
        presentBowl(next);
    else
        dismiss();
}

void NewStarsLayer::presentBowl(FishbowlID id)
{
    // The record is open before its card is made. The card can still carry a lock, since
    // showLock() also accepts the origin Unlocked.
    gameUser()->getFishbowlDataForKey(id)->setFishbowlStatus(FishbowlStatus::Open);
    float width = getVisibleSize().width;
    // On the popup itself, so that it stays when all else fades.
    m_unlocked = put(litCard(id, AquariumNodeFrom::Unlocked)).on(this).at(inWindow(belowTop(Card)));
    if (!m_unlocked)
        return dismiss();
    // Released after 0.5 seconds, just past the 0.3 + 0.15 that the new parts need to slide in.
    m_locked = true;
    layerIsLock();

    // The old card is about to remove itself, so dismiss() must no longer find it.
    m_card = nullptr;
    for (Node* old : std::exchange(m_firstPage, {})) {
        // Minus its own width takes a part past the left edge.
        if (old)
            old->run(sequence(moveXTo(0.3, -old->getContentSize().width), removeSelf()));
    }
    for (Node* part :
        { addTitle("FishUnlock_Title"), static_cast<Node*>(m_unlocked), addButton("NewStar_Ok_Btn", SecondButton) }) {
        if (!part)
            continue;
        // Each part starts beyond the right edge, runs 33 pixels past the middle and then settles
        // back on it.
        part->setPosition({ width + part->getContentSize().width, part->getPosition().y });
        part->run(sequence(moveXTo(0.3, width / 2 - 33_px).eased(sineInOut), moveXTo(0.15, width / 2)));
    }
    run(sequence(wait(0.5), call([this] {
        m_locked = false;
        layerIsUnlock();
    })));
    playSound(SoundEffect::Bonus);
}

void NewStarsLayer::dismiss()
{
    if (isMoving())
        return;
    if (m_card)
        m_card->starSpriteFadeOutAction();
    UnlockPopup::dismiss();
}
