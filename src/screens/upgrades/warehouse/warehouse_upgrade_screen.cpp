/*
 * Runs the warehouse window, which lists the stored goods and sells more room. OnOpen fetches the
 * list of goods, names the components to watch and gives the card its model and its purchase.
 * Refresh fills the stock panel from that list, while CapacityModel builds the card. A purchase
 * goes through the shared upgrade path, or through a coroutine of its own during a tutorial.
 */
#include "screens/upgrades/warehouse/warehouse_upgrade_screen.h"

#include "buildings/model/storage_components.h"
#include "data/definitions/db_context.h"
#include "game/works/slot_formulas.h"
#include "game/world/settings/global_consts_definition.h"
#include "orders/panels/panels_view_factory.h"

namespace Client {

using LocalizationHelper::GetTranslation;

WarehouseUpgradeScreen::WarehouseUpgradeScreen(const UpgradeSetting& setting, FinanceProcessor& finance,
    const PanelsViewFactory& panels, const ITutorialStepController& tutorial, const IDbContext& configs)
    : UpgradeScreen(setting),
      _finance(finance),
      _panels(panels),
      _tutorial(tutorial),
      _unitWeight(configs.Unique<GlobalConstsDefinition>()->DefaultCubeWeight) {}

Engine::Ref<Engine::Transform> WarehouseUpgradeScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    // The window has one anchor, so the number is ignored and other anchors get an empty
    // reference.
    if (anchor != TutorialObject::UpgradeWarehouseButton) return {};
    return View().Upgrade().GetButtonTransform();
}

// What the player does

void WarehouseUpgradeScreen::OnOpen() {
    // Read once for each opening; Refresh reuses this list and does not determine it again.
    _productionResources = _panels.DetermineProductionResources();
    Watch(_game.AllOf<CWarehouseChildStorage, CStoredResources, CWeightCapacity>());
    Sell(View().Upgrade(), [this] { return CapacityModel(); }, [this] { BuyRoom(); });
}

void WarehouseUpgradeScreen::BuyRoom() {
    FlyWindFrom(View().Upgrade());
    // Only the step from level 1 during a lesson takes the tutorial path, which adds
    // TutorialLevels, that is three levels, for one price.
    if (_tutorial.HasActiveStep() && Building().GetValue<CLevelWarehouseCapacity>() == 1)
        BuyWithTutorialAsync(Building()).Forget();
    else
        _upgrades.BuyUpgrade(BuildingUpgradeType::WarehouseCapacity, Building());
}

Task<> WarehouseUpgradeScreen::BuyWithTutorialAsync(EntityWeakRef warehouse) {
    co_await _finance.ProcessAsync(warehouse->GetValue<CBuildingUpgradePrice>());
    // The warehouse may have gone during the payment, so the weak reference is tested again before
    // it is used.
    if (warehouse) _upgrades.AddUpgrades(BuildingUpgradeType::WarehouseCapacity, *warehouse, TutorialLevels);
}

// What the player sees

void WarehouseUpgradeScreen::Refresh() { View().Stock().SetInfo(_panels.CreateStorageViewModel(_productionResources)); }

UpgradeViewModel WarehouseUpgradeScreen::CapacityModel() const {
    const int level = Building().GetValue<CLevelWarehouseCapacity>();
    // The cast drops the fraction: a capacity of 125 with a unit weight of 10 shows as 12. The
    // value is used only when there is a next level.
    const auto next = static_cast<int>(GetWarehouseCapacity(Slot(), level + 1) / _unitWeight);
    UpgradeViewModel model{
        .Level = LevelText(level),
        .FirstInfo = HasNextLevel(BuildingUpgradeType::WarehouseCapacity, Building())
                         ? GetTranslation("Window/WarehouseUpgrade/ImproveTerm", next)
                         : GetTranslation("Window/WarehouseUpgrade/MaxImproveTerm"),
    };
    SetPriceOfLevel(model, BuildingUpgradeType::WarehouseCapacity);
    return model;
}

} // namespace Client
