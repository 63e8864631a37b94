#pragma once

// How often `new` has been called. One file in the tests of a floor replaces that operator to count here.
inline int allocations = 0;
