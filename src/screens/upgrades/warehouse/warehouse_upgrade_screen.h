#pragma once

#include "screens/upgrades/shared/upgrade_screen.h"
#include "screens/upgrades/warehouse/storage_upgrade_view.h"
#include "ui/tutorial/tutorial_step_controller.h"

namespace Client {

class PanelsViewFactory;

// The window of the warehouse.
class WarehouseUpgradeScreen : public UpgradeScreen<StorageUpgradeView, IWarehouseUpgradeScreen> {
public:
    static constexpr int TutorialLevels = 3; // for the price of the first, while a lesson runs

    WarehouseUpgradeScreen(const UpgradeSetting& setting, FinanceProcessor& finance, const PanelsViewFactory& panels,
        const ITutorialStepController& tutorial, const IDbContext& configs);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void OnOpen() override;
    void BuyRoom();
    Task<> BuyWithTutorialAsync(EntityWeakRef warehouse);

    void Refresh() override;
    UpgradeViewModel CapacityModel() const;

    FinanceProcessor& _finance;
    const PanelsViewFactory& _panels;
    const ITutorialStepController& _tutorial;
    const float _unitWeight;

    std::vector<DbEntityId> _productionResources; // the goods that it lists
};

} // namespace Client
