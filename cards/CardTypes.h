#pragma once

#include <array>

// The card game's vocabulary. The numbers are what saves and level records hold.

using CardSuitTypes = int;
inline constexpr CardSuitTypes Clubs = 1, Hearts = 2, Spades = 3, Diamonds = 4;

using CardNumTypes = int;
inline constexpr CardNumTypes Ace = 1, Jack = 11, Queen = 12, King = 13;

constexpr bool isRed(CardSuitTypes suit) { return suit == Hearts || suit == Diamonds; }
// 1 (ace of clubs) to 52 (king of diamonds).
constexpr int cardIndex(CardSuitTypes suit, CardNumTypes number) { return (suit - 1) * 13 + number; }

// A pile of the deal. The table piles are counted from the left.
using CardStackIndex = int;
inline constexpr CardStackIndex NoStack = -1, DeckStack = 11, DiscardStack = 12;
inline constexpr std::array<CardStackIndex, 7> TableStacks { 0, 1, 2, 3, 4, 5, 6 };
inline constexpr std::array<CardStackIndex, 4> SuitStacks { 7, 8, 9, 10 };
// All from which a card can go to the suits.
inline constexpr std::array<CardStackIndex, 9> TableThenStock { 0, 1, 2, 3, 4, 5, 6, DeckStack, DiscardStack };

constexpr bool isTableStack(CardStackIndex stack) { return stack >= 0 && stack <= 6; }
constexpr bool isSuitStack(CardStackIndex stack) { return stack >= 7 && stack <= 10; }

// What a card is doing on the table, in order: everything above Selected is in flight.
enum class CardStatus { Idle, Dealing, Turning, Selected, Moving = 5 };

enum class CardCollectionStatus { None, Carried, Collected };

// The kind of item that cards carry while the collection event runs.
using CollectionID = int;
inline constexpr CollectionID NoCollection = 0, Starfish = 1, Octopus = 2;

enum class LevelType { DrawOne = 1, DrawThree, DailyChallenge };

// In order: everything above Playing takes no more moves from the player.
enum class GameStatus { New = 1, Playing, Finishing, Won, GivenUp };
