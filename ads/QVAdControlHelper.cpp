/*
 * Keeps two lists of ad units for each kind of ad and chooses between them by the player's
 * country. The custom lists are read from the game configuration on first use, the others are
 * filled by updateAllAdsRemoteConfig. Each list remembers its own step between requests, and
 * next() moves it on after a failed load.
 */
#include "ads/QVAdControlHelper.h"

#include "data/GameConfig.h"
#include "framework/bridge/BuildSettings.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/core/QVDictionaryUtil.h"
#include "framework/core/QVStringUtil.h"

#include <algorithm>

using namespace stage;

namespace quorvane {

// The check for an empty list must come first, since std::clamp is undefined for the range 0 to
// -1.
const QVAdConfig* QVAdUnits::at(int index) const
{
    return isEmpty() ? nullptr : &m_units[size_t(std::clamp(index, 0, count() - 1))];
}

// The step may reach count(), where at() still answers the last unit. With two units, failures
// lead from step 0 to 1 and then to 2, which tries the second unit again; the third failure sets 0
// and answers false. An empty list answers false at once.
bool QVAdUnits::next()
{
    bool more = m_step < count();
    m_step = more ? m_step + 1 : 0;
    return more;
}

QVAdControlHelper* QVAdControlHelper::sharedAdControlHelper()
{
    static auto* shared = new QVAdControlHelper;
    return shared;
}

// The preset is a reference, so its text is read only when a list is being filled.
struct AdLists {
    const char* configured;
    const char* remote;
    const BuildSetting& preset;
};

// By kind.
static constexpr AdLists Lists[] = {
    { "Banner", "Admob_Banner_AdsIds", kAdmobDefaultBannerID },
    { "Interstitial", "Admob_Interstitial_AdsIds", kAdmobDefaultInterstitialID },
    { "RewardVideo", "Admob_Reward_AdsIds", kAdmobDefaultVideoID },
};

// A unit without an id keeps its place with an empty one, for which QVAdController sends no
// request.
static std::vector<QVAdConfig> configured(const char* list)
{
    std::vector<QVAdConfig> units;
    auto* table = gameConfig()->getAdConfigDic();
    for (auto& unit : each<Dictionary>(table ? table->get<Array>(list) : nullptr)) {
        auto* id = unit->get("adUnitID") ? QVDictionaryUtil::tryToGetStringValue(unit, "adUnitID") : nullptr;
        units.push_back({ QVDictionaryUtil::tryToGetIntValue(unit, "AdPlatform"), id ? id->str() : "" });
    }
    return units;
}

QVAdUnits& QVAdControlHelper::units(QVAdKind kind, bool custom)
{
    // Failure reports pass custom themselves, so a late one moves the list it belongs to, whatever
    // the country is by then.
    if (!custom)
        return m_admob[int(kind)];
    // Whoever asks before the configuration has been read finds them later.
    auto& units = m_custom[int(kind)];
    if (units.isEmpty())
        units.set(configured(Lists[int(kind)].configured));
    return units;
}

void QVAdControlHelper::updateAllAdsRemoteConfig()
{
    if (checkCustomAdAvailable())
        return;
    for (int kind = 0; kind < Kinds; ++kind) {
        // A filled list is left alone, so a second call does not exchange units under a step
        // already reached.
        if (!m_admob[kind].isEmpty())
            continue;
        std::string ids = QVFirebaseHelper::firebaseGetStringRemoteCfgForKey(Lists[kind].remote);
        std::vector<QVAdConfig> units;
        // Empty pieces are dropped: "a,,b" gives two units, both with platform 0.
        for (auto& id : QVStringUtil::split(ids.empty() ? Lists[kind].preset.text() : ids, ",")) {
            if (!id.empty())
                units.push_back({ 0, id });
        }
        m_admob[kind].set(units);
    }
}

}
