/*
 * Writes the manager's card, the level line and the prices into the layout, and lights the effects
 * of the card's type.
 */
#include "screens/dormant/special_offer/manager_special_offer_view.h"

#include "framework/helpers/ui_extensions.h"

namespace Client {

void ManagerSpecialOfferView::SetView(const ManagerItemViewModel& model, std::string_view levelCount) {
    _managerItemView->UpdateView(model);
    ShowFx(model.CardType);
    _txtLevelCount->SetText(levelCount);
}

void ManagerSpecialOfferView::SetFakePrice(std::string_view fakePrice, std::string_view discountText) {
    UIExtensions::SetText(*_txtFakePrice, fakePrice);
    _txtSale->SetText(discountText);
    // The badge follows the discount text alone, whatever the former price is.
    _saleBadge->SetActive(!discountText.empty());
}

void ManagerSpecialOfferView::ShowFx(ManagerCardType type) {
    // Goes through the whole list, so the effects of the type shown before go out. A type without
    // an entry leaves all of them dark.
    for (const VFXInfo& effect : _vfxInfos) effect.Object->SetActive(effect.Type == type);
}

} // namespace Client
