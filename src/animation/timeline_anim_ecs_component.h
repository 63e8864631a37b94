#pragma once

#include "animation/production_visual_state.h"
#include "animation/timelines/timeline_base.h"
#include "ecs/scene_binding.h"

#include <string>

namespace Client {

// Plays one timeline for each phase of a building's work, and tells the building's logic how far they have come: that
// the worker stands at the store, that the unit has changed hands, that the phase is over. The logic waits for all of
// these, so a slot that is empty, or whose timeline leaves out the hand-over, reports at once.
class TimelineAnimEcsComponent : public Engine::Behaviour, public QEcs::IEcsComponent, public IProductionVisualState {
public:
    static void Describe(TypeRegistry& types);

    void AddToEntity(QEcs::Entity& visual) override;

    void BeginPrecycleBeforeLoad() override { Approach(_preCycleBeforeLoad); }
    void BeginPrecycleAfterLoad() override { HandOver(_preCycleAfterLoad, _loadTriggerName); }
    void EndPrecycle() override { Leave(); }
    void BeginProduction(float totalSec, float leftSec) override;
    void EndProduction() override { Leave(); }
    void BeginPostCycleBeforeUnload() override { Approach(_postCycleBeforeUnLoad); }
    void BeginPostCycleAfterUnload() override { HandOver(_postCycleAfterUnLoad, _unloadTriggerName); }
    void EndPostCycle() override { Leave(); }

private:
    friend class Rehearsal;

    void OnDestroy() override { _currEvents = {}; } // its timelines end with it, and their phase is not over for that

    void Approach(Engine::Ref<TimelineBase> slot);
    void HandOver(Engine::Ref<TimelineBase> slot, const std::string& gesture);
    void Leave();

    void ReportArrival() const;
    void ReportGesture() const;
    void ReportEnd() const;

    // The named points of the worker's gestures at which the unit changes hands.
    std::string _loadTriggerName = "Load";
    std::string _unloadTriggerName = "Unload";

    Engine::Ref<TimelineBase> _preCycleBeforeLoad, _preCycleAfterLoad;
    Engine::Ref<TimelineBase> _cycle;
    Engine::Ref<TimelineBase> _postCycleBeforeUnLoad, _postCycleAfterUnLoad;

    QEcs::EntityWeakRef _logicEntity;
    Engine::Ref<TimelineBase> _curr;
    Subscription _currEvents;
};

} // namespace Client
