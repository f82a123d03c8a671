#pragma once

#include "aquarium/FishBezierTo.h"
#include "data/aquarium/FishData.h"
#include "stage/input/Touch.h"
#include "stage/skeleton/SkeletonNode.h"

// Only a fish of the aquarium answers taps.
enum class FishActionType { Aquarium, Display };
enum class FishDirection { Right, Left };

// One fish in the water. It knows its ways and its animations; whoever holds it runs them. A tap posts
// kDidTouchedFish with the fish.
class FishSprite : public stage::Node {
public:
    // A crossing runs in a QVSpeed under this tag, where a tap finds it and hurries it.
    static constexpr int SwimAction = 100;

    // Null without data.
    static FishSprite* create(FishData* data, FishActionType type = FishActionType::Aquarium)
    {
        return stage::make<FishSprite>(data, type);
    }
    bool init(FishData* data, FishActionType type);
    virtual bool onTouchBegan(stage::Touch* touch);

    // Before each further crossing: far or near, and its size, are drawn anew.
    void refreshViewData();
    // Puts the fish beside the window, and answers its way to the other side.
    FishBezierTo* getFishBezierTo();
    void setFishFlippedY(bool leftwards);

    // Feeding, in its order. The starts answer the seconds until the next step.
    float startFeedTurnBack();
    float startFeedFastSwim();
    FishBezierTo* getFeedFishBezierToPos(stage::Point food) const;
    float startFeedFishEatAction();
    stage::Step getFeedMoveToContinue() const;

    bool checkInCurFishbowl() const;
    bool getIsRareFish() const { return m_data->isRareFish(); }
    FishID getFishID() const { return m_data->getFishID(); }
    int getFishRankIndex() const { return m_data->getFishRankIndex(); }
    int getPrice() const { return m_data->getPrice(); }

    PROPERTY(stage::Ref<FishData>, FishData, m_data);
    PROPERTY(bool, FishTouchEnable, m_touchable) = false;
    PROPERTY(bool, IsFeeding, m_feeding) = false;
    READ_PROPERTY(float, FishScale, m_fishScale) = 0.4f;
    // Smaller, dimmer, and behind the others.
    READ_PROPERTY(bool, IsFarFish, m_far) = false;
    // Has just been tapped, and ignores further taps.
    READ_PROPERTY(bool, DidSelected, m_selected) = false;
    READ_PROPERTY(FishDirection, FishDirection, m_direction) = FishDirection::Right;

private:
    void checkFishFitScale();
    void showFishAnimation();
    void startSelectedAction(float dash);
    // Answers its seconds.
    float play(const char* animation, bool loop);
    // Where it is out of sight at the side that it swims to.
    float exitX() const;

    stage::Ref<stage::SkeletonNode> m_animation;
};
