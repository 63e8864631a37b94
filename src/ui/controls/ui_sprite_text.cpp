/*
 * Turns a text into a label string in which mapped characters are replaced by sprite tags. SetText
 * and OnCreate both end in UpdateView, which rebuilds the whole string from _text and _symbols.
 */
#include "ui/controls/ui_sprite_text.h"

#include "base/text/text.h"
#include "framework/helpers/game_object_extensions.h"
#include "framework/text/rich_tag.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

void UISpriteText::SetText(std::string_view text) {
    if (text == _text) return;
    // Stored first, because UpdateView reads _text and not the argument.
    _text = text;
    UpdateView();
}

void UISpriteText::UpdateView() const {
    for (const CharMap& entry : _symbols) {
        // An entry finds itself too, so a count of 1 is normal.
        if (std::ranges::count(_symbols, entry.Character, &CharMap::Character) > 1)
            throw ArgumentError(Object().FullPath() + " has two pictures for '" + entry.Character + "'", "_symbols");
    }
    std::string written;
    for (std::size_t i = 0, length = Vantor::Text::Length(_text); i < length; ++i) {
        const std::string_view character = Vantor::Text::Substring(_text, i, 1);
        const auto entry = std::ranges::find(_symbols, character, &CharMap::Character);
        // With "x" mapped to "times", "x5" becomes the tag for times followed by a plain 5.
        written += entry == _symbols.end() ? std::string(character) : RichTag::Sprite(entry->Symbol);
    }
    GetExistingComponent<Label>(Object())->SetText(written);
}

} // namespace Vantor
