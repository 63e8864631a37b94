#pragma once

#include "core/values/range.h"
#include "engine/scene/scene_object.h"
#include "framework/flow/stoppable_scene_object.h"

namespace Client {

// The clouds over an island that is still far away.
class CloudsAnimationObject : public Engine::Behaviour, public IStoppableSceneObject {
public:
    static void Describe(TypeRegistry& types);

    void SetCovering(bool isCovering); // at once, each cloud where the layout has it

    // They part to both sides, in real time. Stopping or hiding them cancels that.
    Task<> PlayAnimation();
    void StopAnimation();
    Task<> StopAsync(CancellationToken token) override;

private:
    void OnCreate() override;
    void OnDisable() override { StopAnimation(); }

    std::vector<Engine::Ref<Engine::Transform>> _cloudsTransforms;
    float _durationSec = 3;
    RangeF _delay{0, 1};
    Vec3 _endPos{1000, 0, 0}; // the way of those on the right

    std::vector<Vec3> _homes;
    CancellationSource _parting;
};

} // namespace Client
