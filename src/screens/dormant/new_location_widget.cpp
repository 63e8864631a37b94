/*
 * Copies a view model into the card's icons, texts and buttons, and gives the tutorial the place
 * of the buy button.
 */
#include "screens/dormant/new_location_widget.h"

namespace Client {

void NewLocationWidget::SetInfo(const NewLocationViewModel& model) {
    _nextPointIcon->SetSprite(model.NewPointIcon);
    _rewardIcon->SetSprite(model.RewardIcon);
    _title->SetText(model.Title);
    _incomeImprove->SetText(model.Improve);
    _upgradeCost->SetText(model.Cost);
    // Two separate flags: the button can be shown and still refuse a press.
    _buyLocation->SetInteractable(model.ButtonInteractable);
    _buyLocation->Object().SetActive(model.ShowBuyButton);
    // Only its presence changes here; no text is set.
    _locationPurchased->Object().SetActive(model.LocationPurchased);
    _leftArrow->Object().SetActive(model.LeftArrow);
    _rightArrow->Object().SetActive(model.RightArrow);
}

Engine::Ref<Engine::Transform> NewLocationWidget::GetButtonTransform(TutorialObject anchor) const {
    // For its own anchor the transform comes back even while the button is hidden.
    if (anchor != TutorialObject::BuyNewLocationButton) return {};
    return _buyLocation->Tm();
}

} // namespace Client
