/*
 * Holds one app of an offer wall as a record whose members are saved and restored through Fields.
 * The same list of keys serves both directions.
 */
#pragma once

#include "framework/core/Fields.h"
#include "framework/core/Property.h"
#include "framework/core/Record.h"

namespace quorvane {

// An app that an offer wall pays points for. The texts may be null.
class QVPointWallUnit final : public Record {
    using OptionalText = stage::Ref<stage::Text>;

public:
    // The new object goes to the pool, so whoever wants to keep it must hold it in a Ref.
    static QVPointWallUnit* create() { return stage::pooled(new QVPointWallUnit); }

    PROPERTY(OptionalText, AppID, id);
    PROPERTY(OptionalText, AppBundleID, bundleId);
    PROPERTY(OptionalText, AppUrlScheme, scheme);
    PROPERTY(OptionalText, AppNameEn, name);
    PROPERTY(OptionalText, AppNameZh, chineseName);
    PROPERTY(OptionalText, AppDescriptionEn, description);
    PROPERTY(OptionalText, AppDescriptionZh, chineseDescription);
    PROPERTY(OptionalText, IconUrl, icon);
    PROPERTY(float, Points, points) = 0;

private:
    // The keys are the saved form: renaming one makes older saves lose that value. Without the
    // key, points stays as it was.
    void fields(Fields& f) override
    {
        f("appID", id);
        f("appBundleID", bundleId);
        f("appUrlScheme", scheme);
        f("appNameEn", name);
        f("appNameZh", chineseName);
        f("appDescriptionEn", description);
        f("appDescriptionZh", chineseDescription);
        f("iconUrl", icon);
        f("points", points);
    }
};

}
