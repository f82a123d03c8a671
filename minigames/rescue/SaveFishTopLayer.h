#pragma once

#include "cards/GameData.h"
#include "minigames/rescue/SaveFishProgressNode.h"
#include "minigames/rescue/SaveFishTimeNode.h"
#include "stage/nodes/Layer.h"

class SaveFishTopDelegate {
public:
    virtual void saveFishTopDelegate_TimeUp() = 0;
    // The last hammer has landed.
    virtual void saveFishTopDelegate_GameSuccess() = 0;

protected:
    ~SaveFishTopDelegate() = default;
};

// The strip at the top of the rescue, and with it the two ends of a try: the clock runs out, or all hammers are in. The
// numbers are the deal's.
class SaveFishTopLayer : public stage::Layer {
public:
    static constexpr float Height = 75;

    static SaveFishTopLayer* create(GameData* deal) { return stage::make<SaveFishTopLayer>(deal); }
    bool init(GameData* deal);

    // Only while the deal is played. Each start counts one second at once.
    void startUpdateTime();
    void stopUpdateTime();
    void hiddenWarningShadowSprite();

    // A hammer, from a place in the window into the counter.
    void showCollectionFly(stage::Point from, float delay);
    stage::Point getHummerPos() const { return m_counter->getHummerPos(); }
    // For a new try. Hammers in the air are lost.
    void resetAllSaveData();

    // With it, the end of the time fails no try.
    PROPERTY(bool, DidShowAutoWin, m_didShowAutoWin) = false;
    PROPERTY(SaveFishTopDelegate*, Delegate, m_delegate) = nullptr;

private:
    bool isPlaying() const { return m_deal->getGameStatus() == GameStatus::Playing; }
    void updateTime();
    void showWarningShadowSprite();
    void hammerLanded(stage::Point place);

    stage::Ref<GameData> m_deal;
    SaveFishTimeNode* m_clock = nullptr;
    SaveFishProgressNode* m_counter = nullptr;
    stage::Node* m_flying = nullptr;
    stage::Node* m_warning = nullptr;
};
