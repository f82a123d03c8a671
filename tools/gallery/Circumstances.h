/*
 * Declares the words that may follow any subject, their help text and the two functions that act
 * on them.
 */
#pragma once

#include "stage/nodes/Node.h"

#include <string>

namespace gallery {

inline constexpr char CircumstancesHelp[] = "  behind any SUBJECT, as in FrogLayer:0+offline+video\n"
                                            "    +video               the button of a video is pressed\n"
                                            "    +offline             no video loads, in the whole run\n"
                                            "    +dear                the store has long local prices\n"
                                            "    +hours=N             the clock stands so many hours later\n";

// Only answers whether the subject holds "+offline"; bringAbout does nothing about that word, so
// the caller has to act on it.
bool isOffline(const std::string& subject);
// For an entry that has just been built on this scene.
void bringAbout(const std::string& subject, stage::Node* scene);

}
