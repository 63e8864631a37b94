#pragma once

#include <string>
#include <vector>

// The signs of the island that can be read in part only, a line for each: the edge of the screen cuts them, a canvas
// that takes the finger lies over them, or another sign does. What follows an animal does not count. The view has to be
// at rest for half a second.
std::vector<std::string> SignFaults();
