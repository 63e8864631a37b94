/*
 * Lets a scene object show the state of its building through two small interfaces, each with its
 * own view component. The boost systems find views by these components and call the setters;
 * BoostMarkersEcsComponent answers both by switching one sign for each.
 */
#pragma once

#include "ecs/scene_binding.h"
#include "engine/scene/scene_object.h"
#include "scene/views/visual_components.h"

namespace Client {

// What is told whether its building earns more, or works faster.
class IProductionIncreaseStateView {
public:
    virtual ~IProductionIncreaseStateView() = default;
    // May come again with the same value, as all buildings are told anew when a view appears or
    // goes.
    virtual void SetProductionIncrease(bool isIncreased) = 0;
};
class IDurationDecreaseStateView {
public:
    virtual ~IDurationDecreaseStateView() = default;
    virtual void SetDurationDecrease(bool isDurationDecrease) = 0;
};

struct VProductionIncreaseStateView : ViewComponent<IProductionIncreaseStateView> {};
struct VDurationDecreaseStateView : ViewComponent<IDurationDecreaseStateView> {};

// The signs above a building that tell which of the two it is.
class BoostMarkersEcsComponent : public Engine::Behaviour,
                                 public IEcsComponent,
                                 public IProductionIncreaseStateView,
                                 public IDurationDecreaseStateView {
public:
    static void Describe(TypeRegistry& types);

    void SetProductionIncrease(bool isIncreased) override { _richer->SetActive(isIncreased); }
    void SetDurationDecrease(bool isDurationDecrease) override { _faster->SetActive(isDurationDecrease); }

    // Registers the one object under both components, so each system reaches it by its own.
    void AddToEntity(Entity& visual) override {
        visual.Set<VProductionIncreaseStateView>(Engine::Ref(*this));
        visual.Set<VDurationDecreaseStateView>(Engine::Ref(*this));
    }

private:
    // Switched separately, so both may show at once.
    Engine::Ref<Engine::SceneObject> _richer, _faster;
};

} // namespace Client
