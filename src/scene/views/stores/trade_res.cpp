/*
 * Shows traded goods as boxes, first on the gantry and then on the ship. The gantry view turns its
 * one box on or off with the load and puts a randomly chosen material into RuntimeViewData. The
 * ship view reads it there when its weight grows, so the gantry has to be updated before the
 * delivery reaches the ship. Both report to UnitHandover, which animates the change.
 */
#include "scene/views/stores/trade_res.h"

#include "buildings/model/weights.h"
#include "core/random_choice.h"
#include "framework/helpers/game_object_extensions.h"
#include "scene/views/runtime_view_data.h"
#include "scene/views/stores/unit_handover.h"
#include "scene/views/visual_components.h"

#include <algorithm>

namespace Client {

using namespace Engine;

void TransportTradeResEcsComponent::Construct(RuntimeViewData& shared, UnitHandover& handover) {
    _shared = &shared;
    _handover = &handover;
}

void TransportTradeResEcsComponent::AddToEntity(Entity& visual) { visual.Set<VStoredResVisualState>(Ref(*this)); }

void TransportTradeResEcsComponent::Initialize(const UnitTemplates&, bool) {
    _resView->Object().SetActive(false);
    _shared->SetBoxMaterial(_resView->SharedMaterial());
}

void TransportTradeResEcsComponent::UpdateView(const Units& resources, int) {
    SceneObject& box = _resView->Object();
    // The box's own active flag is the state: a load that grows from two units to three changes
    // nothing, so a colour is drawn once for each filling.
    if (box.IsActiveSelf() == !resources.empty()) return;
    box.SetActive(!resources.empty());
    if (resources.empty()) return _handover->Leave(box.Tm());

    _resView->SetSharedMaterial(RandomItem(_materials));
    _shared->SetBoxMaterial(_resView->SharedMaterial());
    _handover->ArriveAsBox(box.Tm());
}

void TradeResEcsComponent::Construct(RuntimeViewData& shared, UnitHandover& handover) {
    _shared = &shared;
    _handover = &handover;
}

void TradeResEcsComponent::AddToEntity(Entity& visual) { visual.Set<VStoredResVisualState>(Ref(*this)); }

void TradeResEcsComponent::Initialize(const UnitTemplates&, bool) { SetActive(_resViews, false); }

void TradeResEcsComponent::UpdateView(const Units& resources, int capacity) {
    // _isFirstUpdate stays true here, so the first update that has a capacity still shows the fill
    // level instead of one delivered box.
    if (_isFirstUpdate && capacity == 0 && !resources.empty()) return; // the logic has yet to work out its room
    const int weight = capacity == 0 ? 0 : CalcTotalWeight(resources);
    if (weight == 0) {
        _activeCount = 0;
        SetActive(_resViews, false);
    } else if (_isFirstUpdate) {
        ShowFillLevel(static_cast<float>(weight) / static_cast<float>(capacity));
    } else if (weight > _weight) {
        AddDeliveredBox();
    }
    // Stored after a fall too, so the next rise counts as a delivery even below an earlier peak.
    _weight = weight;
    _isFirstUpdate = false;
}

// It keeps a place for the next delivery.
void TradeResEcsComponent::ShowFillLevel(float share) {
    const int boxes = static_cast<int>(_resViews.size());
    // With 6 boxes, a share of 0.5 gives 3, 0.1 is cut to 0 and raised to 1, and 1.0 gives 6 and
    // is held at 5.
    const int count = std::min(std::max(1, static_cast<int>(share * static_cast<float>(boxes))), boxes - 1);
    for (; _activeCount < count; ++_activeCount) {
        _resViews[_activeCount]->SetSharedMaterial(RandomItem(_materials));
        _resViews[_activeCount]->Object().SetActive(true);
    }
}

void TradeResEcsComponent::AddDeliveredBox() {
    if (_activeCount == std::ssize(_resViews)) return;
    Renderer& box = *_resViews[_activeCount++];
    box.SetSharedMaterial(_shared->BoxMaterial());
    box.Object().SetActive(true);
    _handover->Arrive(box.Tm());
}

} // namespace Client
