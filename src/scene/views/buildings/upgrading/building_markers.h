#pragma once

#include "ecs/scene_binding.h"
#include "scene/views/visual_components.h"

// The marks above a building that tell the player of something to do there.
namespace Client {

// A level can be bought.
class BuildingUpgradeAvailableEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    void SetAvailableUpgrade(bool isEnough) {
        _canUpgradeParent->SetActive(isEnough);
        if (_noUpgradeParent) _noUpgradeParent->SetActive(!isEnough);
    }

    void AddToEntity(Entity& visual) override { visual.Set<VBuildingUpgradeView>(*this); }

private:
    Engine::Ref<Engine::SceneObject> _canUpgradeParent, _noUpgradeParent;
};

// The player has cards of a manager who could work here.
class ManagerHireAvailableEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    void SetSilhouetteActive(bool isActive) { _managerSilhouette->SetActive(isActive); }

    void AddToEntity(Entity& visual) override { visual.Set<VManagerSilhouetteView>(*this); }

private:
    Engine::Ref<Engine::SceneObject> _managerSilhouette;
};

} // namespace Client
