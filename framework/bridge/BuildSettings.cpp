/*
 * Looks a setting up by name in an optional property list, which is kept once it has been read,
 * and falls back to the setting's preset.
 */
#include "framework/bridge/BuildSettings.h"

#include "stage/base/Text.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"

#include <mutex>

using namespace stage;

namespace quorvane {

static Ref<Dictionary> load()
{
    constexpr char name[] = "BuildSettings.plist";
    // Most builds have none.
    for (const std::string& file : { std::string(name), Files::shared().writableFolder() + name }) {
        if (auto settings = Files::shared().exists(file) ? loadPropertyList(file) : nullptr)
            return settings;
    }
    return nullptr;
}

std::string BuildSetting::text() const
{
    static std::mutex lock;
    static Ref<Dictionary> settings;
    // Covers the loading as well as the lookup, since callers may be on different threads. A
    // failed load leaves settings null, so the next call tries again.
    std::lock_guard guard(lock);
    // Java may ask before the game knows its folders.
    if (!settings)
        settings = load();
    auto* text = settings ? settings->get<Text>(name) : nullptr;
    return text ? text->str() : preset;
}

}
