/*
 * Checks the lookups that turn game ids into rig types and rig types into file paths, then the
 * loading of a rig and the playing of sounds. The lookups are plain table checks, while the rig
 * and sound tests first write tiny files of their own for the loaders to find. The rig helper, the
 * file search folders and the sound player are shared instances, so what one test leaves in them
 * is still there for the next.
 */
#include "media/GameAnimationData.h"
#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/base/Clock.h"
#include "stage/files/Files.h"
#include "tests/support/Screen.h"

#include <chrono>
#include <thread>

using namespace stage;
using Type = GameAnimationType;
using Data = GameAnimationData;

TEST(Rigs, AreFoundByWhatTheyShow)
{
    const std::pair<Type, int> numbers[] { { Type::Clownfish, 8 }, { Type::SeaHorse, 27 }, { Type::RF_SantaClaus, 64 },
        { Type::ET_Fox, 116 }, { Type::Prince, 216 }, { Type::ME_Circus, 244 } };
    for (auto [type, number] : numbers)
        EXPECT_EQ(int(type), number);
    EXPECT_EQ(Data::getAnimationFileName(Type::Clownfish), "GameEffect/Fish/Clownfish/Clownfish");
    EXPECT_EQ(Data::getAnimationFileName(Type::ME_Circus), "MapEffect/ME_Circus/ME_Circus");
    // A number outside the enum gives an empty path.
    EXPECT_EQ(Data::getAnimationFileName(Type(999)), "");

    struct Case {
        Type (*find)(int id);
        int id;
        Type type;
    };
    // Fish ids fall into separate ranges, and an id between them, such as 999 or 1999, must give
    // None and not a neighbour's rig. The id is added to the message because the type alone would
    // not tell which row failed.
    for (auto [find, id, type] : {
             Case { Data::getAnimationTypeForFishType, 2, Type::Clownfish },
             { Data::getAnimationTypeForFishType, 3, Type::EmperorAngelfish },
             { Data::getAnimationTypeForFishType, 19, Type::SeaHorse },
             { Data::getAnimationTypeForFishType, 54, Type::Kribensis },
             { Data::getAnimationTypeForFishType, 999, Type::None },
             { Data::getAnimationTypeForFishType, 1001, Type::RF_SnowWhiteFish },
             { Data::getAnimationTypeForFishType, 1043, Type::RF_SantaClaus },
             { Data::getAnimationTypeForFishType, 1999, Type::None },
             { Data::getAnimationTypeForFishType, 2015, Type::ET_Fox },
             { Data::getAnimationTypeForFishType, 3006, Type::MEF_StuntSeaLion },
             { Data::getAnimationTypeForFishType, 3007, Type::None },
             { Data::getAnimationTypeForDecorationsType, 1, Type::MysteriousClayPot },
             { Data::getAnimationTypeForDecorationsType, 50, Type::Prince },
             { Data::getAnimationTypeForDecorationsType, 1003, Type::MED_TrapezeSalute },
             { Data::getAnimationTypeForAquariumID, 24, Type::WitchCottage },
             { Data::getAnimationTypeForAquariumID, 25, Type::None },
             { Data::getAnimationTypeForAquariumID, 1001, Type::ME_Circus },
             { Data::getAnimationTypeForAquariumID, 1002, Type::None },
             { Data::getAnimationTypeForCardsType, 1, Type::ClubsEffect },
             { Data::getAnimationTypeForCardsType, 5, Type::None },
         })
        EXPECT_EQ(find(id), type) << id;
}

using Rig = Screen;

TEST_F(Rig, OnTheScreenOutlivesItsData)
{
    auto* helper = GameAnimationHelper::sharedInstance();
    // Nothing has been written for Koi yet, so this has to run before the files below exist.
    EXPECT_FALSE(helper->createSpinAnimation(Type::Koi));

    writeFile("GameEffect/Fish/Koi/Koi.png", packedPicture(16, 16, { 255, 0, 0, 255 }));
    writeFile(
        "GameEffect/Fish/Koi/Koi.atlas", "Koi.png\nsize: 16,16\nred\n  rotate: false\n  xy: 0, 0\n  size: 16, 16\n");
    writeFile("GameEffect/Fish/Koi/Koi.json", R"({ "bones": [ { "name": "root" } ],
        "slots": [ { "name": "body", "bone": "root", "attachment": "red" } ],
        "skins": { "default": { "body": { "red": { "width": 160, "height": 160 } } } } })");
    Ref<SkeletonNode> fish = helper->createSpinAnimation(Type::Koi);
    ASSERT_TRUE(fish);
    EXPECT_EQ(helper->createSpinAnimation(Type::Koi)->getData(), fish->getData());

    // The helper gives up its data and the pool is emptied, so the drawing below works only if the
    // node itself keeps the data alive.
    helper->unloadSpineAnimationFileInfo(Type::Koi);
    emptyPool();
    fish->setPosition({ 100, 100 });
    show(fish);
    // The picture is stretched to 160 x 160 around (100, 100), so it covers 20 to 180 and the
    // probe lies inside. At its own 16 pixels it would end at 108.
    expect({ 255, 0, 0 }, 140, 140);
}

TEST(Sounds, CommonOnesAreKeptApart)
{
    Files::shared().setSearchFolders({ Files::shared().writableFolder() });
    for (const char* file : { "shake.mp3", "cardDeal.mp3" })
        writeFile(file, tone());
    auto played = [](SoundEffect effect) { return GameSound::sharedGameSound()->playEffect(effect) != 0; };
    EXPECT_TRUE(played(SoundEffect::Shake));
    EXPECT_TRUE(played(SoundEffect::Shake));
    double before = steadyTime();
    EXPECT_TRUE(played(SoundEffect::CardDeal));
    // A repeat within 0.06 seconds is refused. A slow machine may take longer than that, so a
    // repeat that does play is accepted if the clock, read after the call, has moved far enough.
    EXPECT_TRUE(!played(SoundEffect::CardDeal) || steadyTime() - before > 0.06);
    // 70 ms exceeds the gap whether or not the repeat above was played.
    std::this_thread::sleep_for(std::chrono::milliseconds(70));
    EXPECT_TRUE(played(SoundEffect::CardDeal));
    EXPECT_FALSE(played(SoundEffect::Free));
    EXPECT_FALSE(played(SoundEffect(99)));
    EXPECT_EQ(int(SoundEffect::SeaMonsterBombFly), 49);
    // The folders belong to the shared instance and would otherwise stay set for later tests.
    Files::shared().setSearchFolders({});
}
