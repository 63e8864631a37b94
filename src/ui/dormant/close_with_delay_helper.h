#pragma once

#include "base/tasks/cancellation.h"
#include "ui/views/ui_popup_view.h"

namespace Vantor {

// Keeps a popup from being closed for its first seconds, so that the player sees what it says.
class CloseWithDelayHelper {
public:
    static constexpr float DefaultDelay = 3;

    explicit CloseWithDelayHelper(Engine::Ref<UIPopupView> view, float delay = DefaultDelay)
        : _view(view), _delay(delay) {}

    void Start();
    void Stop() { _wait.Cancel(); } // the popup stays as it is

    bool AndroidCloseEnabled() const { return _view->CloseEnabled(); } // whether the back key may close it

private:
    Engine::Ref<UIPopupView> _view;
    float _delay; // real seconds
    CancellationSource _wait;
};

} // namespace Vantor
