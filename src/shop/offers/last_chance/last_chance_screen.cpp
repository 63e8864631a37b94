/*
 * Fills the window from the item in its arguments, and writes the player's answer back into those
 * same arguments.
 */
#include "shop/offers/last_chance/last_chance_screen.h"

#include "economy/catalogue/bank_item_definition.h"
#include "game/adaptive/location_adaptive_items_service.h"

namespace Client {

void LastChanceScreen::OnShow() {
    const BankItemDefinition& item = *Arguments().Definition;
    // A cast to a reference throws std::bad_cast for another kind of window.
    const auto& window = dynamic_cast<const OfferBonusWindowDefinition&>(*item.Window);
    View().SetTitleTerm(item.TitleTerm);
    View().SetImage(_items.GetSprite(window.Image, LocationItemsType::Current));

    // Set before any tap, so that Back is the answer unless the exit button changes it.
    Arguments().WindowResult = WindowResult::Back;
    Listen(View().ClickBack(), [this] { GoBack(); });
    Listen(View().ClickExit(), [this] {
        Arguments().WindowResult = WindowResult::Close;
        GoBack();
    });
}

} // namespace Client
