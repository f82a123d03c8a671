#pragma once

#include "data/tutorial/GuideData.h"
#include "framework/core/Record.h"

// What the player has been shown, and the red dots that still wait for a look.
class GuideMark final : public quorvane::Record {
public:
    static GuideMark* create() { return stage::pooled(new GuideMark); }

    static GuideConfig* getGuideCfgForGuideID(GuideID id);
    // Marks the tutorial as done. Some keep their marks elsewhere.
    void finishGuide(GuideData* guide);

    // Of the magic stick that helps out of a stuck deal.
    void addMagicStickCount() { ++magicSticks; }
    bool checkMagicStickFree() const { return magicSticks < 3; }

    // Tutorials and notices.
    PROPERTY(bool, DidGuideHowToPlay, howToPlay) = false;
    PROPERTY(bool, DidGuideDailyChHelp, dailyChallenge) = false;
    PROPERTY(bool, DidGuideWelcome, welcome) = false;
    PROPERTY(bool, DidGuideBuyFish, buyFish) = false;
    PROPERTY(bool, DidGuideBuySecondFish, buySecondFish) = false;
    PROPERTY(bool, DidGuideHomePlayGame, homePlay) = false;
    PROPERTY(bool, DidGuideBuyDecorations, buyDecorations) = false;
    PROPERTY(bool, DidGuideAquariumShop, aquariumShop) = false;
    PROPERTY(bool, DidGuideMEAquariumShop, mapEventsAquariumShop) = false;
    PROPERTY(bool, DidGuideMEShop, mapEventsShop) = false;
    PROPERTY(bool, DidGuideStartMiniGame, startMiniGame) = false;
    PROPERTY(bool, DidDisplayRareFishUnlock, rareFishUnlock) = false;

    PROPERTY(bool, AquariumRedPoint, aquariumDot) = false;
    PROPERTY(bool, AquariumTopRedPoint, bowlsDot) = false;
    PROPERTY(bool, AquariumTopMERedPoint, mapEventsBowlsDot) = false;
    PROPERTY(bool, FishRedPoint, fishDot) = false;
    PROPERTY(bool, MiniGameRedPoint, miniGameDot) = false;

    PROPERTY(bool, DidBuyCardThemes, boughtCardTheme) = false;
    READ_PROPERTY(int, MagicStickCount, magicSticks) = 0;
    // The free doubling of a level's reward was used.
    PROPERTY(bool, DidGameOverDouble, usedFreeDouble) = false;

private:
    void fields(quorvane::Fields& f) override;
};

// The player's.
GuideMark* guideMark();
