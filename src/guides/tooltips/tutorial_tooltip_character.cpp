/*
 * Gives the sprite name for each speaker. The switch has no default, so a value outside the enum
 * reaches the throw at the end instead of yielding an empty name.
 */
#include "guides/tooltips/tutorial_tooltip_character.h"

#include "base/error.h"

namespace Client {

std::string ToSpriteName(TutorialTooltipCharacter character) {
    switch (character) {
    case TutorialTooltipCharacter::Ostrel: return "Tutorial-Char-Ostrel";
    case TutorialTooltipCharacter::Secretary: return "Tutorial-Char-Secretary";
    case TutorialTooltipCharacter::Warehouse: return "Tutorial-Char-Warehouse";
    case TutorialTooltipCharacter::Adam: return "Tutorial-Char-Adam";
    }
    throw OutOfRangeError("character");
}

} // namespace Client
