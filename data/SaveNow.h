#pragma once

#include <functional>

// The player's records have changed: the next save in the background writes them.
void markChanged();
// Saves what has changed, if anything has. The save in the background does not wait any longer for it.
void saveChanges();
// Saves, and counts that as the profile's last save: the one in the background waits for its turn again.
void saveNow();
// Opens an ad or the store; the answer is whether it takes the screen. While it has it nothing is saved, so that what
// has changed is saved before.
bool coverGame(const std::function<bool()>& open);
// The ad or the store has gone, or has never come: for whoever hears its answer while the game runs.
void uncoverGame();
