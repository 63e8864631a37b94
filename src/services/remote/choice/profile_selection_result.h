#pragma once

#include "core/types/enums.h"

namespace Client {

// Which of two saves is played. AutoResolved goes with either when the player has not been asked.
enum class ProfileSelectionResult { Remote = 1, Local = 2, AutoResolved = 4 };

} // namespace Client

template <> inline constexpr bool Vantor::IsFlags<Client::ProfileSelectionResult> = true;
