#pragma once

#include "stage/base/Object.h"

namespace quorvane {

// The null of JSON and of coded data. Every one is an instance of its own: ask for the class.
class QVNull final : public stage::Object {
public:
    static QVNull* create() { return stage::pooled(new QVNull); }
};

}
