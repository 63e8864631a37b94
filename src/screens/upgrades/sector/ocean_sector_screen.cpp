#include "screens/upgrades/sector/ocean_sector_screen.h"

#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/standstill.h"
#include "buildings/production/throughput.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "data/definitions/db_context.h"
#include "framework/helpers/math_extensions.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "game/works/slot_formulas.h"
#include "game/world/settings/global_consts.h"
#include "game/world/settings/global_consts_definition.h"
#include "scene/views/buildings/buildings_click_controller.h"
#include "screens/upgrades/shared/upgrade_texts.h"

#include <algorithm>
#include <cmath>

namespace Client {

using LocalizationHelper::GetTranslation;

namespace {

// By how much traps fill faster than at first. Halves go to the even number, here and below.
std::string TrapSpeedGain(const MissionSlotDefinition& slot, float seconds) {
    const float rounded = std::nearbyint(seconds * 10) / 10;
    const float gain = rounded > 0 ? (slot.InitialValue->StartProdTime * 100 - rounded * 100) / rounded : 0;
    return Text::Format("+{0}%", std::lrint(gain));
}

const Entity& RaftOf(const Entity& sector) { return *sector.GetValue<CChildStorages>().First(); }

const char* TermFor(const Entity* holdingUp) {
    if (!holdingUp) return "Window/OceanSector/EnoughWaste";
    const bool isBelt = holdingUp->GetValue<CBuildingType>() == BuildingType::Conveyor;
    return isBelt ? "Window/BuildingUpgrade/BeltSlow" : "Window/BuildingUpgrade/BoatsSlow";
}

} // namespace

OceanSectorScreen::OceanSectorScreen(UpgradeCashier& cashier, UpgradeCamera& camera, GameContext& game,
    BuildingUpgradeProcessor& upgrades, const LocationAdaptiveItemsService& items, BuildingsClickController& clicks,
    const IDbContext& configs)
    : UpgradeScreen(cashier, camera, game, upgrades),
      _items(items),
      _clicks(clicks),
      _consts(*configs.Unique<GlobalConstsDefinition>()) {}

Engine::Ref<Engine::Transform> OceanSectorScreen::GetObject(TutorialObject anchor, std::optional<int>) const {
    switch (anchor) {
    case TutorialObject::UpgradeTrapButton: return View().UpgradeTrap().GetButtonTransform();
    case TutorialObject::BuyTrapButton: return View().BuyTrap().GetButtonTransform();
    default: return {};
    }
}

// What the player does

void OceanSectorScreen::OnOpen() {
    _isHeldUp = false;
    View().Info().ShowWidget(false);
    View().SetTitleTerm(Slot().Building()->NameTerm);
    Watch(_game.AllOf<CGPoint, COpened>());
    Watch(_game.AllOf<CGatherer, COpened>());
    Watch(_game.AllOf<CStorage, CStoredResources>());
    Watch(_game.AllOf<CIncomePerSec, CCycleProdDurationScaled>());
    Watch(_game.AllOf<CBottleneck>());
    Watch(_game.AllOf<CShareAtWork>());
    Listen(View().HeldUpClick(), [this] { GoToCure(); });
    Sell(View().BuyTrap(), [this] { return GetTrapInfoModel(); }, [this] { BuyNewTrap(); });
    Sell(View().UpgradeTrap(), [this] { return GetUpgradeInfoModel(); }, [this] { UpgradeAllTraps(); });
}

Task<> OceanSectorScreen::FocusAsync(CancellationToken token) {
    co_await LookAtBuildingAsync();
    if (!token.IsCancelled()) View().Info().ShowWidget(true);
}

void OceanSectorScreen::BuyNewTrap() {
    _upgrades.PurchaseCheapestChild(ChildType::GPoint, Building());
    View().BuyTrap().Celebrate();
    _cashier.FlyWindFrom(View().BuyTrap().GetButtonTransform());
}

void OceanSectorScreen::UpgradeAllTraps() {
    _upgrades.BuyUpgrade(BuildingUpgradeType::Income, Building());
    _upgrades.BuyUpgrade(BuildingUpgradeType::Time, Building());
    _cashier.FlyWindFrom(View().UpgradeTrap().GetButtonTransform());
}

// Its window takes the place of this one.
void OceanSectorScreen::GoToCure() {
    const EntityWeakRef cure = _cure;
    if (!cure) return;
    GoBack();
    _clicks.InfoClick(*cure);
}

// What the player sees

void OceanSectorScreen::Refresh() {
    const bool isBottleneck = DoWorksWaitFor(_game, Building());
    View().SetBottleneck(isBottleneck);
    const std::string heldUp = isBottleneck ? "" : HeldUp();
    View().SetHeldUp(heldUp, _cure);
    View().Info().SetInfo(GetSectorModel());
}

// From a full raft on: a large boat may empty it for a moment. Without a cure the machines have enough.
std::string OceanSectorScreen::HeldUp() {
    constexpr double noticeable = 6. / 7;
    if (_game.AllOf<CBuildingProdType, COpened>().Count() == 0) return {};
    const double caught = GetCaughtPerMinute(Building()), broughtIn = GetBroughtInPerMinute(_game, Building());
    const double share = caught > 0 ? broughtIn / caught : 1;
    _isHeldUp = share < noticeable && (_isHeldUp || IsHalfFull(RaftOf(Building())));
    if (!_isHeldUp) return {};
    _cure = FindWhatHoldsUp(_game, Building());
    const std::string reason = GetTranslation(TermFor(_cure));
    return share == 0 ? GetTranslation("Window/BuildingUpgrade/StandsStill", reason)
                      : GetTranslation("Window/BuildingUpgrade/EarnsOnly", CoinsFor(broughtIn), reason);
}

std::string OceanSectorScreen::CoinsFor(double loadsPerMinute) const {
    return UpgradeTexts::CoinsPerMinute(loadsPerMinute * Building().GetValue<CIncomePerIteration>().ToDouble());
}

UpgradeViewModel OceanSectorScreen::GetTrapInfoModel() const {
    const Entity& sector = Building();
    const Entity* next = GetChildToBuy(ChildType::GPoint, sector);
    const auto openedOfAll = [](const EntityList& children) {
        return RichTag::Bold(Text::Format("{0}/{1}", CountOpened(children), children.Count()));
    };
    // When it stays full, the boats have enough, and faster traps bring no more.
    const Entity& raft = RaftOf(sector);
    const std::string stored =
        Text::Format("{0}/{1}", CalcTotalWeight(raft.GetValue<CStoredResources>()), raft.GetValue<CWeightCapacity>());
    return {
        .FirstInfo = GetTranslation("Window/OceanUpgrade/TrapsCount", openedOfAll(sector.GetValue<CSectorGPoints>())),
        .SecondInfo =
            GetTranslation("Window/OceanUpgrade/VolunteersCount", openedOfAll(sector.GetValue<CSectorWorkers>())),
        .ThirdInfo = GetTranslation("Window/OceanUpgrade/Raft", RichTag::Bold(stored)),
        .Offer = next ? _cashier.Quote(next->GetValue<CPurchasePrice>()) : std::nullopt,
        .Wind = _cashier.WindForTrap(),
    };
}

UpgradeViewModel OceanSectorScreen::GetUpgradeInfoModel() const {
    using ScientificNotation::ToShortString;
    const Entity& sector = Building();
    const MissionSlotDefinition& slot = Slot();
    const int level = sector.GetValue<CLevelIncome>(), timeLevel = sector.GetValue<CLevelTime>();
    const float seconds = sector.GetValue<CCycleProdDurationScaled>();
    const BigInt& coins = sector.GetValue<CIncomePerIteration>();

    UpgradeViewModel model{.Level = GetTranslation("Window/OceanUpgrade/LvlTerm", level)};
    std::string nextCoins, nextSpeed;
    if (HasNextLevel(BuildingUpgradeType::Time, sector)) {
        const double unrounded = sector.GetValue<CIncomePerSec>() * sector.GetValue<CCycleProdDurationUnscaled>();
        nextCoins = ToShortString(ToBigInteger(unrounded * slot.InitialValue->UpgradeFactor));
        const float bonus = sector.GetValue<CProductionDurationDecrease>(1);
        nextSpeed = TrapSpeedGain(slot, GetProdCycleDuration(slot, timeLevel + 1, _consts) * bonus);
        const bool isOpen = IsNextLevelOpen(_game, BuildingUpgradeType::Time, sector);
        model.Offer = _cashier.Quote(
            sector.GetValue<CBuildingTimeUpgradePrice>(), isOpen ? "" : GetTranslation("Window/OceanUpgrade/NoTraps"));
        model.Wind = _cashier.WindForNextLevel(BuildingUpgradeType::Time, sector);
    }
    model.FirstInfo =
        RichTag::Sprite(GlobalConsts::SoftSpriteName) + " " +
        GetTranslation("Window/OceanUpgrade/PerLoad", UpgradeTexts::Change(ToShortString(coins), nextCoins));
    const std::string speed = TrapSpeedGain(slot, seconds);
    model.SecondInfo = seconds <= _consts.MinCycleSectorDuration
                           ? GetTranslation("Window/OceanUpgrade/Max", speed)
                           : GetTranslation("Window/OceanUpgrade/Speed", UpgradeTexts::Change(speed, nextSpeed));
    return model;
}

SectorInfoViewModel OceanSectorScreen::GetSectorModel() const {
    using namespace ScientificNotation;
    const EntityList& traps = Building().GetValue<CSectorGPoints>();
    const double clear = traps.Count() > 0 ? std::nearbyint(100.0 * CountOpened(traps) / traps.Count()) / 100 : 0;
    return {
        .SectorImage = _items.GetSprite(Slot().SlotInfoIcon, LocationItemsType::Current),
        .Title = GetTranslation(Slot().SlotInfoTitle),
        .Income = CoinsFor(GetCaughtPerMinuteNow(Building())), // while its raft has room
        .ClearPercent = GetTranslation("Window/OceanSector/ClearWater", GetIntPercentStringNormalized(clear)),
        .DirtyPercent = GetTranslation("Window/OceanSector/ContaminatedArea", GetIntPercentStringNormalized(1 - clear)),
        .ClearShare = static_cast<float>(clear),
    };
}

} // namespace Client
