/*
 * Rehearses the crews of the production buildings and collects what is wrong with them. CheckCrews
 * gathers the addresses of their views and runs one Rehearsal for each, which copies the template
 * onto a stage, wakes the crew and plays its timelines one after another. An empty slot, a
 * timeline that does not end, a missing gesture or too long a wait throws, so each view reports
 * only its first fault.
 */
#include "animation/floor.h"
#include "animation/timeline_anim_ecs_component.h"
#include "animation/timelines/production/crew_mover.h"
#include "base/text/format.h"
#include "base/time/clock.h"
#include "data/definitions/db_context.h"
#include "engine/motion/animator.h"
#include "engine/scene/template.h"
#include "game/works/building_definition.h"

#include <set>

namespace Client {

using namespace Engine;

// A copy of a building in which only the crew and the animators are at work.
class Rehearsal {
public:
    Rehearsal(const Asset<Template>& building, const std::function<void()>& playFrame)
        : _playFrame(playFrame), _stage(NewObject("Rehearsal")) {
        // The stage is off before the copy arrives, so that nothing in it starts until CallCrew
        // has disabled the behaviours outside the crew.
        _stage->SetActive(false);
        Copy(building, &_stage->Tm());
    }
    ~Rehearsal() {
        DestroyNow(_stage);
        _playFrame(); // its flows end
    }

    // Throws what is wrong.
    void Run() const {
        constexpr double gestures = 0.25; // a unit is taken, and one is put away
        const TimelineAnimEcsComponent& hub = CallCrew();
        double wait = Play(hub._preCycleBeforeLoad, "_preCycleBeforeLoad") +
                      Play(hub._preCycleAfterLoad, "_preCycleAfterLoad", hub._loadTriggerName);
        double lead = 0;
        for (const Ref<CrewMover>& mover : hub.Object().FindBelow<CrewMover>()) {
            // The time that feeding takes is not added to the wait; only its end and its gesture
            // are checked.
            Play(mover->_feeding, "_feeding", hub._unloadTriggerName);
            lead = mover->_leadSec;
        }
        // The lead is taken off the fetching, but never below zero: 1.6 s with a lead of 1.5 adds
        // 0.1, while 1.2 s adds nothing and does not make up for waits elsewhere.
        wait += std::max(0.0, Play(hub._postCycleBeforeUnLoad, "_postCycleBeforeUnLoad") - lead) +
                Play(hub._postCycleAfterUnLoad, "_postCycleAfterUnLoad", hub._unloadTriggerName);
        if (wait > gestures)
            throw FormatError(Text::Format("the machine waits {0:0.00} s for its crew in each cycle", wait));
    }

private:
    const TimelineAnimEcsComponent& CallCrew() const {
        const auto hubs = _stage->FindBelow<TimelineAnimEcsComponent>();
        if (hubs.size() != 1) throw FormatError("it needs one TimelineAnimEcsComponent");
        Transform& crew = hubs.front()->Tm();
        for (const Ref<Behaviour>& behaviour : _stage->FindBelow<Behaviour>()) {
            if (!behaviour->Tm().IsBelow(crew) && !dynamic_cast<Animator*>(behaviour.Get()))
                behaviour->SetEnabled(false);
        }
        // Climbs from the crew to the root, so that each object on the way is switched on, the
        // stage included.
        for (const Transform* place = &crew; place; place = place->Parent()) place->Object().SetActive(true);
        _playFrame();
        return *hubs.front();
    }

    // For how long it lasts.
    double Play(Ref<TimelineBase> timeline, std::string_view slot, std::string_view gesture = {}) const {
        constexpr double patience = 10;
        if (!timeline) throw FormatError(Text::Format("{0} is empty", slot));
        bool hasGesture = gesture.empty(), isOver = false;
        // Subscribed before Enter, so that events raised while entering count too. Without a
        // gesture to look for, hasGesture is true from the start.
        const Subscription events = timeline->OnEvent.Subscribe([&](ActorEventId id, std::string_view trigger) {
            if (id == ActorEventId::Trigger && trigger == gesture) hasGesture = true;
            if (id == ActorEventId::Complete) isOver = true;
        });
        timeline->Enter();
        const auto start = Clock::Time();
        while (!isOver) {
            // At a sixtieth of a second per frame, this gives up after about 600 frames.
            if (Clock::Time() - start > patience) throw FormatError(Text::Format("{0} does not end", slot));
            _playFrame();
        }
        const double seconds = Clock::Time() - start;
        timeline->Exit();
        if (!hasGesture) throw FormatError(Text::Format("{0} ends without the event '{1}'", slot, gesture));
        return seconds;
    }

    const std::function<void()>& _playFrame;
    Ref<SceneObject> _stage;
};

void CheckCrews(const IDbContext& configs, const std::function<void()>& playFrame, std::vector<std::string>& faults) {
    // A set, so that a view shared by several buildings or steps is rehearsed once.
    std::set<std::string> addresses;
    for (const BuildingDefinition* building : configs.All<BuildingDefinition>()) {
        if (building->Type != BuildingType::Production) continue;
        for (const VisualStepDefinition& look : building->VisualSteps) addresses.insert(look.ViewTerm);
    }
    for (const std::string& address : addresses) {
        if (!Assets::Has<Template>(address)) continue; // another rule says so
        try {
            // The rehearsal is a temporary: its stage is destroyed before the next address is
            // tried, even when Run throws.
            Rehearsal(Assets::Get<Template>(address), playFrame).Run();
        } catch (const FormatError& fault) {
            faults.push_back(address + ": " + fault.what());
        }
    }
}

} // namespace Client
