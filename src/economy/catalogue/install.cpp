/*
 * Binds the catalogue's objects into the project's container and into that of a mission.
 * BankItemController::Windows belongs to the project and is there without a mission, so
 * MissionBankWindows lends it the mission's container on Initialize and takes that back on
 * Dispose.
 */
#include "economy/catalogue/bank_item_controller.h"
#include "economy/catalogue/event_items_reset.h"
#include "economy/catalogue/last_chance/last_chance_model.h"
#include "economy/floor.h"

namespace Client {

namespace {

// Lets the project's controller reach the windows of a mission while that is loaded.
class MissionBankWindows : public IInitializable, public IDisposable {
public:
    MissionBankWindows(Container& mission, BankItemController::Windows& windows)
        : _mission(mission), _windows(windows) {}

    void Initialize() override { _windows.Resolve(&_mission); }
    // Without this the project's windows would keep a container that is gone once the mission is
    // unloaded.
    void Dispose() override { _windows.Resolve(nullptr); }

private:
    Container& _mission;
    BankItemController::Windows& _windows;
};

} // namespace

void InstallCatalogue(Container& project) {
    project.Bind<BankItemController::Windows>().AsSelf();
    project.Bind<BankItemController>().AsSelf();
    project.Bind<EventItemsReset>();
}

void InstallCatalogueInMission(Container& mission) {
    mission.Bind<LastChanceModel>().As<IPlayerProfileModel>();
    mission.Bind<MissionBankWindows>();
}

} // namespace Client
