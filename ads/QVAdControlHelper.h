#pragma once

#include "framework/core/Property.h"

#include <string>
#include <vector>

namespace quorvane {

// An ad unit: a network's number and the unit's id there.
struct QVAdConfig {
    int platform = 0;
    std::string unitId;
};

// Units in the order in which they are tried: one that fails to load is followed by the next.
class QVAdUnits {
public:
    bool isEmpty() const { return m_units.empty(); }
    void set(std::vector<QVAdConfig> units) { m_units = std::move(units); }

    int count() const { return int(m_units.size()); }
    // The nearest one for an index beyond the list; null without any.
    const QVAdConfig* at(int index) const;

    // Whose turn it is. The last one gets a second chance.
    void setStepIndex(int step) { m_step = step; }
    const QVAdConfig* current() const { return at(m_step); }
    // After a failure. False when all have failed: the next request starts with the first again.
    bool next();

private:
    std::vector<QVAdConfig> m_units;
    int m_step = 0;
};

enum class QVAdKind { Banner, Interstitial, RewardVideo };

// Which ad units are asked for: in countries of type 2 those of the configuration, elsewhere those that the remote
// configuration names.
class QVAdControlHelper {
public:
    static QVAdControlHelper* sharedAdControlHelper();

    bool checkCustomAdAvailable() const { return country == 2; }
    QVAdUnits& units(QVAdKind kind, bool custom);
    // In the player's country.
    QVAdUnits& units(QVAdKind kind) { return units(kind, checkCustomAdAvailable()); }
    // Once in a run. A list that the remote configuration lacks holds the build's own unit.
    void updateAllAdsRemoteConfig();

    PROPERTY(int, UserCountryType, country) = 1;
    // A banner has been loaded that the Java side may show again.
    PROPERTY(bool, IsCanUseLastBanner, reusesBanner) = false;
    PROPERTY(bool, IsCanUseLastAdmobBanner, reusesAdmobBanner) = false;

private:
    static constexpr int Kinds = 3;
    QVAdUnits m_custom[Kinds];
    QVAdUnits m_admob[Kinds];
};

}
