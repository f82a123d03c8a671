#include "shell/level/GameOverLayer.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "kit/Ink.h"
#include "kit/Motions.h"
#include "kit/VideoOffer.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "shell/level/GameTopLayer.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr int HeroZ = -2, PaperZ = -1, PartyZ = 2, StripZ = 3, BurstZ = 4;
static constexpr float RowStep = 36;
static constexpr char GoldDigits[] = "GameOverLayer/goldNum/";

// Below the panel's top.
static float heroLine() { return 190_px; }
static float ribbonLine() { return 340_px; }
static float videoLine() { return authored(845, 805); }
static float okLine() { return authored(1025, 978); }

static Placed<Node> group() { return put(Node::create()).anchor(0.5f, 0.5f).cascadingOpacity(); }
static Placed<QVLabelSpriteFrame> goldNumber(int gold)
{
    return digits(format("%d", gold), GoldDigits, -1).anchor(1, 0.5f).cascadingOpacity();
}

bool GameOverLayer::init(GameData* deal)
{
    if (!deal
        || !Popup::init({ .size = authored(Size { 630, 1145 }, Size { 630, 1045 }),
            .shadow = 0.65f,
            .blur = true,
            .animation = QVAlertAnimation::Fade,
            .showsLate = true }))
        return false;
    auto* user = gameUser();
    m_gold = user->getTempGoldBonusNum();
    user->setTempGoldBonusNum(0);
    m_doubleIsFree = !user->getGuideMark()->getDidGameOverDouble();

    stretched("GameOverLayer/panel.png", authored(Rect { 0, 100, 724, 520 }))
        .size({ 724_px, okLine() + 104_px - ribbonLine() })
        .anchor(0.5f, 1)
        .on(panel(), PaperZ)
        .at(belowTop(ribbonLine()));
    addTopStrip(deal);
    addGoldRows();
    addTotal();
    addVideoItem();
    auto ok = [this] {
        playSound(SoundEffect::Button);
        startGoldBonusAction(false);
    };
    m_okItem = captionButton("GameOverLayer/btn.png", caption("OK").fit(260_px).get(), ok);
    put(m_okItem).opacity(0).on(menu()).at(belowTop(okLine()));
    return true;
}

Point GameOverLayer::belowTop(float distance) const
{
    return { getVisibleSize().width / 2, getVisibleSize().height - distance };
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
        caption(textId, LabelStyle::Plain).scale(0.8f).fit(113 / 0.8f).color(InkOnPaper).on(strip).at(x, 22_px);
        digits(number, "CommonResources/topGoldNum/")
            .cascading()
            .color(InkOnPaper)
            .anchor(0.5f, 0.5f)
            .on(strip)
            .at(x, -14_px);
    };
    column(134_px, "Moves_Des", format("%d", deal->getMoves()));
    column(width / 2, "Score_Des", format("%d", deal->getScore()));
    column(width - 134_px, "Time_Des", GameTopLayer::clockDigits(deal->getPlayTime()));
}

// They may add up to more than the level pays, which has a limit.
void GameOverLayer::addGoldRows()
{
    auto* user = gameUser();
    int forStars = user->getGoldBonusForStarNum();
    float line = forStars > 0 ? authored(475, 465) : authored(505, 495), width = 0.95f * getVisibleSize().width;
    auto add = [&](const char* icon, const char* textId, int gold) {
        auto row = group().size({ width, 0 }).opacity(0).on(panel());
        row.at(belowTop(line + RowStep * float(m_rows.size())));
        picture("GameOverLayer/stripe.png").on(row).centred();
        picture(icon).anchor(0, 0.5f).on(row);
        caption(textId).scale(0.62f).fit(250 / 0.62f).anchor(0, 0.5f).on(row).at(31, 0);
        goldNumber(gold).scale(0.74f).on(row).at(width - 30, 0);
        picture("CommonResources/goldSuperSm.png").anchor(1, 0.5f).on(row).at(width, 0);
        m_rows.push_back(row);
    };
    add("GameOverLayer/victory.png", "GameOver_Victory", user->getGoldBonusVictoryNum());
    add("GameOverLayer/moves.png", "GameOver_MovesBonus", user->getGoldBonusMovesNum());
    if (forStars > 0)
        add("GameOverLayer/star.png", "GameOver_StarBonus", forStars);
}

void GameOverLayer::addTotal()
{
    auto [width, height] = getVisibleSize();
    float y = height - authored(678, 663);
    m_total = put(Node::create()).cascadingOpacity().opacity(0).on(panel(), PartyZ);
    picture("GameOverLayer/line.png").on(m_total).at(belowTop(authored(631, 621)));
    caption("GameOver_Total", LabelStyle::Plain).color(InkOnPaper).fit(150).anchor(0, 0.5f).on(m_total).at(8, y);
    m_digits = goldNumber(m_gold).scale(1.15f);
    m_levelGold = row(8, { m_digits, picture("CommonResources/gold.png") }).on(m_total);
    m_levelGold->setPosition({ width - m_levelGold->getContentSize().width / 2 - 4, y });
}

// The face of the button that doubles, with a sign so far from its upper left corner.
static Placed<Picture> doublingFace(const char* image, Node* sign, Point signPlace)
{
    auto face = picture(image).cascadingOpacity();
    if (!face)
        return face;
    auto [width, height] = face->getContentSize();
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
    m_video = VideoOffer::on(this,
        {
            .event = "Video_GameSuccess",
            .started = [this] { layerIsLock(); },
            .unavailable = [this] { showWaiting(true); },
            .completed = [this] { layerIsLock(); },
            .reward = [this] { startGoldBonusAction(true); },
            .closedEarly =
                [this] {
                    layerIsUnlock();
                    scheduleOnce("refresh", 0.5, [this] { checkRefreshView(); });
                },
            .cached = [this] { checkRefreshView(); },
        });
    Point place = belowTop(videoLine());
    auto film = m_doubleIsFree ? nullptr : picture("GameOverLayer/ad.png");
    auto face = doublingFace("GameOverLayer/videoBg.png", film, authored(Point { 46, 29 }));
    m_videoItem = button(
        face, [this] { videoItemAction(); }, 15)
                      .on(menu())
                      .at(place);
    m_waitingItem = greyFace(waitingRow({ .fit = 190, .gap = 6, .style = LabelStyle::White }));
    put(m_waitingItem).hidden().on(panel()).at(place);
    if (m_doubleIsFree)
        m_finger = rig("GameEffect/Finger/Finger").opacity(0).on(panel(), PartyZ).at(place + Point { 50, 0 });
}

// --- Its entry

void GameOverLayer::showStarted()
{
    playSound(SoundEffect::GameSuccessWow);
    if (m_videoItem) {
        m_videoItem->stopRepeatForeverAction();
        m_videoItem->setOpacity(0);
        m_videoItem->setScale(0.3f);
    }
    run(sequence(
        wait(0.1), call([this] { playGameSuccessAnimation(); }), wait(0.25), call([this] { showAllSprites(); })));
}

void GameOverLayer::playGameSuccessAnimation()
{
    Point hero = belowTop(heroLine());
    if (auto clown = rig("GameEffect/GameSuccess/GameSuccess", "active", false).on(panel(), HeroZ).at(hero)) {
        clown->setCrossFade("active", "idle", 0.2f);
        clown->queueAnimation("idle", true);
    }
    rig("GameEffect/GameSuccess/Youwin", "active", false).on(panel(), PartyZ).at(hero);
    if (auto title = caption("GameOver_Title", LabelStyle::Title).fit(490_px).on(panel(), PartyZ)) {
        float own = title->getScaleX();
        title.at(belowTop(ribbonLine())).scale(0).run(sequence(wait(0.15), popIn(own, 1.15f, 0.18, 0.14)));
    }
    auto [width, top] = windowSize();
    rig("GameEffect/GameSuccess/Flower").on(panel(), PartyZ).at(inPanel({ width / 2 + 5, top }));
    rig("GameEffect/GameSuccess/Flower", "active").on(panel(), PartyZ).at(hero - Point { 10, 130 });
}

void GameOverLayer::showAllSprites()
{
    double time = 0;
    for (auto* row : m_rows) {
        row->run(sequence(wait(time), fadeIn(0.2)));
        time += 0.1;
    }
    m_total->run(sequence(wait(time), fadeIn(0.2)));
    time += 0.1;
    auto arrives = sequence(wait(time), together(scaleTo(0.35, 1.04f), fadeIn(0.35)).eased(sineIn),
        swell({ { 0.15, 0.96f }, { 0.15, 1.02f }, { 0.15, 1 } }), call([this] {
            if (m_settled)
                return;
            m_videoItem->startRepeatForeverAction();
            put(m_finger).run(sequence(wait(0.5), fadeIn(0.2)));
        }));
    put(m_videoItem).run(arrives);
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
    gameUser()->getGuideMark()->setDidGameOverDouble(true);
    startGoldBonusAction(true);
}

void GameOverLayer::checkRefreshView()
{
    if (isMoving() || m_settled || m_doubleIsFree || m_video->isBusy())
        return;
    showWaiting(!VideoOffer::isAvailable());
    VideoOffer::prepare();
}

void GameOverLayer::showWaiting(bool waits)
{
    if (!m_videoItem || !m_waitingItem)
        return;
    m_videoItem->setVisible(!waits);
    m_waitingItem->setVisible(waits);
}

void GameOverLayer::startGoldBonusAction(bool doubles)
{
    if (std::exchange(m_settled, true))
        return;
    layerIsLock();
    if (!doubles)
        return report(Done);
    gameUser()->addGoldChangeNum(m_gold);
    put(m_videoItem).hidden();
    put(m_waitingItem).hidden();
    greyFace(picture("GameOverLayer/doubled.png")).on(panel()).at(belowTop(videoLine()));
    m_levelGold->run(sequence(scaleTo(0.2, 2), call([this] { m_digits->setString(format("%d", 2 * m_gold)); }),
        wait(0.1), swell({ { 0.2, 0.95f }, { 0.2, 1.05f }, { 0.2, 1 } })));
    rig(GameAnimationType::GoldChange, "active").scale(1.5f).on(panel(), BurstZ).at(m_levelGold->getPosition());
    playSound(SoundEffect::MoreGold);
    run(sequence(wait(1.2), call([this] { report(Done); })));
}
