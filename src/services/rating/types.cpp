/*
 * Makes the rating's types known to the type registry under fixed text names, pairing each listed
 * name with a member pointer. DescribeRating is the entry: it registers the storage record and the
 * component, then calls the Describe of each behaviour.
 */
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "services/floor.h"
#include "services/rating/rate_us_ecs_model.h"
#include "services/rating/rate_us_view.h"

using namespace Engine;

namespace Client {

// A static member, so it can take the addresses of private fields.
void StarComponent::Describe(TypeRegistry& types) {
    BehaviourType<StarComponent>(types, "Client.RateUs.UI.StarComponent")
        .Field("_button", &StarComponent::_button)
        .Field("_goStarActive", &StarComponent::_goStarActive)
        .Field("_goStarUnActive", &StarComponent::_goStarUnActive);
}

void StarsWidget::Describe(TypeRegistry& types) {
    BehaviourType<StarsWidget>(types, "Client.RateUs.UI.StarsWidget").Field("_stars", &StarsWidget::_stars);
}

void RateUsView::Describe(TypeRegistry& types) {
    BehaviourType<RateUsView, UIPopupView>(types, "Client.RateUs.UI.RateUsView")
        .Field("_starsWidget", &RateUsView::_starsWidget)
        .Field("_btCancel", &RateUsView::_btCancel)
        .Field("_btRateUs", &RateUsView::_btRateUs);
}

void DescribeRating(TypeRegistry& types) {
    // The name and the id are written out by hand, so renaming the C++ class leaves them as they
    // are.
    types.Describe<RateUsStorage>("Client.RateUs.Storage.RateUsStorage", "6C1E7A52-90B4-4D3F-A8E6-27F5B0C94D18")
        .Base<IProfileStorageSegment>()
        .Member("RateUsWasUsed", &RateUsStorage::RateUsWasUsed);
    DescribeComponents<CRateUsWasUsed>(types, "Client.RateUs.Components", In::Game);

    StarComponent::Describe(types);
    StarsWidget::Describe(types);
    RateUsView::Describe(types);
}

} // namespace Client
