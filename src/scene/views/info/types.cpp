/*
 * Registers the info behaviours with the type registry. Each Describe gives a type its registered
 * name and ties field names to members, and DescribeInfoViews calls them in turn.
 */
#include "scene/views/info/types.h"

#include "engine/scene/behaviour_type.h"
#include "scene/views/info/info_views.h"

namespace Client {

using namespace Engine;

void ProdBuildingInfoEcsComponent::Describe(TypeRegistry& types) {
    // The registry gets each field under the string given here, so renaming the member alone
    // leaves the registered name as it was.
    BehaviourType<ProdBuildingInfoEcsComponent>(types, "Client.Scene.Buildings.ProdBuildingInfoEcsComponent")
        .Field("_name", &ProdBuildingInfoEcsComponent::_name)
        .Field("_info", &ProdBuildingInfoEcsComponent::_info);
}

void TradeBuildingViewEcsComponent::Describe(TypeRegistry& types) {
    // Adds no fields of its own, and names ProdBuildingInfoEcsComponent, which registers _name and
    // _info.
    BehaviourType<TradeBuildingViewEcsComponent, ProdBuildingInfoEcsComponent>(
        types, "Client.Scene.Buildings.TradeBuildingViewEcsComponent");
}

void StorageInfoViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<StorageInfoViewEcsComponent>(types, "Client.Scene.Buildings.StorageInfoViewEcsComponent")
        .Field("_txtInfo", &StorageInfoViewEcsComponent::_txtInfo);
}

void DebugInfoViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<DebugInfoViewEcsComponent>(types, "Client.Scene.Buildings.DebugInfoViewEcsComponent")
        .Field("_txtInfo", &DebugInfoViewEcsComponent::_txtInfo);
}

// A new info behaviour needs its Describe called here, or this function will not register it.
void DescribeInfoViews(TypeRegistry& types) {
    ProdBuildingInfoEcsComponent::Describe(types);
    TradeBuildingViewEcsComponent::Describe(types);
    StorageInfoViewEcsComponent::Describe(types);
    DebugInfoViewEcsComponent::Describe(types);
}

} // namespace Client
