#pragma once

#include "ecs/scene_binding.h"
#include "game/missions/tutorial_object.h"
#include "scene/input/building_click_handler.h"
#include "scene/views/view_contracts.h"

namespace Client {

// A boat, a cart, a crate on a belt. It is there once the player has bought it, and can be tapped.
class TransporterViewEcsComponent : public Engine::Behaviour,
                                    public IEcsComponent,
                                    public IStateOpenedView,
                                    public ITutorialObjectWithId,
                                    public ITutorialRedirect {
public:
    static void Describe(TypeRegistry& types);

    std::function<void()> ClickInfo; // may be empty

    void SetOpened(bool isOpened) override;

    void AddToEntity(Entity& visual) override;
    Engine::Ref<Engine::Transform> GetObjectWithId(const DbEntityId& id) const override;
    Engine::Ref<Engine::SceneObject> GetTutorialButton() const override;

private:
    void OnCreate() override;

    Engine::Ref<BuildingClickHandler> _clickHandlerInfo;

    DbEntityId _entityId;
};

} // namespace Client
