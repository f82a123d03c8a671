/*
 * Shows one level's cards under a row of text buttons that save, shuffle, check and test-play it.
 * The card layer and the buttons share one level record, m_level. Saving and test play both pass
 * through checkCardsLawful() first, while the duplicate check fetches the level through GameLevels
 * by its id. Leaving replaces the scene, either with the list near this level's id or with a test
 * game dealt from the record.
 */
#include "editor/EditLevelLayer.h"

#include "cards/GameData.h"
#include "data/GameLevels.h"
#include "editor/EditGameLayer.h"
#include "editor/EditLevelPointsLayer.h"
#include "editor/PlainText.h"
#include "framework/bridge/QVGameCommon.h"
#include "kit/SceneOf.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr double Fade = 0.2;

static void alert(const char* title, const std::string& message)
{
    QVGameCommon::showAlert(title, message.c_str(), "OK");
}

Scene* EditLevelLayer::scene(LevelConfig* level) { return sceneOf(make<EditLevelLayer>(level)); }

bool EditLevelLayer::init(LevelConfig* level)
{
    // A null level stops the build here, so the other methods use m_level unchecked.
    if (!level || !Layer::init())
        return false;
    m_level = level;
    auto [width, height] = windowSize();
    addChild(ColorLayer::create({ 255, 255, 255, 80 }));
    m_cards = put(EditCardLayer::create(level)).on(this).anchor(0.5f, 0.5f).at(width / 2, height / 2 + 30);
    m_menu = put(Menu::create()).on(this).at(0, 0);

    // Each stands so many of its own widths to the right of the one before.
    Point last { 0, height - 50 };
    // The calls share last, so their order is the order on screen from left to right. Were each of
    // the first three items 54 wide, they would stand at 27, 97.2 and 167.4, and the level label,
    // with its fixed step, at 271.4.
    auto next = [&](Node* item, float widths) {
        last.x += widths * item->getContentSize().width;
        item->setPosition(last);
    };
    next(plainButton("返回", 27, [this] { backToLevelPointsAction(); }).on(m_menu), 0.5f);
    next(plainButton("保存", 27, [this] { saveLevelToFileAction(); }).on(m_menu), 1.3f);
    next(plainButton("随机", 27, [this] { randomLevelAction(); }).on(m_menu), 1.3f);
    // The longest ids would run into the buttons beside them.
    plainText(format("Level:%d", level->getLevelID()), 27).fit(130).on(this).at(last.x += 104, last.y);
    next(plainButton("检重", 23, [this] { checkSameLevelAction(); }).on(m_menu), 2.3f);
    plainButton("试玩", 27, [this] { tryToPlayAction(); }).on(m_menu).anchor(1, 0.5f).at(width, last.y);

    auto heading = [&](const char* text, float y) { plainText(text, 15).fit(width).on(this).at(width / 2, y); };
    heading("**************************   发牌区:顺序是从左至右   **************************", height - 100);
    heading("**************************    桌面区:顺序是从0至6    **************************", height - 270);
    return true;
}

bool EditLevelLayer::checkCardsLawful() const
{
    // The search stops at the first gap, so one alert is shown however many cards are missing.
    auto* missing = firstMissingCard(*m_level);
    if (missing)
        alert("纸牌异常", format("缺少纸牌Suit=%d  num=%d", missing->getCardSuitType(), missing->getCardNumTypes()));
    return !missing;
}

bool EditLevelLayer::save() const
{
    bool written = GameLevels::saveLevelToFile(m_level);
    if (!written)
        alert("Warning!", "The file was not written: " + GameLevels::getEditLevelConfigStr(m_level->getLevelID()));
    return written;
}

void EditLevelLayer::saveLevelToFileAction()
{
    // The order matters: an incomplete deck is not written. Either step shows its own alert when
    // it fails, so only success is left to report.
    if (checkCardsLawful() && save())
        alert("Success", "Save Successfully To File!");
}

void EditLevelLayer::randomLevelAction()
{
    // The buttons stay off for a second after a shuffle, until layerIsUnlock() runs.
    m_menu->setEnabled(false);
    m_cards->crateAllRandomCards();
    scheduleOnce("unlock", 1, [this] { layerIsUnlock(); });
}

void EditLevelLayer::checkSameLevelAction()
{
    auto* saved = GameLevels::getEditLevelConfig(m_level->getLevelID());
    // When the lookup yields nothing, the check ends without an alert.
    if (!saved)
        return;
    if (auto twin = findDuplicate(*saved))
        alert("Warning!", format("关卡配置重复，请检查配置 LevelID=%d , LevelID=%d", saved->getLevelID(), *twin));
    else
        alert("恭喜!", "没有发现重复的配置");
}

void EditLevelLayer::tryToPlayAction()
{
    if (!checkCardsLawful())
        return;
    // Trying a level also overwrites its saved file. The deal below comes from the record in
    // memory, so play starts even if the write fails.
    save();
    auto* deal = GameData::create();
    deal->createCardsForLevelConigData(m_level, false);
    deal->setGameStatus(GameStatus::New);
    Loop::shared().replaceScene(EditGameLayer::scene(deal), Fade);
}

void EditLevelLayer::backToLevelPointsAction()
{
    Loop::shared().replaceScene(EditLevelPointsLayer::scene(m_level->getLevelID()), Fade);
}
