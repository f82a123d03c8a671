#pragma once

#include "data/Ids.h"
#include "data/tutorial/GuideConfig.h"

// A tutorial that is running.
class GuideData final : public stage::Object {
public:
    // Null without a configuration.
    static GuideData* create(GuideConfig* config) { return config ? stage::pooled(new GuideData(config)) : nullptr; }

    GuideID getGuideID() const { return config->getGuideID(); }
    GuideConfig* getGuideConfig() const { return config; }
    // Null past the last step.
    GuideStepConfig* getCurGuideStepConfig() const { return getCurGuideStepConfigForIndex(step); }
    GuideStepConfig* getCurGuideStepConfigForIndex(int index) const
    {
        return config->getGuideStepConfigForIndex(index);
    }
    // Goes on to it.
    GuideStepConfig* getNextStepGuideStepConfig() { return getCurGuideStepConfigForIndex(++step); }

    // What the tutorial presents, if anything.
    PROPERTY(FishID, EventsFishID, fish) = 0;
    PROPERTY(DecorationsID, MapEventsDecoID, decoration) = 0;

private:
    explicit GuideData(GuideConfig* config)
        : config(config)
    { }

    stage::Ref<GuideConfig> config;
    int step = 0;
};
