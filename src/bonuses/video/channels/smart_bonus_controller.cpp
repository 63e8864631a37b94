#include "bonuses/video/channels/smart_bonus_controller.h"

#include "base/text/numbers.h"
#include "bonuses/video/bonus_effects.h"
#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/channels/video_bonus_logger.h"
#include "buildings/managers/manager_queries.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/weights.h"
#include "buildings/production/building_queries.h"
#include "buildings/production/buildings_param_controller.h"
#include "core/random_choice.h"
#include "data/definitions/db_context.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/finance/finance_processor.h"
#include "ecs/contexts/system_context.h"
#include "game/world/settings/global_consts.h"
#include "scene/bubbles/components.h"

namespace Client {

static const DbEntityId& TargetIdOf(const Entity& building) { return GetBuildingSlotDef(building)->Params->Id; }

SmartBonusController::SmartBonusController(GameContext& game, const SystemContext& system, const IDbContext& configs,
    const FinanceProcessor& finance, VideoBonusLogger& logger)
    : _game(game),
      _system(system),
      _configs(configs),
      _finance(finance),
      _logger(logger),
      _anyVideo(std::make_shared<RewardedVideoPrice>("Empty")) {}

bool SmartBonusController::SetNextBonus(Entity& channel) {
    if (!_finance.IsEnough(_anyVideo)) return false;

    std::vector<BonusBaseData> candidates;
    for (const auto& bonus : channel.GetValue<CChannel>()->VideoBonuses) {
        if (IsForThisPlace(*bonus) && IsOfUse(*bonus)) candidates.emplace_back(*bonus);
    }
    _logger.PrintLog();
    if (candidates.empty()) return false;

    _logger.PrintAllAvailableBonusesWeight(candidates);
    const BonusBaseDefinition* chosen = GetWeightedRandom(candidates, &BonusBaseData::Weight, true).Bonus;
    _logger.LogCurrentBonus(*chosen);
    channel.Set<CBonus>(chosen);
    PrepareOffer(channel);
    return true;
}

void SmartBonusController::RemoveAllComponents(Entity& channel) {
    if (!channel.Has<CBonus>()) return;
    EndBonusEffect(_game, channel);
    channel.Remove<CGameResReward>();
    channel.Remove<CResourcesCount>();
    channel.Remove<CManagerCardReward>();
    channel.Remove<CBonus>();
    channel.Remove<CBankItemBonus>();
}

// What can be offered

bool SmartBonusController::IsForThisPlace(const BonusBaseDefinition& bonus) {
    const auto refuse = [&](ReasonNonAvailabilityBonusTypes reason) {
        _logger.AddNonAvailabilityBonusLog(reason, bonus.BonusId);
        return false;
    };
    if (bonus.Location != LocationType::None && bonus.Location != _system.GetValue<CCurrentLocationType>())
        return refuse(ReasonNonAvailabilityBonusTypes::IncorrectLocation);
    if (!bonus.OnlyOnLevels.empty() && !std::ranges::count(bonus.OnlyOnLevels, _system.GetValue<CCurrentMission>()))
        return refuse(ReasonNonAvailabilityBonusTypes::Level);
    return true;
}

bool SmartBonusController::IsOfUse(const BonusBaseDefinition& bonus) const {
    const Entity* warehouse = _game.AllOf<CBuilding, CBuildingWarehouseType>().First();
    switch (bonus.Type) {
    case BonusType::GetSoft: return _game.GetDouble<CSummaryIncomePerSec>() > 0;
    case BonusType::NewOrders:
        return warehouse &&
               CalcWeightPercent(*warehouse) > dynamic_cast<const NewOrdersBonusDefinition&>(bonus).StorageCapacity;
    case BonusType::AddRes:
        return RoomOnPier() > 0 &&
               CalcWeightPercent(*GetPier(_game)) < dynamic_cast<const AddResBonusDefinition&>(bonus).StorageCapacity;
    case BonusType::ProductionSpeed:
        return warehouse && CalcWeightPercent(*warehouse) <
                                dynamic_cast<const ProductionSpeedBonusDefinition&>(bonus).StorageCapacity;
    case BonusType::DoubleIncome:
    case BonusType::BonusGold: return true;
    case BonusType::ExtraIncome:
        return !BuildingsForExtraIncome(dynamic_cast<const ExtraIncomeBonusDefinition&>(bonus)).empty();
    case BonusType::ManagerCards:
        return !ManagersInNeedOf(GetCardAmount(dynamic_cast<const ManagerCardsBonusDefinition&>(bonus))).empty();
    case BonusType::CycleReduction: return SlowestBuilding({});
    case BonusType::SectorCycleReduction:
        return AreSectorsAtMost(dynamic_cast<const SectorCycleReductionBonusDefinition&>(bonus).StorageCapacity);
    }
    return false;
}

// What an offer holds

void SmartBonusController::PrepareOffer(Entity& channel) const {
    switch (GetBonusDef(channel).Type) {
    case BonusType::GetSoft: {
        const int seconds = GetBonusDef<GetSoftBonusDefinition>(channel).GetRandomTime();
        channel.Set<CGameResReward>(GameResourceReward::Soft(_game.GetDouble<CSummaryIncomePerSec>() * seconds));
        break;
    }
    case BonusType::BonusGold:
        channel.Set<CGameResReward>(
            std::dynamic_pointer_cast<const GameResourceReward>(GetBonusDef<BonusGoldBonusDefinition>(channel).Reward));
        break;
    case BonusType::AddRes: {
        const float share = GetBonusDef<AddResBonusDefinition>(channel).GetRandomPercent();
        channel.Set<CResourcesCount>(std::max(1, ToInt(share * static_cast<float>(RoomOnPier()))));
        break;
    }
    case BonusType::ManagerCards: {
        const int cards = GetCardAmount(GetBonusDef<ManagerCardsBonusDefinition>(channel));
        const auto managers = ManagersInNeedOf(cards);
        channel.Set<CManagerCardReward>(
            std::make_shared<ManagersCardReward>(GetManagerDef(*RandomItem(managers))->Id, cards));
        break;
    }
    case BonusType::ExtraIncome: {
        const auto buildings = BuildingsForExtraIncome(GetBonusDef<ExtraIncomeBonusDefinition>(channel));
        channel.Set<CBuildingAffected>(TargetIdOf(*RandomItem(buildings)));
        break;
    }
    case BonusType::CycleReduction: // the same building again only if there is no other
        if (const Entity* other = SlowestBuilding(channel.GetValue<CLastBubbleCycleAffectedBuilding>()))
            channel.Set<CLastBubbleCycleAffectedBuilding>(TargetIdOf(*other));
        break;
    default: break;
    }
}

// Looking at the works

// Those whose manager has a bubble to spare. As the bonus takes the place of the other factors, it has to beat them.
std::vector<const Entity*> SmartBonusController::BuildingsForExtraIncome(
    const ExtraIncomeBonusDefinition& bonus) const {
    std::vector<const Entity*> buildings;
    for (const Entity& building : _game.AllOf<CBuilding, COpened, CManagerPurchased>()) {
        const float replaced =
            GetProductionBonusMultiplier(_game) * building.GetFloat<CDoubleProductionIncreaseTotal>(1);
        if (!building.Has<CManagerCardEnough>() && bonus.Multiplier > replaced) buildings.push_back(&building);
    }
    return buildings;
}

// Among those with a manager that can still be made faster.
const Entity* SmartBonusController::SlowestBuilding(const DbEntityId& exceptSlotId) const {
    const auto cycleOf = [](const Entity& building) { return building.GetFloat<CCycleProdDurationUnscaled>(); };
    const Entity* slowest = nullptr;
    for (const Entity& building : _game.AllOf<CBuildingProdType, COpened, CManagerPurchased>()) {
        if (building.GetInt<CLevelTime>() >= GetBuildingSlotDef(building)->MaxUpgradedTimeLevel) continue;
        if (TargetIdOf(building) != exceptSlotId && (!slowest || cycleOf(building) > cycleOf(*slowest)))
            slowest = &building;
    }
    return slowest;
}

std::vector<const Entity*> SmartBonusController::ManagersInNeedOf(int cards) const {
    std::vector<const Entity*> managers;
    for (const Entity& manager : _game.AllOf<CManager>()) {
        const ManagerDefinition& definition = *GetManagerDef(manager);
        const Entity* building = GetSlotForManager(_game, manager);
        if (!building || !building->Has<CBuildingProdType>() || !building->Has<COpened>()) continue;
        if (manager.GetInt<CManagerLevel>() == definition.MaxLevel()) continue;

        int required = 0;
        for (int level = 0; level < definition.MaxLevel(); ++level)
            required += definition.GetLevel(level, true)->RequiredCards;
        if (required >= cards + manager.GetInt<CCardCount>()) managers.push_back(&manager);
    }
    return managers;
}

bool SmartBonusController::AreSectorsAtMost(float percentFull) const {
    int capacity = 0, stored = 0;
    for (const Entity& sector : _game.AllOf<CBuildingSectorType, COpened>()) {
        for (const Entity& storage : sector.GetValue<CChildStorages>()) {
            capacity += storage.GetInt<CWeightCapacity>();
            stored += CalcTotalWeight(storage.GetValue<CStoredResources>());
        }
    }
    return capacity > 0 && static_cast<float>(capacity) * percentFull >= static_cast<float>(stored) * 100;
}

int SmartBonusController::RoomOnPier() const {
    const Entity* pier = GetPier(_game);
    if (!pier) return 0;
    int capacity = 0;
    for (const Entity& storage : pier->GetValue<CChildStorages>()) capacity += storage.GetInt<CWeightCapacity>();
    return capacity / _configs.Get<ProductionResourceDefinition>(GlobalConsts::Unsorted)->Weight;
}

} // namespace Client
