/*
 * Lays groups of cards out in rows three cells wide and cuts a longer group into pieces, each with
 * a view of its own. Views are made when first needed, kept in _groups and reused by position, so
 * a refresh rebinds them from the front and switches off those left over. FirstGroup relies on
 * this: an inactive front view means an empty list.
 */
#include "screens/managers/list/managers_list_view.h"

#include <algorithm>

using namespace Engine;

namespace Client {

void ManagersListView::RefreshList(std::span<const ManagerGroupViewModel> groups) {
    constexpr int columns = 3;
    std::size_t shown = 0;
    int row = 0, column = 0;
    for (const ManagerGroupViewModel& group : groups) {
        for (std::span cards(group.Views); !cards.empty();) {
            const int count = std::min(columns, static_cast<int>(cards.size()));
            // After a group of two, another two do not fit (2 + 2 > 3) and open row 1. A group of
            // five becomes a piece of three and a piece of two.
            if (column + count > columns) {
                ++row;
                column = 0;
            }
            ManagerGroupView& view = GroupView(shown++);
            view.Object().SetActive(true);
            view.UpdateView(group, cards.first(count));
            RectTransform& rect = RectTransform::Of(view.Object());
            // Rows go down while y goes up, hence the minus.
            rect.SetAnchoredPosition(_cell * Vec2(column, -row));
            rect.SetSizeDelta(_cell * Vec2(count, 1));
            column += count;
            cards = cards.subspan(count);
        }
    }
    for (; shown < _groups.size(); ++shown) _groups[shown]->Object().SetActive(false);
    _listManagers->Content().SetSizeDelta(_cell * Vec2(columns, row + 1));
}

// Grows by one view at most, so indices must be asked for in order, without gaps.
ManagerGroupView& ManagersListView::GroupView(std::size_t index) {
    if (index == _groups.size())
        _groups.push_back(Copy(_groupPrefab, &_listManagers->Content())->Find<ManagerGroupView>());
    return *_groups[index];
}

void ManagersListView::ScrollToStart() {
    _listManagers->StopMovement();
    _listManagers->SetNormalizedPosition({0, 1});
}

Ref<ManagerGroupView> ManagersListView::FirstGroup() const {
    return !_groups.empty() && _groups.front()->Object().IsActiveSelf() ? _groups.front() : Ref<ManagerGroupView>();
}

} // namespace Client
