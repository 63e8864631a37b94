/*
 * A view of a boat that rests, sails or plays its own restoring timeline; the first two come from
 * SectorBoatView.
 */
#pragma once

#include "scene/views/sectors/sector_boat_views.h"
#include "scene/views/visual_components.h"

namespace Client {

struct VPlanterView : ViewComponent<class PlanterViewEcsComponent> {};

// A boat that restores traps, as a skiff empties them.
class PlanterViewEcsComponent : public SectorBoatView {
public:
    static void Describe(TypeRegistry& types);
    void AddToEntity(Entity& visual) override {
        // The base has to be called as well, since this override replaces its AddToEntity.
        SectorBoatView::AddToEntity(visual);
        visual.Set<VPlanterView>(*this);
    }

    void SetIdle() { Rest(); }
    void SetSailing(bool isTeleporting) { Sail(isTeleporting); }
    void SetRestoring() { Play(_restoringTimeline); }

private:
    Engine::Ref<TimelineBase> _restoringTimeline;
};

} // namespace Client
