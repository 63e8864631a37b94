#pragma once

#include "framework/flow/async_initializable.h"
#include "scene/views/buildings/workers_skin_randomization.h"
#include "scene/views/view_contracts.h"

namespace Vantor {
class AssetProvider;
class IDbContext;
} // namespace Vantor

namespace Client {

class CoreModel;
class LocationAdaptiveItemsService;

// All that the works of the mission can put on the island, loaded behind the loading screen: bodies of buildings,
// traps, skiffs, managers, units, the looks of workers. What fails to load is logged and missing; the rest is there.
class WorksTemplates : public IAsyncInitializable {
public:
    static constexpr auto GathererPrefabName = "Object - Gatherer";

    WorksTemplates(
        const CoreModel& core, const IDbContext& configs, AssetProvider& assets, LocationAdaptiveItemsService& items)
        : _core(core), _configs(configs), _assets(assets), _items(items) {}

    Engine::Asset<Engine::Template> Find(const std::string& name) const; // as the definitions call it; or none
    const UnitTemplates& Units() const { return _units; }
    const std::vector<Engine::Asset<Engine::Template>>& Props() const { return _props; } // the junk that floats
    WorkerLookDeck& WorkerLooks() { return _workerLooks; }

    Task<> InitializeAsync(CancellationToken token) override;

private:
    Task<> LoadAsync(std::string name);

    const CoreModel& _core;
    const IDbContext& _configs;
    AssetProvider& _assets;
    LocationAdaptiveItemsService& _items;

    std::map<std::string, Engine::Asset<Engine::Template>> _byName;
    UnitTemplates _units;
    std::vector<Engine::Asset<Engine::Template>> _props;
    WorkerLookDeck _workerLooks;
};

} // namespace Client
