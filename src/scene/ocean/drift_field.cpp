#include "scene/ocean/drift_field.h"

#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/sector_components.h"
#include "engine/motion/tween.h"

#include <algorithm>

namespace Client {

using namespace Engine;

void DriftFieldEcsComponent::AddToEntity(Entity& visual) { visual.Set<VDriftField>(*this); }

void DriftFieldEcsComponent::ClearPatch(int trap, float seconds) {
    if (trap >= std::ssize(_patches)) return;
    const Ref<Transform> patch = _patches[trap];
    if (seconds <= 0) return Remove(*patch);
    Tweens::Scale(*patch, Vec3(0.01f), seconds).Ease(Ease::InOutQuad).OnEnd([this, patch] { Remove(*patch); });
}

void DriftFieldEcsComponent::Remove(const Transform& patch) const {
    patch.Object().SetActive(false);
    _seaFloor->SetActive(std::ranges::none_of(_patches, [](const auto& it) { return it->Object().IsActiveSelf(); }));
}

static void ClearAround(const Entity& trap, float seconds) {
    const Entity* sector = trap.GetEntity<COwner>();
    if (const auto field = VisualContext::FirstOrDefaultView<VDriftField>(*sector))
        field->ClearPatch(trap.GetInt<CChildIndex>(), seconds);
}

DriftFieldVisualSystem::DriftFieldVisualSystem(GameContext& game) : _setTraps(game.AllOf<CGPoint, COpened>()) {}

void DriftFieldVisualSystem::Subscribe() {
    constexpr float shrinkingSeconds = 2;
    OnAdded(_setTraps, [](const Entity& trap) { ClearAround(trap, shrinkingSeconds); });
}

void DriftFieldVisualSystem::Initialize() {
    for (const Entity& trap : _setTraps) ClearAround(trap, 0);
}

} // namespace Client
