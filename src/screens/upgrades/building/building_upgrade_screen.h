#pragma once

#include "screens/upgrades/building/building_upgrade_view.h"
#include "screens/upgrades/shared/upgrade_screen.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class ManagersController;
struct GlobalConstsDefinition;

// The window of a production building: levels of income and of time, and the way to its manager. Arrows lead to the
// other open buildings of its kind.
class BuildingUpgradeScreen : public UpgradeScreen<BuildingUpgradeView, IBuildingUpgradeScreen> {
public:
    BuildingUpgradeScreen(const UpgradeSetting& setting, const ManagersController& managers, const IDbContext& configs);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void OnOpen() override;
    void Focus() override { LookAtBuildingAsync(0.75f).Forget(); } // the arrows lead from one to the next
    void StepBy(int distance);
    void BuyIncome();
    void BuyTime();

    void ShowWhoItIs();
    void ShowManager();
    void Refresh() override;
    UpgradeViewModel IncomeModel() const;
    UpgradeViewModel TimeModel() const;
    std::string Requirement(BuildingUpgradeType type) const;

    const ManagersController& _managers;
    const IDbContext& _configs;
    const GlobalConstsDefinition& _consts;
    Group& _incomeGroup;
    Group& _managersGroup;

    std::vector<EntityWeakRef> _availableBuildingsOfType; // as they were when it opened
    int _currentBuildingIndex = 0;                        // among these
};

} // namespace Client
