#pragma once

#include "core/values/db_entity_id.h"
#include "economy/finance/prices/price.h"
#include "economy/finance/rewards/reward.h"
#include "framework/state/location_components.h"
#include "game/bonuses/widget_type.h"

#include <optional>
#include <string>
#include <vector>

// What the player can have for a video: ten kinds of bonus.
namespace Client {

enum class BonusType {
    GetSoft,
    NewOrders,
    AddRes,
    ProductionSpeed,
    DoubleIncome,
    ExtraIncome,
    BonusGold,
    ManagerCards,
    CycleReduction,
    SectorCycleReduction
};

// How a bonus is presented. Locations may have their own variant of each picture.
struct BonusInfoDefinition : IDbEntity {
    std::string ShortDescTerm, DescTerm; // these three: in the offer's window
    std::string Icon;
    std::string GlyphIcon;  // stands in the text that says how much it is
    std::string NoticeIcon; // in the notice that follows
    std::string IconPanel;  // on the side panel, or in the text of a bubble
    std::string IconWidget; // a note for whoever edits the table
    std::vector<WidgetType> Widgets;
    GlowType NoticeGlow = GlowType::None;
};

struct BonusBaseDefinition {
    virtual ~BonusBaseDefinition() = default;

    DbEntityId BonusId; // within its channel
    DbEntityId InfoId;
    const BonusInfoDefinition* Info = nullptr;
    BonusType Type;
    std::string AnalyticsId;

    // When it is offered
    float Chance = 0; // its weight among those that are possible
    float OfferDurationSec = 0;
    std::vector<DbEntityId> OnlyOnLevels;       // missions; none means all
    LocationType Location = LocationType::None; // None is anywhere

    // Instead of a video. A bonus with a factor is then so many times as strong.
    PricePtr AnotherPrice;
    std::optional<int> HardRewardMultiplier;

protected:
    explicit BonusBaseDefinition(BonusType type) : Type(type) {}
};

std::string ToText(const BonusBaseDefinition& bonus); // "[GetSoftBonusDefinition #coins]"

// Those that are given at once. What is drawn stays below the maximum, unless that is the minimum too.

// The coins that the works earn in some minutes.
struct GetSoftBonusDefinition : BonusBaseDefinition {
    GetSoftBonusDefinition() : BonusBaseDefinition(BonusType::GetSoft) {}

    int MinTime = 0, MaxTime = 0;
    int GetRandomTime() const; // in seconds
};

// Drift waste on the pier.
struct AddResBonusDefinition : BonusBaseDefinition {
    AddResBonusDefinition() : BonusBaseDefinition(BonusType::AddRes) {}

    int MinResourcesPercent = 0, MaxResourcesPercent = 0; // of the room there
    float StorageCapacity = 0;                            // offered while the pier is less full than that, in percents
    float GetRandomPercent() const;                       // as a share: 0.4
};

struct BonusGoldBonusDefinition : BonusBaseDefinition {
    BonusGoldBonusDefinition() : BonusBaseDefinition(BonusType::BonusGold) {}

    RewardPtr Reward; // a GameResourceReward
};

// The location's chest, with cards of one manager added.
struct ManagerCardsBonusDefinition : BonusBaseDefinition {
    ManagerCardsBonusDefinition() : BonusBaseDefinition(BonusType::ManagerCards) {}

    RewardPtr Reward; // a ManagersCardAmountReward
};

// Those that last for a while.
struct TimedBonusDefinition : BonusBaseDefinition {
    float AppliedDurationSec = 0;
    float Multiplier = 1;

protected:
    using BonusBaseDefinition::BonusBaseDefinition;
};

// Orders come without a wait. The multiplier means nothing here.
struct NewOrdersBonusDefinition : TimedBonusDefinition {
    NewOrdersBonusDefinition() : TimedBonusDefinition(BonusType::NewOrders) {}

    float StorageCapacity = 0; // offered while the warehouse is fuller than that, in percents
};

// Multiplies the length of the cycles of all production buildings.
struct ProductionSpeedBonusDefinition : TimedBonusDefinition {
    ProductionSpeedBonusDefinition() : TimedBonusDefinition(BonusType::ProductionSpeed) {}

    float StorageCapacity = 0; // offered while the warehouse is less full than that, in percents
};

// Multiplies the length of one building's cycles.
struct CycleReductionBonusDefinition : TimedBonusDefinition {
    CycleReductionBonusDefinition() : TimedBonusDefinition(BonusType::CycleReduction) {}
};

// Multiplies the speed at which traps fill.
struct SectorCycleReductionBonusDefinition : TimedBonusDefinition {
    SectorCycleReductionBonusDefinition() : TimedBonusDefinition(BonusType::SectorCycleReduction) {}

    float StorageCapacity = 0; // offered while the sectors are at most that full, in percents
};

// Multiplies the income of all production buildings.
struct DoubleIncomeBonusDefinition : TimedBonusDefinition {
    DoubleIncomeBonusDefinition() : TimedBonusDefinition(BonusType::DoubleIncome) {}
};

// Multiplies the income of one building, in the place of the ladder and of double income.
struct ExtraIncomeBonusDefinition : TimedBonusDefinition {
    ExtraIncomeBonusDefinition() : TimedBonusDefinition(BonusType::ExtraIncome) {}
};

} // namespace Client
