#pragma once

#include "stage/nodes/Node.h"

#include <functional>
#include <string>
#include <vector>

namespace gallery {

// One screen, popup or widget that can be opened alone. An entry is a few lines in the file of its room:
//   static Entry clock("clock", "the level clock, running", [] { return Clock::create(); });
// What it answers is put on an empty scene of window size, at its own position.
struct Entry {
    Entry(std::string name, std::string about, std::function<stage::Node*()> build);

    std::string name;
    std::string about;
    std::function<stage::Node*()> build;
};

const std::vector<Entry*>& entries();

// The word behind the entry's name, as in `./gallery rig GameEffect/BoxOpen/BoxOpen`; empty without one.
std::string subject();
void setSubject(std::string word);
// The subject as a number.
int number(int otherwise);

}
