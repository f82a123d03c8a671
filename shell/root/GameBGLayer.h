#pragma once

#include "hub/MainMenuLayer.h"
#include "hub/MainMenuLayerDelegate.h"
#include "media/GameBgFitSprite.h"
#include "minigames/MiniGameLayer.h"
#include "minigames/rescue/SaveFishLayer.h"
#include "shell/level/GameLayerDelegate.h"
#include "shell/root/BowlDecorations.h"
#include "shell/root/BowlFish.h"
#include "stage/nodes/Scene.h"

class GameData;

// Which of the two was shown last.
enum class GameSceneType { None, Hub, Level };

// The scene that lives from the end of loading on: the bowl in use with its fish and decorations, and in front of it
// one screen at a time, which it changes behind the curtain.
class GameBGLayer : public stage::Layer,
                    public GameLayerDelegate,
                    public MainMenuLayerDelegate,
                    public DecorationSpriteDelegate,
                    public MiniGameLayerDelegate,
                    public SaveFishLayerDelegate,
                    public GuideLayerDelegate {
public:
    // It starts with the hub, or for a new player with the welcome.
    static stage::Scene* scene();
    static GameBGLayer* create() { return stage::make<GameBGLayer>(); }
    void init();
    void entered() override;

    // The deal that the player left, or else the next level's; null without that level.
    static GameData* dealToPlay();
    // Null while the curtain covers a change.
    stage::Node* foreground() const { return m_foreground; }

    void MainMenuLayerDelegate_PlayGame() override;
    void MainMenuLayerDelegate_PlayGameForGameData(int year, int month, int day) override;
    void MainMenuLayerDelegate_PlayMiniGame() override;
    float MainMenuLayerDelegate_DisplayTransitionsAction() override { return showTransitionsLayer(); }
    void gameLayerDelegate_GoHome() override;
    void miniGameLayerDelegate_BackHome() override;
    void saveFishLayerDelegate_BackHome() override { gameLayerDelegate_GoHome(); }
    void guideLayerDidEndGuide(GuideLayerItem) override;

    void MainMenuLayerDelegate_ShowNewFishAction(FishData* fish) override;
    void MainMenuLayerDelegate_ShowNewDecorationsAction(int slot, stage::Point place) override;
    void MainMenuLayerDelegate_SavedDecorations(int tag, stage::Point shelf, DecorationOPItemType operation) override;
    void MainMenuLayerDelegate_HiddenAllFishSprite() override { m_fish.hiddenAllFishSprite(); }
    void MainMenuLayerDelegate_ShowAllFishSprite() override;
    void MainMenuLayerDelegate_FeedFish(stage::Point food) override;
    void decorationSpriteDelegate_TouchedSelected(stage::Object* decoration) override;

    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;

    READ_PROPERTY(GameSceneType, CurGameSceneType, m_sceneType) = GameSceneType::None;
    READ_PROPERTY(bool, IsAquariumChanging, m_changingBowl) = false;

private:
    // Closes the curtain and takes the foreground away, at once or after this share of the curtain's time. Behind the
    // curtain `show` brings the next one; where it brings none, the hub comes.
    void switchTo(std::function<void()> show, float stays = 0);
    // Answers the seconds until it lifts; 0 when one is there already.
    float showTransitionsLayer();
    // Null changes nothing.
    template <class T> void setForeground(T* screen, int z);
    void removeForeground();
    void showMainMenuLayer(MainMenuFrom from);
    void showGameLayer(GameData* deal);
    void showMiniGameLayer();
    void showSaveFishLayer();
    MainMenuLayer* hub() const { return stage::as<MainMenuLayer>(m_foreground.get()); }
    void putHubsTipsAway();

    void showBowlInUse();
    void didChangedAquarium();
    void didTouchedFish(stage::Object* fish);
    void needToDisplayGamePause();

    stage::Ref<stage::Node> m_foreground;
    stage::Ref<GameBgFitSprite> m_background;
    stage::Ref<stage::SkeletonNode> m_light;
    stage::Ref<stage::SkeletonNode> m_bubbles;
    BowlFish m_fish { this };
    BowlDecorations m_decorations { this, this };
};
