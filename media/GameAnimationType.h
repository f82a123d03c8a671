/*
 * Keeps one list of rigs, GAME_RIGS, for two uses: here it becomes the enumerators, and in
 * GameAnimationData.cpp the paths of their files. Both walk it in the same order, so a rig's
 * number is also the index of its path. In names the folder for the entries after it, and X adds
 * one rig. Some stretches are counted through by id, such as MermaidMyth to WitchCottage or
 * MEF_WhiteBearDrummer to MEF_StuntSeaLion, so their rigs must stay neighbours in the order of the
 * ids.
 */
#pragma once

// Every rig that is known by a number, in the order of the numbers: a new one goes to the end. A rig's files carry its
// name: Clownfish is GameEffect/Fish/Clownfish/Clownfish.json and .atlas.
// clang-format off
#define GAME_RIGS(In, X) \
    In("GameEffect/Fish/") \
    X(PacificRockBeauty) X(PeppermintAngelfish) X(EmperorAngelfish) X(Clownfish) X(BlueTang) X(Fish_Yellow) \
    X(Bannerfish) X(PurpleGrouper) X(FlameAngelfish) X(RoyalDottyback) X(ThreadfinLookdown) X(SergeantMajorFish) \
    X(Globefish) X(Butterflyfish) X(Rainbowfish) X(NapoleonWrasse) X(Anglerfish) X(LionFish) X(BigFaceAngelFish) \
    X(KoiAngelfish) X(RainbowWrasse) X(Guppy) X(SeaHorse) X(BanggaiCardinalfish) X(Koi) X(Sailfish) \
    X(BartlettAnthias) X(BettaSplendens) X(Turtle) X(BandedDwarfCichlid) X(BlackMoor) X(PoeciliaVelifera) \
    X(Arowana) X(Sunfish) X(Penguin) X(PearlGourami) X(Dartfish) X(AfricanButterfly) X(BlueSpotty) X(Shark) \
    X(CrispyFish) X(StoneSeaBream) X(GreenFrogFish) X(ElephantTrunk) X(SpearFish) X(lobster) X(SaddleButterfly) \
    X(CockatooCichlid) X(Viejafenestratus) X(BluefinNotho) X(Crocodile) X(RoyalPleco) X(Chimaera) X(Kribensis) \
    X(RF_PirateFish) X(RF_FarmersFish) X(RF_LadyFish) X(RF_QueenFish) X(RF_CorgiFish) X(RF_SantaClaus) X(RF_Witch) \
    X(RF_HappyClown) X(RF_BlackKitty) X(RF_CupidFish) X(RF_PharaohFish) X(RF_IronFish) X(RF_KillerFish) \
    X(RF_KingFish) X(RF_UnicornFish) X(RF_ChefFish) X(RF_AladdinFish) X(RF_RoyalGuard) X(RF_JasmineFish) \
    X(RF_GeishaFish) X(RF_DetectiveFish) X(RF_SpartanFish) X(RF_SuperheroFish) X(RF_Frankenstein) \
    X(RF_SnowWhiteFish) X(RF_HawaiianFish) X(RF_ElvisFish) X(RF_PearlEarringGirl) X(RF_GoldMiner) X(RF_Savage) \
    X(RF_Samurai) X(RF_Astronaut) X(RF_DraculaVII) X(RF_WinterShepherdess) X(RF_LilRedRidingHood) X(RF_RobinHood) \
    X(RF_WildWestSheriff) X(RF_PrinceCharming) X(RF_PrincessAzure) X(RF_TribalChief) X(RF_Inventor) X(RF_Magician) \
    X(RF_RetroFashion) X(ET_RedPanda) X(ET_Rabbit) X(ET_Dog) X(ET_ChickenFamily) X(ET_Cow) X(ET_LittleSeaDragon) \
    X(ET_Squirrel) X(ET_Sheep) X(ET_Cat) X(ET_Dumbo) X(ET_Parrot) X(ET_Zebra) X(ET_RhinoBird) X(ET_Deer) X(ET_Fox) \
    X(MEF_WhiteBearDrummer) X(MEF_JugglingFish) X(MEF_TamingLion) X(MEF_RabbitMagician) X(MEF_Conductor) \
    X(MEF_StuntSeaLion) \
    In("GameEffect/") \
    X(ClownGuide) X(SeaMonster_Bomb) X(MagicStick) X(GoldRotation) X(GoldChange) X(LockJump) X(AquariumLight) \
    X(NewGet) X(NewDeal) X(TouchBubble) X(AquariumUnlockLight) X(Fishnet) X(BonusLight) X(FeedFish) X(DaySelected) \
    X(CrownLight) X(RareBox) X(Clock) X(CollectionBonusLight) X(DailyBonusBox) X(OceanPass_CardLight) \
    X(OceanPass_Line) X(EndlessTr_Lock) \
    In("MiniEffect/") \
    X(EatFishRed) X(EatFishBlue) X(LineEatFishRed) X(LineEatFishBlue) X(LineEatFishLantern) X(LineBubble) \
    X(LineEatFishHyman) X(LineEatFishShark) X(LineEatFishPiranha) X(LineEatFishTuna) X(LineEatFishLithosporic) \
    X(LinePrincess) X(MGlight) X(LineAttackSmoke) X(LineEatFishBatFish) X(LineEatFishZebraFish) \
    X(LineEatFishSalmon) X(LineEatFishSquid) X(LineBubble_Divider) \
    In("GameEffect/") \
    X(Penguin_Tile) \
    In("GameEffect/Decoration/") \
    X(DecorationSelected) X(MysteriousClayPot) X(Poseidon) X(AmazonSwordPlant) X(LudwigiaPalustris) X(PinkFlowers) \
    X(BlueSnail) X(HermitCrab) X(GlowingMushroom) X(PurpleCoral) X(JellyfishTank) X(OctopusBucket) X(Mermaid) \
    X(PurpleArrowhead) X(Dandelion) X(StreetLamp) X(TravelPenguin) X(SpaceSquirrel) X(ShrubCoral) X(Snowman) \
    X(CherryTree) X(AdventureCrocodile) X(PineappleHouse) X(KingFrog) X(LotusLeaf) X(BabySeal) X(DessertTable) \
    X(MrBlond) X(GenieSharkLamp) X(DeepSeaTotem) X(DesertSlate) X(FlowerBed) X(UFORabbit) X(NewtonAppleTree) \
    X(LaidbackSeaOtter) X(RetroCar) X(Cupid) X(Hippopotamus) X(TeaMaster) X(HotAirBalloon) X(LightHouse) \
    X(Platypus) X(SeagullPostman) X(MoonBed) X(VikingWarship) X(IceCreamCart) X(SeaDragon) X(DeepSeaPainter) \
    X(GoldPartner) X(Barber) X(Prince) X(MED_OpeningHost) X(MED_AcrobaticShark) X(MED_TrapezeSalute) \
    In("MapEffect/") \
    X(MermaidMyth) X(TreasureIsland) X(CoralWorld) X(StoneAge) X(Park) X(Garden) X(Winnower) X(Space) X(Pyramid) \
    X(Farm) X(Japan) X(Metropolis) X(Arab) X(WestWorld) X(TheLandofTeapots) X(DessertTown) X(MiddleAges) X(Temple) \
    X(Beach) X(SnowWorld) X(HotSpring) X(MineYard) X(FloatingCity) X(WitchCottage) X(ME_Circus)
// clang-format on

enum class GameAnimationType {
    // Zero, and the answer for ids that have no rig. Its path is the empty one that readStems puts
    // first, so nothing is loaded for it.
    None,
    // Four animations of one rig: what a collected card sets off.
    HeartsEffect,
    // What each suit plays is written out in getAnimationName, as it doesn't follow from these
    // numbers: this one is 2 and plays active.
    SpadesEffect,
    // Card suits are counted in another order, with clubs first, so a suit goes through the Suits
    // table instead of being cast.
    DiamondsEffect,
    // Number 4, the last one before the list. readStems inserts exactly four paths for the suits;
    // a fifth suit here would need a fifth path there, or each rig would load the files of its
    // neighbour.
    ClubsEffect,
// Folders take no number, so In expands to nothing here. That is why GameEffect/ can be opened a
// second time for Penguin_Tile without disturbing the count.
#define NO_FOLDER(name)
#define ENTRY(name) name,
    // The numbers go on from ClubsEffect: PacificRockBeauty is 5 and Clownfish 8. A rig added in
    // the middle would move all those behind it.
    GAME_RIGS(NO_FOLDER, ENTRY)
#undef NO_FOLDER
#undef ENTRY
};
