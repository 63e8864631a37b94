#include "base/text/format.h"
#include "bonuses/video/channels/channel_queries.h"
#include "bonuses/video/kinds/kinds.h"
#include "buildings/model/bonus_components.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "buildings/model/production_components.h"
#include "buildings/model/weights.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/time_extensions.h"

#include <algorithm>

namespace Client {

// Of two bonuses the stronger counts.
static void ShortenCycles(Entity& building, float factor) {
    building.Set<CProductionDurationDecrease>(std::min(factor, building.GetValue<CProductionDurationDecrease>(factor)));
    building.Add<CUpdateTimerAfterAddBonus>();
}

static void RestoreCycles(Entity& building) {
    if (!building.Has<CProductionDurationDecrease>()) return;
    building.Remove<CProductionDurationDecrease>();
    building.Add<CUpdateTimerAfterRemoveBonus>();
}

// A bonus that ends takes the factors of the other channels away with its own.
static void BeginOthersAgain(const BonusSetting& setting, const Entity& ended) {
    for (Entity& channel : setting.Game.AllOf<CChannelState, CBonus>()) {
        if (&channel == &ended || channel.GetValue<CChannelState>() != ChannelState::WaitAppliedOffer) continue;
        const auto& bonus = GetBonusDef<TimedBonusDefinition>(channel);
        if (bonus.Type == BonusType::ProductionSpeed || bonus.Type == BonusType::CycleReduction)
            bonus.Begin(setting, channel);
    }
}

// Multiplies the length of the cycles of all production buildings.
struct ProductionSpeedBonusDefinition : TimedBonusDefinition {
    ProductionSpeedBonusDefinition() : TimedBonusDefinition(BonusType::ProductionSpeed) {}

    float StorageCapacity = 0; // offered while the warehouse is less full than that, in percents

    bool IsAvailable(const BonusSetting& setting) const override {
        const Entity* warehouse = GetWarehouse(setting.Game);
        return warehouse && CalcWeightPercent(*warehouse) < StorageCapacity;
    }

    void Begin(const BonusSetting& setting, Entity& channel) const override {
        for (Entity& building : setting.Game.AllOf<CBuildingProdType>())
            ShortenCycles(building, Multiplier / Strength(channel));
    }
    void End(const BonusSetting& setting, const Entity& channel) const override {
        for (Entity& building : setting.Game.AllOf<CBuildingProdType>()) RestoreCycles(building);
        BeginOthersAgain(setting, channel);
    }

    // A machine that is faster already keeps to that.
    BonusNotice Notice(const BonusSetting& setting, const Entity& channel) const override {
        const auto machines = Matcher().AllOf<CBuildingProdType, COpened>().NoneOf<CProductionDurationDecrease>();
        return IncomeNotice(
            setting, channel, setting.Game.GetGroup(machines), "Window/VideoBonusNotice/SpeedIncreased");
    }
    float Factor() const override { return 1 / Multiplier; }
};

// Multiplies the length of one building's cycles.
struct CycleReductionBonusDefinition : BuildingBonusDefinition {
    CycleReductionBonusDefinition() : BuildingBonusDefinition(BonusType::CycleReduction) {}

    bool IsAvailable(const BonusSetting& setting) const override { return FindSlowest(setting.Game, {}); }

    void PrepareOffer(const BonusSetting& setting, Entity& channel) const override {
        // The same building again only if there is no other
        if (const Entity* other = FindSlowest(setting.Game, SlotId(channel)))
            channel.Set<CLastBubbleCycleAffectedBuilding>(IdOf(*other));
    }

    const DbEntityId& SlotId(const Entity& channel) const override {
        return channel.GetValue<CLastBubbleCycleAffectedBuilding>();
    }
    OfferBubble Bubble() const override {
        return {UIBubble::BubbleType::CycleReduction,
            Text::Format("<sprite name=speed>{0} {1}", FactorText(), RichTag::Sprite(Info->IconPanel))};
    }

    void Begin(const BonusSetting& setting, Entity& channel) const override {
        if (Entity* building = GetSlot(setting.Game, SlotId(channel)))
            ShortenCycles(*building, Multiplier / Strength(channel));
    }
    void End(const BonusSetting& setting, const Entity& channel) const override {
        if (Entity* building = GetSlot(setting.Game, SlotId(channel))) RestoreCycles(*building);
        BeginOthersAgain(setting, channel);
    }
    float Factor() const override { return 1 / Multiplier; }

private:
    static const DbEntityId& IdOf(const Entity& building) { return GetBuildingSlotDef(building)->Params->Id; }

    // Among those with a manager that can still be made faster.
    static const Entity* FindSlowest(GameContext& game, const DbEntityId& exceptSlotId) {
        const auto cycleOf = [](const Entity& building) { return building.GetValue<CCycleProdDurationUnscaled>(); };
        const Entity* slowest = nullptr;
        for (const Entity& building : game.AllOf<CBuildingProdType, COpened, CManagerPurchased>()) {
            if (!HasNextLevel(BuildingUpgradeType::Time, building)) continue;
            if (IdOf(building) != exceptSlotId && (!slowest || cycleOf(building) > cycleOf(*slowest)))
                slowest = &building;
        }
        return slowest;
    }
};

// Multiplies the speed at which traps fill.
struct SectorCycleReductionBonusDefinition : TimedBonusDefinition {
    SectorCycleReductionBonusDefinition() : TimedBonusDefinition(BonusType::SectorCycleReduction) {}

    float StorageCapacity = 0; // offered while the sectors are at most that full, in percents

    bool IsAvailable(const BonusSetting& setting) const override {
        int capacity = 0, stored = 0;
        for (const Entity& sector : setting.Game.AllOf<CBuildingSectorType, COpened>()) {
            for (const Entity& storage : sector.GetValue<CChildStorages>()) {
                capacity += storage.GetValue<CWeightCapacity>();
                stored += CalcTotalWeight(storage.GetValue<CStoredResources>());
            }
        }
        return static_cast<float>(capacity) * StorageCapacity >= static_cast<float>(stored) * 100;
    }

    void Begin(const BonusSetting& setting, Entity& channel) const override {
        for (Entity& sector : setting.Game.AllOf<CBuildingSectorType>())
            ShortenCycles(sector, 1 / (Multiplier * Strength(channel)));
    }
    void End(const BonusSetting& setting, const Entity&) const override {
        for (Entity& sector : setting.Game.AllOf<CBuildingSectorType>()) RestoreCycles(sector);
    }

    BonusNotice Notice(const BonusSetting&, const Entity& channel) const override {
        using LocalizationHelper::GetTranslation;
        return {.Header = GetTranslation("Window/VideoBonusNotice/SectorsTrapsTitle"),
            .Text = GetTranslation("Window/VideoBonusNotice/SectorsTrapsDesc", ToTimeInWords(AppliedDurationSec),
                FactorText(Strength(channel)))};
    }
};

void DescribeShorterCyclesBonuses(TypeRegistry& types) {
    DescribeBonus<ProductionSpeedBonusDefinition>(types, "046b8edc-1fe6-482c-9182-b953e5f249b5")
        .Member("StorageCapacity", &ProductionSpeedBonusDefinition::StorageCapacity);
    DescribeBonus<CycleReductionBonusDefinition>(types, "1fead463-990b-4375-a4ea-1ff4dcb3e1c4");
    DescribeBonus<SectorCycleReductionBonusDefinition>(types, "0c707959-9a08-4a30-8915-212eb04f523e")
        .Member("StorageCapacity", &SectorCycleReductionBonusDefinition::StorageCapacity);
}

} // namespace Client
