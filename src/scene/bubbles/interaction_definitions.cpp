/*
 * Looks up interactions in the config tables and turns their texts into icons and pauses.
 */
#include "scene/bubbles/interaction_definitions.h"

#include "base/log.h"
#include "base/text/text.h"
#include "core/text/strings.h"
#include "framework/text/rich_tag.h"

#include <algorithm>

namespace Client {

// A missing row and a row without the mark both end in the log and null. The result points into
// the config row, so it must not outlive it.
const InteractionsDefinition* FindInteraction(
    const IDbContext& configs, std::string_view object, std::string_view componentName) {
    if (const auto* bubbles = configs.TryGet<InteractableObjectsDefinition>(DbEntityId(std::string(object)))) {
        const auto found =
            std::ranges::find(bubbles->Interactions, componentName, &InteractionsDefinition::ComponentName);
        if (found != bubbles->Interactions.end()) return &*found;
    }
    Log::Error("Missing column with ComponentName or != {0}", componentName);
    return nullptr;
}

std::string GetBubbleIcon(const InteractionsDefinition* interaction) {
    if (!interaction || !interaction->InteractableType) return {};
    return "<indent=-10> " + RichTag::Sprite(interaction->InteractableType->BubbleIcon);
}

// "60/120" gives Range(60, 120). "90" is both first and last part and gives Range(90, 90).
// Unreadable parts count as 0 and are refused like "0/120".
std::optional<Range> ParsePause(std::string_view text) {
    std::vector<std::string_view> parts = Text::Split(text, '/');
    std::erase(parts, "");
    if (parts.empty()) return std::nullopt;
    const int shortest = Text::ParseNumber<int>(parts.front()).value_or(0);
    const int longest = Text::ParseNumber<int>(parts.back()).value_or(0);
    if (shortest < 1 || longest < 1) return std::nullopt;
    return Range(shortest, longest);
}

} // namespace Client
