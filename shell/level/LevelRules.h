#pragma once

class DailyChItemData;
class GameData;

// What dealing, winning and leaving a level does to the player's records. Nothing here shows or saves anything.

// While the collection event runs, the cards of the deal carry its items. A new deal starts with none collected; one
// that a daily challenge has interrupted gets back what it had.
void joinCollection(GameData* deal);
// On the same screen: the next level, or the same one, which is a day's when one is given.
void dealAgain(GameData* deal, bool isReplay, const DailyChItemData* day);
// True once for a deal whose first try pays shells.
bool takeNewsOfFirstTry(GameData* deal);

// The day whose challenge the deal is; null for any other deal.
DailyChItemData* challengeDay(const GameData* deal);
// Its day has a crown already: there is nothing to try again, and nothing to give up.
bool isCrownedChallenge(const GameData* deal);
// A past day's gold crown is for the first try only.
void spendFirstPlay(const GameData* deal);

// Shells for winning this deal; 0 unless it is the first try and rare fish can be bought.
int firstTryShells(const GameData* deal);
// All that a win pays and feeds. The gold waits for the hub to count it; the deal cannot be resumed afterwards.
void payWonLevel(GameData* deal);
// True once for a crown that the deal has just won.
bool takeNewsOfCrown(const GameData* deal);
