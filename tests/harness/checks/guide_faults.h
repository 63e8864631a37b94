#pragma once

#include <string>
#include <vector>

// What a player would find wrong with the guides' arrow and speech, a line for each:
//
//  - they lie on something that there is to read in the window on top, or else on the main screen
//  - the edge of the screen cuts the arrow
//  - the arrow invites a tap on the wrong thing: its tip is on nothing that can be pressed, or its body on
//    something else
std::vector<std::string> GuideFaults();
