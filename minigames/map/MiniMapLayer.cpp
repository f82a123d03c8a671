/*
 * Builds a tall scrolling map, puts a point on it for each level that has a place there, and turns
 * a press on a point into a report or a tip. Building also moves reached levels from Locked to
 * Unlocked in the user's data, and presses read that same data later. The chosen level is stored
 * before Play is reported, so the listener can look it up.
 */
#include "minigames/map/MiniMapLayer.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/minigames/MiniGameData.h"
#include "framework/widgets/QVLazyScrollLayer.h"
#include "framework/widgets/QVMenu.h"
#include "kit/Ink.h"
#include "kit/Paragraph.h"
#include "kit/popups/TabBar.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "minigames/map/MiniLevelPointSprite.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr Size Page { 480, 800 };
// Together they cap the trail at 70 levels, on a map 4000 high.
static constexpr int Pages = 5, LevelsPerPage = 14;
// Up to this level the map opens at its foot.
static constexpr int InSightAtFirst = 3;
static constexpr float RoleAbovePoint = 65, TipsBelowPoint = 14;

static bool isPassed(int id) { return gameUser()->getMiniLevelData(id)->getLevelStatus() == MiniLevelStatus::Passed; }

void MiniMapLayer::init()
{
    Popup::init({ .shadow = 0.55f, .tag = Tag, .z = 1, .animation = QVAlertAnimation::None });
    if (auto bar = topBar(this, 1)) {
        Point foot = bar->getPosition() - Point { 0, bar->getContentSize().height / 2 };
        caption("Mini_Titile", LabelStyle::Title).fit(260).on(panel(), 2).at(foot + Point { 0, 48 });
    }

    std::vector<std::string> pages(Pages, "MainMenu/MiniMap/MiniMap2.webp");
    pages.front() = "MainMenu/MiniMap/MiniMap1.webp";
    m_map = put(QVLazyScrollLayer::create(0, windowSize(), { Page.width, Pages * Page.height }, pages))
                .anchor(0, 0)
                .on(this)
                .at(0, 0);
    m_map->setStyle(QVScrollLayerStyle::Vertical);
    m_points = listMenu(m_map, 1);
    m_map->setDelegate(this);
    // Comes last because it fills m_points and scrolls m_map.
    placePoints();
}

void MiniMapLayer::placePoints()
{
    int highest = gameUser()->getMiniUnlockLevel(), count = gameConfig()->getALLMiniLevelNum();
    // With level 5 the highest and passed, the light goes to 6; if 5 is not passed, or is the last
    // level, it stays on 5.
    int goal = highest < count && isPassed(highest) ? highest + 1 : highest;
    for (int id = 1; id <= std::min(count, Pages * LevelsPerPage); ++id) {
        auto* level = gameUser()->getMiniLevelData(id);
        // A negative page index means that the level has no point on the map.
        if (level->getMapPageIndex() < 0)
            continue;
        // Must happen before the point is created, since the point picks its pictures from the
        // status once. A passed level keeps its status.
        if (id <= highest && level->getLevelStatus() == MiniLevelStatus::Locked)
            level->setLevelStatus(MiniLevelStatus::Unlocked);
        Point place = level->getMapPosition();
        auto point = put(MiniLevelPointSprite::create(level, [=, this] { pointPressed(id); })).on(m_points).at(place);
        if (id == goal) {
            point->showRoleAnimation();
            rig("MiniEffect/MiniGame_Role/MiniGame_Role").on(m_map, 2).at(place + Point { 0, RoleAbovePoint });
        }
    }

    if (highest > InSightAtFirst) {
        float centred = windowCentre().y - gameUser()->getMiniLevelData(highest)->getMapPosition().y;
        // Centres the highest unlocked level without scrolling past either end. In a window 800
        // high, a level at y 1000 gives -600; one at y 200 would give 200 and is held at 0.
        m_map->setContentOffset({ 0, std::clamp(centred, windowSize().height - Pages * Page.height, 0.0f) }, false);
    }
}

void MiniMapLayer::scrollLayerDidScroll(QVScrollLayer*) { m_map->showOnlyInView(m_points, 30); }

void MiniMapLayer::scrollLayerTouchBegin()
{
    if (!isMoving())
        m_tips.close();
}

void MiniMapLayer::pointPressed(int id)
{
    auto* level = gameUser()->getMiniLevelData(id);
    // Counted as the unlock counts them: the player's level stops at its cap.
    int missing = level->getUnlockLevel() - gameUser()->getPlayGameCount();
    if (level->getLevelStatus() == MiniLevelStatus::Unlocked) {
        playSound(SoundEffect::TipsShow);
        miniGameData()->setPlayingLevelID(id);
        // Play is 0 and the other branch sends only positive counts, so the two codes cannot be
        // confused.
        report(Play);
    } else if (!isPassed(id) && isPassed(id - 1) && missing > 0) {
        // Only the level right after a passed one reports its missing games: with 30 needed and 28
        // played it sends 2. Passed levels and those further up get a tip instead.
        press(missing);
    } else {
        showTips(*level);
    }
}

void MiniMapLayer::showTips(const MiniLevelData& level)
{
    m_tips.close();
    auto bubble = picture("MiniMapLayer/tipsBG.png").anchor(0.5f, 1);
    if (!bubble)
        return;
    Point place = level.getMapPosition();
    float half = bubble->getContentSize().width / 2;
    // Keeps the bubble within the page's width: one 200 wide stays between x 100 and 380, so for a
    // point at x 30 it is centred on 100.
    bubble.on(m_map, 5).at(std::clamp(place.x, half, Page.width - half), place.y - TipsBelowPoint);
    auto* text = isPassed(level.getLevelID()) ? "MinigGeme_LVCompleted" : "MinigGeme_MiniUnlock";
    paragraph(text, LabelStyle::Plain, 310_px, 0.85f, -4).color(InkOnPaper).on(bubble).within(0.5f, 0.47f);
    m_tips.open(bubble, 0.18);
}
