#pragma once

#include "data/tutorial/GuideKind.h"
#include "kit/guides/GuideLayerDelegate.h"
#include "stage/base/Geometry.h"

class MainMenuLayer;
enum class FishbowlType;
enum class FishShopSelectedType;

// Opens the hub's guides. A guide shows copies of the controls; this does what the real ones would have done.
class GuideFlows : public GuideLayerDelegate {
public:
    explicit GuideFlows(MainMenuLayer& hub)
        : m_hub(hub)
    { }

    // Over whatever is open. False when there is no such guide.
    bool show(GuideKind guide, stage::Point target = {});
    // What a press in the guide leads to brings the banner back.
    bool showWithoutBanner(GuideKind guide);
    void showEventsFishFullTips(FishID id);
    void showEventsDecorationFullTips(DecorationsID id);
    bool isShowing() const;

    void guideLayerDidPressItem(GuideLayerItem item, FishID fish) override;
    void guideLayerDidEndGuide(GuideLayerItem item) override;

private:
    void openFishShop(FishShopSelectedType page, bool showClownFish = true);
    void openFishbowls(FishbowlType page);
    void moveToMapEventsBowl();
    void endDecorationsGuide();
    // Ends the entry chain as well.
    void finish();
    void finishAfter(double seconds);

    MainMenuLayer& m_hub;
};
