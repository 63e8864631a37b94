#pragma once

// How often this thread has called `new`. One file of a program replaces that operator to count here.
inline thread_local int allocations = 0;
