#pragma once

#include "framework/core/Fields.h"
#include "framework/core/Property.h"
#include "framework/core/Record.h"

// A level that was played, so that it is not chosen again soon.
class LevelIndexData final : public quorvane::Record {
public:
    static LevelIndexData* create() { return stage::pooled(new LevelIndexData); }

    PROPERTY(int, LevelID, level) = 0;

private:
    void fields(quorvane::Fields& f) override { f("LevelID", level, 0); }
};
