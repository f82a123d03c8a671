/*
 * Shows the result of a won level and lets its gold be doubled once. init takes the bonus out of
 * the user's record and lays everything out, with the gold rows, the total and the OK button still
 * transparent; showStarted then plays the effects and brings these parts in one after another.
 * Both ways out meet in startGoldBonusAction: OK goes there directly, the doubling button either
 * directly or through the video's reward. m_settled lets the first of them through, and
 * report(Done) ends it.
 */
#include "shell/level/GameOverLayer.h"

#include "data/GameUser.h"
#include "data/tutorial/GuideMark.h"
#include "kit/Click.h"
#include "kit/Ink.h"
#include "kit/Motions.h"
#include "kit/VideoOffer.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "shell/level/GameTopLayer.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Lower values lie further back on the panel: the hero stands behind the paper, while the effects
// and the total lie over the rows.
static constexpr int HeroZ = -2, PaperZ = -1, PartyZ = 2, StripZ = 3;
static constexpr char GoldDigits[] = "GameOverLayer/goldNum/";

// Authored pixels. The lines are below the panel's top; that of the rows runs through their middle.
static constexpr float HeroLine = 190, RibbonLine = 340, RowsLine = 540, TotalLine = 690, VideoLine = 846,
                       OkLine = 1000;
static constexpr float RowStep = 66, RowWidth = 624;

// Cascading opacity lets one fade on the group carry all its children. Groups used as rows have
// height 0, so a child at y 0 sits on the row's middle line.
static Placed<Node> group() { return put(Node::create()).anchor(0.5f, 0.5f).cascadingOpacity(); }
// Anchored at its right edge, so a longer number grows to the left, away from the coin beside it.
static Placed<QVLabelSpriteFrame> goldNumber(int gold)
{
    return digits(format("%d", gold), GoldDigits, -1).anchor(1, 0.5f).cascadingOpacity();
}

bool GameOverLayer::init(GameData* deal)
{
    if (!deal
        || !Popup::init({ .size = authored(Size { 630, 1045 }),
            .shadow = 0.65f,
            .blur = true,
            .animation = QVAlertAnimation::Fade,
            .showsLate = true }))
        return false;
    // Taken only after the exits above, so a failed init leaves the bonus in the record. Once it
    // is cleared, m_gold is what this screen has left to show and to double.
    auto* user = gameUser();
    m_gold = user->getTempGoldBonusNum();
    user->setTempGoldBonusNum(0);
    m_doubleIsFree = !guideMark()->getDidGameOverDouble();

    // The paper hangs from the ribbon's line and ends 100 below OK: 1000 - 340 + 100 = 760 high.
    // Moving either line resizes it.
    stretched("GameOverLayer/panel.png", authored(Rect { 0, 100, 724, 520 }))
        .size({ 724_px, authored(OkLine - RibbonLine) + 100_px })
        .anchor(0.5f, 1)
        .on(panel(), PaperZ)
        .at(belowTop(RibbonLine));
    addTopStrip(deal);
    addGoldRows();
    addTotal();
    addVideoItem();
    auto ok = withClick([this] { startGoldBonusAction(false); });
    m_okItem = captionButton("GameOverLayer/btn.png", caption("OK").fit(260_px).get(), ok);
    put(m_okItem).opacity(0).on(menu()).at(belowTop(OkLine));
    return true;
}

void GameOverLayer::addTopStrip(const GameData* deal)
{
    auto [width, top] = windowSize();
    auto strip = group().on(panel(), StripZ).at(inPanel({ 0, top - notched(47_px, 110_px) }));
    stretched("GameOverLayer/strip.png", authored(Rect { 32, 0, 78, 222 }))
        .size({ width - 16_px, 222_px })
        .anchor(0.5f, 0)
        .on(strip)
        .at(width / 2, -58_px);
    auto column = [&](float x, const char* textId, const std::string& number) {
        caption(textId, LabelStyle::Plain).scale(0.8f).fit(113).color(InkOnPaper).on(strip).at(x, 22_px);
        digits(number, "CommonResources/topGoldNum/")
            .cascading()
            .color(InkOnPaper)
            .anchor(0.5f, 0.5f)
            .on(strip)
            .at(x, -14_px);
    };
    column(134_px, "Moves_Des", format("%d", deal->getMoves()));
    column(width / 2, "Score_Des", format("%d", deal->getScore()));
    // Formatted by the bar's own clock function, so 125 seconds read 02X05 here too.
    column(width - 134_px, "Time_Des", GameTopLayer::clockDigits(deal->getPlayTime()));
}

// They may add up to more than the level pays, which has a limit.
void GameOverLayer::addGoldRows()
{
    auto* user = gameUser();
    int forStars = user->getGoldBonusForStarNum();
    // Centres the block of rows on RowsLine. Three rows start at 540 - 66 = 474 and lie at 474,
    // 540 and 606; without the star row, two lie at 507 and 573.
    float first = RowsLine - RowStep * (forStars > 0 ? 1 : 0.5f), width = authored(RowWidth);
    auto add = [&](const char* icon, const char* textId, int gold) {
        auto row = group().size({ width, 0 }).opacity(0).on(panel());
        // The row is not yet in m_rows, so the size is its own index. Adding it earlier would push
        // it down by one step.
        row.at(belowTop(first + RowStep * float(m_rows.size())));
        picture("GameOverLayer/stripe.png").on(row).centred();
        picture(icon).on(row).at(42_px, 2_px).mirrored();
        caption(textId, LabelStyle::Plain)
            .scale(0.92f)
            .fit(370_px)
            .color(InkOnPaper)
            .on(row)
            .at(86_px, 0)
            .anchor(0, 0.5f)
            .mirrored();
        goldNumber(gold).scale(0.8f).on(row).at(width - 64_px, 0).mirrored();
        picture("CommonResources/goldSuperSm.png").on(row).at(width - 36_px, 0).mirrored();
        m_rows.push_back(row);
    };
    add("GameOverLayer/victory.png", "GameOver_Victory", user->getGoldBonusVictoryNum());
    add("GameOverLayer/moves.png", "GameOver_MovesBonus", user->getGoldBonusMovesNum());
    if (forStars > 0)
        add("GameOverLayer/star.png", "GameOver_StarBonus", forStars);
}

void GameOverLayer::addTotal()
{
    float width = authored(RowWidth);
    m_total = group().size({ width, 0 }).opacity(0).on(panel(), PartyZ).at(belowTop(TotalLine));
    picture("GameOverLayer/total.png").on(m_total).centred();
    caption("GameOver_Total", LabelStyle::Plain)
        .fit(240_px)
        .color(InkOnPaper)
        .on(m_total)
        .at(36_px, 0)
        .anchor(0, 0.5f)
        .mirrored();
    picture("GameOverLayer/heap.png").on(m_total).at(width - 58_px, 4_px).mirrored();
    // In a holder, whose scale is free for the doubling.
    m_levelGold = group().on(m_total, 1).at(width - 190_px, 0).mirrored();
    // Centred, unlike the numbers in the rows, so that the text stays in place when doubling makes
    // it longer, as from 95 to 190.
    m_digits = goldNumber(m_gold).scale(1.2f).anchor(0.5f, 0.5f).on(m_levelGold);
}

// The face of the button that doubles, with a sign so far from its upper left corner.
static Placed<Picture> doublingFace(const char* image, Node* sign, Point signPlace)
{
    auto face = picture(image).cascadingOpacity();
    if (!face)
        return face;
    auto [width, height] = face->getContentSize();
    // signPlace.y counts down from the top of the face while nodes count up from the bottom, hence
    // the subtraction.
    put(sign).on(face).at(signPlace.x, height - signPlace.y);
    wording("GameOverLayer/rewards").fit(width - 56_px).on(face).at(width / 2, height - 135_px);
    return face;
}

static Placed<Picture> greyFace(Node* sign)
{
    return doublingFace("GameOverLayer/videoBgGrey.png", sign, authored(Point { 210, 62 }));
}

void GameOverLayer::addVideoItem()
{
    // Of these callbacks only closedEarly unlocks the layer. After a full view it stays locked,
    // because the reward leads to the end of the popup.
    m_video = VideoOffer::on(this,
        {
            .event = "Video_GameSuccess",
            .started = [this] { layerIsLock(); },
            .unavailable = [this] { m_double.show(VideoButton::Look::Waiting); },
            .completed = [this] { layerIsLock(); },
            .reward = [this] { startGoldBonusAction(true); },
            .closedEarly =
                [this] {
                    layerIsUnlock();
                    scheduleOnce("refresh", 0.5, [this] { checkRefreshView(); });
                },
            .cached = [this] { checkRefreshView(); },
        });
    Point place = belowTop(VideoLine);
    auto film = m_doubleIsFree ? nullptr : picture("GameOverLayer/ad.png");
    auto face = doublingFace("GameOverLayer/videoBg.png", film, authored(Point { 46, 29 }));
    m_double.button = button(
        face, [this] { videoItemAction(); }, 15)
                          .on(menu())
                          .at(place);
    // Lies hidden at the same point as the button, so a change of look does not seem to move it.
    m_double.waiting
        = greyFace(waitingRow({ .fit = 190, .gap = 6, .style = LabelStyle::White })).hidden().on(panel()).at(place);
    // The finger points at the free doubling only. Otherwise m_finger stays null, and later steps
    // still hand it to put.
    if (!m_doubleIsFree)
        return;
    // From the side, clear of the caption.
    Point beside = place + Point { 178_px, 34_px };
    m_finger = rig("GameEffect/Finger/Finger").opacity(0).on(panel(), PartyZ).at(beside).rotated(-48);
}

// --- Its entry

void GameOverLayer::showStarted()
{
    playSound(SoundEffect::GameSuccessWow);
    if (m_double.button) {
        // The repeating action is stopped before the button is made small and transparent for its
        // entry; showAllSprites starts it again once the button has swung in.
        m_double.button->stopRepeatForeverAction();
        m_double.button->setOpacity(0);
        m_double.button->setScale(0.3f);
    }
    run(sequence(
        wait(0.1), call([this] { playGameSuccessAnimation(); }), wait(0.25), call([this] { showAllSprites(); })));
}

void GameOverLayer::playGameSuccessAnimation()
{
    Point hero = belowTop(HeroLine);
    if (auto clown = rig("GameEffect/GameSuccess/GameSuccess", "active", false).on(panel(), HeroZ).at(hero)) {
        // Set before idle is queued, so that the single run of active blends into the loop over
        // 0.2 seconds.
        clown->setCrossFade("active", "idle", 0.2f);
        clown->queueAnimation("idle", true);
    }
    rig("GameEffect/GameSuccess/Youwin", "active", false).on(panel(), PartyZ).at(hero);
    if (auto title = caption("GameOver_Title", LabelStyle::Title).fit(490_px).on(panel(), PartyZ)) {
        // fit may have shrunk a long title. Its scale is read before it is set to 0, so the pop
        // ends at the fitted size and not at 1.
        float own = title->getScaleX();
        title.at(belowTop(RibbonLine)).scale(0).run(sequence(wait(0.15), popIn(own, 1.15f, 0.18, 0.14)));
    }
    auto [width, top] = windowSize();
    rig("GameEffect/GameSuccess/Flower").on(panel(), PartyZ).at(inPanel({ width / 2 + 5, top }));
    rig("GameEffect/GameSuccess/Flower", "active").on(panel(), PartyZ).at(hero - Point { 10, 130 });
}

void GameOverLayer::showAllSprites()
{
    // Grows by 0.1 for each part: three rows start at 0, 0.1 and 0.2, the total at 0.3 and the
    // doubling button at 0.4.
    double time = 0;
    for (auto* row : m_rows) {
        row->run(sequence(wait(time), fadeIn(0.2)));
        time += 0.1;
    }
    m_total->run(sequence(wait(time), fadeIn(0.2)));
    time += 0.1;
    auto arrives = sequence(wait(time), swingIn(), call([this] {
        // The player may have settled while the button was still arriving; then neither its motion
        // nor the finger may start.
        if (m_settled)
            return;
        m_double.button->startRepeatForeverAction();
        put(m_finger).run(sequence(wait(0.5), fadeIn(0.2)));
    }));
    put(m_double.button).run(arrives);
    // The length includes the wait before the swing. With three rows that wait is 0.4, so OK
    // appears at 0.4 + 0.28 plus 0.7 of the swing. finishShow is called at the same moment.
    time += 0.7 * arrives->length();
    put(m_okItem).run(sequence(wait(time), fadeIn(0.25)));
    run(sequence(wait(time), call([this] { finishShow(); })));
}

// --- Doubling

void GameOverLayer::videoItemAction()
{
    put(m_finger).hidden();
    if (!m_doubleIsFree) {
        m_video->play();
        return;
    }
    // Uses up the free doubling for later wins. m_doubleIsFree keeps its value, so this screen
    // goes on ignoring the state of the videos.
    guideMark()->setDidGameOverDouble(true);
    startGoldBonusAction(true);
}

void GameOverLayer::checkRefreshView()
{
    // Reached from callbacks at various times, so it leaves the button alone while the popup
    // moves, once the gold is settled, when no video is needed, and while one is busy.
    if (isMoving() || m_settled || m_doubleIsFree || m_video->isBusy())
        return;
    m_double.show(VideoOffer::isAvailable() ? VideoButton::Look::Ready : VideoButton::Look::Waiting);
    VideoOffer::prepare();
}

void GameOverLayer::startGoldBonusAction(bool doubles)
{
    // Sets the flag and tests its old value in one step. A reward that comes after OK was pressed
    // adds nothing and reports nothing.
    if (std::exchange(m_settled, true))
        return;
    layerIsLock();
    if (!doubles)
        return report(Done);
    // payWonLevel has credited the same amount already, so adding it once more makes the double:
    // 120 paid before and 120 now give the 240 on the label.
    gameUser()->addGoldChangeNum(m_gold);
    m_double.show(VideoButton::Look::Gone);
    greyFace(picture("GameOverLayer/doubled.png")).on(panel()).at(belowTop(VideoLine));
    // The number changes at its largest. Growing, pausing and swelling back take 0.2 + 0.1 + 0.6 =
    // 0.9 seconds, so the report at 1.2 does not cut them short.
    m_levelGold->run(sequence(scaleTo(0.2, 2), call([this] { m_digits->setString(format("%d", 2 * m_gold)); }),
        wait(0.1), swell({ { 0.2, 0.95f }, { 0.2, 1.05f }, { 0.2, 1 } })));
    rig(GameAnimationType::GoldChange, "active").scale(1.5f).on(m_total).at(m_levelGold->getPosition());
    playSound(SoundEffect::MoreGold);
    run(sequence(wait(1.2), call([this] { report(Done); })));
}
