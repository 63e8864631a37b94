#pragma once

#include "engine/scene/scene_object.h"
#include "ui/controls/ui_progress_bar.h"

namespace Client {

enum class OrderButtonState { Cooldown, Delivering, Finished, Empty, Available, WaitingForResources };

// The sign on the main screen's orders button that tells how the manual order stands. Its layout, "OrderButtonWidget",
// fills what it is put into.
class OrderButtonWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetOrderButtonState(OrderButtonState state) {
        _available->SetActive(state == OrderButtonState::Available);
        _cooldown->SetActive(state == OrderButtonState::Cooldown);
        _progressBar->Object().SetActive(state == OrderButtonState::Cooldown);
        _delivering->SetActive(state == OrderButtonState::Delivering);
        _finished->SetActive(state == OrderButtonState::Finished);
        _waitingForResources->SetActive(state == OrderButtonState::WaitingForResources);
    }

    // How much of the cooldown is over.
    void SetValue(float share) { _progressBar->SetValue(share, AnimDirection::Forward); }

private:
    Engine::Ref<UIProgressBar> _progressBar;
    Engine::Ref<Engine::SceneObject> _available, _cooldown, _delivering, _finished, _waitingForResources;
};

} // namespace Client
