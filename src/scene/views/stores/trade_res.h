#pragma once

#include "ecs/scene_binding.h"
#include "engine/drawing/renderers/renderer.h"
#include "scene/views/view_contracts.h"

// The goods of an order travel in boxes.
namespace Client {

class RuntimeViewData;
class UnitHandover;

// The box on the gantry: one, whatever it carries, and each of another colour.
class TransportTradeResEcsComponent : public Engine::Behaviour, public IEcsComponent, public IStoredResVisualState {
public:
    static void Describe(TypeRegistry& types);
    void Construct(RuntimeViewData& shared, UnitHandover& handover);
    void AddToEntity(Entity& visual) override;

    void Initialize(const UnitTemplates& resPrefabs, bool sortAfterRemove) override;
    void UpdateView(const std::vector<const ProductionResourceDefinition*>& resources, int capacity) override;

private:
    Engine::Ref<Engine::Renderer> _resView;
    std::vector<Engine::Asset<Engine::Material>> _materials;

    RuntimeViewData* _shared = nullptr;
    UnitHandover* _handover = nullptr;
};

// The boxes on the ship. Each delivery adds one, of the colour that it had on the gantry. The save does not know how
// many there were, so a ship that has goods from the start shows how full it is.
class TradeResEcsComponent : public Engine::Behaviour, public IEcsComponent, public IStoredResVisualState {
public:
    static void Describe(TypeRegistry& types);
    void Construct(RuntimeViewData& shared, UnitHandover& handover);
    void AddToEntity(Entity& visual) override;

    void Initialize(const UnitTemplates& resPrefabs, bool sortAfterRemove) override;
    void UpdateView(const std::vector<const ProductionResourceDefinition*>& resources, int capacity) override;

private:
    void ShowFillLevel(float share);
    void AddDeliveredBox();

    std::vector<Engine::Ref<Engine::Renderer>> _resViews; // in the order in which they come
    std::vector<Engine::Asset<Engine::Material>> _materials;

    RuntimeViewData* _shared = nullptr;
    UnitHandover* _handover = nullptr;
    bool _isFirstUpdate = true;
    int _activeCount = 0;
    int _weight = 0; // at the last update
};

} // namespace Client
