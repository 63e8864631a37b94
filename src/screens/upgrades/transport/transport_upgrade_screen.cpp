/*
 * Runs the window that sells a transport building's vehicles and their shared level. OnOpen
 * registers what to watch and pairs each widget with a model and a purchase; the base class then
 * fills the widgets from those models, and again after changes. Building() is the owner even when
 * a vehicle was tapped, so purchases and models work on the owner while the camera follows what
 * was tapped.
 */
#include "screens/upgrades/transport/transport_upgrade_screen.h"

#include "base/text/numbers.h"
#include "buildings/model/storage_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/places/place_components.h"
#include "data/definitions/db_context.h"
#include "framework/text/rich_tag.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

using LocalizationHelper::GetTranslation;

// Names an end of the route after the building that owns the first of these storages. Without a
// storage or an owner the term is empty.
static std::string EndOfRouteTerm(const EntityList& storages) {
    const Entity* storage = storages.First();
    const Entity* owner = storage ? static_cast<Entity*>(storage->GetValue<COwner>()) : nullptr;
    return owner ? GetBuildingSlotDef(*owner)->Building()->TransportTargetTerm : "";
}

TransportUpgradeScreen::TransportUpgradeScreen(
    const UpgradeSetting& setting, const AssetProvider& assets, const IDbContext& configs)
    : UpgradeScreen(setting),
      _assets(assets),
      _unitWeight(configs.Unique<GlobalConstsDefinition>()->DefaultCubeWeight) {}

Engine::Ref<Engine::Transform> TransportUpgradeScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    switch (anchor) {
    case TutorialObject::UpgradeTransporterButton: return View().Upgrade().GetButtonTransform();
    case TutorialObject::BuyTransporterButton: return View().Buy().GetButtonTransform();
    default: return {};
    }
}

// What the player does

void TransportUpgradeScreen::OnOpen() {
    // Entities that join or leave these groups mark the view as stale; the refill itself waits for
    // LateTick.
    Watch(_game.AllOf<CTransporter, COpened>());
    Watch(_game.AllOf<CBuildingTransportType, COpened, CBuildingUpgradePrice>());
    Sell(View().Buy(), [this] { return VehiclesModel(); }, [this] { BuyVehicle(); });
    Sell(
        View().Upgrade(), [this] { return LevelModel(); },
        [this] { _upgrades.BuyUpgrade(BuildingUpgradeType::TransporterUpgrade, Building()); });

    // The first vehicle stands for the whole route. Without one both ends stay empty, but the
    // window still opens.
    const EntityList& vehicles = Building().GetValue<CChildTransporters>();
    if (!vehicles.First()) Log::Error("There is no transporters in building {0}", Slot().Params->Id);
    View().SetTitleTerm(Slot().Building()->NameTerm);
    View().SetRoute(vehicles.First() ? EndOfRouteTerm(vehicles.First()->GetValue<CSourcesInput>()) : "",
        vehicles.First() ? EndOfRouteTerm(vehicles.First()->GetValue<CSourcesOutput>()) : "");
    View().SetOneMore("+ 1 " + RichTag::RelScale(150, RichTag::Sprite(Slot().SlotInfoIcon)));
    View().Buy().SetIcon(_assets.GetSprite(Slot().SlotInfoIcon));
}

void TransportUpgradeScreen::Focus() {
    // Not Building(), which would be the owner of a tapped vehicle. If there is no visual,
    // FollowAsync returns at once and the camera stays where it is.
    const Entity& tapped = *Arguments().Building;
    const auto subject = Arguments().IsBuilding ? VisualContext::FirstOrDefaultView<VTutorialObjectRefPoint>(tapped)
                                                : VisualContext::FirstOrDefaultView<VMovableTransform>(tapped);
    if (!subject && Arguments().IsBuilding) Log::Error("Can't get visual for building {0}", tapped);
    if (!subject && !Arguments().IsBuilding) Log::Info("Cant get visual for transporter {0}", tapped);
    _camera.FollowAsync(subject, *View().Window(), WhileShown()).Forget();
}

// Sell calls this only while VehiclesModel has an active button, so a vehicle was on offer and the
// coins sufficed.
void TransportUpgradeScreen::BuyVehicle() {
    _upgrades.PurchaseCheapestChild(ChildType::Transporter, Building());
    View().Buy().Celebrate();
}

// What the player sees

void TransportUpgradeScreen::Refresh() {
    View().Picture().Show(*Slot().Building(), Building().GetValue<CLevelTransporterUpgrade>());
}

UpgradeViewModel TransportUpgradeScreen::VehiclesModel() const {
    const int count = CountOpened(Building().GetValue<CChildTransporters>());
    UpgradeViewModel model{
        .FirstInfo = GetTranslation("Window/OceanUpgrade/Count", count, Slot().MaxUpgradedIncomeLevel)};
    // With no vehicle left to buy the cost stays empty, and the widget shows its last-level mark
    // instead of the button.
    if (const Entity* next = GetChildToBuy(ChildType::Transporter, Building()))
        SetPrice(model, next->GetValue<CPurchasePrice>());
    return model;
}

UpgradeViewModel TransportUpgradeScreen::LevelModel() const {
    UpgradeViewModel model{.Level = LevelText(Building().GetValue<CLevelTransporterUpgrade>())};
    if (const Entity* vehicle = Building().GetValue<CChildTransporters>().First()) {
        // Two decimals are kept: 1.23456 becomes 123 after scaling and rounding, then 1.23.
        const double speed = Round(vehicle->GetValue<CMovableSpeed>() * 100) / 100;
        model.FirstInfo = GetTranslation("Window/TransportUpgrade/Speed", speed);
        // Capacity is shown in units, not weight: a capacity of 50 with a unit weight of 5 reads
        // as 10.
        model.SecondInfo =
            GetTranslation("Window/OceanUpgrade/Capacity", vehicle->GetValue<CWeightCapacity>() / _unitWeight);
    }
    // Adds nothing at the last level. Before that, CanBuyLevel has the final say on the button,
    // not the price alone.
    SetPriceOfLevel(model, BuildingUpgradeType::TransporterUpgrade);
    return model;
}

} // namespace Client
