// Parts that no window has. Each wakes when a layout names it.
#include "screens/dormant/types.h"

#include "engine/scene/behaviour_type.h"
#include "screens/dormant/multiplier_container.h"
#include "screens/dormant/new_location_widget.h"

using namespace Engine;

namespace Client {

void MultiplierContainer::Describe(TypeRegistry& types) {
    BehaviourType<MultiplierContainer>(types, "Client.Managers.UI.MultiplierContainer")
        .Field("_currentMultiplier", &MultiplierContainer::_currentMultiplier)
        .Field("_nextMultiplier", &MultiplierContainer::_nextMultiplier)
        .Field("_multiplierArrow", &MultiplierContainer::_multiplierArrow);
}

void NewLocationWidget::Describe(TypeRegistry& types) {
    BehaviourType<NewLocationWidget>(types, "Client.Mission.UI.Map.Location.NewLocationWidget")
        .Field("_title", &NewLocationWidget::_title)
        .Field("_incomeImprove", &NewLocationWidget::_incomeImprove)
        .Field("_nextPointIcon", &NewLocationWidget::_nextPointIcon)
        .Field("_rewardIcon", &NewLocationWidget::_rewardIcon)
        .Field("_locationPurchased", &NewLocationWidget::_locationPurchased)
        .Field("_upgradeCost", &NewLocationWidget::_upgradeCost)
        .Field("_buyLocation", &NewLocationWidget::_buyLocation)
        .Field("_leftArrow", &NewLocationWidget::_leftArrow)
        .Field("_rightArrow", &NewLocationWidget::_rightArrow);
}

void DescribeDormantScreens(TypeRegistry& types) {
    MultiplierContainer::Describe(types);
    NewLocationWidget::Describe(types);
}

} // namespace Client
