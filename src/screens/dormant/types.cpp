/*
 * Makes the behaviours of this folder known to the type registry, each under a registered name and
 * with its fields tied to the names beside them. The Describe methods are static members, which is
 * how they reach the private fields. DescribeDormantScreens calls them in turn. The names are
 * plain strings, so the compiler does not notice when one no longer matches what a layout uses.
 */
#include "engine/scene/behaviour_type.h"
#include "screens/dormant/building_detail_view.h"
#include "screens/dormant/floor.h"
#include "screens/dormant/multiplier_container.h"
#include "screens/dormant/new_location_widget.h"
#include "screens/dormant/special_offer/manager_special_offer_view.h"

using namespace Engine;

namespace Client {

void BuildingDetailView::Describe(TypeRegistry& types) {
    // UIPopupView is passed as the base, and only the fields that this class adds are listed.
    BehaviourType<BuildingDetailView, UIPopupView>(types, "Client.Buildings.UI.BuildingDetail.BuildingDetailView")
        .Field("_mainManager", &BuildingDetailView::_mainManager)
        .Field("_secondaryManagers", &BuildingDetailView::_secondaryManagers)
        .Field("_infoText", &BuildingDetailView::_infoText)
        .Field("_totalMultiplier", &BuildingDetailView::_totalMultiplier)
        .Field("_btUpgrade", &BuildingDetailView::_btUpgrade);
}

void MultiplierContainer::Describe(TypeRegistry& types) {
    // No base is passed, as the class derives straight from Behaviour. UpdateView dereferences all
    // three references unchecked, so a layout has to fill each.
    BehaviourType<MultiplierContainer>(types, "Client.Managers.UI.MultiplierContainer")
        .Field("_currentMultiplier", &MultiplierContainer::_currentMultiplier)
        .Field("_nextMultiplier", &MultiplierContainer::_nextMultiplier)
        .Field("_multiplierArrow", &MultiplierContainer::_multiplierArrow);
}

// The order differs from that of the declarations, since each line pairs a name with its own
// member. A new reference in the header needs a line here too, or it stays out of the description.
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

void ManagerSpecialOfferView::Describe(TypeRegistry& types) {
    using View = ManagerSpecialOfferView;
    // A plain struct and not a behaviour, so it is described by Member. Its registered names are
    // lower case, unlike the C++ members. It stands before the view, whose _vfxInfos is a list of
    // it.
    types.Describe<VFXInfo>("Client.SpecialOffers.UI.VFXInfo")
        .Member("type", &VFXInfo::Type)
        .Member("object", &VFXInfo::Object);
    BehaviourType<View, UIPopupView>(types, "Client.SpecialOffers.UI.ManagerSpecialOfferView")
        .Field("_vfxInfos", &View::_vfxInfos)
        .Field("_managerItemView", &View::_managerItemView)
        .Field("_btBuy", &View::_btBuy)
        .Field("_txtFakePrice", &View::_txtFakePrice)
        .Field("_txtSale", &View::_txtSale)
        .Field("_saleBadge", &View::_saleBadge)
        .Field("_bgPurple", &View::_bgPurple)
        .Field("_txtLevelCount", &View::_txtLevelCount);
}

// A behaviour added to this folder needs its call here, as nothing else in here runs the Describe
// methods.
void DescribeDormantScreens(TypeRegistry& types) {
    BuildingDetailView::Describe(types);
    MultiplierContainer::Describe(types);
    NewLocationWidget::Describe(types);
    ManagerSpecialOfferView::Describe(types);
}

} // namespace Client
