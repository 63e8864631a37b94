#pragma once

#include "base/tasks/task.h"

#include <string>

// Shows the system dialog with these terms, and ends when it has gone. An empty title or button gets the usual one.
namespace Vantor {

class ScreenManager;

enum class SystemDialogResult { Ok, Cancel };

// Only its button closes it.
Task<> ShowSystemMessageAsync(
    ScreenManager& screens, std::string bodyTerm, std::string titleTerm = {}, std::string buttonTerm = {});

// Ok when the player has pressed the button, and Cancel in every other case. Mind the other order of the terms.
Task<SystemDialogResult> ShowSystemDialogAsync(
    ScreenManager& screens, std::string bodyTerm, std::string buttonTerm = {}, std::string titleTerm = {});

} // namespace Vantor
