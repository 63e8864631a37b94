#pragma once

#include "screens/upgrades/sector/ocean_sector_view.h"
#include "screens/upgrades/shared/upgrade_screen.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

class LocationAdaptiveItemsService;
struct GlobalConstsDefinition;

// The window of a sector of the sea. Each trap that is set clears its share of the water; a level makes all of them
// fill sooner and earn more.
class OceanSectorScreen : public UpgradeScreen<OceanSectorView, IOceanSectorScreen> {
public:
    OceanSectorScreen(
        const UpgradeSetting& setting, const LocationAdaptiveItemsService& items, const IDbContext& configs);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void OnOpen() override;
    void Focus() override { FocusAsync(WhileShown()).Forget(); }
    Task<> FocusAsync(CancellationToken token);
    void BuyNewTrap();
    void UpgradeAllTraps();

    void Refresh() override;
    UpgradeViewModel GetTrapInfoModel() const;
    UpgradeViewModel GetUpgradeInfoModel() const;

    const LocationAdaptiveItemsService& _items;
    const GlobalConstsDefinition& _consts;
};

} // namespace Client
