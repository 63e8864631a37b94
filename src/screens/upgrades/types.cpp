/*
 * Ties the fields of the upgrade windows and their widgets to the quoted names under which the
 * type registry knows them. Each Describe opens an entry for its class with a quoted type name and
 * chains the fields onto it. DescribeUpgrades is the way in and runs these functions in turn on
 * one registry. The quoted names are plain strings, so the compiler cannot tell when one no longer
 * matches what it is meant for.
 */
#include "engine/scene/behaviour_type.h"
#include "screens/floor.h"
#include "screens/upgrades/building/building_upgrade_view.h"
#include "screens/upgrades/sector/ocean_sector_view.h"
#include "screens/upgrades/transport/transport_upgrade_view.h"
#include "screens/upgrades/warehouse/storage_upgrade_view.h"

using namespace Engine;

namespace Client {

void UpgradeWidget::Describe(TypeRegistry& types) {
    // The quoted type name is longer than the C++ one, which is just Client::UpgradeWidget, so
    // moving or renaming the class leaves it as it is. One class serves the single card of the
    // warehouse and both cards of the transport window, so a field added here concerns all of
    // them.
    BehaviourType<UpgradeWidget>(types, "Client.Buildings.UI.BuildingUpgrade.Widgets.UpgradeWidget")
        .Field("_icon", &UpgradeWidget::_icon)
        .Field("_currentLevel", &UpgradeWidget::_currentLevel)
        .Field("_txFirstInfo", &UpgradeWidget::_txFirstInfo)
        .Field("_txSecondInfo", &UpgradeWidget::_txSecondInfo)
        .Field("_txAdditionalInfo", &UpgradeWidget::_txAdditionalInfo)
        .Optional()
        .Field("_progressBar", &UpgradeWidget::_progressBar)
        .Field("_requirement", &UpgradeWidget::_requirement)
        .Field("_requirementText", &UpgradeWidget::_requirementText)
        .Field("_button", &UpgradeWidget::_button)
        .Field("_maxLevel", &UpgradeWidget::_maxLevel)
        .Field("_cardFx", &UpgradeWidget::_cardFx);
}

void BuildingIconWidget::Describe(TypeRegistry& types) {
    // Besides its fields this widget hands over its member function Check, as ManagerButtonWidget
    // does.
    BehaviourType<BuildingIconWidget>(types, "Client.Buildings.UI.BuildingUpgrade.Widgets.BuildingIconWidget")
        .Field("_outline", &BuildingIconWidget::_outline)
        .Field("_bgBuildingIcon", &BuildingIconWidget::_bgBuildingIcon)
        .Field("_buildingIcon", &BuildingIconWidget::_buildingIcon)
        .Field("_outlineColors", &BuildingIconWidget::_outlineColors)
        .Check(&BuildingIconWidget::Check);
}

void ManagerButtonWidget::Describe(TypeRegistry& types) {
    BehaviourType<ManagerButtonWidget>(types, "Client.Buildings.UI.BuildingUpgrade.Widgets.ManagerButtonWidget")
        .Field("_button", &ManagerButtonWidget::_button)
        .Field("_bgManagerIcon", &ManagerButtonWidget::_bgManagerIcon)
        .Field("_managerIcon", &ManagerButtonWidget::_managerIcon)
        .Field("_txManagerDescription", &ManagerButtonWidget::_txManagerDescription)
        .Field("_managerStar", &ManagerButtonWidget::_managerStar)
        .Field("_backgrounds", &ManagerButtonWidget::_backgrounds)
        .Field("_notHiredMaterial", &ManagerButtonWidget::_notHiredMaterial)
        .Check(&ManagerButtonWidget::Check);
}

void BuildingUpgradeView::Describe(TypeRegistry& types) {
    // The second template argument names UIPopupView as the base. The windows have it, the widgets
    // are described without one.
    BehaviourType<BuildingUpgradeView, UIPopupView>(types, "Client.Buildings.UI.BuildingUpgrade.BuildingUpgradeView")
        .Field("_picture", &BuildingUpgradeView::_picture)
        .Field("_currentIncome", &BuildingUpgradeView::_currentIncome)
        .Field("_currentCycleDuration", &BuildingUpgradeView::_currentCycleDuration)
        .Field("_incomeUpgrade", &BuildingUpgradeView::_incomeUpgrade)
        .Field("_timeUpgrade", &BuildingUpgradeView::_timeUpgrade)
        .Field("_manager", &BuildingUpgradeView::_manager)
        .Field("_previousBuilding", &BuildingUpgradeView::_previousBuilding)
        .Field("_nextBuilding", &BuildingUpgradeView::_nextBuilding);
}

void TransportUpgradeView::Describe(TypeRegistry& types) {
    // These fields are private, so their addresses are taken in a static member of the view and
    // not in a free function. SetRoute uses _route and both term references without a null test,
    // so all three must be filled before the first route is set.
    BehaviourType<TransportUpgradeView, UIPopupView>(types, "Client.Buildings.UI.BuildingUpgrade.TransportUpgradeView")
        .Field("_picture", &TransportUpgradeView::_picture)
        .Field("_route", &TransportUpgradeView::_route)
        .Field("_sourceProdLoc", &TransportUpgradeView::_sourceProdLoc)
        .Field("_targetProdLoc", &TransportUpgradeView::_targetProdLoc)
        .Field("_txTransportIcon", &TransportUpgradeView::_txTransportIcon)
        .Field("_buy", &TransportUpgradeView::_buy)
        .Field("_upgrade", &TransportUpgradeView::_upgrade);
}

void StorageUpgradeView::Describe(TypeRegistry& types) {
    // Stock() and Upgrade() dereference these two directly, so both must be filled before the
    // warehouse screen opens: its OnOpen already uses the second.
    BehaviourType<StorageUpgradeView, UIPopupView>(types, "Client.Buildings.UI.StorageUpgrade.StorageUpgradeView")
        .Field("_storagePanelWidget", &StorageUpgradeView::_storagePanelWidget)
        .Field("_upgradeStorage", &StorageUpgradeView::_upgradeStorage);
}

void SectorInfoWidget::Describe(TypeRegistry& types) {
    BehaviourType<SectorInfoWidget>(types, "Client.Sectors.UI.Widgets.SectorInfoWidget")
        .Field("_sectorImage", &SectorInfoWidget::_sectorImage)
        .Field("_title", &SectorInfoWidget::_title)
        .Field("_txClearAreaPercent", &SectorInfoWidget::_txClearAreaPercent)
        .Field("_txDirtyAreaPercent", &SectorInfoWidget::_txDirtyAreaPercent);
}

void OceanSectorView::Describe(TypeRegistry& types) {
    BehaviourType<OceanSectorView, UIPopupView>(types, "Client.Sectors.UI.OceanSectorView")
        .Field("_sectorInfoWidget", &OceanSectorView::_sectorInfoWidget)
        .Field("_buyTrapWidget", &OceanSectorView::_buyTrapWidget)
        .Field("_upgradeTrapWidget", &OceanSectorView::_upgradeTrapWidget);
}

void DescribeUpgrades(TypeRegistry& types) {
    // Widgets come before the views that hold them, as UpgradeWidget does before
    // TransportUpgradeView. A new view needs its own Describe and a call here.
    UpgradeWidget::Describe(types);
    BuildingIconWidget::Describe(types);
    ManagerButtonWidget::Describe(types);
    BuildingUpgradeView::Describe(types);
    TransportUpgradeView::Describe(types);
    StorageUpgradeView::Describe(types);
    SectorInfoWidget::Describe(types);
    OceanSectorView::Describe(types);
}

} // namespace Client
