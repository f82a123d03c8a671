#pragma once

#include <string_view>

namespace quorvane {

// The ranks of the ad networks, as an older configuration wrote them. The lists of ad units have taken their place.
struct QVInterstitialAdPriority {
    int admob = 0;
    int facebook = 0;

    // "1-3_2-1": the network's number and its rank.
    explicit QVInterstitialAdPriority(std::string_view priorities);
};

struct QVVideoAdPriority {
    struct Network {
        int priority = 0;
        int playTimes = 0;
        bool isEnabled = true;
    };
    Network admob;
    Network facebook;
    Network vungle;
    Network unity;

    // "5-1-3_6-2-1": the network's number, its rank and how often it plays; "2-0_7-1": its number and whether it plays.
    QVVideoAdPriority(std::string_view priorities, std::string_view enabled);

private:
    Network* find(int platform);
};

}
