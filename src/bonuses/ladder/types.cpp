/*
 * Tells the type registry about the ladder's data and its widgets. DescribeProductionBonuses is
 * the way in: it registers the definition, the reward and the saved record itself, then calls
 * Describe on the widget classes. Those use a static member because the fields they bind are
 * private. The registered names are plain strings, so renaming a member in C++ leaves its
 * registered name as it was.
 */
#include "bonuses/floor.h"
#include "bonuses/ladder/production_bonus_reward_view.h"
#include "bonuses/ladder/production_bonuses_model.h"
#include "bonuses/ladder/screen/production_bonus_view.h"
#include "buildings/model/production_bonus_definition.h"
#include "data/definitions/references.h"
#include "engine/scene/behaviour_type.h"

using namespace Engine;

namespace Client {

void ProductionBonusRewardView::Describe(TypeRegistry& types) {
    // The base is named when it is a widget class of its own, here RewardViewItem; widgets that
    // derive straight from Behaviour name none.
    BehaviourType<ProductionBonusRewardView, RewardViewItem>(
        types, "Client.ProductionBonuses.Rewards.ProductionBonusRewardView")
        .Field("_frames", &ProductionBonusRewardView::_frames)
        .Field("_txtReward", &ProductionBonusRewardView::_txtReward);
}

void ProductionBonusItemView::Describe(TypeRegistry& types) {
    // A Ref added to the class also needs an entry here, or it stays unregistered.
    BehaviourType<ProductionBonusItemView>(types, "Client.ProductionBonuses.UI.ProductionBonusItemView")
        .Field("_frame", &ProductionBonusItemView::_frame)
        .Field("_timer", &ProductionBonusItemView::_timer)
        .Field("_txtMultiplier", &ProductionBonusItemView::_txtMultiplier)
        .Field("_iconX", &ProductionBonusItemView::_iconX)
        .Field("_chest", &ProductionBonusItemView::_chest);
}

void CurrentToNextWidget::Describe(TypeRegistry& types) {
    BehaviourType<CurrentToNextWidget>(types, "Client.ProductionBonuses.UI.ProductionBonus.CurrentToNextWidget")
        .Field("_txtCurr", &CurrentToNextWidget::_txtCurr)
        .Field("_txtNext", &CurrentToNextWidget::_txtNext);
}

void ProductionBonusView::Describe(TypeRegistry& types) {
    BehaviourType<ProductionBonusView, UIPopupView>(
        types, "Client.ProductionBonuses.UI.ProductionBonus.ProductionBonusView")
        .Field("_income", &ProductionBonusView::_income)
        .Field("_labelToHide", &ProductionBonusView::_labelToHide)
        .Field("_btPay", &ProductionBonusView::_btPay)
        .Field("_bonusWidgets", &ProductionBonusView::_bonusWidgets);
}

void DescribeProductionBonuses(TypeRegistry& types) {
    // Serves the three data types below; the widgets spell out their full names.
    const std::string space = "Client.ProductionBonuses.";
    // Index is given as computed and marked so, unlike the plain members around it. Price and
    // Reward point to base types, so the data may put other kinds there; CheckProductionBonuses
    // casts them to find out.
    types
        .Describe<ProductionBonusDefinition>(
            space + "Definitions.ProductionBonusDefinition", "8fad6bcd-706f-4a8e-80d2-8c83290d4b5a")
        .Base<IDbEntity>()
        .Member("Id", &ProductionBonusDefinition::Id)
        .Computed("Index", &ProductionBonusDefinition::Index)
        .Mark(CalculatedIndex())
        .Member("Duration", &ProductionBonusDefinition::Duration)
        .Member("Multiplier", &ProductionBonusDefinition::Multiplier)
        .Member("Price", &ProductionBonusDefinition::Price)
        .Member("Reward", &ProductionBonusDefinition::Reward);
    // The reward only names its step by id, and the mark ties that id to
    // ProductionBonusDefinition.
    types
        .Describe<ProductionBonusReward>(
            space + "Rewards.ProductionBonusReward", "374af6f2-d64f-4dfa-b6cd-7a5cc637beac")
        .Base<IReward>()
        .Member("BonusId", &ProductionBonusReward::BonusId)
        .Mark(ForeignKey{typeid(ProductionBonusDefinition)});
    // SegmentId, which Save writes and Load compares, comes from the base and so is not listed
    // among these members.
    types
        .Describe<ProductionBonusesStorage>(
            space + "Model.Storage.ProductionBonusesStorage", "69db8c15-0a73-441c-a99c-865cd95afe67")
        .Base<ILocationStorageSegment>()
        .Member("BonusId", &ProductionBonusesStorage::BonusId)
        .Member("TimerCurrent", &ProductionBonusesStorage::TimerCurrent)
        .Member("TimerMax", &ProductionBonusesStorage::TimerMax);

    ProductionBonusRewardView::Describe(types);
    ProductionBonusItemView::Describe(types);
    CurrentToNextWidget::Describe(types);
    ProductionBonusView::Describe(types);
}

} // namespace Client
