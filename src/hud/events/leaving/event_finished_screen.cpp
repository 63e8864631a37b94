/*
 * Fills the window when it opens, with the title from the current skin and the picture and text
 * from the items of the current location, and closes it on the button.
 */
#include "hud/events/leaving/event_finished_screen.h"

#include "game/adaptive/location_adaptive_items_service.h"
#include "game/world/core_model.h"

namespace Client {

void EventFinishedScreen::OnShow() {
    View().SetTitleTerm(_core.CurrentSkinDef()->FinishHeaderTerm);
    View().SetDescription(_items.GetSprite(FinishDescriptionIcon, LocationItemsType::Current),
        _items.GetTranslationTerm(FinishDescriptionTerm, LocationItemsType::Current));
    Listen(View().ButtonClick(), [this] { GoBack(); });
}

} // namespace Client
