/*
 * Registers three widgets and the component for a reward attached to an offer.
 * DescribeDormantBonuses is the way in: it describes the component itself and leaves each widget
 * to its own static Describe, which can reach the private fields.
 */
#include "bonuses/dormant/channels.h"
#include "bonuses/dormant/floor.h"
#include "bonuses/dormant/widgets.h"
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"

namespace Client {

using namespace Engine;

void UISetTextAndColor::Describe(TypeRegistry& types) {
    // Three colours are registered, one for each state that SetUpTextColor accepts.
    BehaviourType<UISetTextAndColor>(types, "Client.DailyBonus.UI.Widgets.UISetTextAndColor")
        .Field("_text", &UISetTextAndColor::_text)
        .Field("_unActiveColor", &UISetTextAndColor::_unActiveColor)
        .Field("_activeColor", &UISetTextAndColor::_activeColor)
        .Field("_defaultColor", &UISetTextAndColor::_defaultColor);
}

void ProductionBonusesViewStepWidget::Describe(TypeRegistry& types) {
    using Step = ProductionBonusesViewStepWidget;
    // The field _txtTimerCurr is left out on purpose of its role: SetItemState derives it from the
    // two texts, so it is no setting of its own.
    BehaviourType<Step>(types, "Client.ProductionBonuses.UI.ProductionBonusesViewStepWidget")
        .Field("_active", &Step::_active)
        .Field("_blocked", &Step::_blocked)
        .Field("_inactive", &Step::_inactive)
        .Field("_txtTimeActive", &Step::_txtTimeActive)
        .Field("_txtTimeInactive", &Step::_txtTimeInactive);
}

void HeightSizeWidget::Describe(TypeRegistry& types) {
    // Both heights are 0 until set, so a layout that leaves one out would flatten the widget in
    // that state.
    BehaviourType<HeightSizeWidget>(types, "Client.OfflineBonuses.UI.HeightSizeWidget")
        .Field("_rectTransform", &HeightSizeWidget::_rectTransform)
        .Field("_activeSize", &HeightSizeWidget::_activeSize)
        .Field("_unActiveSize", &HeightSizeWidget::_unActiveSize);
}

void DescribeDormantBonuses(TypeRegistry& types) {
    // The component is registered for the game's context, under a name apart from those of the
    // widgets.
    DescribeComponents<CReward>(types, "Client.VideoBonuses.Components", In::Game);
    UISetTextAndColor::Describe(types);
    ProductionBonusesViewStepWidget::Describe(types);
    HeightSizeWidget::Describe(types);
}

} // namespace Client
