/*
 * Puts the tutorial on screen: a background, a title, a skip button and a table that plays its own
 * deal and reports to this layer as its delegate. Moved cards bring sounds and a check of the
 * guide's status; a win hides the table and shows the closing panel. The skip button, the panel's
 * button and the back key all end in layerDismiss().
 */
#include "cardgame/howtoplay/GuideGameLayer.h"

#include "ads/QVAdController.h"
#include "kit/Ink.h"
#include "kit/Paragraph.h"
#include "kit/Ribbon.h"
#include "kit/Words.h"
#include "kit/guides/ClownOnSand.h"
#include "kit/guides/SpeechBubble.h"
#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"
#include "media/GameBgFitSprite.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr int TableZ = 1, SkipZ = 2, TitleZ = 3;
static constexpr float PraiseScale = 0.77f;

void GuideGameLayer::openIn(Node* screen)
{
    // The tag finds a layer that is already open, so a second call adds none.
    if (!screen->childByTag<GuideGameLayer>(Tag))
        put(create()).tag(Tag).on(screen, Z);
}

GuideGameLayer::~GuideGameLayer()
{
    for (auto type : { GameAnimationType::AquariumUnlockLight, GameAnimationType::ClownGuide })
        GameAnimationHelper::sharedInstance()->unloadSpineAnimationFileInfo(type);
}

bool GuideGameLayer::init()
{
    auto* deal = GameData::create();
    // Without a guide deal there is no table to show, so creation fails before any node is added.
    if (!Layer::init() || !deal->createCardsForGuide())
        return false;
    auto [width, height] = windowSize();
    put(GameBgFitSprite::getBackgroundSpriteBlure()).on(this).at(width / 2, 0).anchor(0.5f, 0);

    m_title = caption("Tutorial_HowToPlay_Title", LabelStyle::Title).fit(width - 64_px).on(this, TitleZ);
    put(m_title).at(width / 2, height - notched(76_px, 140_px));

    m_table = put(GuideCardLayer::create(deal)).on(this, TableZ).at(width / 2, 0).anchor(0.5f, 0);
    m_table->setDelegate(this);

    m_skip = put(Menu::create()).on(this, SkipZ).at(0, 0);
    auto skip = caption("Tutorial_Skip").scale(0.75f).fit(200_px);
    captionButton("GuideLayer/skipBtn.png", skip, [this] { howToPlayDoneItem(); }).on(m_skip).at(width - 150_px, 76_px);

    // For the touches that come while the table is hidden.
    setTouchEnabled(true);
    QVAdController::dismissBannerAd();
    return true;
}

void GuideGameLayer::cardLayerDelegate_MovedCards(
    CardStackIndex from, CardStackIndex to, Point, float delay, bool isFirstCard)
{
    auto* deal = m_table->getGameData();
    if (isSuitStack(to) && !isSuitStack(from)) {
        // The combo is read now, before it is raised below, but heard only when the card arrives
        // after the delay.
        run(sequence(wait(delay), call([combo = deal->getSuitCombeNum()] {
            GameSound::sharedGameSound()->playSuitCollectSoundEffect(combo);
        })));
        if (GameData::moveCardScore(from, to) > 0)
            deal->addSuitCombeNum();
    } else if (isFirstCard) {
        playSound(SoundEffect::CardOpen);
    }
    m_table->checkGuideCardLayerStatus();
}

void GuideGameLayer::cardLayerDelegate_StartAutoWin()
{
    // Disabled as well as hidden, so that no skip comes in while the win runs.
    m_skip->setEnabled(false);
    m_skip->setVisible(false);
}

void GuideGameLayer::cardLayerDelegate_StartShowGameSuccessAction()
{
    for (Node* node : std::initializer_list<Node*> { m_skip, m_table, m_title })
        put(node).hidden();
    // A second report of the win must not stack another panel on the first.
    if (!m_completed)
        showCompletedNode();
    QVAdController::showBannerAd(BannersInTurn);
}

void GuideGameLayer::showCompletedNode()
{
    put(ColorLayer::create(deepWater(130))).on(this, TableZ);
    Size size = authored(Size { 640, 940 });
    auto [width, height] = size;
    m_completed = put(Node::create()).size(size).anchor(0.5f, 0.5f).on(this, TableZ).centred();
    ribbonTitle("TutorialCompleted_Title").on(m_completed, 2).at(width / 2, height - 50_px);
    clownOnSand().on(m_completed).at(width / 2, height - 520_px);
    paragraph(label(guideText("Guide1-5")), width, PraiseScale).on(m_completed).at(width / 2, 206_px);
    captionButton("CommonResources/btn_Green.png", "TutorialOK_Btn", [this] { howToPlayDoneItem(); })
        .on(put(Menu::create()).on(m_completed).at(0, 0))
        .at(width / 2, 52_px);
}

void GuideGameLayer::howToPlayDoneItem()
{
    playSound(SoundEffect::Button);
    layerDismiss();
}

void GuideGameLayer::layerDismiss()
{
    // A second dismissal, such as the back key after a button, finds no parent and does nothing.
    if (!getParent())
        return;
    // Removal comes last because it may destroy this layer; the table is locked and the tutorial
    // marked while both still exist.
    m_table->layerIsLock();
    GuidedCardLayer::markHowToPlayDone();
    removeFromParent();
}
