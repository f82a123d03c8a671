#pragma once

#include "data/tutorial/GuideData.h"
#include "kit/guides/GuideLayerDelegate.h"
#include "stage/base/Geometry.h"

class MainMenuLayer;
enum class FishbowlType;
enum class FishShopSelectedType;

// The guides that run over the hub, by their ids in the configuration.
enum class HubGuide : GuideID {
    FirstFish = 3,
    Play,
    Decorations,
    MiniGame = 8,
    SecondFish,
    Fishbowls,
    NoRoomForFish,
    NoRoomForDecoration = 14,
    MapEventsBowl,
    MapEventsShop,
};

// Opens the hub's guides. A guide shows copies of the controls; this does what the real ones would have done.
class GuideFlows : public GuideLayerDelegate {
public:
    explicit GuideFlows(MainMenuLayer& hub)
        : m_hub(hub)
    { }

    // Over whatever is open. False when there is no such guide.
    bool show(HubGuide guide, stage::Point target = {});
    // The guide brings the banner back when it is over.
    bool showWithoutBanner(HubGuide guide);
    void showEventsFishFullTips(FishID id);
    void showEventsDecorationFullTips(DecorationsID id);
    bool isShowing() const;

    void guideLayerDidPressItem(GuideLayerItem item, FishID fish) override;
    void guideLayerDidEndGuide(GuideLayerItem item) override;

private:
    bool showGuideLayer(GuideData* guide, stage::Point target);
    void openFishShop(FishShopSelectedType page, bool showClownFish = true);
    void openFishbowls(FishbowlType page);
    void moveToMapEventsBowl();
    void endDecorationsGuide();
    // Ends the entry chain as well.
    void finish();
    void finishAfter(double seconds);

    MainMenuLayer& m_hub;
};
