/*
 * Wraps a tutorial's configuration in a new run, starting at step 0.
 */
#include "data/tutorial/GuideData.h"

GuideData* GuideData::create(GuideConfig* config)
{
    if (!config)
        return nullptr;
    auto* guide = stage::pooled(new GuideData);
    guide->config = config;
    return guide;
}
