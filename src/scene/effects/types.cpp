#include "scene/effects/types.h"

#include "engine/scene/behaviour_type.h"
#include "scene/effects/fire_wiggle.h"
#include "scene/effects/parabola_fly.h"
#include "scene/effects/scene_fx_root.h"
#include "scene/effects/small_effects.h"

namespace Client {

using namespace Engine;

void SceneFxRoot::Describe(TypeRegistry& types) {
    types.Describe<KeyValue>("Client.Scene.Fx.SceneFxRoot.KeyValue")
        .Member("Id", &KeyValue::Id)
        .Member("Fx", &KeyValue::Fx);
    types.Describe<ParticleSkin>("Client.Scene.Fx.SceneFxRoot.ParticleSkin")
        .Member("Type", &ParticleSkin::Type)
        .Member("Fx", &ParticleSkin::Fx);
    BehaviourType<SceneFxRoot>(types, "Client.Scene.Fx.SceneFxRoot")
        .Field("_camera", &SceneFxRoot::_camera)
        .Field("_fxs", &SceneFxRoot::_fxs)
        .Field("_particleSkins", &SceneFxRoot::_particleSkins)
        .Field("_incomeFx", &SceneFxRoot::_incomeFx)
        .Check(&SceneFxRoot::Check);
}

void FireWiggle::Describe(TypeRegistry& types) {
    BehaviourType<FireWiggle>(types, "Client.Scene.Fx.FireWiggle")
        .Field("_particleSystem", &FireWiggle::_particleSystem)
        .Optional();
}

void ChangeFireWiggleLifeTime::Describe(TypeRegistry& types) {
    BehaviourType<ChangeFireWiggleLifeTime>(types, "Client.Scene.Fx.ChangeFireWiggleLifeTime")
        .Field("_fireWiggle", &ChangeFireWiggleLifeTime::_fireWiggle)
        .Field("_newLifeTime", &ChangeFireWiggleLifeTime::_newLifeTime)
        .Field("_newLifeTimeStateTime", &ChangeFireWiggleLifeTime::_newLifeTimeStateTime)
        .Field("_defaultStateTime", &ChangeFireWiggleLifeTime::_defaultStateTime);
}

void PlayParticleOnEnable::Describe(TypeRegistry& types) {
    BehaviourType<PlayParticleOnEnable>(types, "Client.Scene.Fx.PlayParticleOnEnable")
        .Field("_particleSystems", &PlayParticleOnEnable::_particleSystems);
}

void FrankensteinBulbMaterialAnimation::Describe(TypeRegistry& types) {
    BehaviourType<FrankensteinBulbMaterialAnimation>(types, "Client.Scene.Fx.FrankensteinBulbMaterialAnimation")
        .Field("_renderer", &FrankensteinBulbMaterialAnimation::_renderer)
        .Field("_speed", &FrankensteinBulbMaterialAnimation::_speed);
}

void FrankensteinSpireMaterialAnimation::Describe(TypeRegistry& types) {
    BehaviourType<FrankensteinSpireMaterialAnimation, FrankensteinBulbMaterialAnimation>(
        types, "Client.Scene.Fx.FrankensteinSpireMaterialAnimation");
}

void ShadowProjection::Describe(TypeRegistry& types) {
    BehaviourType<ShadowProjection>(types, "Client.Shadows.ShadowProjection")
        .Field("_parent", &ShadowProjection::_parent)
        .Field("_offset", &ShadowProjection::_offset)
        .Field("_useAbsoluteHeight", &ShadowProjection::_useAbsoluteHeight)
        .Field("_height", &ShadowProjection::_height);
}

void ParabolaFlyComponent::Describe(TypeRegistry& types) {
    BehaviourType<ParabolaFlyComponent>(types, "Client.Scene.Fx.ParabolaFlyComponent")
        .Field("_start", &ParabolaFlyComponent::_start)
        .Field("_end", &ParabolaFlyComponent::_end)
        .Field("_height", &ParabolaFlyComponent::_height)
        .Field("_movableObject", &ParabolaFlyComponent::_movableObject)
        .Optional()
        .Field("_duration", &ParabolaFlyComponent::_duration)
        .Field("_ease", &ParabolaFlyComponent::_ease);
}

void DescribeSceneEffects(TypeRegistry& types) {
    SceneFxRoot::Describe(types);
    FireWiggle::Describe(types);
    ChangeFireWiggleLifeTime::Describe(types);
    PlayParticleOnEnable::Describe(types);
    FrankensteinBulbMaterialAnimation::Describe(types);
    FrankensteinSpireMaterialAnimation::Describe(types);
    ShadowProjection::Describe(types);
    ParabolaFlyComponent::Describe(types);
}

} // namespace Client
