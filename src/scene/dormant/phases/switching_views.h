/*
 * Two decorations that turn phase callbacks into a switch, through flags set per phase: one makes
 * a walker walk or stand, the other enables or disables a behaviour. The walker also remembers its
 * last choice, so that enabling it again resumes it; the other keeps nothing and acts only when a
 * phase callback comes.
 */
#pragma once

#include "scene/dormant/motion/animated_walker.h"
#include "scene/views/production/phases/phase_decoration.h"

namespace Client {

// Somebody who walks a way in some phases and stands still in the others.
class ProductionVisualBezierWalkerObject : public PhaseDecoration {
public:
    static void Describe(TypeRegistry& types);

    void BeginPrecycleBeforeLoad() override { Walk(_inPostCycle); }
    void EndPrecycle() override { Walk(_inIdle); }
    void BeginProduction(float, float) override { Walk(_inProduction); }

private:
    void OnEnable() override {
        // The side of zero decides the flip: an x of -3 gives true, 0 or 3 gives false.
        _walker->SetIsFlipped(_walker->Tm().Position().x < 0);
        _walker->WalkerReset();
        // With no phase seen yet, _walks is empty and _inIdle decides.
        _walker->Enable(_walks.value_or(_inIdle));
    }
    void Walk(bool walks) {
        _walks = walks;
        _walker->Enable(walks);
    }

    Engine::Ref<AnimatedWalkerObjectFacade> _walker;
    bool _inProduction = false; // lasts until the next unit is fetched
    bool _inPostCycle = false;  // while it is
    bool _inIdle = false;

    std::optional<bool> _walks; // none before the first phase
};

// Switches any behaviour on and off.
class ProductionVisualGameObjectEnablerObject : public PhaseDecoration {
public:
    static void Describe(TypeRegistry& types);

    void BeginPrecycleBeforeLoad() override { _component->SetEnabled(_activeOnPrecycleBeforeLoad); }
    void BeginPrecycleAfterLoad() override { _component->SetEnabled(_activeOnPrecycleAfterLoad); }
    // The flag for production is applied here, when the precycle ends; this class does not
    // override BeginProduction.
    void EndPrecycle() override { _component->SetEnabled(_activeOnBeginProduction); }
    void EndProduction() override { _component->SetEnabled(_activeOnEndProduction); }
    void BeginPostCycleBeforeUnload() override { _component->SetEnabled(_activeOnPostCycleBeforeUnload); }
    void BeginPostCycleAfterUnload() override { _component->SetEnabled(_activeOnPostCycleAfterUnload); }

private:
    Engine::Ref<Engine::Behaviour> _component;
    bool _activeOnPrecycleBeforeLoad = false, _activeOnPrecycleAfterLoad = false;
    bool _activeOnBeginProduction = false, _activeOnEndProduction = false;
    bool _activeOnPostCycleBeforeUnload = false, _activeOnPostCycleAfterUnload = false;
};

} // namespace Client
