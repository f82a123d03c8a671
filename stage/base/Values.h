#pragma once

#include "stage/base/Object.h"

namespace stage {

// Numbers as objects. The four are separate classes, and none passes for another.
template <class T> class Value final : public Object {
public:
    static Value* create(T value) { return pooled(new Value(value)); }
    explicit Value(T value)
        : m_value(value)
    { }
    T get() const { return m_value; }

private:
    T m_value;
};

using IntValue = Value<int>;
using FloatValue = Value<float>;
using DoubleValue = Value<double>;
using BoolValue = Value<bool>;

}
