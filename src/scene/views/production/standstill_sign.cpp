/*
 * Shows on a building that it stands still and why, with a click that leads to the cure. The
 * system reads the mark of a building whenever it comes or goes, or when a sign is added, and
 * passes cause and click to each sign.
 */
#include "scene/views/production/standstill_sign.h"

#include "scene/views/buildings/buildings_click_controller.h"

namespace Client {

void StandstillSignEcsComponent::Show(std::optional<StandstillCause> cause, const std::function<void()>& cure) {
    // An empty cause equals none of the three, so each mark then gets nullptr. With CartsLate only
    // that mark receives the cure.
    const auto show = [&](CureMark& mark, StandstillCause its) { mark.Show(cause == its ? cure : nullptr); };
    _lamp->SetActive(cause.has_value());
    show(*_warehouseFull, StandstillCause::WarehouseFull);
    show(*_cartsLate, StandstillCause::CartsLate);
    show(*_tooLittleWaste, StandstillCause::TooLittleWaste);
}

void StandstillSignVisualSystem::Subscribe() {
    OnAddedOrRemoved(_marked, [this](Entity& building) { Update(building); });
    OnAdded(_signs, [this] { Initialize(); });
}

void StandstillSignVisualSystem::Initialize() {
    for (Entity& building : _marked) Update(building);
}

void StandstillSignVisualSystem::Update(Entity& building) const {
    const CStandstill* mark = building.Get<CStandstill>();
    for (const auto& sign : VisualContext::EnumerateViewsFor<VStandstillSign>(building))
        sign->Show(mark ? std::optional(mark->Value) : std::nullopt,
            ClickFor(building, _clicks, &BuildingsClickController::CureClick));
}

} // namespace Client
