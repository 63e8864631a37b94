#pragma once

#include "base/tasks/task.h"

#include <string>

namespace Vantor {

// What the player sees of the loading screen: a view that outlives all scenes. Dialogs may lie on top of it; these stay
// visible when the loading screen itself is hidden.
class ILoadingView {
public:
    virtual ~ILoadingView() = default;
    virtual bool IsVisible() const = 0;
    virtual void SetVisible(bool isVisible) = 0;
    virtual void SetVersion(const std::string& text) = 0;
    virtual void SetProgress(float value) = 0; // from 0 to 1; the bar runs there
};

// Covers the picture while the game loads.
class LoadingScreen {
public:
    explicit LoadingScreen(ILoadingView& view);
    ~LoadingScreen();

    // Both end when the picture shows it. A screen that is there already stays as it is, with its progress.
    Task<> ShowAsync();
    Task<> HideAsync();

    void Report(float progress) { _view.SetProgress(progress); }

private:
    ILoadingView& _view;
};

} // namespace Vantor
