/*
 * Turns the views of a scene into entities of the visual context. SceneEcsRoot gathers the views
 * when it is created, and ConvertAll goes through them and passes those that bind by themselves to
 * ConvertToEntity. That creates the entity, links it if there is a logic entity, and lets the
 * view's behaviours add their components. Each view keeps its list of behaviours after the first
 * request.
 */
#include "ecs/scene_binding.h"

#include "base/text/text.h"
#include "engine/scene/behaviour_type.h"

#include <algorithm>

namespace QEcs {

using namespace Engine;

void SceneEcsEntity::Describe(TypeRegistry& types) {
    BehaviourType<SceneEcsEntity>(types, "Vantor.Client.Ecs.EcsViews.SceneEcsEntity")
        .Field("_autobind", &SceneEcsEntity::_autobind)
        .Field("_logicType", &SceneEcsEntity::_logicType)
        .Field("_logicId", &SceneEcsEntity::_logicId)
        .Field("_includeChildren", &SceneEcsEntity::_includeChildren)
        .Field("_additionalComponents", &SceneEcsEntity::_additionalComponents);
}

const std::vector<Ref<IEcsComponent>>& SceneEcsEntity::Components() {
    // The list is made once, by OnCreate or by an earlier caller, so later changes to the fields
    // do not show in it.
    if (_components) return *_components;
    _components.emplace();
    const auto add = [&](const std::vector<Ref<IEcsComponent>>& found) {
        _components->insert(_components->end(), found.begin(), found.end());
    };
    for (const Ref<SceneObject>& object : _additionalComponents) add(object->FindAll<IEcsComponent>());
    add(_includeChildren ? Object().FindBelow<IEcsComponent>() : Object().FindAll<IEcsComponent>());
    return *_components;
}

void SceneEcsEntity::SetNameFromLogic() {
    std::vector<std::string> words;
    if (_logicType != LogicType::None) words.push_back(Enums::Name(_logicType));
    // An empty id or the one of Single adds no word; when the kind is missing too, the object
    // keeps its name.
    if (!_logicId.IsEmpty() && _logicId != DbEntityId::Single()) words.push_back("[" + _logicId.Id() + "]");
    if (!words.empty()) Object().SetName(Text::Join(words, " "));
}

std::string ToText(const SceneEcsEntity& entity) {
    return Text::Format("[{0}/{1}: {2} {3}]", entity.Object().FullPath(), entity.Object().Name(),
        Enums::Name(entity.Type()), entity.LogicId().Id());
}

void SceneEcsRoot::Describe(TypeRegistry& types) {
    BehaviourType<SceneEcsRoot>(types, "Vantor.Client.Ecs.Scene.SceneEcsRoot")
        .Field("_activeAtStart", &SceneEcsRoot::_activeAtStart)
        .Field("_additionalObjects", &SceneEcsRoot::_additionalObjects);
}

void SceneEcsRoot::OnCreate() {
    Object().SetActive(_activeAtStart);
    _ecsObjects = Object().FindBelow<SceneEcsEntity>();
    for (const Ref<Transform>& tree : _additionalObjects) {
        if (!tree) continue;
        const auto more = tree->Object().FindBelow<SceneEcsEntity>();
        _ecsObjects.insert(_ecsObjects.end(), more.begin(), more.end());
    }
}

static bool TakesPart(const Ref<IEcsComponent>& component, ScopeBindType scope) {
    return component && Enums::Has(component->BindType(), scope);
}

Entity& VisualEcsBinder::ConvertToEntity(SceneEcsEntity& view, ScopeBindType scope, Entity* logicEntity) {
    Entity& visual = _visuals.CreateEntity();
    // The link is made before AddToEntity is called, as behaviours may rely on it there.
    if (logicEntity) VisualContext::LinkViewToLogic(*logicEntity, visual);

    // A copy, so that what is filtered out here stays in the view's own list for another scope.
    std::vector<Ref<IEcsComponent>> components = view.Components();
    std::erase_if(components, [&](const Ref<IEcsComponent>& component) { return !TakesPart(component, scope); });
    // The caller gets an entity even when no behaviour takes part, but then without id and kind.
    if (components.empty()) return visual;
    if (view.Type() != LogicType::None) {
        visual.Set<VLogicRefId>(view.LogicId());
        visual.Set<VLogicType>(view.Type());
    }
    for (const Ref<IEcsComponent>& component : components) component->AddToEntity(visual);
    return visual;
}

void VisualEcsBinder::ConvertAll(const SceneEcsRoot& root, ScopeBindType scope) {
    for (const Ref<SceneEcsEntity>& view : root.EcsObjects()) {
        // Testing the behaviours first avoids entities that no behaviour would add to. No logic
        // entity is passed on, so these views are not linked here.
        if (view && view->Autobind() &&
            std::ranges::any_of(view->Components(), [&](const auto& each) { return TakesPart(each, scope); })) {
            ConvertToEntity(*view, scope);
        }
    }
}

} // namespace QEcs
