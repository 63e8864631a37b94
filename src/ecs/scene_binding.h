#pragma once

#include "core/types/enums.h"
#include "ecs/contexts/visual_context.h"
#include "engine/scene/scene_object.h"

#include <optional>

// How the views of a mission, which are objects of its scene, get their entities.
namespace QEcs {

// The bindings that a view behaviour takes part in.
enum class ScopeBindType { Location = 1, Mission = 2 };

// A behaviour that can be reached through its view's entity: it adds the components that lead to it.
class IEcsComponent {
public:
    virtual ~IEcsComponent() = default;
    virtual ScopeBindType BindType() const { return ScopeBindType::Mission; }

    // The entity knows already what it shows: VLogicRefId, VLogicType and, where there is one, VLogicERef.
    virtual void AddToEntity(Entity& visual) = 0;
};

// Makes its scene object the view of something: a building, a storage, a vehicle.
class SceneEcsEntity : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    LogicType Type() const { return _logicType; }
    const DbEntityId& LogicId() const { return _logicId; }
    void SetLogic(LogicType type, DbEntityId id) { // for a copy of a template, before it is bound
        _logicType = type;
        _logicId = std::move(id);
    }
    bool Autobind() const { return _autobind; }
    void SetNameFromLogic(); // calls its object "Building [Shredder_01]", as far as there is a kind and an id

    // The behaviours of the view, hidden ones included: those of the additional objects first.
    const std::vector<Engine::Ref<IEcsComponent>>& Components();

private:
    void OnCreate() override { Components(); }

    bool _autobind = true;
    LogicType _logicType = LogicType::None;
    DbEntityId _logicId;
    bool _includeChildren = false; // whether behaviours of all objects below belong to the view too
    std::vector<Engine::Ref<Engine::SceneObject>> _additionalComponents;

    std::optional<std::vector<Engine::Ref<IEcsComponent>>> _components;
};

// "[/Logic/Shredder_01/Shredder_01: Building Shredder_01]": path, name, kind and id
std::string ToText(const SceneEcsEntity& entity);

// Stands at the top of a mission's scene and knows all views in it.
class SceneEcsRoot : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    const std::vector<Engine::Ref<SceneEcsEntity>>& EcsObjects() const { return _ecsObjects; }

private:
    void OnCreate() override;

    bool _activeAtStart = true;
    std::vector<Engine::Ref<Engine::Transform>> _additionalObjects; // further trees with views

    std::vector<Engine::Ref<SceneEcsEntity>> _ecsObjects;
};

// Gives views their entities in the visual context.
class VisualEcsBinder {
public:
    explicit VisualEcsBinder(VisualContext& visuals) : _visuals(visuals) {}

    // One view, linked to the thing that it shows where that is given.
    Entity& ConvertToEntity(SceneEcsEntity& view, ScopeBindType scope, Entity* logicEntity = nullptr);

    // All views of a scene that bind by themselves and have behaviours for the scope.
    void ConvertAll(const SceneEcsRoot& root, ScopeBindType scope);

private:
    VisualContext& _visuals;
};

} // namespace QEcs

template <> inline constexpr bool Vantor::IsFlags<QEcs::ScopeBindType> = true;
