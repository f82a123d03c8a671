/*
 * Checks the media helpers below the screens: the tables that turn game ids into animation types
 * and file names, the helper that builds skeleton nodes from files, and the sound player. The
 * tables are tested by value alone, whereas the other two tests write their own small files first.
 * These tests also fix who keeps skeleton data alive and how soon a sound may repeat.
 */
#include "shell/media/GameAnimationData.h"
#include "shell/media/GameAnimationHelper.h"
#include "shell/media/GameSound.h"
#include "stage/files/Files.h"
#include "tests/support/Screen.h"

#include <chrono>
#include <thread>

using namespace stage;
using Type = GameAnimationType;
using Data = GameAnimationData;

TEST(Rigs, AreFoundByWhatTheyShow)
{
    // The types are pinned by number, because the table below and the casts from int rely on them.
    // 245 lies past the last type and yields an empty name.
    EXPECT_EQ(int(Type::Clownfish), 8);
    EXPECT_EQ(int(Type::ME_Circus), 244);
    EXPECT_EQ(Data::getAnimationFileName(Type::Clownfish), "GameEffect/Fish/Clownfish/Clownfish");
    EXPECT_EQ(Data::getAnimationFileName(Type(244)), "MapEffect/ME_Circus/ME_Circus");
    EXPECT_EQ(Data::getAnimationFileName(Type(245)), "");

    // The finders share one signature, so a row can hold the function itself with an id and the
    // type expected for it.
    struct Case {
        Type (*find)(int id);
        int id, type;
    };
    // Neighbouring ids need not have neighbouring types: fish 2 gives 8, but fish 3 gives 7. A 0
    // stands for an id without an animation, such as fish 55, just past the end of its range.
    for (auto [find, id, type] : {
             Case { Data::getAnimationTypeForFishType, 2, 8 },
             { Data::getAnimationTypeForFishType, 3, 7 },
             { Data::getAnimationTypeForFishType, 19, 27 },
             { Data::getAnimationTypeForFishType, 54, 58 },
             { Data::getAnimationTypeForFishType, 55, 0 },
             { Data::getAnimationTypeForFishType, 1001, 83 },
             { Data::getAnimationTypeForFishType, 1043, 64 },
             { Data::getAnimationTypeForFishType, 1044, 0 },
             { Data::getAnimationTypeForFishType, 2015, 116 },
             { Data::getAnimationTypeForFishType, 3006, 122 },
             { Data::getAnimationTypeForFishType, 3007, 0 },
             { Data::getAnimationTypeForDecorationsType, 1, 167 },
             { Data::getAnimationTypeForDecorationsType, 50, 216 },
             { Data::getAnimationTypeForDecorationsType, 1003, 219 },
             { Data::getAnimationTypeForAquariumID, 24, 243 },
             { Data::getAnimationTypeForAquariumID, 25, 0 },
             { Data::getAnimationTypeForAquariumID, 1001, 244 },
             { Data::getAnimationTypeForAquariumID, 1002, 0 },
             { Data::getAnimationTypeForCardsType, 1, 4 },
             { Data::getAnimationTypeForCardsType, 5, 0 },
         })
        EXPECT_EQ(int(find(id)), type) << id;
}

using Rig = Screen;

TEST_F(Rig, OnTheScreenOutlivesItsData)
{
    auto* helper = GameAnimationHelper::sharedInstance();
    // None of the rig's files exist yet, so the helper returns null and must not remember that
    // failure for the calls below.
    EXPECT_FALSE(helper->createSpinAnimation(Type::Koi));

    writeFile("GameEffect/Fish/Koi/Koi.png", packedPicture(16, 16, { 255, 0, 0, 255 }));
    writeFile(
        "GameEffect/Fish/Koi/Koi.atlas", "Koi.png\nsize: 16,16\nred\n  rotate: false\n  xy: 0, 0\n  size: 16, 16\n");
    // One bone and one slot show the 16 pixel picture as a square of 160, centred on the node.
    writeFile("GameEffect/Fish/Koi/Koi.json", R"({ "bones": [ { "name": "root" } ],
        "slots": [ { "name": "body", "bone": "root", "attachment": "red" } ],
        "skins": { "default": { "body": { "red": { "width": 160, "height": 160 } } } } })");
    Ref<SkeletonNode> fish = helper->createSpinAnimation(Type::Koi);
    ASSERT_TRUE(fish);
    // A second node for the same type shares the loaded data instead of reading the files again.
    EXPECT_EQ(helper->createSpinAnimation(Type::Koi)->getData(), fish->getData());

    // The helper lets go of its data and the pool is emptied, so what the node still draws with is
    // held by the node itself.
    helper->unloadSpineAnimationFileInfo(Type::Koi);
    emptyPool();
    fish->setPosition({ 100, 100 });
    show(fish);
    // Placed at 100, the square of 160 reaches from 20 to 180 on both axes, so 140 lies inside it.
    // An unscaled picture would end at 108.
    expect({ 255, 0, 0 }, 140, 140);
}

TEST(Sounds, CommonOnesAreKeptApart)
{
    Files::shared().setSearchFolders({ Files::shared().writableFolder() });
    for (const char* file : { "shake.mp3", "cardDeal.mp3" })
        writeFile(file, tone());
    auto played = [](SoundEffect effect) { return GameSound::sharedGameSound()->playEffect(effect) != 0; };
    EXPECT_TRUE(played(SoundEffect::Shake));
    // Shake may repeat at once. CardDeal is refused when it follows itself immediately and
    // accepted again after 70 milliseconds.
    EXPECT_TRUE(played(SoundEffect::Shake));
    EXPECT_TRUE(played(SoundEffect::CardDeal));
    EXPECT_FALSE(played(SoundEffect::CardDeal));
    std::this_thread::sleep_for(std::chrono::milliseconds(70));
    EXPECT_TRUE(played(SoundEffect::CardDeal));
    // Numbers without a sound to play give 0 instead of failing.
    EXPECT_FALSE(played(SoundEffect(7)));
    EXPECT_FALSE(played(SoundEffect(50)));
    Files::shared().setSearchFolders({});
}
