/*
 * Turns ids of cards, fish, decorations and bowls into rig types, and rig types into files to
 * load. Where the ids run in another order than the enum, a table translates them; where both
 * agree, the offset is added to the first type of a range. A type's number is also its index in
 * the list of stems, which is built from the same GAME_RIGS as the enum. Whatever has no rig ends
 * as None, whose stem is empty, so that init fails without asking for a file.
 */
#include "media/GameAnimationData.h"

#include "data/GameConfig.h"
#include "media/GameAnimationType.h"

#include <span>
#include <vector>

// Some rigs are called like bowls.
namespace {
using enum GameAnimationType;
}

// The order must be that of GameAnimationType: the empty stem of None at 0, the file shared by the
// four suits at 1 to 4, then GAME_RIGS from 5 on.
static std::vector<std::string> readStems()
{
    std::vector<std::string> stems { "" };
    stems.insert(stems.end(), 4, "GameEffect/CardSuitEffect/CardSuitEffect");
    std::string folder;
// A folder holds for the entries after it until the next IN. The rig's name serves as directory
// and as file: GameEffect/Fish/Koi/Koi.
#define IN(name) folder = name;
#define ENTRY(name) stems.push_back(folder + #name "/" #name);
    GAME_RIGS(IN, ENTRY)
#undef IN
#undef ENTRY
    return stems;
}

bool GameAnimationData::init(GameAnimationType type)
{
    std::string stem = getAnimationFileName(type);
    auto* atlas = stem.empty() ? nullptr : stage::SkeletonAtlas::create(stem + ".atlas");
    // The skeleton is read with its atlas, so the atlas has to come first. If either is missing,
    // m_skeleton stays null and init answers false.
    if (atlas)
        m_skeleton = stage::SkeletonData::create(stem + ".json", atlas, gameConfig()->getAnimationScale());
    return m_skeleton;
}

std::string GameAnimationData::getAnimationFileName(GameAnimationType type)
{
    static const auto& stems = *new auto(readStems());
    // As a size_t a negative number becomes huge, so one comparison covers both ends.
    return size_t(type) < stems.size() ? stems[size_t(type)] : "";
}

const char* GameAnimationData::getAnimationName(GameAnimationType type)
{
    // The names don't follow the order of the enum: Hearts is its first suit but plays active2.
    switch (type) {
    case HeartsEffect:
        return "active2";
    case SpadesEffect:
        return "active";
    case DiamondsEffect:
        return "active3";
    case ClubsEffect:
        return "active4";
    default:
        return nullptr;
    }
}

// By id from the first one of its kind.
static constexpr GameAnimationType Suits[] { ClubsEffect, HeartsEffect, SpadesEffect, DiamondsEffect };
// In the order of the ids, not of the enum: fish 2 is Clownfish here, while the enum has
// PeppermintAngelfish second. Moving an entry gives a fish another rig.
static constexpr GameAnimationType RegularFish[] { PacificRockBeauty, Clownfish, EmperorAngelfish, PeppermintAngelfish,
    BlueTang, Fish_Yellow, Bannerfish, PurpleGrouper, FlameAngelfish, RoyalDottyback, ThreadfinLookdown,
    SergeantMajorFish, Globefish, Butterflyfish, Rainbowfish, NapoleonWrasse, Anglerfish, LionFish, SeaHorse,
    BigFaceAngelFish, KoiAngelfish, RainbowWrasse, Guppy, BanggaiCardinalfish, Koi, Sailfish, BartlettAnthias,
    BettaSplendens, Turtle, BandedDwarfCichlid, BlackMoor, PoeciliaVelifera, Arowana, Sunfish, Penguin, PearlGourami,
    Dartfish, AfricanButterfly, BlueSpotty, Shark, CrispyFish, StoneSeaBream, GreenFrogFish, ElephantTrunk, SpearFish,
    lobster, SaddleButterfly, CockatooCichlid, Viejafenestratus, BluefinNotho, Crocodile, RoyalPleco, Chimaera,
    Kribensis };
static constexpr GameAnimationType RareFishes[] { RF_SnowWhiteFish, RF_LilRedRidingHood, RF_UnicornFish, RF_RoyalGuard,
    RF_LadyFish, RF_KingFish, RF_PirateFish, RF_CorgiFish, RF_Witch, RF_Savage, RF_TribalChief, RF_HawaiianFish,
    RF_DraculaVII, RF_Magician, RF_HappyClown, RF_PrinceCharming, RF_ChefFish, RF_PrincessAzure, RF_RobinHood,
    RF_PearlEarringGirl, RF_Frankenstein, RF_Astronaut, RF_Inventor, RF_IronFish, RF_QueenFish, RF_SpartanFish,
    RF_PharaohFish, RF_FarmersFish, RF_WinterShepherdess, RF_GoldMiner, RF_Samurai, RF_GeishaFish, RF_BlackKitty,
    RF_ElvisFish, RF_SuperheroFish, RF_RetroFashion, RF_AladdinFish, RF_JasmineFish, RF_CupidFish, RF_WildWestSheriff,
    RF_DetectiveFish, RF_KillerFish, RF_SantaClaus };
// Id 2 is at index 1 and gives LudwigiaPalustris. DecorationSelected is left out, so no decoration
// id leads to it.
static constexpr GameAnimationType Decorations[] { MysteriousClayPot, LudwigiaPalustris, AmazonSwordPlant, PinkFlowers,
    Poseidon, BlueSnail, PineappleHouse, Mermaid, StreetLamp, DeepSeaTotem, Snowman, GlowingMushroom, PurpleArrowhead,
    Cupid, Platypus, TravelPenguin, FlowerBed, MrBlond, DessertTable, DeepSeaPainter, Dandelion, MoonBed, UFORabbit,
    SpaceSquirrel, DesertSlate, AdventureCrocodile, ShrubCoral, NewtonAppleTree, HermitCrab, PurpleCoral, TeaMaster,
    CherryTree, LotusLeaf, RetroCar, Hippopotamus, GenieSharkLamp, OctopusBucket, HotAirBalloon, JellyfishTank,
    LaidbackSeaOtter, IceCreamCart, BabySeal, KingFrog, SeaDragon, LightHouse, SeagullPostman, VikingWarship,
    GoldPartner, Barber, Prince };

static GameAnimationType pick(std::span<const GameAnimationType> types, int index)
{
    // Callers subtract without checking, so an id of 0 arrives as -1 and gives None.
    return index >= 0 && index < int(types.size()) ? types[size_t(index)] : None;
}

// Of neighbours in the list of rigs.
static GameAnimationType between(GameAnimationType first, GameAnimationType last, int index)
{
    // Counts through the enum itself, so a rig put inside such a range would shift those behind
    // it.
    return index >= 0 && int(first) + index <= int(last) ? GameAnimationType(int(first) + index) : None;
}

GameAnimationType GameAnimationData::getAnimationTypeForCardsType(CardSuitTypes suit)
{
    return pick(Suits, suit - Clubs);
}

GameAnimationType GameAnimationData::getAnimationTypeForFishType(FishID fish)
{
    if (isMapEventsFish(fish))
        return between(MEF_WhiteBearDrummer, MEF_StuntSeaLion, fish - MapEventsFish);
    if (isEventsFish(fish))
        return between(ET_RedPanda, ET_Fox, fish - EventsFish);
    // The special kinds are tested above, each with its own first id; what remains are regular
    // fish, counted from 1.
    return isRareFish(fish) ? pick(RareFishes, fish - RareFish) : pick(RegularFish, fish - 1);
}

GameAnimationType GameAnimationData::getAnimationTypeForDecorationsType(DecorationsID decoration)
{
    if (isMapEventsDecoration(decoration))
        return between(MED_OpeningHost, MED_TrapezeSalute, decoration - MapEventsDecoration);
    return pick(Decorations, decoration - 1);
}

GameAnimationType GameAnimationData::getAnimationTypeForAquariumID(FishbowlID bowl)
{
    // A range of one: only the first map event bowl has a rig.
    if (isMapEventsBowl(bowl))
        return between(ME_Circus, ME_Circus, bowl - MapEventsBowl);
    // Bowl 3 gives CoralWorld. ME_Circus comes right after WitchCottage in the enum, and the upper
    // end keeps it out.
    return between(MermaidMyth, WitchCottage, bowl - 1);
}
