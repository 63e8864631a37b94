/*
 * Fills a row with one card view per model, reusing the views from earlier updates. The layout
 * must supply at least one view, as the others are copied from it.
 */
#include "screens/managers/list/manager_group_view.h"

#include "engine/scene/scene_object.h"
#include "engine/scene/template.h"

namespace Client {

void ManagerGroupView::UpdateView(const ManagerGroupViewModel& group, std::span<const ManagerItemViewModel> cards) {
    _title->SetText(group.Title);
    const ManagerItemView& first = *_views.front();
    while (_views.size() < cards.size())
        _views.push_back(Engine::Copy(first.Object(), first.Tm().Parent())->Find<ManagerItemView>());

    // Views left over are hidden, not destroyed: with three views and two cards the third is
    // switched off.
    for (std::size_t i = 0; i < _views.size(); ++i) {
        _views[i]->Object().SetActive(i < cards.size());
        if (i >= cards.size()) continue;
        _views[i]->Object().SetName(cards[i].Id.Id());
        _views[i]->UpdateView(cards[i]);
    }
}

} // namespace Client
