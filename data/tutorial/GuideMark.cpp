/*
 * Saves which tutorials and notices the player has had, along with the red dots and a few
 * counters. finishGuide translates a finished tutorial's id into the matching mark through a
 * table; it leaves the dots alone.
 */
#include "data/tutorial/GuideMark.h"

#include "data/GameConfig.h"
#include "data/tutorial/GuideKind.h"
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
    // The saved key differs from the property's name, DidGameOverDouble. Keys are what existing
    // saves hold, so renaming one would lose its value.
    f("GameOverDouble", usedFreeDouble, true);
    f("DidGuideStartMiniGame", startMiniGame);
    f("DidGuideAquariumShop", aquariumShop, true);
    f("DidGuideMEAquariumShop", mapEventsAquariumShop);
    f("DidGuideMEShop", mapEventsShop);
}

GuideConfig* GuideMark::getGuideCfgForGuideID(GuideID id) { return gameConfig()->getGuideConfig(id); }

void GuideMark::finishGuide(GuideData* guide)
{
    // Pairs each tutorial with the member that records it. A new tutorial that keeps its mark here
    // needs a row, or finishing it leaves no trace. StartMiniGame and MiniGame share one mark, so
    // finishing either counts for both.
    static constexpr std::pair<GuideKind, bool GuideMark::*> Marks[] = {
        { GuideKind::HowToPlay, &GuideMark::howToPlay },
        { GuideKind::Welcome, &GuideMark::welcome },
        { GuideKind::FirstFish, &GuideMark::buyFish },
        { GuideKind::Play, &GuideMark::homePlay },
        { GuideKind::Decorations, &GuideMark::buyDecorations },
        { GuideKind::StartMiniGame, &GuideMark::startMiniGame },
        { GuideKind::MiniGame, &GuideMark::startMiniGame },
        { GuideKind::SecondFish, &GuideMark::buySecondFish },
        { GuideKind::Fishbowls, &GuideMark::aquariumShop },
        { GuideKind::MapEventsBowl, &GuideMark::mapEventsAquariumShop },
        { GuideKind::MapEventsShop, &GuideMark::mapEventsShop },
    };
    for (auto [kind, mark] : Marks) {
        // Id 9 is SecondFish and sets buySecondFish; id 12, Rescue, has no row and changes
        // nothing. A null guide matches no row.
        if (guide && GuideKind(guide->getGuideID()) == kind)
            this->*mark = true;
    }
}
