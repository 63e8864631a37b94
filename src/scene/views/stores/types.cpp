/*
 * Tells the type registry about the views that show goods. Each Describe ties a full type name to
 * its C++ class and binds field names to members, and DescribeStoreViews runs them all in one
 * call. Members that are set at run time, such as _handover or _activeCount, are left out. Private
 * members can be bound because each Describe is a static member of its own class.
 */
#include "engine/scene/behaviour_type.h"
#include "scene/floor.h"
#include "scene/views/runtime_view_data.h"
#include "scene/views/stores/carried_unit.h"
#include "scene/views/stores/storage_view.h"
#include "scene/views/stores/stored_res.h"
#include "scene/views/stores/trade_res.h"
#include "scene/views/stores/warehouse_storages_view.h"

namespace Client {

using namespace Engine;

void StoredResEcsComponent::Describe(TypeRegistry& types) {
    using View = StoredResEcsComponent;
    // The registered names do not follow the C++ namespace, which is plain Client, so each is
    // spelled out.
    BehaviourType<View>(types, "Client.AnimationSystem.EcsComponents.StoredResEcsComponent")
        .Field("_resRefs", &View::_resRefs)
        .Field("_isHeap", &View::_isHeap)
        .Field("_sortAfterRemove", &View::_sortAfterRemove);
}

void TransportTradeResEcsComponent::Describe(TypeRegistry& types) {
    using View = TransportTradeResEcsComponent;
    BehaviourType<View>(types, "Client.AnimationSystem.EcsComponents.TransportTradeResEcsComponent")
        .Field("_resView", &View::_resView)
        .Field("_materials", &View::_materials);
}

void TradeResEcsComponent::Describe(TypeRegistry& types) {
    using View = TradeResEcsComponent;
    BehaviourType<View>(types, "Client.AnimationSystem.EcsComponents.TradeResEcsComponent")
        .Field("_resViews", &View::_resViews)
        .Field("_materials", &View::_materials);
}

void CarriedUnit::Describe(TypeRegistry& types) {
    BehaviourType<CarriedUnit>(types, "Client.Scene.Buildings.CarriedUnit")
        .Field("_isMadeHere", &CarriedUnit::_isMadeHere);
}

void StorageViewEcsComponent::Describe(TypeRegistry& types) {
    BehaviourType<StorageViewEcsComponent>(types, "Client.Scene.Buildings.StorageViewEcsComponent");
}

void WarehouseBayLines::Describe(TypeRegistry& types) {
    using Lines = WarehouseBayLines;
    // Check throws a FormatError for fewer than two dividers, with which Count() would be 0 or -1.
    BehaviourType<Lines>(types, "Client.Scene.Buildings.WarehouseBayLines")
        .Field("_dividerRefs", &Lines::_dividerRefs)
        .Field("_closedLines", &Lines::_closedLines)
        .Field("_canBeOpenedLines", &Lines::_canBeOpenedLines)
        .Check(&Lines::Check);
}

void WarehouseStoragesViewEcsComponent::Describe(TypeRegistry& types) {
    using View = WarehouseStoragesViewEcsComponent;
    // UpdateView divides by _weightPerLine, so this Check refuses values below 1.
    BehaviourType<View>(types, "Client.Scene.Buildings.WarehouseStoragesViewEcsComponent")
        .Field("_storageLayouts", &View::_storageLayouts)
        .Field("_weightPerLine", &View::_weightPerLine)
        .Check(&View::Check);
}

// A new view of goods needs a call here as well as its own Describe, since defining one registers
// nothing.
void DescribeStoreViews(TypeRegistry& types) {
    StoredResEcsComponent::Describe(types);
    TransportTradeResEcsComponent::Describe(types);
    TradeResEcsComponent::Describe(types);
    CarriedUnit::Describe(types);
    StorageViewEcsComponent::Describe(types);
    WarehouseBayLines::Describe(types);
    WarehouseStoragesViewEcsComponent::Describe(types);
}

} // namespace Client
