/*
 * Registers the types of the daily gifts by name: the definition, the saved segment, the two
 * components and the two classes of the window. DescribeDailyBonus is the way in and calls the
 * Describe methods of the widget and the view. Those are static members, which lets them take
 * pointers to private fields.
 */
#include "bonuses/daily/daily_bonus_definition.h"
#include "bonuses/daily/daily_bonus_ecs_model.h"
#include "bonuses/daily/daily_bonus_view.h"
#include "bonuses/floor.h"
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"

using namespace Engine;

namespace Client {

void SlotWidget::Describe(TypeRegistry& types) {
    // The names are plain strings beside the member pointers, so renaming a member in C++ does not
    // change the name it is registered by.
    BehaviourType<SlotWidget>(types, "Client.DailyBonus.UI.Widgets.SlotWidget")
        .Field("_image", &SlotWidget::_image)
        .Field("_button", &SlotWidget::_button)
        .Field("_txtDay", &SlotWidget::_txtDay)
        .Field("_txtRewardValue", &SlotWidget::_txtRewardValue)
        .Field("_goCurrentStateGo", &SlotWidget::_goCurrentStateGo)
        .Field("_goReceivedStateGo", &SlotWidget::_goReceivedStateGo)
        .Field("_goNotReceivedStateGo", &SlotWidget::_goNotReceivedStateGo);
}

void DailyBonusView::Describe(TypeRegistry& types) {
    // Names the base class as well, unlike the widget above.
    BehaviourType<DailyBonusView, UIPopupView>(types, "Client.DailyBonus.UI.DailyBonusView")
        .Field("_slots", &DailyBonusView::_slots);
}

void DescribeDailyBonus(TypeRegistry& types) {
    // The type's name and id are written out, so they stay the same when the C++ type is renamed
    // or moved. The id has to differ from that of every other type.
    types
        .Describe<DailyBonusDefinition>(
            "Client.DailyBonus.Definitions.DailyBonusDefinition", "96B6E214-F055-4374-B43D-390C69E65851")
        .Base<IDbEntity>()
        .Member("Id", &DailyBonusDefinition::Id)
        .Member("IconName", &DailyBonusDefinition::IconName)
        .Member("Reward", &DailyBonusDefinition::Reward)
        .Member("RewardLabel", &DailyBonusDefinition::RewardLabel);
    // Tick is optional, so a segment without a time can be told from one whose time is 0.
    types
        .Describe<DailyBonusStorage>(
            "Client.DailyBonus.UI.Models.Storage.DailyBonusStorage", "1A0B2B7D-3807-4601-B840-A0B051F2F5E5")
        .Base<IProfileStorageSegment>()
        .Member("Tick", &DailyBonusStorage::Tick)
        .Member("LastBonusId", &DailyBonusStorage::LastBonusId);
    // Both components go under one common name and belong to the game's context.
    DescribeComponents<CLastDailyBonusId, CLastGetDailyBonusTick>(types, "Client.DailyBonus.Components", In::Game);

    SlotWidget::Describe(types);
    DailyBonusView::Describe(types);
}

} // namespace Client
