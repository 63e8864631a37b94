#pragma once

// How often this thread has called `new`. It counts where a file of the program includes counting_new.h.
inline thread_local int allocations = 0;
