#include "framework/bridge/BuildSettings.h"

#include "stage/base/Text.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"

using namespace stage;

namespace quorvane {

static Ref<Dictionary> load()
{
    constexpr char name[] = "BuildSettings.plist";
    auto settings = loadPropertyList(name);
    return settings ? settings : loadPropertyList(Files::shared().writableFolder() + name);
}

std::string BuildSetting::text() const
{
    static const Ref<Dictionary> settings = load();
    auto* text = settings ? settings->get<Text>(name) : nullptr;
    return text ? text->str() : preset;
}

}
