#pragma once

#include "screens/upgrades/shared/upgrade_screen.h"
#include "screens/upgrades/transport/transport_upgrade_view.h"

namespace Vantor {
class IDbContext;
}

namespace Client {

// The window of a carrier: boats, a belt, carts, the gantry. The camera stays with the vehicle that was tapped.
class TransportUpgradeScreen : public UpgradeScreen<TransportUpgradeView, ITransportUpgradeScreen> {
public:
    TransportUpgradeScreen(const UpgradeSetting& setting, const AssetProvider& assets, const IDbContext& configs);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void OnOpen() override;
    void Focus() override;
    void BuyVehicle();

    void Refresh() override;
    UpgradeViewModel VehiclesModel() const;
    UpgradeViewModel LevelModel() const;

    const AssetProvider& _assets;
    const float _unitWeight;
};

} // namespace Client
