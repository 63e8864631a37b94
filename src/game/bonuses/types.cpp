/*
 * Describes the tables of video bonuses and the components of their channels to the TypeRegistry.
 * DescribeChannels takes the presentation first, then the common base of the bonuses, the single
 * kinds through DescribeBonusKinds, and last the channel that holds them. Each kind names its C++
 * base, so the shared fields are listed once, on that base. The names are plain strings, so
 * renaming a C++ member does not change them.
 */
#include "game/bonuses/types.h"

#include "data/definitions/references.h"
#include "ecs/components/describe_components.h"
#include "game/bonuses/channel_components.h"
#include "game/world/mission_definition.h"

namespace Client {

// The kinds that can be created have an identifier beside their name. TimedBonusDefinition, like
// BonusBaseDefinition, has a protected constructor and is described by name alone.
static void DescribeBonusKinds(TypeRegistry& types, const std::string& space) {
    // Both times are whole minutes: GetRandomTime multiplies the drawn number by 60, so 5 gives
    // 300 seconds.
    types.Describe<GetSoftBonusDefinition>(space + "GetSoftBonusDefinition", "cb2c380f-5ec0-4737-a5ac-a53291b57c1e")
        .Base<BonusBaseDefinition>()
        .Member("MinTime", &GetSoftBonusDefinition::MinTime)
        .Member("MaxTime", &GetSoftBonusDefinition::MaxTime);
    // The two resource percents are whole numbers; GetRandomPercent turns a drawn 40 into 0.4.
    types.Describe<AddResBonusDefinition>(space + "AddResBonusDefinition", "1c80314b-9fb4-4024-b8b1-82bd1b8b4e48")
        .Base<BonusBaseDefinition>()
        .Member("MinResourcesPercent", &AddResBonusDefinition::MinResourcesPercent)
        .Member("MaxResourcesPercent", &AddResBonusDefinition::MaxResourcesPercent)
        .Member("StorageCapacity", &AddResBonusDefinition::StorageCapacity);
    // Reward is a general RewardPtr, so its C++ type does not hold it to the one kind of reward
    // that the struct's comment names.
    types.Describe<BonusGoldBonusDefinition>(space + "BonusGoldBonusDefinition", "cd80eca0-4edd-4a21-b5a1-3886a6a056a0")
        .Base<BonusBaseDefinition>()
        .Member("Reward", &BonusGoldBonusDefinition::Reward);
    types
        .Describe<ManagerCardsBonusDefinition>(
            space + "ManagerCardsBonusDefinition", "6b91a25d-08d6-4a77-ae92-234fd4b47362")
        .Base<BonusBaseDefinition>()
        .Member("Reward", &ManagerCardsBonusDefinition::Reward);

    // The kinds below take their duration and multiplier from here, so some of them, such as
    // CycleReductionBonusDefinition, add no member of their own.
    types.Describe<TimedBonusDefinition>(space + "TimedBonusDefinition")
        .Base<BonusBaseDefinition>()
        .Member("AppliedDurationSec", &TimedBonusDefinition::AppliedDurationSec)
        .Member("Multiplier", &TimedBonusDefinition::Multiplier);
    // StorageCapacity belongs to the single kinds and not to the base, for its sense differs: here
    // it is a lower bound on how full the warehouse is, for ProductionSpeedBonusDefinition an
    // upper one.
    types.Describe<NewOrdersBonusDefinition>(space + "NewOrdersBonusDefinition", "0c1eec2a-eb12-4b32-9c96-227b90895b1e")
        .Base<TimedBonusDefinition>()
        .Member("StorageCapacity", &NewOrdersBonusDefinition::StorageCapacity);
    types
        .Describe<ProductionSpeedBonusDefinition>(
            space + "ProductionSpeedBonusDefinition", "046b8edc-1fe6-482c-9182-b953e5f249b5")
        .Base<TimedBonusDefinition>()
        .Member("StorageCapacity", &ProductionSpeedBonusDefinition::StorageCapacity);
    types
        .Describe<CycleReductionBonusDefinition>(
            space + "CycleReductionBonusDefinition", "1fead463-990b-4375-a4ea-1ff4dcb3e1c4")
        .Base<TimedBonusDefinition>();
    types
        .Describe<SectorCycleReductionBonusDefinition>(
            space + "SectorCycleReductionBonusDefinition", "0c707959-9a08-4a30-8915-212eb04f523e")
        .Base<TimedBonusDefinition>()
        .Member("StorageCapacity", &SectorCycleReductionBonusDefinition::StorageCapacity);
    types
        .Describe<DoubleIncomeBonusDefinition>(
            space + "DoubleIncomeBonusDefinition", "0b9008af-b153-4ee8-81b8-814666d4d2d5")
        .Base<TimedBonusDefinition>();
    types
        .Describe<ExtraIncomeBonusDefinition>(
            space + "ExtraIncomeBonusDefinition", "34ee41f0-3cf4-497c-a84b-40c63b4456a0")
        .Base<TimedBonusDefinition>();
}

void DescribeChannels(TypeRegistry& types) {
    const std::string space = "Client.VideoBonuses.Definitions.";
    types.Describe<BonusInfoDefinition>(space + "BonusInfoDefinition", "15fb8ca4-8898-42a1-8088-65a7f3c59f90")
        .Base<IDbEntity>()
        .Member("Id", &BonusInfoDefinition::Id)
        .Member("ShortDescTerm", &BonusInfoDefinition::ShortDescTerm)
        .Member("DescTerm", &BonusInfoDefinition::DescTerm)
        .Member("Icon", &BonusInfoDefinition::Icon)
        .Member("GlyphIcon", &BonusInfoDefinition::GlyphIcon)
        .Member("NoticeIcon", &BonusInfoDefinition::NoticeIcon)
        .Member("IconPanel", &BonusInfoDefinition::IconPanel)
        .Member("IconWidget", &BonusInfoDefinition::IconWidget)
        .Member("Widgets", &BonusInfoDefinition::Widgets)
        .Member("NoticeGlow", &BonusInfoDefinition::NoticeGlow);
    // Info is not stored but computed from the key in InfoId, and is null until that is done. The
    // ForeignKey mark says that the ids in OnlyOnLevels are those of missions. Type already has a
    // value from the constructor of each kind.
    types.Describe<BonusBaseDefinition>(space + "BonusBaseDefinition")
        .Member("BonusId", &BonusBaseDefinition::BonusId)
        .Member("InfoId", &BonusBaseDefinition::InfoId)
        .Member("Chance", &BonusBaseDefinition::Chance)
        .Member("AnotherPrice", &BonusBaseDefinition::AnotherPrice)
        .Member("OfferDurationSec", &BonusBaseDefinition::OfferDurationSec)
        .Member("OnlyOnLevels", &BonusBaseDefinition::OnlyOnLevels)
        .Mark(ForeignKey{typeid(MissionDefinition)})
        .Member("Type", &BonusBaseDefinition::Type)
        .Member("AnalyticsId", &BonusBaseDefinition::AnalyticsId)
        .Member("HardRewardMultiplier", &BonusBaseDefinition::HardRewardMultiplier)
        .Member("Location", &BonusBaseDefinition::Location)
        .Computed("Info", &BonusBaseDefinition::Info)
        .Mark(KeyValue{"InfoId"});
    DescribeBonusKinds(types, space);
    // VideoBonuses owns its records through pointers to the base, so one channel can mix several
    // kinds of bonus.
    types.Describe<ChannelDefinition>(space + "ChannelDefinition", "f6012dbb-b555-4d9e-9ecf-f43ddd05a50e")
        .Base<IDbEntity>()
        .Member("Id", &ChannelDefinition::Id)
        .Member("ViewType", &ChannelDefinition::ViewType)
        .Member("IntervalToNextOfferAfterSkip", &ChannelDefinition::IntervalToNextOfferAfterSkip)
        .Member("IntervalToNextOfferAfterGetEvent", &ChannelDefinition::IntervalToNextOfferAfterGetEvent)
        .Member("VideoBonuses", &ChannelDefinition::VideoBonuses);

    // The components have a name prefix of their own and belong to the game context. CChannel and
    // CBonus hold plain pointers to definitions, so those records must outlive the components that
    // point to them.
    DescribeComponents<CChannel, CChannelState, CBonus, CBuildingAffected>(
        types, "Client.VideoBonuses.Components", In::Game);
}

} // namespace Client
