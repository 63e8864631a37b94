#pragma once

#include "core/values/db_entity_id.h"
#include "engine/scene/scene_object.h"

#include <optional>

namespace Client {

// What the tutorial can point at by name.
enum class TutorialObject {
    Quest,
    ShopButton,
    MapButton,
    WorkersButton,
    DealsButton,
    QuestButton,
    BuyTrapButton,
    UpgradeTrapButton,
    BuyTransporterButton,
    UpgradeTransporterButton,
    BuildingUpgradeButton,
    BuildingUpgradeIncomeButton,
    BuildingUpgradeTimeButton,
    BuildingManagerButton,
    FirstManager,
    UnlockOrUpgradeManagerButton,
    SecondOrderButton,
    ApplyOrderButton,
    TakeOrderRewardButton,
    MapBuildingView,
    BuyNewLocationButton,
    UpgradeWarehouseButton,
    TakeShopChestButton,
    TakeShopHardButton,
    CloseOceanButton,
    CloseTransportButton,
    CloseBuildingButton,
    CloseManagersButton,
    CloseManagerUpgradeButton,
    CloseOrdersButton,
    EndMissionQuestButton,
    ManagersListButton,
    Building,
    Gatherer,
    Planter,
    GatherPoint,
    Transporter,
    BuySectorPopup,
    BuyShredderPopup,
    TakeSpecialOrderRewardButton
};

// A screen or a behaviour that holds some of these. For all others it answers null.
class ITutorialObject {
public:
    virtual ~ITutorialObject() = default;

    // The number tells several of one kind apart; without it, any will do.
    virtual Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const = 0;
};

// A behaviour that shows a record: a building's slot, a vehicle. For all other ids it answers null.
class ITutorialObjectWithId {
public:
    virtual ~ITutorialObjectWithId() = default;
    virtual Engine::Ref<Engine::Transform> GetObjectWithId(const DbEntityId& id) const = 0;
};

} // namespace Client
