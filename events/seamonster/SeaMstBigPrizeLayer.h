/*
 * Popup for the monster's big prize, built once from the battle record it is created with.
 */
#pragma once

#include "data/events/SeaMonsterData.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/HeroPopup.h"

// What beating the monster will pay.
class SeaMstBigPrizeLayer : public HeroPopup {
public:
    static SeaMstBigPrizeLayer* create(SeaMonsterData* battle) { return stage::make<SeaMstBigPrizeLayer>(battle); }
    void init(SeaMonsterData* battle);

private:
    void showFishSprite(FishID id);

    // As a member, it lives as long as the popup does.
    quorvane::Resources m_resources { "AlertLayer/SeaMonster/SeaMstBigPrizeLayer.plist" };
};
