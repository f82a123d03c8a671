/*
 * Puts the top bar over a new deal, lets frames run and compares the time kept in the deal with
 * the digits on the bar.
 */
#include "cardgame/BottomItemSprite.h"
#include "framework/widgets/Resources.h"
#include "shell/level/GameTopLayer.h"
#include "tests/support/RunningGame.h"

using namespace stage;

class TopBar : public RunningGame {
protected:
    void SetUp() override
    {
        RunningGame::SetUp();
        bar = GameTopLayer::create(deal);
        scene->addChild(bar);
    }
    // The three counters: score, clock, moves.
    std::string shown(int counter)
    {
        for (const auto& child : bar->children()) {
            auto* digits = as<quorvane::QVLabelSpriteFrame>(child.get());
            // The index falls only at labels, since other children fail the first test; past the
            // last label the result is empty.
            if (digits && counter-- == 0)
                return digits->getString();
        }
        return {};
    }

    quorvane::Resources resources { "GameLayer/GameTopLayer.plist", "MainMenu/CommonResources.plist" };
    Ref<GameData> deal = GameData::create();
    GameTopLayer* bar = nullptr;
};

TEST_F(TopBar, TheClockRunsFromTheFirstMove)
{
    bar->startUpdateTime();
    play(2.5);
    EXPECT_EQ(deal->getPlayTime(), 0);
    bar->setDidPlayGames(true);
    bar->startUpdateTime();
    // A second start must not count double: 2.5 seconds still give 2.
    bar->startUpdateTime();
    play(2.5);
    EXPECT_EQ(shown(1), "00X02");
    bar->stopUpdateTime();
    play(2.5);
    EXPECT_EQ(deal->getPlayTime(), 2);
}

TEST_F(TopBar, TheClockShowsHoursWhenItMust)
{
    const std::pair<int, const char*> texts[] { { 59, "00X59" }, { 3599, "59X59" }, { 3600, "01X00X00" } };
    for (auto [seconds, text] : texts) {
        // Adds the difference to the time already played: 59, then 3540, then 1.
        deal->addPlayTime(float(seconds - deal->getPlayTime()));
        bar->updatePlayTime();
        EXPECT_EQ(shown(1), text);
    }
}
