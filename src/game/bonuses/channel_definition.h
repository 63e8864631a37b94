#pragma once

#include "game/bonuses/bonus_definitions.h"

#include <memory>

namespace Client {

enum class ViewType { RightPanel, Bubble };

// A place that offers one video bonus at a time. These records stand this low because the island shows some offers, in
// a bubble above the building that they are for.
struct ChannelDefinition : IDbEntity {
    Client::ViewType ViewType = ViewType::RightPanel;
    float IntervalToNextOfferAfterSkip = 0;     // seconds before every offer, whatever became of the last
    float IntervalToNextOfferAfterGetEvent = 0; // a note for whoever edits the table
    std::vector<std::unique_ptr<BonusBaseDefinition>> VideoBonuses;
};

inline std::string ToText(const ChannelDefinition& channel) { return "[#" + channel.Id.Id() + "]"; }

} // namespace Client
