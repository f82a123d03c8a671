#pragma once

#include "aquarium/bowls/AquariumScrollNode.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// The tab screen in which the player chooses his bowl. It writes the choice into the profile and stays until the hub,
// which shows the move, dismisses it.
class AquariumLayer : public Popup, public AquariumScrollDelegate {
public:
    static constexpr int Tag = 1003;
    enum Code { OtherBowl = 1, SameBowl };

    static AquariumLayer* create(FishbowlType type) { return stage::make<AquariumLayer>(type); }
    void init(FishbowlType type);

    void aquariumScrollDelegate_SelectedBowl(FishbowlData* bowl) override;
    void aquariumScrollDelegate_SelectedItem(FishbowlType tab) override;

private:
    void showList(FishbowlType type);

    quorvane::Resources m_resources { "MainMenu/MainMenu.plist" };
    // Each is made when its tab is first opened.
    std::array<AquariumScrollNode*, 2> m_lists {};
};
