#include "scene/views/production/standstill_sign.h"

namespace Client {

void StandstillSignEcsComponent::Show(std::optional<StandstillCause> cause) {
    _lamp->SetActive(cause.has_value());
    _warehouseFull->SetActive(cause == StandstillCause::WarehouseFull);
    _cartsLate->SetActive(cause == StandstillCause::CartsLate);
    _tooLittleWaste->SetActive(cause == StandstillCause::TooLittleWaste);
}

static void Update(const Entity& building) {
    const CStandstill* mark = building.Get<CStandstill>();
    for (const auto& sign : VisualContext::EnumerateViewsFor<VStandstillSign>(building))
        sign->Show(mark ? std::optional(mark->Value) : std::nullopt);
}

void StandstillSignVisualSystem::Subscribe() {
    OnAddedOrRemoved(_marked, Update);
    OnAdded(_signs, [this] { Initialize(); });
}

void StandstillSignVisualSystem::Initialize() {
    for (const Entity& building : _marked) Update(building);
}

} // namespace Client
