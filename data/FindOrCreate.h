#pragma once

#include "stage/base/Dictionary.h"

// The record under an id, made when it is missing and allowed to exist.
template <class T> T* findOrCreate(const stage::Ref<stage::Dictionary>& records, int id, bool allowed = true)
{
    T* record = records->get<T>(id);
    if (!record && allowed)
        records->set(id, record = T::create(id));
    return record;
}
