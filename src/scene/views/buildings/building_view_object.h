/*
 * Declares the object that spreads a building's state to the views of its body. It has the same
 * interfaces as many of the views it tells, so a caller deals with one object however many there
 * are.
 */
#pragma once

#include "animation/production_visual_state.h"
#include "ecs/scene_binding.h"
#include "scene/views/view_contracts.h"

#include <functional>

namespace Client {

// The names are enough here, since just references to these classes are held; the source file
// includes the full types to call them.
class BuildingUpgradeBoughtViewObject;
class OpenedViewObject;

// Stands at the top of a building's body. What it is told, it tells all on and below its object that can show it.
class BuildingViewObject : public Engine::Behaviour,
                           public IEcsComponent,
                           public IOpenStateView,
                           public IProductionVisualState {
public:
    static void Describe(TypeRegistry& types);

    void AddToEntity(Entity& visual) override;

    void SetOpened(bool isOpened, bool firstOpened) override;
    void SetAvailablePurchase(bool isEnough);

    void PlayUpgradeIncomeEffects();
    void PlayUpgradeTimeEffects();

    // The pointer names the interface's virtual method, so each view runs its own override of it.
    void BeginPrecycleBeforeLoad() override { TellPhase(&IProductionVisualState::BeginPrecycleBeforeLoad); }
    void BeginPrecycleAfterLoad() override { TellPhase(&IProductionVisualState::BeginPrecycleAfterLoad); }
    void EndPrecycle() override { TellPhase(&IProductionVisualState::EndPrecycle); }
    void BeginProduction(float totalSec, float leftSec) override;
    void EndProduction() override { TellPhase(&IProductionVisualState::EndProduction); }
    void BeginPostCycleBeforeUnload() override { TellPhase(&IProductionVisualState::BeginPostCycleBeforeUnload); }
    void BeginPostCycleAfterUnload() override { TellPhase(&IProductionVisualState::BeginPostCycleAfterUnload); }
    void EndPostCycle() override { TellPhase(&IProductionVisualState::EndPostCycle); }

private:
    void OnCreate() override;
    void TellPhase(void (IProductionVisualState::*call)());
    void TellAll(const std::function<void(IProductionVisualState&)>& call);

    // SetOpened makes these active when the building is open and inactive when it is closed.
    std::vector<Engine::Ref<Engine::SceneObject>> _hideWhenClosed;

    // OnCreate fills the four lists once, so a view that is added below the object later is not
    // told anything.
    std::vector<Engine::Ref<IOpenStateView>> _stateViews;
    std::vector<Engine::Ref<OpenedViewObject>> _purchaseViews;
    std::vector<Engine::Ref<IProductionVisualState>> _progressViews;
    std::vector<Engine::Ref<BuildingUpgradeBoughtViewObject>> _upgradeBoughtViews;
    bool _hasFailed = false; // one of them has, and that is logged
};

} // namespace Client
