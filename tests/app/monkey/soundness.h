#pragma once

#include <string>

class RealGame;

// What must hold for the running game, whatever has been done to it. Each answer names the first thing that does not
// hold, and is empty when all is well.
namespace Soundness {

// At every moment: no error has been logged, the player owes nothing, and no label shows nonsense.
std::string Fault(RealGame& game);

// Once the player has followed all arrows and closed all windows: the island is free, and the game saves by itself.
std::string Unrest(RealGame& game);

// For what may be asked only at times
bool IsOnIsland(RealGame& game); // the mission is being played: it neither loads nor is being left
bool IsInTutorialStep(RealGame& game);
bool IsSaving(RealGame& game);
bool IsArrowShown(RealGame& game);
bool IsArrowAtMainButton(RealGame& game); // where a lesson leaves it until a window opens

} // namespace Soundness
