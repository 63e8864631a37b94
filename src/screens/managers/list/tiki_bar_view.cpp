/*
 * Opens the managers' list on a tap, unless that screen is already in the stack.
 */
#include "screens/managers/list/tiki_bar_view.h"

#include "screens/managers/list/managers_list_screen.h"

namespace Client {

void TikiBarView::Construct(ScreenManager& screens) {
    // The handler keeps a reference to screens, which must outlive it.
    _clickHandler->Click = [&screens] {
        if (!screens.IsInStack<ManagersListScreen>()) screens.ShowAsync<ManagersListScreen>().Forget();
    };
}

} // namespace Client
