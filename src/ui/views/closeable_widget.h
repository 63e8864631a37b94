#pragma once

#include "engine/canvas/input/button.h"
#include "engine/scene/scene_object.h"

namespace Vantor {

// Everything that closes a window: its cross, and the shade around it.
class CloseableWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Without it the buttons do nothing, and the cross is not seen.
    bool CloseEnabled() const { return _closeEnabled; }
    void SetCloseEnabled(bool isEnabled);

    Event<> CloseClick;

private:
    void OnCreate() override;
    void UpdateState();
    void LogMissing(std::string_view list) const;

    std::vector<Engine::Ref<Engine::Button>> _closeButtons;
    std::vector<Engine::Ref<Engine::SceneObject>> _closeButtonsToHide;
    bool _closeEnabled = true;
    std::vector<Subscription> _clicks;
};

} // namespace Vantor
