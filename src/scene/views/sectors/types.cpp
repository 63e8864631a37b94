/*
 * Registers the trap and boat views with the type registry, pairing a text key with a pointer to
 * each member that is to be filled from outside. Members absent from these lists, such as tweens
 * and subscriptions, are set by the views themselves at run time.
 */
#include "engine/scene/behaviour_type.h"
#include "scene/floor.h"
#include "scene/views/sectors/gathering_point_view.h"
#include "scene/views/sectors/sector_boat_views.h"
#include "scene/views/stores/unit_handover.h"

namespace Client {

using namespace Engine;

void GatheringPointViewEcsComponent::Describe(TypeRegistry& types) {
    using View = GatheringPointViewEcsComponent;
    // The keys are plain strings that the compiler does not compare with the members, so renaming
    // a member does not rename its key.
    BehaviourType<View>(types, "Client.Scene.Buildings.GatheringPointViewEcsComponent")
        .Field("_trap", &View::_trap)
        .Field("_garbage", &View::_garbage)
        .Field("_puddle", &View::_puddle)
        .Field("_flashes", &View::_flashes);
}

void SectorBoatView::Describe(TypeRegistry& types) {
    BehaviourType<SectorBoatView>(types, "Client.Scene.Buildings.SectorBoatView")
        .Field("_idleTimeline", &SectorBoatView::_idleTimeline)
        .Field("_sailingTimeline", &SectorBoatView::_sailingTimeline)
        .Field("_vfxTrails", &SectorBoatView::_vfxTrails);
}

void GathererViewEcsComponent::Describe(TypeRegistry& types) {
    using View = GathererViewEcsComponent;
    // Naming the base here is why its timelines and trail are not listed again.
    BehaviourType<View, SectorBoatView>(types, "Client.Scene.Buildings.GathererViewEcsComponent")
        .Field("_gatheringTimeline", &View::_gatheringTimeline)
        .Field("_unloadingTimeline", &View::_unloadingTimeline)
        .Field("_bag", &View::_bag)
        .Field("_bagBone", &View::_bagBone);
}

void DescribeSectorViews(TypeRegistry& types) {
    GatheringPointViewEcsComponent::Describe(types);
    SectorBoatView::Describe(types);
    GathererViewEcsComponent::Describe(types);
}

} // namespace Client
