/*
 * Makes the stage of the flying coins, with the entries of its two tables, known to the type
 * registry. The strings stand apart from the C++ names, so renaming a member here does not rename
 * its registered field.
 */
#include "engine/scene/behaviour_type.h"
#include "scene/effects/scene_fx_root.h"
#include "scene/floor.h"

namespace Client {

using namespace Engine;

void SceneFxRoot::Describe(TypeRegistry& types) {
    types.Describe<KeyValue>("Client.Scene.Fx.SceneFxRoot.KeyValue")
        .Member("Id", &KeyValue::Id)
        .Member("Fx", &KeyValue::Fx);
    types.Describe<ParticleSkin>("Client.Scene.Fx.SceneFxRoot.ParticleSkin")
        .Member("Type", &ParticleSkin::Type)
        .Member("Fx", &ParticleSkin::Fx);
    // Check travels with the registration, so that a table with two effects for one resource can
    // be refused by an exception.
    BehaviourType<SceneFxRoot>(types, "Client.Scene.Fx.SceneFxRoot")
        .Field("_camera", &SceneFxRoot::_camera)
        .Field("_fxs", &SceneFxRoot::_fxs)
        .Field("_particleSkins", &SceneFxRoot::_particleSkins)
        .Field("_incomeFx", &SceneFxRoot::_incomeFx)
        .Check(&SceneFxRoot::Check);
}

void DescribeSceneEffects(TypeRegistry& types) { SceneFxRoot::Describe(types); }

} // namespace Client
