#pragma once

#include "screens/upgrades/shared/upgrade_screen.h"
#include "screens/upgrades/transport/transport_upgrade_view.h"

namespace Client {

class IStepGuide;
struct NextVehicle;

// The window of a carrier: boats, a belt, carts, the gantry. The camera stays with the vehicle that was tapped.
class TransportUpgradeScreen : public UpgradeScreen<TransportUpgradeView, ITransportUpgradeScreen> {
public:
    TransportUpgradeScreen(UpgradeCashier& cashier, UpgradeCamera& camera, GameContext& game,
        BuildingUpgradeProcessor& upgrades, const AssetProvider& assets, const IDbContext& configs, IStepGuide& guide);

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void OnOpen() override;
    void Focus() override;
    void BuyVehicle();
    void BuyLevel();
    void GoTo(Entity& building);

    void ShowRoute();
    void Refresh() override;
    std::string Throughput() const; // this and the next are empty where no machine asks for anything
    std::string MoreCarried(int levels, int vehicles) const;
    UpgradeViewModel VehiclesModel();
    std::string WhatComesFirst(const NextVehicle& next) const; // empty while the next vehicle has work
    UpgradeViewModel LevelModel() const;

    const AssetProvider& _assets;
    const IDbContext& _configs;
    IStepGuide& _guide;
    const float _unitWeight;
};

} // namespace Client
