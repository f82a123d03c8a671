/*
 * Finds the Thai letters that carry marks and swaps each such group for a single private sign.
 * Both public functions cut the texts with the same helper, and a group's sign is its index in the
 * sorted list, so fonts and texts agree as long as both start from the same texts. Once the signs
 * are in, no groups are left to find, so the list has to be fetched before the texts are joined.
 */
#include "tools/pack/fonts/Clusters.h"

#include "stage/base/Text.h"

#include <algorithm>

namespace pack {

bool isForLabels(const std::string& table) { return table == "GameText" || table == "GuideText"; }

static bool isThaiMark(char32_t letter)
{
    return letter == 0xe31 || (letter >= 0xe33 && letter <= 0xe3a) || (letter >= 0xe47 && letter <= 0xe4e);
}

// Calls `take` with each letter and the marks on it.
template <class Take> static void eachCluster(const std::string& text, Take take)
{
    std::u32string all = stage::toCodepoints(text);
    for (size_t i = 0, end; i < all.size(); i = end) {
        // The first letter is taken whatever it is, even a mark at the start of a text, so each
        // round moves on by at least one.
        for (end = i + 1; end < all.size() && isThaiMark(all[end]);)
            end++;
        take(all.substr(i, end - i));
    }
}

std::vector<std::u32string> clusters(const Texts& texts)
{
    std::vector<std::u32string> found;
    for (const auto& [table, ids] : texts)
        for (const auto& [id, text] : ids)
            if (isForLabels(table))
                eachCluster(text, [&](const std::u32string& cluster) {
                    if (cluster.size() > 1)
                        found.push_back(cluster);
                });
    // The position in this list becomes the sign, so it must be sorted and free of duplicates; the
    // binary search in joinClusters needs that too.
    std::ranges::sort(found);
    found.erase(std::unique(found.begin(), found.end()), found.end());
    return found;
}

void joinClusters(Texts& texts)
{
    std::vector<std::u32string> signs = clusters(texts);
    for (auto& [table, ids] : texts) {
        for (auto& [id, text] : ids) {
            if (!isForLabels(table) || signs.empty())
                continue;
            std::string joined;
            eachCluster(text, [&](const std::u32string& cluster) {
                // The list was made from these very texts before the first change, so the search
                // meets the cluster itself. The third one in the list becomes 0xe002.
                stage::appendUtf8(joined,
                    cluster.size() == 1
                        ? cluster[0]
                        : FirstCluster + char32_t(std::ranges::lower_bound(signs, cluster) - signs.begin()));
            });
            text = joined;
        }
    }
}

}
