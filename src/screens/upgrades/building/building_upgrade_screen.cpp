#include "screens/upgrades/building/building_upgrade_screen.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "buildings/model/slot_names.h"
#include "buildings/model/storage_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/production/buildings_param_controller.h"
#include "buildings/production/standstill.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/golden_signs.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "data/definitions/db_context.h"
#include "economy/finance/prices/resource_prices.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "game/works/slot_formulas.h"
#include "game/world/settings/global_consts.h"
#include "game/world/settings/global_consts_definition.h"
#include "scene/views/buildings/buildings_click_controller.h"
#include "screens/upgrades/shared/upgrade_texts.h"

#include <algorithm>

namespace Client {

using namespace ScientificNotation;
using LocalizationHelper::GetTranslation;

namespace {

// "Flakes →" where they come from another building, since those never reach the warehouse.
std::string WhatItTakes(const Entity& building) {
    const Entity* store = building.GetValue<CSourcesInput>().First();
    const ProductionResourceDefinition* good =
        store ? GetBuildingSlotDef(*store->GetValue<COwner>())->Building()->ProdOutResource : nullptr;
    return good ? RichTag::Sprite(good->DefaultIconTerm) + RichTag::Sprite("arrow") : "";
}

std::string LeapMultiplier(std::string_view factor) {
    return GetTranslation("Window/BuildingUpgradeView/StepMultiplier", factor);
}

std::string AllLeapsTogether(const SlotMultiplierDefinition& ladder, int level) {
    float total = 1;
    for (const BuildingStepDefinition& step : ladder.Steps) total *= step.Level <= level ? step.Value : 1;
    return GetTranslation("Window/BuildingUpgrade/TotalIncomeMultiplier") + " " +
           UpgradeTexts::Gain(LeapMultiplier(GetMultiplierShortString(total)));
}

// What makes more of the place that is too slow.
const char* CureTermOf(const Entity& bottleneck) {
    switch (bottleneck.GetValue<CBuildingType>()) {
    case BuildingType::Sector: {
        const Entity* trap = GetChildToBuy(ChildType::GPoint, bottleneck);
        if (!trap) return "Window/BuildingUpgrade/TrapsSlow";
        return CostOf(trap->GetValue<CPurchasePrice>()) == 0 ? "Window/BuildingUpgrade/TrapIsFree"
                                                             : "Window/BuildingUpgrade/TrapsFew";
    }
    case BuildingType::Transport:
        return bottleneck.GetValue<CChildTransporters>().First()->Has<CWheelTransport>()
                   ? "Window/BuildingUpgrade/CartsLate"
                   : "Window/BuildingUpgrade/BoatsSlow";
    case BuildingType::Conveyor: return "Window/BuildingUpgrade/BeltSlow";
    case BuildingType::Warehouse: return "Window/BuildingUpgrade/WarehouseFull";
    case BuildingType::Trade: return "Window/BuildingUpgrade/OrderNeeded";
    default: return "Window/BuildingUpgrade/MachineSlow";
    }
}

float GrowthOf(float before, float after) { return before > 0 ? after / before : 1; }

} // namespace

BuildingUpgradeScreen::BuildingUpgradeScreen(UpgradeCashier& cashier, UpgradeCamera& camera, GameContext& game,
    BuildingUpgradeProcessor& upgrades, const ManagersController& managers, BuildingsClickController& clicks,
    const IDbContext& configs)
    : UpgradeScreen(cashier, camera, game, upgrades),
      _managers(managers),
      _clicks(clicks),
      _configs(configs),
      _consts(*configs.Unique<GlobalConstsDefinition>()),
      _incomeGroup(game.AllOf<CBuilding, CCycleProdDurationUnscaled, CIncomePerSec, CBuildingProdType, COpened>()),
      _managersGroup(game.AllOf<CManager, CManagerLevel, CCardCount>()) {}

Engine::Ref<Engine::Transform> BuildingUpgradeScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    switch (anchor) {
    case TutorialObject::BuildingUpgradeIncomeButton: return View().IncomeUpgrade().GetButtonTransform();
    case TutorialObject::BuildingUpgradeTimeButton: return View().TimeUpgrade().GetButtonTransform();
    case TutorialObject::BuildingManagerButton: return View().FirstManager().GetButtonTransform();
    default: return {};
    }
}

// What the player does

void BuildingUpgradeScreen::OnOpen() {
    std::vector<Entity*> ofKind = _incomeGroup.ToList();
    std::erase_if(ofKind, [&](Entity* other) { return GetBuildingSlotDef(*other)->Building() != Slot().Building(); });
    std::ranges::sort(ofKind, {}, [](const Entity* building) { return building->GetValue<CBuildingIndex>(); });
    _availableBuildingsOfType.assign(ofKind.begin(), ofKind.end());
    _currentBuildingIndex = static_cast<int>(std::ranges::find(ofKind, &Building()) - ofKind.begin());

    Watch(_incomeGroup);
    Watch(_managersGroup);
    Watch(_game.AllOf<CBottleneck>());
    Watch(_game.AllOf<CShareAtWork>());
    Sell(View().IncomeUpgrade(), [this] { return IncomeModel(); }, [this] { BuyIncome(); }, Hold::SpendsAll);
    Sell(View().TimeUpgrade(), [this] { return TimeModel(); }, [this] { BuyTime(); });
    Listen(View().StandstillClick(), [this] { GoToBottleneck(); });
    Listen(View().PrevClick(), [this] { StepBy(-1); });
    Listen(View().NextClick(), [this] { StepBy(1); });
    Listen(_managersGroup.OnEntityAdded, [this](Entity&, AnyComponent) { ShowManagers(); });
    Listen(Screens().AfterScreenHidden, [this](const UIScreen&) {
        if (Screens().TopScreen() == this) ShowManagers(); // cogs may have come
    });
    ShowWhoItIs();
}

void BuildingUpgradeScreen::StepBy(int distance) {
    const int index = _currentBuildingIndex + distance;
    if (index < 0 || index >= std::ssize(_availableBuildingsOfType) || !_availableBuildingsOfType[index]) return;
    _currentBuildingIndex = index;
    SwitchTo(*_availableBuildingsOfType[index]);
    ShowWhoItIs();
}

void BuildingUpgradeScreen::BuyIncome() {
    UpgradeWidget& widget = View().IncomeUpgrade();
    CelebrateLeap(widget, Building().GetValue<CLevelIncome>());
    _upgrades.BuyUpgrade(BuildingUpgradeType::Income, Building());
    _cashier.FlyWindFrom(widget.GetButtonTransform());
}

void BuildingUpgradeScreen::BuyTime() {
    _upgrades.BuyUpgrade(BuildingUpgradeType::Time, Building());
    _cashier.FlyWindFrom(View().TimeUpgrade().GetButtonTransform());
}

// Its window takes the place of this one.
void BuildingUpgradeScreen::GoToBottleneck() {
    Entity* bottleneck = FindHoldup(Building()).Bottleneck;
    if (!bottleneck) return;
    GoBack();
    _clicks.InfoClick(*bottleneck);
}

// What the player sees

// Apart from the rest, which is filled again and again while a button is held.
void BuildingUpgradeScreen::ShowWhoItIs() {
    const int count = static_cast<int>(_availableBuildingsOfType.size());
    View().SetTitleText(GetSlotTitle(_configs, Slot().Params->Id));
    View().ShowArrows(_currentBuildingIndex > 0, _currentBuildingIndex < count - 1);
    ShowManagers();
}

void BuildingUpgradeScreen::ShowManagers() {
    std::vector<ManagerItemViewModel> managers;
    for (const ManagerDefinition* definition : Slot().Managers()) {
        const Entity* manager = GetManager(_game, definition->Id);
        if (!manager) continue;
        managers.push_back(_managers.ToViewModel(*manager));
        managers.back().OnClick = [this, args = ManagerDetailArgs{.ManagerId = definition->Id}] {
            Screens().ShowAsync<IManagerDetailScreen>(args).Forget();
        };
    }
    View().ShowManagers(managers);
}

void BuildingUpgradeScreen::Refresh() {
    const BuildingDefinition& kind = *Slot().Building();
    const std::string good = kind.ProdOutResource ? RichTag::Sprite(kind.ProdOutResource->DefaultIconTerm) + " " : "";
    View().Picture().Show(kind, Building().GetValue<CLevelIncome>());
    View().SetCommonInfo(UpgradeTexts::CoinsPerMinute(IncomePerMinute()),
        WhatItTakes(Building()) + good + GetTranslation("Window/BuildingUpgrade/Every", CycleTime()));
    View().SetStandstill(Standstill());
}

std::string BuildingUpgradeScreen::Standstill() const {
    const auto [bottleneck, share] = FindHoldup(Building());
    if (!bottleneck) return {};
    const std::string cure =
        GetTranslation(CureTermOf(*bottleneck), GetSlotTitle(_configs, GetBuildingSlotDef(*bottleneck)->Params->Id));
    if (share == 1) return GetTranslation("Window/BuildingUpgrade/PalletFills", cure);
    if (share == 0) return GetTranslation("Window/BuildingUpgrade/StandsStill", cure);
    return GetTranslation(
        "Window/BuildingUpgrade/EarnsOnly", UpgradeTexts::CoinsPerMinute(IncomePerMinute() * share), cure);
}

UpgradeViewModel BuildingUpgradeScreen::IncomeModel() const {
    const MissionSlotDefinition& slot = Slot();
    const int level = Building().GetValue<CLevelIncome>();
    const double income = IncomePerMinute();

    UpgradeViewModel model{.Level = UpgradeTexts::Level(level)};
    if (HasNextLevel(BuildingUpgradeType::Income, Building())) {
        model.Leap = UpgradeTexts::NextLeap(
            *slot.Multiplier, level, [](float factor) { return LeapMultiplier(GetMultiplierString(factor)); });
    }
    if (!model.Leap) {
        model.FirstInfo = UpgradeTexts::CoinsPerMinute(income);
        model.SecondInfo = AllLeapsTogether(*slot.Multiplier, level);
        return model;
    }

    if (model.Leap->Level == GetGoldenSignLevel(*slot.Building()))
        model.Leap->Step = GetTranslation("Window/BuildingUpgrade/GoldenSign", model.Leap->Level);
    const double next = income * GrowthOf(GetIncomeValue(slot, level), GetIncomeValue(slot, level + 1));
    model.FirstInfo = UpgradeTexts::CoinsPerMinute(income, next);
    model.SecondInfo = CostOfWayTo(model.Leap->Level);
    model.Offer = _cashier.Quote(Building().GetValue<CBuildingUpgradePrice>(),
        UpgradeTexts::Requirement(_game, BuildingUpgradeType::Income, Building()));
    model.Wind = _cashier.WindForNextLevel(BuildingUpgradeType::Income, Building());
    return model;
}

UpgradeViewModel BuildingUpgradeScreen::TimeModel() const {
    const float seconds = Building().GetValue<CCycleProdDurationScaled>();
    UpgradeViewModel model{
        .Level = UpgradeTexts::Level(Building().GetValue<CLevelTime>()),
        .FirstInfo =
            GetTranslation("Window/BuildingUpgrade/Second", UpgradeTexts::Change(seconds, CycleAtNextLevel(), 1)),
    };
    if (const float saved = 1 - GrowthOf(GetProdCycleDuration(Slot(), 1, _consts), seconds); saved > 0)
        model.SecondInfo =
            GetTranslation("Window/BuildingUpgrade/ImproveSpeedBy", GetIntPercentStringNormalized(saved));
    if (!HasNextLevel(BuildingUpgradeType::Time, Building())) return model;
    if (const Entity* first = FindWhatSpeedWaitsFor(Building())) {
        model.FirstInfo = CycleTime();
        model.SecondInfo = GetTranslation("Window/BuildingUpgrade/SpeedIsIdle");
        if (first->Has<CBuildingProdType>()) // the notice names all others
            model.ThirdInfo = GetTranslation(
                "Window/TransportUpgrade/First", GetSlotTitle(_configs, GetBuildingSlotDef(*first)->Params->Id));
    }

    model.Offer = _cashier.Quote(Building().GetValue<CBuildingTimeUpgradePrice>(),
        UpgradeTexts::Requirement(_game, BuildingUpgradeType::Time, Building()));
    model.Wind = _cashier.WindForNextLevel(BuildingUpgradeType::Time, Building());
    return model;
}

// With the decimals that it has beside the next level's.
std::string BuildingUpgradeScreen::CycleTime() const {
    const float seconds = Building().GetValue<CCycleProdDurationScaled>();
    const int decimals = UpgradeTexts::DecimalsToTellApart(seconds, CycleAtNextLevel(), 1);
    return GetTranslation("Window/BuildingUpgrade/Second", UpgradeTexts::Number(seconds, decimals));
}

float BuildingUpgradeScreen::CycleAtNextLevel() const {
    const float seconds = Building().GetValue<CCycleProdDurationScaled>();
    if (!HasNextLevel(BuildingUpgradeType::Time, Building())) return seconds;
    const int level = Building().GetValue<CLevelTime>();
    const auto secondsAt = [&](int timeLevel) { return GetProdCycleDuration(Slot(), timeLevel, _consts); };
    return std::max(seconds * GrowthOf(secondsAt(level), secondsAt(level + 1)), _consts.MinCycleDuration);
}

double BuildingUpgradeScreen::IncomePerMinute() const { return GetIncomePerSecond(Building()) * 60; }

// All levels up to there. Whoever holds the button can see whether the purse is enough.
std::string BuildingUpgradeScreen::CostOfWayTo(int leap) const {
    double coins = 0;
    for (int level = Building().GetValue<CLevelIncome>(); level < leap; ++level)
        coins += GetBuildingUpgradePrice(Slot(), level);
    return GetTranslation(
        "Window/BuildingUpgrade/WayToStep", RichTag::Sprite(GlobalConsts::SoftSpriteName) + " " + ToShortString(coins));
}

} // namespace Client
