/*
 * Registers the dormant widgets with the TypeRegistry, each type and field under a string name.
 * DescribeDormantShop is the way in: it describes one plain struct itself, then calls the static
 * Describe of six widgets. Each Describe is a member of its class, which lets it take the
 * addresses of private fields.
 */
#include "engine/scene/behaviour_type.h"
#include "shop/dormant/floor.h"
#include "shop/dormant/reward_widget.h"
#include "shop/dormant/small_widgets.h"

using namespace Engine;

namespace Client {

// The type string is written out and does not follow the C++ namespace, so moving or renaming the
// class leaves it as it is.
void ItemTimerWidget::Describe(TypeRegistry& types) {
    BehaviourType<ItemTimerWidget>(types, "Vantor.Client.Finance.UI.Bank.Items.ItemTimerWidget")
        .Field("_pTimer", &ItemTimerWidget::_pTimer)
        .Field("_txtTimer", &ItemTimerWidget::_txtTimer);
}

void RewardWidget::Describe(TypeRegistry& types) {
    BehaviourType<RewardWidget>(types, "Vantor.Client.Finance.UI.Bank.Items.RewardWidget")
        .Field("_imReward", &RewardWidget::_imReward)
        .Field("_imChestReward", &RewardWidget::_imChestReward)
        .Field("_txtAmount", &RewardWidget::_txtAmount);
}

void ImageTimerWidget::Describe(TypeRegistry& types) {
    BehaviourType<ImageTimerWidget>(types, "Client.VideoBonuses.UI.Widgets.Simple.ImageTimerWidget")
        .Field("_pProgressBar", &ImageTimerWidget::_pProgressBar)
        .Field("_imgFill", &ImageTimerWidget::_imgFill);
}

void StepWidget::Describe(TypeRegistry& types) {
    // Each string is paired with its own member, so this order need not be that of the class,
    // where _imgStatusIndicator comes before the label.
    BehaviourType<StepWidget>(types, "Client.VideoBonuses.UI.Widgets.Simple.StepWidget")
        .Field("_imgActivate", &StepWidget::_imgActivate)
        .Field("_imgUnActivate", &StepWidget::_imgUnActivate)
        .Field("_txtStatusIndicator", &StepWidget::_txtStatusIndicator)
        .Field("_imgStatusIndicator", &StepWidget::_imgStatusIndicator);
}

void SimpleActivateIconWidget::Describe(TypeRegistry& types) {
    BehaviourType<SimpleActivateIconWidget>(types, "Client.VideoBonuses.UI.Widgets.Simple.SimpleActivateIconWidget")
        .Field("_image", &SimpleActivateIconWidget::_image);
}

void TrailBezierComponent::Describe(TypeRegistry& types) {
    BehaviourType<TrailBezierComponent>(types, "Client.VideoBonuses.UI.Components.TrailBezierComponent")
        .Field("_walker", &TrailBezierComponent::_walker);
}

void DescribeDormantShop(TypeRegistry& types) {
    // This is a plain struct and no Behaviour, and it has no Describe of its own. Its strings
    // differ from the member names: _groupObj stands for Object.
    types.Describe<ImagesWithTextGroupRef>("Client.VideoBonuses.UI.Ref.ImagesWithTextGroupRef")
        .Member("_type", &ImagesWithTextGroupRef::Type)
        .Member("_groupObj", &ImagesWithTextGroupRef::Object)
        .Member("_image", &ImagesWithTextGroupRef::Image)
        .Member("_text", &ImagesWithTextGroupRef::Text);
    // A new widget needs a call here as well as its own Describe, or this function leaves it
    // unregistered.
    ItemTimerWidget::Describe(types);
    RewardWidget::Describe(types);
    ImageTimerWidget::Describe(types);
    StepWidget::Describe(types);
    SimpleActivateIconWidget::Describe(types);
    TrailBezierComponent::Describe(types);
}

} // namespace Client
