#pragma once

#include "screens/upgrades/building/building_upgrade_view.h"
#include "screens/upgrades/shared/upgrade_screen.h"

namespace Client {

class BuildingsClickController;
class ManagersController;
struct GlobalConstsDefinition;

// The window of a production building: levels of income and of time, and the way to its managers. Arrows lead to the
// other open buildings of its kind.
class BuildingUpgradeScreen : public UpgradeScreen<BuildingUpgradeView, IBuildingUpgradeScreen> {
public:
    BuildingUpgradeScreen(UpgradeCashier& cashier, UpgradeCamera& camera, GameContext& game,
        BuildingUpgradeProcessor& upgrades, const ManagersController& managers, BuildingsClickController& clicks,
        const IDbContext& configs);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void OnOpen() override;
    void StepBy(int distance);
    void BuyIncome();
    void BuyTime();
    void GoToBottleneck();

    void ShowWhoItIs();
    void ShowManagers();
    void Refresh() override;
    std::string Standstill() const; // what it earns meanwhile, and the cure
    UpgradeViewModel IncomeModel() const;
    UpgradeViewModel TimeModel() const;
    double IncomePerMinute() const;
    std::string CostOfWayTo(int leap) const;
    std::string CycleTime() const;
    float CycleAtNextLevel() const; // the same as now at the last one

    const ManagersController& _managers;
    BuildingsClickController& _clicks;
    const IDbContext& _configs;
    const GlobalConstsDefinition& _consts;
    Group& _incomeGroup;
    Group& _managersGroup;

    std::vector<EntityWeakRef> _availableBuildingsOfType; // as they were when it opened
    int _currentBuildingIndex = 0;                        // among these
};

} // namespace Client
