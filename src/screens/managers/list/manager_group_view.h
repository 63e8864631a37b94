#pragma once

#include "screens/managers/cards/manager_item_view.h"

#include <span>

namespace Client {

// The managers who serve one building.
struct ManagerGroupViewModel {
    std::string Title; // the building's name
    std::vector<ManagerItemViewModel> Views = {};
};

// Cards side by side, below the name of their building. It is as wide as they are.
class ManagerGroupView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void UpdateView(const ManagerGroupViewModel& group, std::span<const ManagerItemViewModel> cards); // some of its own
    Engine::Transform& GetFirstManagerTm() const { return _views.front()->GetButtonTransform(); }

private:
    Engine::Ref<Engine::Label> _title;
    std::vector<Engine::Ref<ManagerItemView>> _views; // the layout has one; more are copied from it
};

} // namespace Client
