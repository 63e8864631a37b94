#pragma once

#include "core/values/db_entity_id.h"
#include "framework/state/location_components.h"

namespace Client {

enum class SkinType { Campaign, Viking, Asia };

// The dress of a location: which looks its resources and items have, and which tutorial goes with it.
struct SkinDefinition : IDbEntity {
    Vantor::LocationType LocationType = LocationType::None; // of those that may wear it
    Client::SkinType SkinType = SkinType::Campaign;         // chooses the effects of upgrades
    DbEntityId ResourceVariationId;                         // in the campaign also that of the adaptive items
    DbEntityId ItemsVariationId;                            // changes nothing: in an event every item is its own name
    std::string TutorialConfigName;

    // The windows at the start and at the end of an event
    std::string TitleTerm, DescTerm;
    std::string FinishHeaderTerm;

    // Notes for whoever edits the table
    std::string ManagerSkin, SceneName;
};

} // namespace Client
