#pragma once

#include <malloc.h>

#include <cstddef>

#if __has_feature(address_sanitizer)
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();
#endif

// The bytes that the program has taken and not given back.
inline std::size_t UsedMemory() {
#if __has_feature(address_sanitizer)
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks;
#endif
}
