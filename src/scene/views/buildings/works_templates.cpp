/*
 * Loads, one after another, the templates named by the current mission's sector and production
 * slots, then the gatherer, the units of resources, the props and the looks of workers. LoadAsync
 * stores each template by name and Find reads the same map, so a lookup gives an empty asset until
 * the loading has got to that name.
 */
#include "scene/views/buildings/works_templates.h"

#include "data/definitions/db_context.h"
#include "framework/assets/asset_provider.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/world/core_model.h"
#include "game/world/mission_definition.h"

namespace Client {

using namespace Engine;

Asset<Template> WorksTemplates::Find(const std::string& name) const {
    const auto found = _byName.find(name);
    return found == _byName.end() ? Asset<Template>() : found->second;
}

Task<> WorksTemplates::InitializeAsync(CancellationToken) {
    // Carriers, the warehouse and the ship stand in the scene already.
    for (const MissionSlotDefinition& slot : _core.CurrentMissionDef()->Slots) {
        const BuildingDefinition& building = *slot.Building();
        if (building.Type != BuildingType::Sector && building.Type != BuildingType::Production) continue;
        for (const VisualStepDefinition& step : building.VisualSteps) co_await LoadAsync(step.ViewTerm);
        co_await LoadAsync(building.ChildTerm);
        for (const ManagerDefinition* manager : slot.Managers()) co_await LoadAsync(manager->PrefabName);
    }
    co_await LoadAsync(GathererPrefabName);

    for (const ProductionResourceDefinition* good : _configs.All<ProductionResourceDefinition>()) {
        co_await LoadAsync(good->PrefabTerm);
        // An empty term is never stored, so Find gives nothing for it and the resource gets no
        // entry in _units.
        if (const Asset<Template> unit = Find(good->PrefabTerm)) _units[good->Id] = unit;
    }
    _props = co_await _assets.LoadByLabelAsync<Template>("Props");
    for (const Asset<Template>& worker : co_await _assets.LoadByLabelAsync<Template>("Workers")) {
        // Only the first figure below a worker gives its look. A worker without figures adds
        // nothing to the deck.
        if (const auto figures = worker->Object().FindBelow<Figure>(); !figures.empty())
            _workerLooks.Add(figures[0]->Look());
    }
}

// The name is taken by value because it is needed again after the suspension, when a caller's
// string could be gone.
Task<> WorksTemplates::LoadAsync(std::string name) {
    // A name shared by several slots or levels is loaded once.
    if (name.empty() || _byName.contains(name)) co_return;
    const Asset<Template> loaded = co_await _items.GetPrefab(name, LocationItemsType::Current);
    _byName[name] = loaded;
}

} // namespace Client
