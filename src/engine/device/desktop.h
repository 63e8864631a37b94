#pragma once

#include "base/tasks/task.h"

#include <string>
#include <vector>

// What the game hands to the player's other programs. A run without a screen only logs it, as a success.
namespace Engine::Desktop {

using Vantor::Task;

// Shows a page in the browser. Any address but a whole one with http or https is logged as an error.
void OpenLink(const std::string& address);

// Gives a file to the program for its kind, and answers whether one has taken it.
Task<bool> OpenFileAsync(std::string absolutePath);

void CopyToClipboard(const std::string& text);

// Starts a program, also without a screen. No shell reads the words, and it gets none of the game's open files. The
// answer is no when it cannot be started, or fails within the first seconds.
Task<bool> StartAsync(std::vector<std::string> command);

} // namespace Engine::Desktop
