#pragma once

#include <string>
#include <vector>

// What the guides' arrow or a speech lies on, of all that there is to read in the window on top, or else on the main
// screen. A line for each.
//
//     EXPECT_THAT(CoveredWriting(), IsEmpty());
std::vector<std::string> CoveredWriting();
