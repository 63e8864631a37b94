#pragma once

#include "screens/upgrades/sector/ocean_sector_view.h"
#include "screens/upgrades/shared/upgrade_screen.h"

namespace Client {

class BuildingsClickController;
class LocationAdaptiveItemsService;
struct GlobalConstsDefinition;

// The window of a sector of the sea. Each trap that is set clears its share of the water; a level makes all of them
// fill sooner and earn more.
class OceanSectorScreen : public UpgradeScreen<OceanSectorView, IOceanSectorScreen> {
public:
    OceanSectorScreen(UpgradeCashier& cashier, UpgradeCamera& camera, GameContext& game,
        BuildingUpgradeProcessor& upgrades, const LocationAdaptiveItemsService& items, BuildingsClickController& clicks,
        const IDbContext& configs);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void OnOpen() override;
    void Focus() override { FocusAsync(WhileShown()).Forget(); }
    Task<> FocusAsync(CancellationToken token);
    void BuyNewTrap();
    void UpgradeAllTraps();
    void GoToCure();

    void Refresh() override;
    std::string HeldUp();
    std::string CoinsFor(double loadsPerMinute) const;
    UpgradeViewModel GetTrapInfoModel() const;
    UpgradeViewModel GetUpgradeInfoModel() const;
    SectorInfoViewModel GetSectorModel() const;

    const LocationAdaptiveItemsService& _items;
    BuildingsClickController& _clicks;
    const GlobalConstsDefinition& _consts;
    bool _isHeldUp = false;
    EntityWeakRef _cure; // what the sign leads to
};

} // namespace Client
