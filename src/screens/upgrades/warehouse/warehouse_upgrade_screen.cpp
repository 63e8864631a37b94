#include "screens/upgrades/warehouse/warehouse_upgrade_screen.h"

#include "buildings/model/storage_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/production/standstill.h"
#include "buildings/production/throughput.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_processor.h"
#include "framework/text/localization_helper.h"
#include "game/works/slot_formulas.h"
#include "game/world/settings/global_consts_definition.h"
#include "orders/panels/panels_view_factory.h"
#include "screens/upgrades/shared/upgrade_texts.h"

#include <cmath>

namespace Client {

using LocalizationHelper::GetTranslation;

WarehouseUpgradeScreen::WarehouseUpgradeScreen(UpgradeCashier& cashier, UpgradeCamera& camera, GameContext& game,
    BuildingUpgradeProcessor& upgrades, FinanceProcessor& finance, const PanelsViewFactory& panels,
    const ITutorialStepController& tutorial, const IDbContext& configs)
    : UpgradeScreen(cashier, camera, game, upgrades),
      _finance(finance),
      _panels(panels),
      _tutorial(tutorial),
      _unitWeight(configs.Unique<GlobalConstsDefinition>()->DefaultCubeWeight) {}

Engine::Ref<Engine::Transform> WarehouseUpgradeScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    if (anchor != TutorialObject::UpgradeWarehouseButton) return {};
    return View().Upgrade().GetButtonTransform();
}

// What the player does

void WarehouseUpgradeScreen::OnOpen() {
    _productionResources = _panels.DetermineProductionResources();
    Watch(_game.AllOf<CWarehouseChildStorage, CStoredResources, CWeightCapacity>());
    Watch(_game.AllOf<CBottleneck>());
    Sell(View().Upgrade(), [this] { return CapacityModel(); }, [this] { BuyRoom(); });
}

void WarehouseUpgradeScreen::BuyRoom() {
    _cashier.FlyWindFrom(View().Upgrade().GetButtonTransform());
    if (_tutorial.HasActiveStep() && Building().GetValue<CLevelWarehouseCapacity>() == 1)
        BuyWithTutorialAsync(Building()).Forget();
    else
        _upgrades.BuyUpgrade(BuildingUpgradeType::WarehouseCapacity, Building());
}

Task<> WarehouseUpgradeScreen::BuyWithTutorialAsync(EntityWeakRef warehouse) {
    co_await _finance.ProcessAsync(warehouse->GetValue<CBuildingUpgradePrice>());
    if (warehouse) _upgrades.AddUpgrades(BuildingUpgradeType::WarehouseCapacity, *warehouse, TutorialLevels);
}

// What the player sees

void WarehouseUpgradeScreen::Refresh() {
    View().Stock().SetInfo(_panels.CreateStorageViewModel(_productionResources));
    View().SetBottleneck(DoWorksWaitFor(_game, Building()));
}

UpgradeViewModel WarehouseUpgradeScreen::CapacityModel() const {
    using namespace UpgradeTexts;
    const MissionSlotDefinition& slot = Slot();
    const int level = Building().GetValue<CLevelWarehouseCapacity>();
    const auto units = [&](int at) { return std::floor(GetWarehouseCapacity(slot, at) / double{_unitWeight}); };

    const Entity* cart = _game.AllOf<CTransporter, CWheelTransport>().First();
    const double asked = cart ? GetAskedPerMinute(_game, *cart->GetValue<COwner>()) : 0;
    const auto minutes = [&](int at) { return units(at) / asked; };
    const auto holds = [](std::string_view text) {
        return GetTranslation("Window/WarehouseUpgrade/ImproveTerm", text);
    };
    if (!HasNextLevel(BuildingUpgradeType::WarehouseCapacity, Building())) {
        return {.Level = Level(level),
            .FirstInfo = holds(Number(units(level))),
            .SecondInfo = GetTranslation("Window/WarehouseUpgrade/MaxImproveTerm")};
    }
    return {
        .Level = Level(level),
        .FirstInfo = holds(Change(units(level), units(level + 1), 0)),
        .SecondInfo =
            asked > 0 ? GetTranslation("Window/WarehouseUpgrade/Minutes", Change(minutes(level), minutes(level + 1), 1))
                      : "",
        .Offer = _cashier.Quote(Building().GetValue<CBuildingUpgradePrice>()),
        .Wind = _cashier.WindForNextLevel(BuildingUpgradeType::WarehouseCapacity, Building()),
    };
}

} // namespace Client
