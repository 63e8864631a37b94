#pragma once

#include "engine/assets.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/scene_object.h"
#include "scene/views/visual_components.h"

// Wagons are vehicles for a flat scene, one whose ground is x and y.
namespace Client {

// Something that shows what a wagon is doing. A view overrides what it has a look for.
class IWagonViewEcsComponent {
public:
    virtual ~IWagonViewEcsComponent() = default;

    virtual int SpriteSortingOrder() const = 0;
    virtual void SetSpriteSortingOrder(int order) = 0;
    virtual Engine::Ref<Engine::Transform> RefOverlay() const { return {}; } // where things stand above it
    virtual void SetPosition(Vec3 position) = 0;

    virtual void SetLoaded(bool) {}
    virtual void SetIsGold(bool) {}
    virtual void SetMovingState(bool) {}
    virtual void SetLoadingState(bool) {}
    virtual void SetUnloadingState(bool) {}
};

struct VWagonView : ViewComponent<IWagonViewEcsComponent> {};
struct VWagonFx : ViewComponent<class WagonFxEcsComponent> {};
struct VWagonLoadedResources : ListComponent<Engine::Asset<Engine::Sprite>> {};

} // namespace Client
