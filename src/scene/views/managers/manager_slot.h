#pragma once

#include "ecs/scene_binding.h"
#include "engine/scene/template.h"
#include "scene/views/visual_components.h"

namespace Client {

class AutomationManagerAnimationObject;

struct VManagerSlot : ViewComponent<class ManagerSlotEcsComponent> {};

// The place beside a production building where one of its managers strolls, once hired. It is hidden while nobody has
// it.
class ManagerSlotEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    std::function<void()> Click; // a tap on the figure; may be empty

    // Gives the place to a manager. The template has an AutomationManagerAnimationObject at its top.
    void SpawnView(const DbEntityId& managerId, const Engine::Asset<Engine::Template>& figure);
    const DbEntityId& ManagerId() const { return _managerId; }

    void SetPurchased(bool isPurchased); // holds for a figure that comes later, too
    void PlayOpenAnimation();            // the figure appears, with confetti
    void SetVisible(bool isVisible) { _pViewRoot->SetActive(isVisible); }

    void AddToEntity(Entity& visual) override { visual.Set<VManagerSlot>(*this); }

private:
    Engine::Ref<Engine::SceneObject> _pViewRoot;

    DbEntityId _managerId;
    Engine::Ref<AutomationManagerAnimationObject> _manager;
    bool _purchased = false;
};

// Null for one who has none there.
Engine::Ref<ManagerSlotEcsComponent> FindPlaceOf(const Entity& manager, const Entity& building);

} // namespace Client
