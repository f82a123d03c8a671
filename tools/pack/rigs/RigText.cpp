/*
 * Reads a rig file into rigs whose lines are ready to build from. The constructor sorts lines by
 * how they start: a bracket opens a block, any other text at the margin opens a rig, and indented
 * lines belong to whichever was opened last. Lines of a rig go through add(), which fills in words
 * and replaces each "like" by the lines of its block. That happens while reading, so a block must
 * stand above the rigs that use it.
 */
#include "tools/pack/rigs/RigText.h"

#include <algorithm>

namespace pack {

// Stops a block that is like itself from recursing forever: a "like" is followed at depths 0 to 16
// and refused at 17.
static constexpr int DeepestBlock = 16;
static const std::string Like = "like ", Nothing = "-";

// The name is left out, as are the places of the lines, so renaming or moving a rig does not
// change the answer.
std::string RigText::content() const
{
    std::string all = head;
    for (const Line& line : lines)
        all += "\n" + line.text;
    for (const auto& [word, value] : words)
        all += "\n" + word + "=" + value;
    return all;
}

Words wordsOf(const std::string& text)
{
    Words words;
    for (const std::string& part : split(text, " ")) {
        // Only the first "=" divides, so "a=b=c" gives a the value "b=c". When a word comes twice,
        // the later one wins.
        size_t equals = part.find('=');
        words[part.substr(0, equals)] = equals == std::string::npos ? "1" : part.substr(equals + 1);
    }
    return words;
}

RigFile::RigFile(Job& job, const std::string& file)
    : m_job(job)
{
    Block* block = nullptr;
    for (const auto& [line, where] : readLines(job, file).value_or(Lines())) {
        size_t start = line.find_first_not_of(' ');
        if (line[0] == '[') {
            size_t end = std::min(line.find(']'), line.size() - 1);
            // The pointer stays good while more blocks come, as a map does not move its entries.
            block = &m_blocks[line.substr(1, end - 1)];
            block->words = wordsOf(line.substr(end + 1));
        } else if (start == 0) {
            size_t end = std::min(line.find(' '), line.size() - 1);
            m_rigs.push_back({ line.substr(0, end), line.substr(end + 1), where, {}, {} });
            block = nullptr;
        } else if (block) {
            // Kept unfilled, because each rig that takes the block in has words of its own.
            block->lines.push_back({ line.substr(start), where });
        } else if (m_rigs.empty()) {
            job.fail(where + ": a part before the first rig");
        } else {
            add(m_rigs.back(), { line.substr(start), where });
        }
    }
}

// Words that the rig does not know stay for its drawings. Null when one of them says that the line is not wanted.
static std::optional<std::string> filled(const std::string& text, const Words& words)
{
    return fillPlaces(text, [&](const std::string& place) -> std::optional<std::string> {
        std::string value = wordIn(words, place, "{{" + place + "}}");
        if (value == Nothing)
            return std::nullopt;
        // Brackets around a value are dropped: "(3,4)" goes in as "3,4".
        return value.starts_with('(') ? value.substr(1, value.size() - 2) : value;
    });
}

void RigFile::add(RigText& rig, const Line& line, int depth)
{
    // Filled before the look for "like", so a word can choose the block, or drop the whole "like"
    // with "-".
    auto text = filled(line.text, rig.words);
    if (!text)
        return;
    if (!text->starts_with(Like))
        return rig.lines.push_back({ *text, line.where });

    // In "like wing size=2" the name runs from 5 to 9 and the rest is " size=2". Without a space
    // the name runs to the end.
    size_t end = std::min(text->find(' ', Like.size()), text->size());
    std::string name = text->substr(Like.size(), end - Like.size());
    auto block = m_blocks.find(name);
    if (block == m_blocks.end() || depth > DeepestBlock) {
        m_job.fail(line.where
            + (depth > DeepestBlock ? ": [" + name + "] is like itself" : ": no block [" + name + "] above"));
        return;
    }
    // These replace what the rig had and stay for its later lines.
    for (const auto& [word, value] : wordsOf(text->substr(end)))
        rig.words[word] = value;
    // insert() leaves words that are there already, so the block only fills gaps. With size=2
    // after "like" and size=3 at the block, size stays 2.
    rig.words.insert(block->second.words.begin(), block->second.words.end());
    for (const Line& inner : block->second.lines)
        add(rig, inner, depth + 1);
}

}
