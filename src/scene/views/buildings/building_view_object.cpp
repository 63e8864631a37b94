/*
 * Passes what a building's body is told on to the views on and below its object. OnCreate collects
 * them by kind, AddToEntity makes this object reachable from the entity, and later calls run
 * through the matching list. Production phases go through TellAll, which shields the views from
 * one another's exceptions; the other calls do not.
 */
#include "scene/views/buildings/building_view_object.h"

#include "base/log.h"
#include "framework/helpers/game_object_extensions.h"
#include "scene/views/buildings/opening/opened_view_object.h"
#include "scene/views/buildings/upgrading/building_upgrade_bought_view.h"
#include "scene/views/visual_components.h"

#include <utility>

namespace Client {

using namespace Engine;

void BuildingViewObject::OnCreate() {
    _stateViews = Object().FindBelow<IOpenStateView>();
    _purchaseViews = Object().FindBelow<OpenedViewObject>();
    _progressViews = Object().FindBelow<IProductionVisualState>();
    _upgradeBoughtViews = Object().FindBelow<BuildingUpgradeBoughtViewObject>();
    // The search also finds this object, which has both of these interfaces. Left in the lists, it
    // would call itself without end.
    std::erase(_stateViews, AnyRef(*this));
    std::erase(_progressViews, AnyRef(*this));
}

void BuildingViewObject::AddToEntity(Entity& visual) {
    // A body that stands in the scene, as the ship's does, shares the entity of its slot, which has to hear of this.
    if (!visual.Has<VOpenStateView>()) visual.Set<VOpenStateView>(Ref(*this));
    visual.Set<VBuildingPurchaseView>(*this);
    visual.Set<VProductionVisualState>(Ref(*this));
    visual.Set<VBuildingUpgradeBoughtView>(*this);
}

// An exception from one view leaves here at once, and the views after it are not told.
void BuildingViewObject::SetOpened(bool isOpened, bool firstOpened) {
    SetActive(_hideWhenClosed, isOpened);
    for (const auto& view : _stateViews) view->SetOpened(isOpened, firstOpened);
}

void BuildingViewObject::SetAvailablePurchase(bool isEnough) {
    for (const auto& view : _purchaseViews) view->SetAvailablePurchase(isEnough);
}

void BuildingViewObject::PlayUpgradeIncomeEffects() {
    for (const auto& view : _upgradeBoughtViews) view->PlayUpgradeIncomeEffects();
}

void BuildingViewObject::PlayUpgradeTimeEffects() {
    for (const auto& view : _upgradeBoughtViews) view->PlayUpgradeTimeEffects();
}

// The two times have to be captured, so this goes to TellAll directly; TellPhase takes calls
// without arguments.
void BuildingViewObject::BeginProduction(float totalSec, float leftSec) {
    TellAll([&](IProductionVisualState& view) { view.BeginProduction(totalSec, leftSec); });
}

void BuildingViewObject::TellPhase(void (IProductionVisualState::*call)()) {
    TellAll([&](IProductionVisualState& view) { (view.*call)(); });
}

// The building's work waits for the crew, so a decoration that fails must not keep the phase from it.
void BuildingViewObject::TellAll(const std::function<void(IProductionVisualState&)>& call) {
    for (const auto& view : _progressViews) {
        try {
            call(*view);
        } catch (...) {
            // The exchange returns the old value, so the first failure is logged and later ones,
            // also those of other views, pass in silence.
            if (!std::exchange(_hasFailed, true)) Log::Exception("Showing the phase at " + Object().FullPath());
        }
    }
}

} // namespace Client
