#pragma once

#include "tools/pack/Words.h"

namespace pack {

// One rig with all its lines: blocks taken in, words put into their places.
struct RigText {
    std::string name;
    std::string head; // the first line after the name
    std::string where;
    Lines lines;
    Words words; // given with "like"; its drawings know them too

    // All that the rig says, wherever it stands.
    std::string content() const;
};

// "add pivot=3,4" gives { add: 1, pivot: 3,4 }.
Words wordsOf(const std::string& text);

// A file of content/rigs/: its rigs, and the blocks that they are like.
class RigFile {
public:
    RigFile(Job& job, const std::string& file);

    const std::vector<RigText>& rigs() const { return m_rigs; }

    // Adds a line to a rig; for "like NAME", the lines of that block.
    void add(RigText& rig, const Line& line, int depth = 0);

private:
    struct Block {
        Words words; // for rigs that do not say them
        Lines lines;
    };

    Job& m_job;
    std::map<std::string, Block> m_blocks;
    std::vector<RigText> m_rigs;
};

}
