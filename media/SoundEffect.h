/*
 * Pairs effect names with their files in one list and builds the enumeration from it, by expanding
 * the list with a macro that keeps just the name. Code that needs the files can expand the same
 * list with a macro of its own, so names and files stay in step. The place in the list sets the
 * number: a row put in between shifts the numbers of those below it.
 */
#pragma once

// Every sound of the game with its file, in the order of the numbers.
// clang-format off
#define GAME_SOUNDS(X) \
    X(Button, "button.mp3") \
    X(Bubble, "bubble.mp3") \
    X(Gold, "gold.mp3") \
    X(MoreGold, "moreGold.mp3") \
    X(Shake, "shake.mp3") \
    X(MagicStick, "magicStcikShow.mp3") \
    X(Free, "") \
    X(CardDeal, "cardDeal.mp3") \
    X(CardDealFromMiddle, "cardDeal_FroMid.mp3") \
    X(SingleCardDeal, "singleCardDeal.ogg") \
    X(CardOpen, "cardOpen.mp3") \
    X(CardTip, "cardTip.mp3") \
    X(Bonus, "bonus.mp3") \
    X(NewStar, "newStar.mp3") \
    X(NewAquarium, "newAquarium.mp3") \
    X(TipsShow, "tipsShow.mp3") \
    X(PurchaseComplete, "purechase_complete.mp3") \
    X(StarDown, "starDown.mp3") \
    X(DailyChallenge, "dailyChallenge.mp3") \
    X(TouchFish, "touchFish.mp3") \
    X(TouchDecorations, "touchDecorations.mp3") \
    X(LockBreak, "lockBreak.mp3") \
    X(LuckyCard, "luckyCard.mp3") \
    X(LuckyCard2, "luckyCard2.mp3") \
    X(CollectionNumber, "collectionNum.mp3") \
    X(CollectionBonus, "collectionBonus.mp3") \
    X(RareBox, "rareBox.mp3") \
    X(RareOpen, "rareOpen.mp3") \
    X(GameSuccess, "gameSuccess.mp3") \
    X(GameSuccessWow, "gameSuccessWow.mp3") \
    X(ShellHelp, "shellHelp.mp3") \
    X(DailyBonusDisplay, "dailyBonusDisplay.mp3") \
    X(DailyBonusBox, "dailyBonusBox.mp3") \
    X(DiceRotation, "diceRotation.mp3") \
    X(LightFly, "LightFly.mp3") \
    X(SpecialBonus, "specialBonus.mp3") \
    X(MiniAttack, "miniAttack.mp3") \
    X(MiniFailed, "miniFailed.mp3") \
    X(MiniWin, "miniWin.mp3") \
    X(MiniTowerUp, "miniTowerUp.mp3") \
    X(FeedFish, "feedFish.mp3") \
    X(FeedGold, "feedGold.mp3") \
    X(JumpWater, "jumpWater.mp3") \
    X(SaveFail, "saveFail.mp3") \
    X(SaveWater, "saveWater.mp3") \
    X(Warning, "Warning.mp3") \
    X(Bomb, "bomb.mp3") \
    X(SeaMonster, "seaMonster.mp3") \
    X(SeaMonsterBombFly, "seaMstBombFly.mp3")
// clang-format on

enum class SoundEffect {
    // Stands before the list and so is 0, which makes Button 1, Bubble 2 and Gold 3.
    None,
// Takes both parts of a row but writes the name and a comma. It is undefined right after use, so
// the short name stays free for others.
#define ENTRY(name, file) name,
    GAME_SOUNDS(ENTRY)
#undef ENTRY
};

// None is what GameSound holds before some music has been chosen.
enum class SoundBackground { None, Music };
