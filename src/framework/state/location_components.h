#pragma once

#include "core/values/db_entity_id.h"
#include "ecs/components/component.h"

// Where the player is. The core model writes this whenever a mission is loaded or changed, before the mission's systems
// start; everybody else reads it.
namespace Vantor {

enum class LocationType { None = 0, Campaign = 1, Event = 2 };

// In the manner of which location something is to be shown.
enum class LocationItemsType { Current = 0, Campaign = 1, Event = 2 };

// In the system context, which outlives missions
struct CCurrentLocationId : QEcs::ValueComponent<DbEntityId>, QEcs::IUnique {};
struct CCurrentLocationType : QEcs::ValueComponent<LocationType>, QEcs::IUnique {};
struct CCurrentMission : QEcs::ValueComponent<DbEntityId>, QEcs::IUnique {};
struct CCurrentMissionNumber : QEcs::ValueComponent<int>, QEcs::IUnique {}; // within its location
struct CCampaignMissionCount : QEcs::ValueComponent<int>, QEcs::IUnique {};

// Which looks the resources have there
struct CCampaignItemsVariantId : QEcs::ValueComponent<DbEntityId>, QEcs::IUnique {};
struct CEventItemsVariationId : QEcs::ValueComponent<DbEntityId>, QEcs::IUnique {};

// The mission begins with an offer. Whoever shows it removes the first; the second keeps the next change of location
// from asking for one.
struct CNeedShowOfferInStart : QEcs::IComponent, QEcs::IUnique {};
struct CCanNotShowOfferInStart : QEcs::IComponent, QEcs::IUnique {};

// In the game context: it goes with the mission
struct CCurrentLocationResourceViewId : QEcs::ValueComponent<DbEntityId>, QEcs::IUnique {};

} // namespace Vantor
