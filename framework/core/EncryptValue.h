#pragma once

#include "stage/base/Random.h"

// A counter that is kept masked in memory, with a fresh mask at every write. Saves hold the plain number.
template <class T> class EncryptValue {
public:
    using Plain = T;

    EncryptValue(T value = 0) { *this = value; }
    EncryptValue& operator=(T value)
    {
        m_mask = T(stage::randomNumber());
        m_masked = value ^ m_mask;
        return *this;
    }
    operator T() const { return m_masked ^ m_mask; }

private:
    T m_masked;
    T m_mask;
};
