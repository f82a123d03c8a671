/*
 * Builds the board in its popup and runs the button below it. A press on the dice offer spends a
 * die, and a watched video is counted in the record; both then call startTurn, which locks the
 * layer and settles the turn, and after it rollDie, whose report sets the penguin walking. That
 * order matters, because the die shows the length of the first walk that startTurn has stored.
 * What the button offers next follows from the dice and videos in the record.
 */
#include "events/penguin/PenguinLayer.h"

#include "data/DataSource.h"
#include "data/events/PenguinData.h"
#include "events/TimePlate.h"
#include "events/penguin/PenguinHelpLayer.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "kit/Click.h"
#include "kit/Words.h"
#include "kit/counters/ShellCoinsSprite.h"
#include "media/GameSound.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr char Green[] = "CommonResources/collectionBtn.png";
// Authored pixels below the panel's top.
static constexpr float TitleY = 81, CornerButtonY = 91, TimeY = 166, BoardY = 490, NoteY = 784, ButtonY = 868,
                       BarY = 1028;

bool PenguinLayer::init(bool autoDisplay)
{
    Popup::init(
        { .picture = "AlertLayer/PenguinLayerBG.webp", .scale = 1, .place = windowCentre() - Point { 0, 26_px } });
    m_autoDisplay = autoDisplay;
    m_record = penguinData();
    m_progress = put(PenguinProgressNode::create(m_record)).on(panel(), 3).at(belowTop(BarY));
    if (!m_progress || !addCounters() || !showAllTileSprite())
        return false;
    m_progress->setDelegate(this);
    addHeader();
    offerVideo();
    checkRefreshView();
    // checkRefreshView has just chosen the offer, so the finger points at the button only when
    // there is a die to roll.
    if (autoDisplay && m_offer == Offer::Dice)
        m_finger = rig("GameEffect/Finger/Finger").on(panel(), 20).at(buttonPlace() + Point { 80_px, 0 });
    return true;
}

Point PenguinLayer::boardMiddle() const { return belowTop(BoardY); }
Point PenguinLayer::buttonPlace() const { return belowTop(ButtonY); }

void PenguinLayer::addHeader()
{
    auto [width, height] = getVisibleSize();
    caption("Penguin_Title", LabelStyle::Title).scale(0.77f).fit(440_px).on(panel()).at(belowTop(TitleY));
    timePlate("PenguinLayer/time.png", m_record->getCollectionCoolTime(),
        { .digits = "PenguinLayer/time/", .gap = -1, .signs = { .gap = 'K' }, .ended = [this] { m_record->close(); } })
        .on(panel(), 2)
        .at(belowTop(TimeY));
    auto help = withClick([this] {
        m_progress->hiddenBonusTipsSprite();
        openInside<PenguinHelpLayer>();
    });
    button(roomy("PenguinLayer/help.png"), help).on(menu()).at(41_px, height - authored(CornerButtonY)).mirrored();
    closeButton(width - 41_px, height - authored(CornerButtonY), "PenguinLayer/close.png");
}

// Gold and shells are made now, while they still show what the player had before a turn.
bool PenguinLayer::addCounters()
{
    auto spot = [this](float x) { return inPanel(counterSpot(x, authored(57, 50), authored(127, 116))); };
    m_dice = put(PenguinDiceLabel::create(m_record)).on(panel(), 200).at(spot(160_px));
    Point prizes = spot(windowSize().width - 160_px);
    // Gold and shells share one place, since a tile pays one or the other. Both stay hidden until
    // showCounter brings them up.
    m_gold = put(GoldSprite::create(GoldSpFrom::Bonus)).hidden().on(panel(), 200).at(prizes);
    m_shells = put(ShellCoinsSprite::create()).hidden().on(panel(), 200).at(prizes);
    return m_dice && m_gold && m_shells;
}

bool PenguinLayer::showAllTileSprite()
{
    for (PenguinTileIndex index = 1; index <= PenguinTileCount; ++index) {
        // The tiles are added in order from 1, so tile 1 is m_tiles[0]; tile() relies on this.
        auto* floe = m_tiles.emplace_back(PenguinTile::create(index));
        put(floe).on(panel(), floe->getTileZOrder()).at(boardMiddle() + floe->getTilePos());
    }
    picture("PenguinLayer/tileCenter.png").on(panel()).at(boardMiddle());
    m_die = put(PenguinDiceSprite::create()).scale(1.3f).on(panel(), 90).at(boardMiddle() + Point { 0, 26_px });
    // The record already holds the tile where the last turn ended, even if that turn was not
    // played to its end. The lookup needs the tiles made above.
    auto* start = tile(m_record->getTileIndex());
    m_penguin = put(PenguinSprite::create()).on(panel(), 100).at(start->getPosition());
    if (!m_die || !m_penguin)
        return false;
    m_die->setDelegate(this);
    m_penguin->setPenguinFlippedX(start->getIsTileFlipX());
    return true;
}

void PenguinLayer::panelArrived()
{
    if (m_autoDisplay) {
        openInside<PenguinHelpLayer>();
        DataSource::saveDataSource();
    } else if (m_record->getTempMoveTilesAddNum() > 0 || m_record->checkBonusBoxType()) {
        // The game was ended in the middle of a turn.
        m_walking = true;
        // Locked as in a played turn. penguinMoveActionDone then counts the waiting moves, or goes
        // straight on to the chest, and the lock ends there.
        layerIsLock();
        penguinMoveActionDone();
    }
}

void PenguinLayer::goAway()
{
    m_progress->hiddenBonusTipsSprite();
    Popup::goAway();
}

bool PenguinLayer::onTouchBegan(Touch*)
{
    m_progress->hiddenBonusTipsSprite();
    return true;
}

// --- The button below the board

// A video is offered even while none is at hand: its press asks for one.
void PenguinLayer::checkRefreshView()
{
    // Dice come first. Without any, 2 videos watched still offer a third, while 3 leave only the
    // way to the game.
    if (m_record->getDiceNum() > 0)
        return showOffer(Offer::Dice);
    showOffer(m_record->getVideosCount() < PenguinVideos ? Offer::Video : Offer::Play);
}

void PenguinLayer::showOffer(Offer offer)
{
    m_offer = offer;
    for (Node* old : { m_button, m_note }) {
        if (old)
            old->removeFromParent();
    }
    auto die = [] { return picture("PenguinLayer/dice_Btn.png"); };
    auto videosWatched = [this] {
        return digits(format("L%dS%dR", m_record->getVideosCount(), PenguinVideos), "PenguinLayer/time/", -1);
    };
    auto play = [this] {
        layerIsLock();
        press(Play);
    };
    switch (offer) {
    case Offer::Dice:
        m_button = captionButton(Green, readingRow(13_px, { die(), digits("1", "PenguinLayer/diceNum/") }).get(),
            [this] { diceItemAction(); });
        // The old note was removed above, so the pointer is cleared, or the next call would remove
        // it a second time.
        m_note = nullptr;
        break;
    case Offer::Video:
        m_button = captionButton(Green,
            readingRow(14_px, { videoRow("Penguin_Free_Btn", { .scale = 0.93f, .fit = 193_px, .gap = 14_px }), die() })
                .get(),
            [this] { m_video->play(); });
        m_note = videosWatched();
        break;
    case Offer::Loading:
        m_button = buttonFace(Green, waitingRow({ .scale = 0.95f, .fit = 142.5f, .gap = 14_px }));
        m_note = videosWatched();
        break;
    case Offer::Play:
        m_button = captionButton(Green, "SeaCollection_Play_Btn", play);
        m_note = caption("Penguin_PlayGameTips").scale(0.66f).fit(640_px);
        break;
    }
    // The waiting face cannot be pressed, so it goes on the panel and not into the menu.
    put(m_button).on(offer == Offer::Loading ? panel() : menu()).at(buttonPlace());
    put(m_note).on(panel(), 1).at(belowTop(NoteY));
}

void PenguinLayer::diceItemAction()
{
    playSound(SoundEffect::Button);
    m_progress->hiddenBonusTipsSprite();
    // The finger has done its work at the first press; the null keeps later calls from touching
    // the removed node.
    panel()->removeChild(std::exchange(m_finger, nullptr));
    if (m_record->getDiceNum() < 1)
        return;
    // takeTurn spends no die, so it is done here, and the label has to be told because it does not
    // follow the record by itself.
    m_record->addDiceNum(-1);
    m_dice->updateDiceNum();
    QVFirebaseHelper::firebaseEvents("PenguinDicing");
    startTurn();
    double rolling = rollDie();
    // With dice left the button stays as it is. After the last one it changes when the die has
    // come to rest, not while it tumbles.
    if (m_record->getDiceNum() < 1)
        after(rolling, [this] { checkRefreshView(); });
}

void PenguinLayer::offerVideo()
{
    // The layer is locked when the video starts. Closing it early unlocks it below; a reward
    // leaves that to the end of the turn that it starts.
    auto started = [this] {
        layerIsLock();
        // Logged once for each opened popup, however many videos are started in it.
        if (!std::exchange(m_loggedVideo, true))
            QVFirebaseHelper::firebaseEvents("PenguinFreeDice_Press");
    };
    // With no video at hand the button turns into the waiting face, until cached brings the offer
    // back.
    auto unavailable = withClick([this] { showOffer(Offer::Loading); });
    auto closedEarly = [this] {
        VideoOffer::prepare();
        layerIsUnlock();
    };
    auto cached = [this] {
        // A video that arrives under any other face changes nothing, so a button in use is not
        // replaced.
        if (m_offer == Offer::Loading)
            checkRefreshView();
    };
    m_video = VideoOffer::on(this,
        { .event = "Video_PenguinFreeDice",
            .prepares = true,
            .started = started,
            .unavailable = unavailable,
            .completed = [this] { layerIsLock(); },
            .reward = [this] { videoAdsCompletedAction(); },
            .closedEarly = closedEarly,
            .cached = cached });
}

// As if the button were pressed once more.
void PenguinLayer::videoAdsCompletedAction()
{
    // Counted before startTurn, whose takeTurn marks the data as changed. No die is spent for this
    // roll.
    m_record->addVideosCountNum(1);
    startTurn();
    put(m_button).run(swell({ { 0.1, 0.92f }, { 0.1, 1 } }));
    playSound(SoundEffect::Button);
    // The swell takes 0.1 + 0.1 seconds and checkRefreshView removes the button, so the refresh
    // waits 0.3 to let the swell finish.
    after(0.3, [this] {
        rollDie();
        checkRefreshView();
    });
}
