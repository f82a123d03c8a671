/*
 * Sets up EarnMoreLayer with its two ways to more bombs, a video or a level, and answers that
 * layer's calls. What a video earns goes straight to the player's data; the battle is then told
 * through the delegate so that it can show it. The delegate may be null, and then those reports
 * are dropped.
 */
#include "events/seamonster/SeaMonsterBombLayer.h"

#include "cards/GameData.h"
#include "data/GameUser.h"
#include "data/events/SeaMonsterData.h"

using namespace quorvane;
using namespace stage;

// Five videos at 15 bombs each make 75 bombs at most.
static constexpr int BombsAVideo = 15, VideosADay = 5;

// For the deal in progress, else for the kind that would be dealt next.
static int getPlayGameBonusBomb()
{
    auto* deal = gameUser()->getGameData();
    if (deal->getGameStatus() == GameStatus::Playing)
        return SeaMonsterData::getBonusBombNum(deal->getCurLevelType());
    return SeaMonsterData::getBonusBombNum(gameUser()->getIs3CardsEnable() ? LevelType::DrawThree : LevelType::DrawOne);
}

void SeaMonsterBombLayer::init(SeaMonsterBombLayerDelegate* battle)
{
    m_battle = battle;
    return EarnMoreLayer::init({ .title = wording("SeaMonsterBombLayer/title").fit(TitleWidth),
                                   .textId = "SeaMonster_NoBombs_Des",
                                   .folder = "SeaMonsterBombLayer/",
                                   .icon = "SeaMonsterBombLayer/bomb.png",
                                   .digits = "SeaMonsterBombLayer/goldNum/",
                                   .forVideo = BombsAVideo,
                                   .forLevel = getPlayGameBonusBomb(),
                                   .event = "Video_SeaMonster" },
        { .picture = "AlertLayer/SeaMonster/SeaMonsterBombLayerBG.webp", .tag = Tag, .z = 100 });
}

// A count of 4 still allows one more video, a count of 5 none.
bool SeaMonsterBombLayer::hasVideosLeft() const { return seaMonsterData()->getVideoCount() < VideosADay; }

// The video is counted and its bombs are added here, without waiting for anything to be shown.
void SeaMonsterBombLayer::payVideo(int amount)
{
    seaMonsterData()->addVideoCount(1);
    gameUser()->addSeaMonsterBomb(amount);
}

// Passes the amount on for display and adds no bombs itself, or the player would be paid twice.
void SeaMonsterBombLayer::showPayment(int amount)
{
    if (m_battle)
        m_battle->seaMonsterBombLayerDelegate_BonusBomb(amount);
}

// Nothing is dealt here; the battle layer locks itself and asks its hub for the level.
void SeaMonsterBombLayer::playLevel()
{
    if (m_battle)
        m_battle->seaMonsterBombLayerDelegate_PlayGameAction();
}
