// Makes and checks the deals of content/levels. They are committed, so no build ever searches for them.

#include "tools/deals/Player.h"
#include "tools/deals/Solver.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <fstream>
#include <functional>
#include <map>
#include <regex>
#include <set>
#include <thread>

using namespace deals;

namespace {

// How easy each level should be: the share of games that a casual player wins.
//
// The first 50 levels of a kind are played in order, and the first 28 are easy. After the 50th the game picks one
// archive per run and deals from anywhere in it, so every later archive covers the same range as the first. Every fifth
// level is a rest.
struct Slope {
    double gentle, middling, hard;

    double at(int level, int archiveStart, int archiveEnd) const
    {
        // Falls evenly from almost 1 to `gentle` at level 28. With 0.92, level 14 gets 1 - 0.08 *
        // 14 / 28 = 0.96.
        if (level <= 28)
            return 1 - (1 - gentle) * level / 28;
        if (level % 5 == 0)
            return gentle;
        // Goes on down towards `middling`: with 0.92 and 0.75, level 39 is halfway and gets 0.835.
        if (level <= 50)
            return gentle - (gentle - middling) * (level - 28) / 22;
        // Starts at `middling` on the first level of an archive and falls towards `hard` at its
        // end, so an archive needs more than one level.
        return middling - (middling - hard) * (level - archiveStart) / (archiveEnd - archiveStart);
    }
};

double easeAmong(std::initializer_list<int> archiveEnds, int level, Slope slope)
{
    int start = 51;
    // Finds the archive that holds the level. Levels up to 50 stop at the first end, and
    // Slope::at() answers them without looking at the start. Level 301 of drawOne() lies in the
    // archive from 301 to 600 and so begins at 0.75 again.
    for (int end : archiveEnds) {
        if (level <= end)
            return slope.at(level, start, end);
        start = end + 1;
    }
    return slope.hard;
}

double drawOne(int level) { return easeAmong({ 300, 600, 900, 1200, 1565 }, level, { 0.92, 0.75, 0.45 }); }
double drawThree(int level) { return easeAmong({ 250, 500, 760 }, level, { 0.70, 0.50, 0.20 }); }

// The days repeat every 53 weeks and the first is a Friday: gentle on Mondays, hardest on Sundays.
double daily(int day) { return 0.85 - 0.07 * ((day + 3) % 7); }

// The ids of a kind run from `firstId` to `firstId + count - 1`, in the order of the levels, and
// `wishedEase` counts levels from 1. make() uses up one winnable deal for each level, so `seeds`
// has to yield at least `count` of them.
struct Kind {
    const char* file;
    const char* about;
    Rule rule;
    int firstId, count;
    double (*wishedEase)(int level);
    uint64_t firstSeed;
    int seeds;
};

// Neither the id ranges nor the seed ranges may overlap: take() finds the kind by the id, and
// check() refuses a deal that occurs twice, even in different files.
const Kind Kinds[] = {
    { "drawone.txt", "Levels that turn one card of the stock at a time.", Rule::DrawOne, 1, 1565, drawOne, 1000000,
        8000 },
    { "drawthree.txt", "Levels that turn three cards of the stock at a time.", Rule::DrawThree, 10001, 760, drawThree,
        2000000, 12000 },
    { "daily.txt", "A deal for each day of 53 weeks, counted from 1 January 2021; they turn one card at a time.",
        Rule::DrawOne, 20001, 371, daily, 3000000, 2500 },
};

// Runs `work` once for each index below `count`, in no fixed order and on up to three threads at a
// time. The work must therefore write just to its own slot or to something atomic.
void inThreeThreads(size_t count, const std::function<void(size_t)>& work)
{
    std::atomic<size_t> next = 0;
    auto run = [&] {
        for (size_t i; (i = next++) < count;)
            work(i);
    };
    // The calling thread is the third worker. Both others are joined when they go out of scope, so
    // the results are complete on return.
    std::jthread second(run), third(run);
    run();
}

std::multimap<double, Deal> winnable(const Kind& kind)
{
    std::vector<Deal> all(kind.seeds);
    std::vector<double> eases(kind.seeds);
    inThreeThreads(all.size(), [&](size_t i) {
        all[i] = shuffled(kind.firstSeed + i);
        // Only a deal that the solver wins is worth the playing that ease() takes; -1 marks the
        // others, as a real share is not below 0. A new Solver for each deal keeps the threads
        // from sharing its memory of positions.
        eases[i] = Solver().solve(all[i], kind.rule) ? ease(all[i], kind.rule) : -1;
    });
    std::multimap<double, Deal> byEase;
    // Filled in the order of the seeds after the threads are done, so deals of equal ease keep
    // that order and the files do not depend on timing.
    for (size_t i = 0; i < all.size(); ++i) {
        if (eases[i] >= 0)
            byEase.emplace(eases[i], all[i]);
    }
    return byEase;
}

bool make(const Kind& kind, const std::string& folder)
{
    auto left = winnable(kind);
    printf("%s: %zu of %d deals can be won\n", kind.file, left.size(), kind.seeds);

    std::ofstream out(folder + "/" + kind.file);
    out << "# " << kind.about
        << "\n# The id, the seven piles and the stock, bottom card first; the stock deals from its end.\n";
    for (int level = 1; level <= kind.count; ++level) {
        double wish = kind.wishedEase(level);
        // The first deal at least as easy as wished; the one before it is harder. For a wish of
        // 0.75 between 0.74 and 0.77 the step back takes 0.74, and at equal distance the easier
        // one stays.
        auto best = left.lower_bound(wish);
        if (best == left.end() || (best != left.begin() && best->first - wish > wish - std::prev(best)->first))
            --best;
        best->second.id = kind.firstId + level - 1;
        out << toLine(best->second) << '\n';
        // Taken out so that no later level gets the same deal. Earlier levels thus have the wider
        // choice.
        left.erase(best);
    }
    // Flushing first brings a failed write to light, and a file that could not be opened fails
    // here too.
    return bool(out.flush());
}

void printCurve(const Kind& kind, const std::vector<double>& eases)
{
    printf("%s: share of games a casual player wins\n", kind.file);
    for (size_t from = 0; from < eases.size(); from += 25) {
        // The last row may be shorter: 1565 levels make 62 rows of 25 and one of 15.
        auto begin = eases.begin() + from, end = eases.begin() + std::min(from + 25, eases.size());
        double sum = 0;
        for (auto e = begin; e != end; ++e)
            sum += *e;
        printf("%6d  %3.0f %%  (%3.0f to %3.0f)\n", kind.firstId + int(from), 100 * sum / double(end - begin),
            100 * *std::min_element(begin, end), 100 * *std::max_element(begin, end));
    }
}

// Proves every deal again and shows how hard they are.
bool check(const Kind& kind, const std::string& folder, std::set<decltype(Deal::piles)>& known)
{
    std::ifstream in(folder + "/" + kind.file);
    std::string fault, text(std::istreambuf_iterator<char>(in), {});
    std::vector<Deal> all = readDeals(text, fault);
    // Stops here because the later steps take the id a deal should have from its place in the
    // file.
    if (int(all.size()) != kind.count) {
        fprintf(stderr, "%s:%s: %zu deals instead of %d\n", kind.file, fault.c_str(), all.size(), kind.count);
        return false;
    }
    std::vector<double> eases(all.size());
    std::atomic<bool> good = true;
    inThreeThreads(all.size(), [&](size_t i) {
        const Deal& deal = all[i];
        // An unsound deal is neither played nor solved; it goes straight to the message, and its
        // ease stays 0 in the curve.
        bool isSound = deal.isComplete() && deal.id == kind.firstId + int(i);
        if (isSound)
            eases[i] = ease(deal, kind.rule);
        if (isSound && Solver().solve(deal, kind.rule))
            return;
        fprintf(stderr, "%s: deal %d is out of order, incomplete or cannot be won\n", kind.file, deal.id);
        good = false;
    });
    // Done after the threads, as the set has no lock. It compares the piles without the id, and
    // main() hands the same set to each kind, so repeats across files are found as well.
    for (const Deal& deal : all) {
        if (!known.insert(deal.piles).second) {
            fprintf(stderr, "%s: deal %d repeats another\n", kind.file, deal.id);
            good = false;
        }
    }

    printCurve(kind, eases);
    return good;
}

}

// What the level editor has saved: the id, and the piles as "suit_number" with commas between.
static std::optional<Deal> readEdited(const std::string& file)
{
    std::ifstream in(file);
    std::string text(std::istreambuf_iterator<char>(in), {});
    std::smatch found;
    if (!std::regex_search(text, found, std::regex(R"(LevelID</key>\s*<string>(\d{1,6})<)")))
        return std::nullopt;
    Deal deal;
    deal.id = std::stoi(found[1]);
    // The third group catches a "<" right behind a card, which is where the text of a pile ends.
    std::regex card(R"(([1-4])_(\d{1,2})(<?))");
    size_t pile = 0;
    for (std::sregex_iterator each(text.begin(), text.end(), card), end; each != end && pile < deal.piles.size();
         ++each) {
        // Suits and numbers count from 1 in the file and from 0 in a Card: "3_12" becomes 2 * 13 +
        // 11 = 37.
        deal.piles[pile].push_back(Card((std::stoi((*each)[1]) - 1) * 13 + std::stoi((*each)[2]) - 1));
        // Adds 1 after the last card of a pile and 0 otherwise.
        pile += (*each)[3].length();
    }
    return deal.isComplete() ? std::optional(deal) : std::nullopt;
}

// Puts it in the place of the deal with its id, if it can be won.
static bool take(const std::string& folder, const std::string& file)
{
    auto deal = readEdited(file);
    for (const Kind& kind : Kinds) {
        // Skips the kinds whose ids do not include this one. A file that gave no deal skips them
        // all and ends at the message below.
        if (!deal || deal->id < kind.firstId || deal->id >= kind.firstId + kind.count
            || !Solver().solve(*deal, kind.rule))
            continue;
        // Read to the end before it is opened for writing, which empties it.
        std::ifstream in(folder + "/" + kind.file);
        std::string text;
        // The space keeps id 12 from matching the line of 123.
        for (std::string line; std::getline(in, line);)
            text += (line.starts_with(std::to_string(deal->id) + " ") ? toLine(*deal) : line) + "\n";
        // No text means that nothing could be read, and then nothing is written either.
        if (!text.empty() && (std::ofstream(folder + "/" + kind.file) << text).flush())
            return true;
    }
    fprintf(stderr, "%s: not taken; it has to be a complete deal of the game that can be won\n", file.c_str());
    return false;
}

int main(int count, char** words)
{
    std::string task = count >= 3 ? words[1] : "";
    // `&=` does not cut the work short: after a failure the remaining kinds or files still get
    // their turn, and the exit code reports it at the end.
    bool good = true;
    std::set<decltype(Deal::piles)> known;
    if (task == "make")
        for (const Kind& kind : Kinds)
            good &= make(kind, words[2]);
    else if (task == "check")
        for (const Kind& kind : Kinds)
            good &= check(kind, words[2], known);
    else if (task == "take")
        for (int file = 3; file < count; ++file)
            good &= take(words[2], words[file]);
    else {
        fprintf(stderr, "usage: deals make|check content/levels\n       deals take content/levels EDITED.plist...\n");
        return 2;
    }
    return good ? 0 : 1;
}
