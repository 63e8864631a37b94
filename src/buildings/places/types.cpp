/*
 * Makes the markers, the sector's places and the components that refer to them known to the type
 * registry. DescribePlaces is the way in and calls the Describe of each behaviour, which lists its
 * fields by name. Those names are plain strings, so renaming a class or a member in C++ does not
 * change them here.
 */
#include "buildings/floor.h"
#include "buildings/places/markers.h"
#include "buildings/places/place_components.h"
#include "buildings/places/sector_places.h"
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"

namespace Client {

using Engine::BehaviourType;

// Both fields are listed only here. The two kinds of parking place below name this type as their
// base and add no fields.
void ParkingPlace::Describe(TypeRegistry& types) {
    BehaviourType<ParkingPlace>(types, "Client.Buildings.Places.ParkingPlace")
        .Field("_targetRef", &ParkingPlace::_targetRef)
        .Field("_targetY", &ParkingPlace::_targetY);
}

void AgentInTargetEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<AgentInTargetEcsComponent, ParkingPlace>(types, "Client.Buildings.Places.AgentInTargetEcsComponent");
}

void AgentOutTargetEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<AgentOutTargetEcsComponent, ParkingPlace>(
        types, "Client.Buildings.Places.AgentOutTargetEcsComponent");
}

void NavmeshGraphFilterEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<NavmeshGraphFilterEcsComponent>(types, "Client.Buildings.Places.NavmeshGraphFilterEcsComponent")
        .Field("_graphName", &NavmeshGraphFilterEcsComponent::_graphName);
}

// Optional belongs to the field just before it, so a sector may do without a stanchion. The three
// lists have no such mark, and Check also refuses any of them that is empty.
void SectorBuildingViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<SectorBuildingViewEcsComponent>(types, "Client.Buildings.Places.SectorBuildingViewEcsComponent")
        .Field("_stanchion", &SectorBuildingViewEcsComponent::_stanchion)
        .Optional()
        .Field("_gPointRefs", &SectorBuildingViewEcsComponent::_gPointRefs)
        .Field("_gatherersQueueRefs", &SectorBuildingViewEcsComponent::_gatherersQueueRefs)
        .Field("_dockQueueRefs", &SectorBuildingViewEcsComponent::_dockQueueRefs)
        .Check(&SectorBuildingViewEcsComponent::Check);
}

void SectorWorkersViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<SectorWorkersViewEcsComponent>(types, "Client.Buildings.Places.SectorWorkersViewEcsComponent")
        .Field("_areaSize", &SectorWorkersViewEcsComponent::_areaSize)
        .Field("_spawnPointRef", &SectorWorkersViewEcsComponent::_spawnPointRef);
}

void DescribePlaces(TypeRegistry& types) {
    // These are registered for views, not for the entities of the logic.
    DescribeComponents<VAgentInTargetView, VAgentOutTargetView, VNavmeshGraphFilterEcsComponent, VSectorBuildingView,
        VSectorWorkersView, VMovableTransform>(types, "Client.Buildings.Components.Visual", In::Visual);

    // The base is described before the two types that name it.
    ParkingPlace::Describe(types);
    AgentInTargetEcsComponent::Describe(types);
    AgentOutTargetEcsComponent::Describe(types);
    NavmeshGraphFilterEcsComponent::Describe(types);
    SectorBuildingViewEcsComponent::Describe(types);
    SectorWorkersViewEcsComponent::Describe(types);
}

} // namespace Client
