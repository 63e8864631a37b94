/*
 * Shows a polluted sea getting cleaner as traps are set. A new trap shrinks its patch of drift;
 * the last one of a sector also clears what is left around its nets, and the whole sea brightens
 * with the share of finished sectors. Initialize brings the same state about at once for traps
 * that are already there.
 */
#include "scene/ocean/drift_field.h"

#include "buildings/model/children.h"
#include "buildings/model/sector_components.h"
#include "engine/motion/tween.h"
#include "scene/ocean/ocean_controller.h"
#include "scene/views/sectors/gathering_point_view.h"
#include "scene/views/visual_components.h"

#include <algorithm>

namespace Client {

using namespace Engine;

void DriftFieldEcsComponent::AddToEntity(Entity& visual) { visual.Set<VDriftField>(*this); }

void DriftFieldEcsComponent::ClearPatch(int trap, float seconds) {
    // A field may have fewer patches than its sector has traps; the surplus traps clear nothing.
    if (trap >= std::ssize(_patches)) return;
    const Ref<Transform> patch = _patches[trap];
    if (seconds <= 0) return Remove(*patch);
    // The patch is switched off only when the tween ends, so until then it still counts as drift
    // and the sea floor stays as it is.
    Tweens::Scale(*patch, Vec3(0.01f), seconds).Ease(Ease::InOutQuad).OnEnd([this, patch] { Remove(*patch); });
}

void DriftFieldEcsComponent::Remove(const Transform& patch) const {
    patch.Object().SetActive(false);
    // Has to follow the line above, or the last patch would still count as active and the sea
    // floor would not appear.
    _seaFloor->SetActive(std::ranges::none_of(_patches, [](const auto& it) { return it->Object().IsActiveSelf(); }));
}

static void ClearAround(const Entity& trap, float seconds) {
    const Entity* sector = trap.GetValue<COwner>();
    // The sector may have no such view, and then there is nothing to clear.
    if (const auto field = VisualContext::FirstOrDefaultView<VDriftField>(*sector))
        field->ClearPatch(trap.GetValue<CChildIndex>(), seconds);
}

// What still floats in a clean field drifts into the nets, and the slicks around these go.
static void ClearRest(const Entity& sector) {
    constexpr float cycle = 10;
    for (const Entity& trap : sector.GetValue<CSectorGPoints>()) {
        const auto view = VisualContext::FirstOrDefaultView<VGatheringPointView>(trap);
        if (!view) continue;
        view->TransferResources(cycle);
        view->ClearPuddle();
    }
}

DriftFieldVisualSystem::DriftFieldVisualSystem(GameContext& game, OceanController& ocean)
    : _ocean(ocean), _setTraps(game.AllOf<CGPoint, COpened>()), _sectors(game.AllOf<CBuildingSectorType>()) {}

void DriftFieldVisualSystem::Subscribe() {
    OnAdded(_setTraps, [this](const Entity& trap) {
        ClearAround(trap, 2);
        const Entity& sector = *trap.GetValue<COwner>();
        // The trap's own patch goes in any case; the rest waits until the sector is complete.
        if (!HasAllItsTraps(sector)) return;
        ClearRest(sector);
        ClearSea(7); // so slowly that the player sees it when the window has closed
    });
}

void DriftFieldVisualSystem::Initialize() {
    // With zero seconds the patches vanish without a tween.
    for (const Entity& trap : _setTraps) ClearAround(trap, 0);
    for (const Entity& sector : _sectors)
        if (HasAllItsTraps(sector)) ClearRest(sector);
    ClearSea(0);
}

void DriftFieldVisualSystem::ClearSea(float seconds) {
    // Without sectors the share would be 0 / 0, which is not below 1, and the sea would turn fully
    // clear.
    if (_sectors.IsEmpty()) return;
    const auto clean = std::ranges::count_if(_sectors, HasAllItsTraps);
    const float share = static_cast<float>(clean) / static_cast<float>(_sectors.Count());
    // With 3 of 4 sectors clean the share is 0.75 and the clearness 0.375; the fourth lifts it to
    // 1.
    _ocean.SetClearness(share < 1 ? share / 2 : 1, seconds); // the last field brings the greatest step
}

} // namespace Client
