/*
 * Reads one tutorial from its configuration row: its id and the list of its steps, which a running
 * GuideData walks through by index, counting from 0.
 */
#pragma once

#include "data/tutorial/GuideStepConfig.h"

using GuideID = int;

// A tutorial with its steps in order.
class GuideConfig final : public ConfigRow<GuideConfig> {
public:
    using Steps = std::vector<stage::Ref<GuideStepConfig>>;

    using ConfigRow::ConfigRow;
    static GuideConfig* create(const stage::Dictionary* row) { return build(row); }

    const Steps& getSteps() const { return steps; }
    // Null past the end.
    GuideStepConfig* getGuideStepConfigForIndex(int index) const { return stage::itemAt(steps, index); }

    READ_PROPERTY(GuideID, GuideID, id) = number("GuideID");

private:
    // Built once with the object, in the order of the row's list.
    Steps steps = rows<GuideStepConfig>("Steps");
};
