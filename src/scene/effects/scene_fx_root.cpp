/*
 * Finds the model effect for a resource or a skin, maps a point seen by another camera onto this
 * stage, and sends pooled copies of a model to their target. Models live in the scene tables;
 * copies belong to whoever launched them.
 */
#include "scene/effects/scene_fx_root.h"

#include "core/types/enums.h"
#include "engine/scene/scene_object.h"
#include "framework/assets/object_pool.h"
#include "framework/helpers/ui_extensions.h"

#include <algorithm>

namespace Client {

using namespace Engine;

void SceneFxRoot::Check() const {
    for (const KeyValue& entry : _fxs) {
        // Each entry counts itself, so a count of 2 is the first sign of a duplicate; FxOf would
        // only ever find the first of them.
        if (std::ranges::count(_fxs, entry.Id, &KeyValue::Id) > 1)
            throw InvalidOperationError("There are two effects for " + entry.Id.Id());
    }
}

Ref<ParticleAttraction> SceneFxRoot::FxOf(const GameResourceId& id) const {
    const auto found = std::ranges::find(_fxs, id, &KeyValue::Id);
    return found == _fxs.end() ? Ref<ParticleAttraction>() : found->Fx;
}

Ref<ParticleAttraction> SceneFxRoot::UpgradeFxOf(SkinType skin) const {
    const auto found = std::ranges::find(_particleSkins, skin, &ParticleSkin::Type);
    if (found == _particleSkins.end())
        throw KeyNotFoundError("There is no upgrade effect for the skin " + Enums::Name(skin));
    return found->Fx;
}

Vec3 SceneFxRoot::PointOver(Vec3 point, const Camera& seenBy) const {
    // Only x and y come from the conversion. The depth is that of the stage, so a point far off on
    // the island still lands in its plane.
    return {Vec2(UIExtensions::ConvertWorldPosition(point, seenBy, *_camera)), Middle().z};
}

Ref<ParticleAttraction> SceneFxRoot::Launch(const Ref<ParticleAttraction>& model, Vec3 from, Vec3 to) {
    const Ref<ParticleAttraction> copy = ObjectPool::Spawn(model, &Tm(), from, {}, Keep::World);
    copy->Play(to);
    return copy;
}

void SceneFxRoot::StopAll() {
    for (const KeyValue& entry : _fxs) entry.Fx->Object().SetActive(false);
    _incomeFx->Object().SetActive(false);
}

} // namespace Client
