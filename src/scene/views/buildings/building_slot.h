#pragma once

#include "ecs/scene_binding.h"
#include "engine/scene/template.h"
#include "game/missions/tutorial_object.h"
#include "scene/input/building_click_handler.h"
#include "scene/views/view_contracts.h"

namespace Client {

// The place of one building on the island. It stays hidden unless the mission has that building, holds its body, and
// takes the taps on it.
class BuildingSlotEcsComponent : public Engine::Behaviour,
                                 public IEcsComponent,
                                 public IOpenStateView,
                                 public ITutorialObjectWithId,
                                 public ITutorialRedirect {
public:
    static void Describe(TypeRegistry& types);

    Vec3 RefPoint() const { return _viewRef->Position(); } // where its body stands
    Engine::Transform& RefPointTransform() const { return *_viewRef; }
    Vec3 MoneyFxPos() const { return _moneyFxPos->Position(); }

    // A tap while it is closed, and while it is open. Both may be empty.
    std::function<void()> ClickOpen, ClickInfo;

    void Show();
    void SetOpened(bool isOpened, bool firstOpened) override;

    // Puts a body in place and has it bound. Only then the one before goes: where this throws, that stays.
    void SpawnView(const Engine::Asset<Engine::Template>& body, const std::function<void(SceneEcsEntity&)>& bind);
    bool HasBodyOf(const Engine::Asset<Engine::Template>& body) const { return _view && _prefab == body; }

    void AddToEntity(Entity& visual) override;
    Engine::Ref<Engine::Transform> GetObjectWithId(const DbEntityId& id) const override;
    Engine::Ref<Engine::SceneObject> GetTutorialButton() const override;

private:
    void OnCreate() override;

    Engine::Ref<Engine::SceneObject> _root, _openedRoot, _closedRoot;
    Engine::Ref<Engine::SceneObject> _neverOpenedRoot; // shown until there is a body
    Engine::Ref<Engine::Transform> _viewRef, _moneyFxPos, _cameraFocusRef;
    Engine::Ref<Engine::Transform> _refPoint;    // of the guide's arrow,
    Engine::Ref<Engine::Transform> _besidePrice; // and where that is while the plot has a price
    Vec3 _overBuilding;
    Engine::Ref<BuildingClickHandler> _clickHandlerOpen; // by default the first one below the closed root
    Engine::Ref<BuildingClickHandler>
        _clickHandlerInfo; // by default the first one elsewhere; others below the open root do the same

    DbEntityId _entityId;
    bool _isOpened = false;
    Engine::Ref<Engine::SceneObject> _view;
    Engine::Asset<Engine::Template> _prefab;
};

} // namespace Client
