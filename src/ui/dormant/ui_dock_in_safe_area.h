#pragma once

#include "ui/layout/ui_root_view.h"

namespace Vantor {

// Moves a window up or down when it starts, as far as it sticks out of the safe area. One that sticks out at both ends
// stands on the lower edge.
class UIDockInSafeArea : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void UpdateWindowPosition();

private:
    void OnStart() override { UpdateWindowPosition(); }

    Engine::Ref<Engine::RectTransform> _boundsTm; // what has to be inside, if that is not the object's own rectangle
    Engine::Ref<UIRootView> _root;                // by default the one above
};

} // namespace Vantor
