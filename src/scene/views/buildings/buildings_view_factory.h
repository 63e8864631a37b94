#pragma once

#include "buildings/model/buildings_view_factory.h"
#include "ecs/scene_binding.h"

namespace Client {

class BubbleClickController;
class BuildingsClickController;
class ManagerSlotEcsComponent;
class WorksTemplates;
struct ManagerDefinition;

// Joins the works to the island. Each building gets the slot that bears its id, and a sector or a production building
// its body in there; its storages, vehicles, traps and skiffs get their views; taps are led to the click controller.
//
// A slot or a template that is missing is logged, and the rest is bound. A storage or a vehicle without a view throws.
class BuildingsViewFactory : public IBuildingsViewFactory {
public:
    BuildingsViewFactory(Engine::Ref<SceneEcsRoot> root, VisualContext& visuals, VisualEcsBinder& binder,
        WorksTemplates& templates, BuildingsClickController& clicks, BubbleClickController& bubbles)
        : _root(root), _visuals(visuals), _binder(binder), _templates(templates), _clicks(clicks), _bubbles(bubbles) {}

    void CreateBuildingView(Entity& building) override;

    // Sees to it that the building has the body of its income level. Where that fails it keeps the one that it has, and
    // the answer is false.
    bool SetVisualBuildingView(Entity& building);

private:
    bool BindSlot(Entity& building);
    void BindBody(Entity& building, SceneEcsEntity& body);
    void Populate(Entity& sector);
    void LinkManagers(Entity& building);
    void LinkManager(Entity& building, const ManagerDefinition& manager, ManagerSlotEcsComponent& place);
    void LinkWarehouseBubble(Entity& warehouse);
    void LinkStorage(Entity& storage);
    void LinkVehicle(Entity& vehicle);
    void ShowGoods(const Entity& holder, bool sortAfterRemove, int capacity) const;

    const Engine::Ref<SceneEcsRoot> _root;
    VisualContext& _visuals;
    VisualEcsBinder& _binder;
    WorksTemplates& _templates;
    BuildingsClickController& _clicks;
    BubbleClickController& _bubbles;
};

} // namespace Client
