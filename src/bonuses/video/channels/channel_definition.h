#pragma once

#include "bonuses/video/kinds/bonus_definition.h"

#include <memory>

namespace Client {

enum class ViewType { RightPanel, Bubble };

// A place that offers one video bonus at a time.
struct ChannelDefinition : IDbEntity {
    Client::ViewType ViewType = ViewType::RightPanel;
    float IntervalToNextOfferAfterSkip = 0;     // seconds before every offer, whatever became of the last
    float IntervalToNextOfferAfterGetEvent = 0; // a note for whoever edits the table
    std::vector<std::unique_ptr<BonusBaseDefinition>> VideoBonuses;
};

inline std::string ToText(const ChannelDefinition& channel) { return "[#" + channel.Id.Id() + "]"; }

} // namespace Client
