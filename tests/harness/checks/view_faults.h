#pragma once

#include "engine/scene/scene_object.h"

#include <string>
#include <vector>

// What a player would find wrong with what is shown on and below an object, a line for each:
//
//  - a text that leaves its box, parts a word, or runs under a button, a bar or a card
//  - a term in the place of its text, a term that the language lacks, a placeholder that nobody has filled
//  - a tag that covers a part of another
//  - a white area or a gap in a text where a sprite should be, and a picture that the text beside it pushes out
//  - a window or a button that is not on the screen as a whole, and a button that is covered, blank or silent
//
// Buttons that a list has scrolled out of sight do not count; those that stick out at its sides do.
std::vector<std::string> ViewFaults(const Engine::SceneObject& view);
