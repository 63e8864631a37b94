#pragma once

#include "engine/scene/template.h"
#include "framework/flow/async_initializable.h"
#include "scene/dormant/overlays/scene_overlay.h"

#include <map>

namespace Vantor {
class AssetProvider;
}

namespace Client {

// Makes overlays of the templates with the label "Overlays". Each is a view of the thing that it is made for.
//
//     _overlays.CreateOverlay(cart, cartView->Tm(), "Overlay - Full", OverlayLayer::Foreground);
class SceneOverlayFactory : public IAsyncInitializable {
public:
    SceneOverlayFactory(Engine::Ref<SceneOverlayRoot> root, AssetProvider& assets, VisualEcsBinder& binder)
        : _root(root), _assets(assets), _binder(binder) {}

    // Over a point, or following an object. The answer is the overlay's entity; without such a template that is logged,
    // and it is null.
    Entity* CreateOverlay(Entity& logicEntity, Vec3 worldPos, const std::string& assetName, OverlayLayer layer);
    Entity* CreateOverlay(
        Entity& logicEntity, Engine::Transform& worldPosRef, const std::string& assetName, OverlayLayer layer);

    Task<> InitializeAsync(CancellationToken token) override;

private:
    Entity* Create(Entity& logicEntity, const std::string& assetName, OverlayLayer layer);

    const Engine::Ref<SceneOverlayRoot> _root;
    AssetProvider& _assets;
    VisualEcsBinder& _binder;
    std::map<std::string, Engine::Asset<Engine::Template>> _prefabs;
};

} // namespace Client
