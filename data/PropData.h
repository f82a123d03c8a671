#pragma once

#include "framework/core/EncryptValue.h"
#include "framework/core/Property.h"

#include <algorithm>

enum PropID : int { UndoProp = 1, HintProp, UnusedProp, MagicStickProp };

// How many uses of one tool of the card table are left. Every run starts with three.
class PropData final : public stage::Object {
public:
    explicit PropData(PropID id)
        : id(id)
    { }

    int getPropNumber() const { return count; }
    void addPropNumber(int change) { count = std::max(count + change, 0); }

    READ_PROPERTY(PropID, PropID, id);

private:
    EncryptValue<int> count = 3;
};
