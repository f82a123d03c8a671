#pragma once

#include <functional>

// The player's records have changed: the next save in the background writes them.
void markChanged();
// Saves what has changed, if anything has. The save in the background does not wait any longer for it.
void saveChanges();
// Saves, and counts that as the profile's last save: the one in the background waits for its turn again.
void saveNow();

// Who takes the screen from the game.
enum class Cover { Video, Interstitial, Store };
// Opens an ad or the store; the answer is whether it takes the screen. While it has it nothing is saved, so that what
// has changed is saved before.
bool coverGame(Cover by, const std::function<bool()>& open);
// It has the screen, or is about to take it.
bool isGameCovered();
// It was asked to sell something, and has neither answered nor shown.
bool isStoreAwaited();
// It has gone, or nobody waits for it any longer. If another was opened after it, that still covers the game.
void uncoverGame(Cover by);
// A video shows, perhaps when nobody waits for it any longer. Of one that has already gone this says nothing.
void videoCoversGame();
// The game has the screen again. True when something was opened since the last time, even if nobody waited for it any
// longer: it may have come late, and then the player was not away.
bool returnToGame();
