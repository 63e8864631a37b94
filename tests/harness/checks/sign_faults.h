#pragma once

#include <string>
#include <vector>

// The signs of the island that can be read in part only, a line for each: the edge of the screen cuts them, a picture
// on the screen lies over them, or another sign does. What follows an animal does not count, and nothing does while a
// window hides the island. The view has to be at rest for half a second.
std::vector<std::string> SignFaults();
