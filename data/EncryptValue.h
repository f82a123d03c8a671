#pragma once

#include "stage/base/Object.h"
#include "stage/base/Random.h"

// A counter that memory holds masked, with a new mask at every write. Records embed it by value and save the plain
// number.
template <class T> class EncryptValue : public stage::Object {
public:
    using Plain = T;

    EncryptValue() = default;
    EncryptValue(T value) { *this = value; }

    operator T() const { return m_masked ^ m_mask; }
    EncryptValue& operator=(T value)
    {
        m_mask = stage::randomNumber();
        m_masked = value ^ m_mask;
        return *this;
    }
    EncryptValue& operator+=(T change) { return *this = *this + change; }

private:
    T m_masked = 0;
    T m_mask = 0;
};
