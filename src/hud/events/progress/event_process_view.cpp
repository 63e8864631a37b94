/*
 * Feeds the rows to the scroll list and places it near the reached one, and marks the open tab by
 * making its button unclickable.
 */
#include "hud/events/progress/event_process_view.h"

#include <algorithm>

namespace Client {

void EventProcessView::SetTabButtonActive(EventViewTabType tab) {
    for (int index = 0; const Engine::Ref<UIButton>& button : _tabs)
        button->SetInteractable(index++ != static_cast<int>(tab));
}

void EventProcessView::UpdateList(std::vector<EventStageItemViewModel> rows, int toCell) {
    // Counted first, as the move below takes the rows away.
    const int count = static_cast<int>(rows.size());
    _scrollList->SetSource(std::make_shared<ArrayModelSource<EventStageItemViewModel, StageView>>(std::move(rows)));
    _scrollList->TotalCount = count;
    _scrollList->RefillCells(std::max(toCell - _itemOffset, 0));
    // Close to the end the position is set outright. With 15 rows and an offset of 5, cell 12
    // gives 5 >= 3 and goes to 1; cell 9 gives 5 >= 6 and stays where the refill began, at row 4.
    if (_itemOffset >= count - toCell) _scrollList->SetNormalizedPosition(1);
}

} // namespace Client
