/*
 * Puts the effect of a timed bonus on the buildings and takes it off again. BeginBonusEffect and
 * EndBonusEffect switch on the bonus type and set or remove factor components, then settle the
 * income or ask for a timer update. The bonuses on cycle length share one component, so ending one
 * also wipes the factor of another that still runs; EndBonusEffect therefore applies the remaining
 * channels anew.
 */
#include "bonuses/video/bonus_effects.h"

#include "bonuses/video/channels/channel_queries.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"
#include "buildings/production/building_queries.h"
#include "buildings/production/production_increase.h"

#include <algorithm>

namespace Client {

namespace {

// The types whose factor is itself a share of the cycle, so smaller is stronger.
// SectorCycleReduction is not among them: its factor is inverted in BeginBonusEffect.
bool IsOfLength(const BonusBaseDefinition& bonus) {
    return bonus.Type == BonusType::ProductionSpeed || bonus.Type == BonusType::CycleReduction;
}

// Of two bonuses the stronger counts.
void ShortenCycles(Entity& building, float factor) {
    // With 0.5 in place a new 0.8 changes nothing, while a new 0.4 replaces it. A building with no
    // factor yet takes the new one.
    building.Set<CProductionDurationDecrease>(std::min(factor, building.GetFloat<CProductionDurationDecrease>(factor)));
    building.Add<CUpdateTimerAfterAddBonus>();
}

void RestoreCycles(Entity& building) {
    // A building without the factor is left alone, so it gets no needless timer update.
    if (!building.Has<CProductionDurationDecrease>()) return;
    building.Remove<CProductionDurationDecrease>();
    building.Add<CUpdateTimerAfterRemoveBonus>();
}

// Those of the other channels, when one that has ended has taken their factor away with its own.
void ShortenCyclesAgain(GameContext& game, const Entity& ended) {
    for (Entity& channel : game.AllOf<CChannelState, CBonus>()) {
        // The ended channel is skipped by its address, whatever state it still carries.
        if (&channel == &ended || channel.GetValue<CChannelState>() != ChannelState::WaitAppliedOffer) continue;
        const auto& bonus = GetBonusDef<TimedBonusDefinition>(channel);
        if (IsOfLength(bonus))
            BeginBonusEffect(game, channel, GetBonusFactor(bonus, channel.Has<CPurchaseTakeBonus>()));
    }
}

template <class Factor> void RaiseIncome(const GameContext& game, Entity& building, float factor) {
    // Replaces an earlier factor of the same kind instead of multiplying with it. The increase has
    // to be settled afterwards to take it in.
    building.Set<Factor>(factor);
    SettleProductionIncrease(game, building);
}

// Finds the buildings by the factor they carry. ExtraIncome depends on this, as its channel gave
// up CBuildingAffected when the effect began.
template <class Factor> void RestoreIncomes(GameContext& game) {
    for (Entity& building : game.AllOf<Factor>()) {
        building.Remove<Factor>();
        SettleProductionIncrease(game, building);
    }
}

} // namespace

float GetBonusFactor(const TimedBonusDefinition& bonus, bool isPurchase) {
    // A purchase strengthens either kind: with a strength of 2, a cycle factor of 0.5 becomes 0.25
    // and an income factor of 2 becomes 4. Without a configured strength it counts as 1.
    const auto strength = static_cast<float>(isPurchase ? bonus.HardRewardMultiplier.value_or(1) : 1);
    return IsOfLength(bonus) ? bonus.Multiplier / strength : bonus.Multiplier * strength;
}

void BeginBonusEffect(GameContext& game, Entity& channel, float factor) {
    switch (GetBonusDef(channel).Type) {
    case BonusType::NewOrders: game.SetFlag<CSkipOrderTimeout>(true); break;
    case BonusType::ProductionSpeed:
        for (Entity& building : game.AllOf<CBuildingProdType>()) ShortenCycles(building, factor);
        break;
    case BonusType::CycleReduction:
        // When no building is found for the slot, nothing is shortened.
        if (Entity* building = GetSlot(game, channel.GetValue<CLastBubbleCycleAffectedBuilding>()))
            ShortenCycles(*building, factor);
        break;
    case BonusType::SectorCycleReduction:
        // Here the factor says how many times faster, so 2 becomes a cycle of 0.5.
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
        // The channel still names its building here, since beginning this effect does not remove
        // the component.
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
    // Has to come after the removal above, or the old factor would still win as the stronger.
    if (IsOfLength(GetBonusDef(channel))) ShortenCyclesAgain(game, channel);
}

} // namespace Client
