/*
 * Reads ranks and switches of ad networks from short texts. items() cuts a text into groups of up
 * to three numbers, and the constructors assign these to the networks they know, skipping other
 * numbers.
 */
#include "ads/QVAdPriority.h"

#include "framework/core/QVStringUtil.h"

#include <array>
#include <cstdlib>

namespace quorvane {

// The numbers of an item; those that it lacks are 0.
using Item = std::array<int, 3>;

// "5-1-3_6-2" becomes {5, 1, 3} and {6, 2, 0}.
static std::vector<Item> items(std::string_view text)
{
    std::vector<Item> found;
    for (const auto& item : QVStringUtil::split(text, "_")) {
        Item numbers {};
        size_t count = 0;
        for (const auto& piece : QVStringUtil::split(item, "-")) {
            // An empty piece takes no place, so "5--3" is read as {5, 3, 0}. Numbers after the
            // third are dropped, and atoi makes 0 of a piece that does not start with a number.
            if (!piece.empty() && count < numbers.size())
                numbers[count++] = std::atoi(piece.c_str());
        }
        if (count)
            found.push_back(numbers);
    }
    return found;
}

QVInterstitialAdPriority::QVInterstitialAdPriority(std::string_view priorities)
{
    // When a platform occurs twice, the later item wins.
    for (auto [platform, priority, unused] : items(priorities)) {
        if (platform == 1)
            admob = priority;
        else if (platform == 2)
            facebook = priority;
    }
}

QVVideoAdPriority::QVVideoAdPriority(std::string_view priorities, std::string_view enabled)
{
    for (auto [platform, priority, playTimes] : items(priorities)) {
        if (auto* network = find(platform)) {
            network->priority = priority;
            network->playTimes = playTimes;
        }
    }
    for (auto [platform, isEnabled, unused] : items(enabled)) {
        // Items can only switch off. "2-0_7-1" turns vungle off and leaves unity as it was; a bare
        // "2" also turns vungle off, because its missing number is 0.
        if (auto* network = find(platform); network && !isEnabled)
            network->isEnabled = false;
    }
}

// Points into this object; null for a number without a network here, which the callers skip.
QVVideoAdPriority::Network* QVVideoAdPriority::find(int platform)
{
    return platform == 2 ? &vungle
        : platform == 5  ? &admob
        : platform == 6  ? &facebook
        : platform == 7  ? &unity
                         : nullptr;
}

}
