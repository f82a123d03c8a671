#pragma once

#include <cstdlib>

// Every allocation of the program passes here; one file of a benchmark program includes this.
inline thread_local long s_allocations = 0;
extern "C" void* __libc_malloc(size_t size);
extern "C" void* malloc(size_t size) noexcept
{
    ++s_allocations;
    return __libc_malloc(size);
}

// Those of this thread so far.
inline long allocations() { return s_allocations; }
