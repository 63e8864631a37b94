#include "screens/upgrades/transport/transport_upgrade_screen.h"

#include "activities/step_guide.h"
#include "buildings/model/slot_names.h"
#include "buildings/model/storage_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/places/place_components.h"
#include "buildings/production/standstill.h"
#include "buildings/production/throughput.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "data/definitions/db_context.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "game/works/slot_formulas.h"
#include "game/world/settings/global_consts_definition.h"
#include "screens/upgrades/shared/upgrade_texts.h"

#include <algorithm>

namespace Client {

using LocalizationHelper::GetTranslation;

namespace {

std::string EndOfRouteTerm(const EntityList& storages) {
    const Entity* storage = storages.First();
    const Entity* owner = storage ? static_cast<Entity*>(storage->GetValue<COwner>()) : nullptr;
    return owner ? GetBuildingSlotDef(*owner)->Building()->TransportTargetTerm : "";
}

// Of what a vehicle waits for, an open sector is one that lacks it.
bool LacksFirstTrap(const Entity& place) { return place.Has<CBuildingSectorType>() && place.Has<COpened>(); }

std::string UnitsPerMinute(double units) { return UpgradeTexts::Number(units, 1); }

} // namespace

TransportUpgradeScreen::TransportUpgradeScreen(UpgradeCashier& cashier, UpgradeCamera& camera, GameContext& game,
    BuildingUpgradeProcessor& upgrades, const AssetProvider& assets, const IDbContext& configs, IStepGuide& guide)
    : UpgradeScreen(cashier, camera, game, upgrades),
      _assets(assets),
      _configs(configs),
      _guide(guide),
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
    Watch(_game.AllOf<CTransporter, COpened>());
    Watch(_game.AllOf<CBuildingTransportType, COpened, CBuildingUpgradePrice>());
    Watch(_game.AllOf<CBottleneck>());
    Sell(View().Buy(), [this] { return VehiclesModel(); }, [this] { BuyVehicle(); });
    Sell(View().Upgrade(), [this] { return LevelModel(); }, [this] { BuyLevel(); });

    View().SetTitleTerm(Slot().Building()->NameTerm);
    if (!Slot().SlotInfoIcon.empty()) View().Buy().SetIcon(_assets.GetSprite(Slot().SlotInfoIcon));
    const bool isBelt = Building().GetValue<CBuildingType>() == BuildingType::Conveyor;
    View().SetFleet(GetTranslation(isBelt ? "Window/TransportUpgrade/Crates" : Slot().Building()->NameTerm),
        Slot().MaxUpgradedIncomeLevel);
    ShowRoute();
}

void TransportUpgradeScreen::Focus() {
    const Entity& tapped = *Arguments().Building;
    const auto subject = Arguments().IsBuilding ? VisualContext::FirstOrDefaultView<VTutorialObjectRefPoint>(tapped)
                                                : VisualContext::FirstOrDefaultView<VMovableTransform>(tapped);
    if (!subject && Arguments().IsBuilding) Log::Error("Can't get visual for building {0}", tapped);
    if (!subject && !Arguments().IsBuilding) Log::Info("Cant get visual for transporter {0}", tapped);
    _camera.FollowAsync(subject, *View().Window(), WhileShown()).Forget();
}

void TransportUpgradeScreen::BuyVehicle() {
    _upgrades.PurchaseCheapestChild(ChildType::Transporter, Building());
    View().Buy().Celebrate();
}

void TransportUpgradeScreen::BuyLevel() {
    CelebrateLeap(View().Upgrade(), Building().GetValue<CLevelTransporterUpgrade>());
    _upgrades.BuyUpgrade(BuildingUpgradeType::TransporterUpgrade, Building());
}

// Its window takes the place of this one.
void TransportUpgradeScreen::GoTo(Entity& building) {
    GoBack();
    std::optional<TutorialObject> button;
    if (building.Has<CBuildingWarehouseType>()) button = TutorialObject::UpgradeWarehouseButton;
    if (LacksFirstTrap(building)) button = TutorialObject::BuyTrapButton;
    _guide.LeadTo({building, button});
}

// What the player sees

void TransportUpgradeScreen::ShowRoute() {
    const Entity* vehicle = Building().GetValue<CChildTransporters>().First();
    if (!vehicle) {
        Log::Error("There is no transporters in building {0}", Slot().Params->Id);
        return View().SetRoute({}, {});
    }
    View().SetRoute(
        EndOfRouteTerm(vehicle->GetValue<CSourcesInput>()), EndOfRouteTerm(vehicle->GetValue<CSourcesOutput>()));
}

void TransportUpgradeScreen::Refresh() {
    View().Picture().Show(*Slot().Building(), Building().GetValue<CLevelTransporterUpgrade>());
    View().SetThroughput(Throughput());
    const Entity* vehicle = Building().GetValue<CChildTransporters>().First();
    const bool bringsToWorks = !(vehicle && vehicle->Has<CWheelTransport>());
    // Right after a purchase the works have yet to see that it carries enough.
    View().SetWhoWaits(DoWorksWaitFor(_game, Building()) && !CarriesEnough(_game, Building()), bringsToWorks);
}

std::string TransportUpgradeScreen::Throughput() const {
    const double asked = GetAskedPerMinute(_game, Building());
    if (asked == 0) return {};
    const double carried = GetCarriedPerMinute(Building(), Building().GetValue<CLevelTransporterUpgrade>());
    return GetTranslation("Window/TransportUpgrade/Throughput", UnitsPerMinute(carried), UnitsPerMinute(asked));
}

// For the player to compare a vehicle with a level.
std::string TransportUpgradeScreen::MoreCarried(int levels, int vehicles) const {
    if (GetAskedPerMinute(_game, Building()) == 0) return {};
    const int level = Building().GetValue<CLevelTransporterUpgrade>();
    const double more =
        GetCarriedPerMinute(Building(), level + levels, vehicles) - GetCarriedPerMinute(Building(), level);
    const std::string text = GetTranslation("Window/TransportUpgrade/More", UnitsPerMinute(std::max(0., more)));
    return more < 0.05 ? text : UpgradeTexts::Gain(text);
}

std::string TransportUpgradeScreen::WhatComesFirst(const NextVehicle& next) const {
    if (next.HasWork) return {};
    if (!next.WaitsFor) return GetTranslation("Window/TransportUpgrade/Enough");
    if (next.WaitsFor->Has<CBuildingWarehouseType>()) return GetTranslation("Window/TransportUpgrade/BayFirst");
    if (LacksFirstTrap(*next.WaitsFor)) return GetTranslation("Window/TransportUpgrade/TrapFirst");
    return GetTranslation(
        "Window/TransportUpgrade/First", GetSlotTitle(_configs, GetBuildingSlotDef(*next.WaitsFor)->Params->Id));
}

UpgradeViewModel TransportUpgradeScreen::VehiclesModel() {
    const int count = CountOpened(Building().GetValue<CChildTransporters>());
    const int most = Slot().MaxUpgradedIncomeLevel;
    UpgradeViewModel model{.FirstInfo = GetTranslation("Window/OceanUpgrade/Count", count, most)};

    const Entity* vehicle = GetChildToBuy(ChildType::Transporter, Building());
    if (!vehicle || count >= most) return model;
    const NextVehicle next = CheckNextVehicle(_game, Building());
    const std::string oneMore = "+1 " + RichTag::RelScale(150, RichTag::Sprite(Slot().SlotInfoIcon));
    model.SecondInfo =
        Text::Format("{0}  {1}", next.HasWork ? UpgradeTexts::Gain(oneMore) : oneMore, MoreCarried(0, 1));
    model.Offer = _cashier.Quote(vehicle->GetValue<CPurchasePrice>(), WhatComesFirst(next));
    if (next.WaitsFor)
        model.Offer->LeadOn = [this, place = EntityWeakRef(*next.WaitsFor)] {
            if (place) GoTo(*place);
        };
    return model;
}

UpgradeViewModel TransportUpgradeScreen::LevelModel() const {
    using namespace UpgradeTexts;
    const MissionSlotDefinition& slot = Slot();
    const int level = Building().GetValue<CLevelTransporterUpgrade>();
    const auto speed = [&](int at) { return GetVehicleSpeed(slot, at); };
    const auto load = [&](int at) { return GetVehicleCapacity(slot, at) / double{_unitWeight}; };
    const std::string more = MoreCarried(1, 0);
    return {
        .Level = Level(level),
        .FirstInfo = GetTranslation("Window/TransportUpgrade/Speed", Change(speed(level), speed(level + 1), 2)),
        .SecondInfo = more + (more.empty() ? "" : " · ") +
                      GetTranslation("Window/OceanUpgrade/Capacity", Change(load(level), load(level + 1), 2)),
        .Leap = NextLeap(*slot.Multiplier, level,
            [&](float weight) { return GetTranslation("Window/OceanUpgrade/Capacity", Number(weight / _unitWeight)); }),
        .Offer = _cashier.Quote(Building().GetValue<CBuildingUpgradePrice>()),
    };
}

} // namespace Client
