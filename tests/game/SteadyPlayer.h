#pragma once

#include "hub/bottom/Tabs.h"
#include "stage/draw/Canvas.h"
#include "tests/game/Offers.h"
#include "tests/support/Game.h"

class CardLayer;
enum class FishShopSelectedType;

// Somebody who comes back every day, wins his levels, looks into all that the hub offers and spends what he gets, on a
// phone whose videos all play. Where he cannot go on he fails the test, and does nothing more.
class SteadyPlayer : public Game {
protected:
    SteadyPlayer();
    // Which of several buttons he tries first.
    void chooseBy(unsigned seed);

    // Each of these ends at the free hub, with Play open.

    // From the fresh install through the first guides.
    void begin();
    // He leaves the game, the process is ended, and he starts it again at the next noon.
    void sleep();
    // Whatever Play opens. In the level itself he does this first.
    void playLevel(std::function<void(CardLayer*)> first = nullptr);
    // Each button of the hub's Play tab, and in what it opens those that he has tried least.
    void lookAround();
    // So many offers of a tab's screen.
    void browse(MainBottomItemType tab, int offers);
    // One that he can pay for.
    void buyWare(FishShopSelectedType page);
    // Into a later one that is open.
    void changeBowl();
    // Does what the screens offer, and wins any level that they lead to.
    void goHome();

    // --- For errands of a test's own

    void openTab(MainBottomItemType tab);
    void openShop(FishShopSelectedType page);
    // False when no such button is in reach.
    bool press(const std::function<bool(stage::Node*)>& wanted);
    template <class T> bool press()
    {
        return press([](stage::Node* button) { return stage::as<T>(button) != nullptr; });
    }
    // A button of the level, and all that follows it until he is back at the table.
    void tryInLevel(stage::Point button);

    void frame(double = Sixtieth) override;

    Offers offers { nullptr };
    // The classes of the screens that he has seen, and of those that were open when he was paid.
    std::set<std::string> seen, paying;
    size_t mostTextureBytes = 0;
    // Else a level's cards are put on their suits for him.
    bool playsEveryMove = true;
    bool thinksAloud = false;

private:
    // Gold, shells, crystals.
    using Purse = std::array<int, 3>;
    static Purse purse();
    void win(CardLayer* table);
    void takeOffer(const Sight& sight);
    bool makesMistake(const Sight& sight);

    std::function<void(CardLayer*)> m_firstInLevel;
    stage::Canvas m_canvas;
    Purse m_purse {};
    std::string m_screen;
};
