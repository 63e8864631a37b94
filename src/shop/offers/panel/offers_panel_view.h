#pragma once

#include "ui/views/ui_view.h"

namespace Client {

// The column of offers at the left of the main screen.
class OffersPanelView : public UIView {
public:
    static void Describe(TypeRegistry& types);

    Engine::Transform& Root() const { return *_trRoot; } // of the buttons

private:
    Engine::Ref<Engine::Transform> _trRoot;
};

} // namespace Client
