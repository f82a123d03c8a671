#pragma once

#include <map>
#include <string>

namespace desktop {

// The app's Java side: a sandbox in a Java machine of this process, which answers whatever the game asks of a phone.
// The settings go before those of java/sandbox.properties. False without a JDK: then the game goes on with the answers
// that it has itself. Its own files go into the player's folder. Once in a process.
bool startJava(const std::string& folder, const std::map<std::string, std::string>& settings);

// Before each frame: what has happened there reaches the game. It rests while its window is minimised, and while an ad
// or the store is in front of it.
void pumpJava(bool isMinimised = false);

}
