/*
 * Keeps the signs of boosted buildings in step with their components. Both systems share one base,
 * which listens to three groups and calls a tell function. That function reads the component
 * afresh and passes yes or no to the building's views, so the same call serves for a boost that
 * begins and one that ends.
 */
#include "bonuses/video/island/boosted_state_systems.h"

#include "bonuses/video/island/boosted_state_views.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"

namespace Client {

void BoostedStateVisualSystem::Subscribe() {
    OnAdded(_buildings, _tell);
    OnAddedOrRemoved(_boosted, _tell);
    // The handler does not ask which building a view belongs to, so all of them are told again.
    OnAddedOrRemoved(_views, [this] { TellEveryBuilding(); });
}

void BoostedStateVisualSystem::TellEveryBuilding() const {
    for (const Entity& building : _buildings) _tell(building);
}

static void ShowWhetherItEarnsMore(const Entity& building) {
    for (const auto& view : VisualContext::EnumerateViewsFor<VProductionIncreaseStateView>(building))
        view->SetProductionIncrease(building.Has<CProductionIncrease>());
}

UpdateProductionIncreaseVisualSystem::UpdateProductionIncreaseVisualSystem(GameContext& game, VisualContext& visuals)
    : BoostedStateVisualSystem(game.AllOf<CBuilding, COpened>(), game.AllOf<CBuilding, COpened, CProductionIncrease>(),
          visuals.AllOf<VProductionIncreaseStateView>(), ShowWhetherItEarnsMore) {}

static void ShowWhetherItWorksFaster(const Entity& building) {
    for (const auto& view : VisualContext::EnumerateViewsFor<VDurationDecreaseStateView>(building))
        view->SetDurationDecrease(building.Has<CProductionDurationDecrease>());
}

// Unlike the income system, it takes a building as new once it has CBuildingProdType, with no
// demand that it be opened.
UpdateDurationDecreaseVisualSystem::UpdateDurationDecreaseVisualSystem(GameContext& game, VisualContext& visuals)
    : BoostedStateVisualSystem(game.AllOf<CBuildingProdType>(),
          game.AllOf<CBuilding, COpened, CProductionDurationDecrease>(), visuals.AllOf<VDurationDecreaseStateView>(),
          ShowWhetherItWorksFaster) {}

} // namespace Client
