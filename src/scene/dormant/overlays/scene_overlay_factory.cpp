/*
 * Loads the overlay templates and copies them on request. InitializeAsync fills a map by address,
 * so it must have finished before CreateOverlay can find a name. Both forms of CreateOverlay share
 * Create and then add the one component that tells where the overlay belongs, a fixed point or a
 * transform to follow.
 */
#include "scene/dormant/overlays/scene_overlay_factory.h"

#include "framework/assets/asset_provider.h"
#include "framework/helpers/game_object_extensions.h"

namespace Client {

using namespace Engine;

Task<> SceneOverlayFactory::InitializeAsync(CancellationToken) {
    // Should two templates share an address, the later one wins.
    for (const Asset<Template>& prefab : co_await _assets.LoadByLabelAsync<Template>("Overlays"))
        _prefabs[prefab.Address()] = prefab;
}

Entity* SceneOverlayFactory::CreateOverlay(
    Entity& logicEntity, Vec3 worldPos, const std::string& assetName, OverlayLayer layer) {
    Entity* overlay = Create(logicEntity, assetName, layer);
    if (overlay) overlay->Set<VSceneOverlayPosition>(worldPos);
    return overlay;
}

Entity* SceneOverlayFactory::CreateOverlay(
    Entity& logicEntity, Transform& worldPosRef, const std::string& assetName, OverlayLayer layer) {
    Entity* overlay = Create(logicEntity, assetName, layer);
    if (overlay) overlay->Set<VSceneOverlayPositionRef>(worldPosRef);
    return overlay;
}

Entity* SceneOverlayFactory::Create(Entity& logicEntity, const std::string& assetName, OverlayLayer layer) {
    const auto prefab = _prefabs.find(assetName);
    if (prefab == _prefabs.end()) {
        Log::Error("Cannot find prefab for {0} assetName={1}", logicEntity, assetName);
        return nullptr;
    }
    Log::Info("Create overlay {0} for {1}", assetName, logicEntity);
    const Ref<SceneObject> object = Copy(prefab->second, &_root->GetRoot(layer));
    object->SetLayerBelow(_root->Object().Layer());
    // The copy must carry a SceneEcsEntity, since that component is dereferenced here to make the
    // entity.
    Entity& overlay =
        _binder.ConvertToEntity(*GetExistingComponent<SceneEcsEntity>(object), ScopeBindType::Mission, &logicEntity);
    overlay.Set<VTransform>(object->Tm());
    return &overlay;
}

} // namespace Client
