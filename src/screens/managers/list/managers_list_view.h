#pragma once

#include "engine/canvas/input/scroll_view.h"
#include "engine/scene/template.h"
#include "screens/managers/list/manager_group_view.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// An album of cards. Groups follow each other like words on a page: one that does not fit into what is left of a row
// begins the next, and one that is longer than a row goes on below.
class ManagersListView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    void RefreshList(std::span<const ManagerGroupViewModel> groups); // it stays where it has been scrolled to
    void ScrollToStart();

    Event<>& ButtonClick() const { return _uiButton->Click; } // to the chests

    Engine::Ref<ManagerGroupView> FirstGroup() const; // null while the list is empty

private:
    ManagerGroupView& GroupView(std::size_t index);

    Engine::Ref<Engine::ScrollView> _listManagers;
    Engine::Asset<Engine::Template> _groupPrefab;
    Vec2 _cell; // the room for one card and the title above it
    Engine::Ref<UIButton> _uiButton;

    std::vector<Engine::Ref<ManagerGroupView>> _groups;
};

} // namespace Client
