#include "events/seamonster/SeaMonsterBombLayer.h"

#include "cardgame/model/GameData.h"
#include "data/DataSource.h"
#include "data/GameUser.h"

using namespace quorvane;
using namespace stage;

static constexpr int BombsAVideo = 15, VideosADay = 5;

// For the deal in progress, else for the kind that would be dealt next.
static int getPlayGameBonusBomb()
{
    auto* deal = gameUser()->getGameData();
    if (deal->getGameStatus() == GameStatus::Playing)
        return SeaMonsterData::getBonusBombNum(deal->getCurLevelType());
    return SeaMonsterData::getBonusBombNum(gameUser()->getIs3CardsEnable() ? LevelType::DrawThree : LevelType::DrawOne);
}

bool SeaMonsterBombLayer::init(SeaMonsterBombLayerDelegate* battle)
{
    m_battle = battle;
    if (!EarnMoreLayer::init({ .folder = "SeaMonsterBombLayer/",
                                 .icon = "SeaMonsterBombLayer/bomb.png",
                                 .digits = "SeaMonsterBombLayer/goldNum/",
                                 .forVideo = BombsAVideo,
                                 .forLevel = getPlayGameBonusBomb(),
                                 .event = "Video_SeaMonster" },
            { .tag = Tag, .z = 100 }))
        return false;
    auto [width, height] = getVisibleSize();
    picture("SeaMonsterBombLayer/bg.png").on(panel()).anchor(0.5f, 1).at(width / 2, height - 107_px);
    picture("SeaMonsterBombLayer/titleBG.png").on(panel(), 1).at(width / 2, height - 76_px);
    wording("SeaMonsterBombLayer/title").fit(460_px).on(panel(), 1).at(width / 2, height - 57_px);
    caption("SeaMonster_NoBombs_Des")
        .lines(500)
        .scale(0.66f)
        .fit(500)
        .on(panel(), 1)
        .anchor(0.5f, 1)
        .at(width / 2, height - 150_px);
    closeButton(width - 30_px, height - 30_px, "SeaMonsterBombLayer/close.png");
    return true;
}

bool SeaMonsterBombLayer::hasVideosLeft() const
{
    return gameUser()->getSeaMonsterData()->getVideoCount() < VideosADay;
}

void SeaMonsterBombLayer::payVideo(int amount)
{
    gameUser()->getSeaMonsterData()->addVideoCount(1);
    gameUser()->addSeaMonsterBomb(amount);
}

void SeaMonsterBombLayer::showPayment(int amount)
{
    if (m_battle)
        m_battle->seaMonsterBombLayerDelegate_BonusBomb(amount);
}

void SeaMonsterBombLayer::playLevel()
{
    if (m_battle)
        m_battle->seaMonsterBombLayerDelegate_PlayGameAction();
}
