/*
 * Tells whether an object has a label, hidden ones aside, with an amount shortened to a single
 * letter.
 */
#include "hud/money/letters_note.h"

#include "engine/canvas/graphics/label.h"

#include <algorithm>

using namespace Engine;

namespace Client {

// "10.0 a", also within a longer text.
static bool HasLetter(const std::string& text) {
    const auto isDigit = [](char it) { return it >= '0' && it <= '9'; };
    const auto isLetter = [](char it) { return it >= 'a' && it <= 'z'; };
    // Starts at 2 because the letter needs a digit and a space before it. "5 apples" does not
    // match, since another letter follows the a.
    for (std::size_t i = 2; i < text.size(); ++i) {
        const bool isAlone = i + 1 == text.size() || !isLetter(text[i + 1]);
        if (isLetter(text[i]) && isAlone && text[i - 1] == ' ' && isDigit(text[i - 2])) return true;
    }
    return false;
}

bool LettersNote::IsNeededFor(const SceneObject& object) {
    return std::ranges::any_of(
        object.FindBelow<Label>(Hidden::Skip), [](const Ref<Label>& label) { return HasLetter(label->Text()); });
}

} // namespace Client
