#include "data/tutorial/GuideMark.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"

// Who played before a tutorial existed needs most of them no more.
void GuideMark::fields(quorvane::Fields& f)
{
    f("DidGuideHowToPlay", howToPlay, true);
    f("DidGuideDailyChHelp", dailyChallenge, true);
    f("DidGuideWelcome", welcome, true);
    f("DidGuideBuyFish", buyFish, true);
    f("DidGuideBuySecondFish", buySecondFish, true);
    f("DidGuideHomePlayGame", homePlay, true);
    f("DidGuideBuyDecorations", buyDecorations);
    f("DidDisplayRareFishUnlock", rareFishUnlock);
    f("AquariumRedPoint", aquariumDot);
    f("AquariumTopRedPoint", bowlsDot);
    f("AquariumTopMERedPoint", mapEventsBowlsDot);
    f("FishRedPoint", fishDot);
    f("MiniGameRedPoint", miniGameDot);
    f("DidBuyCardThemes", boughtCardTheme);
    f("MagicStickCount", magicSticks);
    f("GameOverDouble", usedFreeDouble, true);
    f("DidGuideStartMiniGame", startMiniGame);
    f("DidGuideAquariumShop", aquariumShop, true);
    f("DidGuideMEAquariumShop", mapEventsAquariumShop);
    f("DidGuideMEShop", mapEventsShop);
}

GuideConfig* GuideMark::getGuideCfgForGuideID(GuideID id) { return gameConfig()->getGuideConfig(id); }

void GuideMark::finishGuide(GuideData* guide)
{
    static constexpr std::pair<GuideID, bool GuideMark::*> Marks[] = {
        { 1, &GuideMark::howToPlay },
        { 2, &GuideMark::welcome },
        { 3, &GuideMark::buyFish },
        { 4, &GuideMark::homePlay },
        { 5, &GuideMark::buyDecorations },
        { 7, &GuideMark::startMiniGame },
        { 8, &GuideMark::startMiniGame },
        { 9, &GuideMark::buySecondFish },
        { 10, &GuideMark::aquariumShop },
        { 15, &GuideMark::mapEventsAquariumShop },
        { 16, &GuideMark::mapEventsShop },
    };
    for (auto [id, mark] : Marks) {
        if (guide && guide->getGuideID() == id)
            this->*mark = true;
    }
}
