#include "bonuses/video/bonus_effects.h"

#include "bonuses/video/channels/channel_queries.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"
#include "buildings/production/building_queries.h"
#include "buildings/production/buildings_param_controller.h"

namespace Client {

namespace {

void ShortenCycles(Entity& building, float factor) {
    building.Set<CProductionDurationDecrease>(factor);
    building.Add<CUpdateTimerAfterAddBonus>();
}

void RestoreCycles(Entity& building) {
    if (!building.Has<CProductionDurationDecrease>()) return;
    building.Remove<CProductionDurationDecrease>();
    building.Add<CUpdateTimerAfterRemoveBonus>();
}

// Extra income goes before double income, and takes the ladder's place too.
void SettleIncrease(const GameContext& game, Entity& building) {
    if (building.Has<CExtraProductionIncreaseMultiplier>())
        building.Set<CProductionIncrease>(
            building.GetFloat<CExtraProductionIncreaseMultiplier>() / GetProductionBonusMultiplier(game));
    else if (building.Has<CDoubleProductionIncreaseTotal>())
        building.Set<CProductionIncrease>(building.GetFloat<CDoubleProductionIncreaseTotal>());
    else
        building.Remove<CProductionIncrease>();
}

template <class Factor> void RaiseIncome(const GameContext& game, Entity& building, float factor) {
    building.Set<Factor>(factor);
    SettleIncrease(game, building);
}

template <class Factor> void RestoreIncomes(GameContext& game) {
    for (Entity& building : game.AllOf<Factor>()) {
        building.Remove<Factor>();
        SettleIncrease(game, building);
    }
}

} // namespace

float GetBonusFactor(const TimedBonusDefinition& bonus, bool isPurchase) {
    const auto strength = static_cast<float>(isPurchase ? bonus.HardRewardMultiplier.value_or(1) : 1);
    const bool isOfLength = bonus.Type == BonusType::ProductionSpeed || bonus.Type == BonusType::CycleReduction;
    return isOfLength ? bonus.Multiplier / strength : bonus.Multiplier * strength;
}

void BeginBonusEffect(GameContext& game, Entity& channel, float factor) {
    switch (GetBonusDef(channel).Type) {
    case BonusType::NewOrders: game.SetFlag<CSkipOrderTimeout>(true); break;
    case BonusType::ProductionSpeed:
        for (Entity& building : game.AllOf<CBuildingProdType>()) ShortenCycles(building, factor);
        break;
    case BonusType::CycleReduction:
        if (Entity* building = GetSlot(game, channel.GetValue<CLastBubbleCycleAffectedBuilding>()))
            ShortenCycles(*building, factor);
        break;
    case BonusType::SectorCycleReduction:
        for (Entity& sector : game.AllOf<CBuildingSectorType>()) ShortenCycles(sector, 1 / factor);
        break;
    case BonusType::DoubleIncome:
        for (Entity& building : game.AllOf<CBuildingProdType>())
            RaiseIncome<CDoubleProductionIncreaseTotal>(game, building, factor);
        break;
    case BonusType::ExtraIncome:
        if (Entity* building = GetSlot(game, channel.GetValue<CBuildingAffected>()))
            RaiseIncome<CExtraProductionIncreaseMultiplier>(game, *building, factor);
        channel.Remove<CBuildingAffected>();
        break;
    default: break;
    }
}

void EndBonusEffect(GameContext& game, const Entity& channel) {
    switch (GetBonusDef(channel).Type) {
    case BonusType::NewOrders: game.SetFlag<CSkipOrderTimeout>(false); break;
    case BonusType::ProductionSpeed:
        for (Entity& building : game.AllOf<CBuildingProdType>()) RestoreCycles(building);
        break;
    case BonusType::CycleReduction:
        if (Entity* building = GetSlot(game, channel.GetValue<CLastBubbleCycleAffectedBuilding>()))
            RestoreCycles(*building);
        break;
    case BonusType::SectorCycleReduction:
        for (Entity& sector : game.AllOf<CBuildingSectorType>()) RestoreCycles(sector);
        break;
    case BonusType::DoubleIncome: RestoreIncomes<CDoubleProductionIncreaseTotal>(game); break;
    case BonusType::ExtraIncome: RestoreIncomes<CExtraProductionIncreaseMultiplier>(game); break;
    default: break;
    }
}

} // namespace Client
