#pragma once

#include "stage/base/Object.h"

namespace quorvane {

class QVCoder;

// Anything that is saved: it writes its fields under keys and reads them back. Most records derive from Record, which
// needs them listed only once.
class QVCoding : public stage::Object {
public:
    virtual void encodeWithCoder(QVCoder* coder) = 0;
    virtual void initWithCoder(QVCoder* coder) = 0;
};

}
