/*
 * Showing and hiding switch the view and Engine::App::IsLoading together, then wait a frame so
 * that the change is seen before the caller goes on.
 */
#include "framework/flow/loading_screen.h"

#include "base/tasks/waits.h"
#include "data/updates/version_service.h"
#include "engine/app.h"

namespace Vantor {

LoadingScreen::LoadingScreen(ILoadingView& view) : _view(view) { _view.SetVisible(false); }

LoadingScreen::~LoadingScreen() { Engine::App::IsLoading = false; }

Task<> LoadingScreen::ShowAsync() {
    if (_view.IsVisible()) co_return;
    // Filled in while still hidden, so that the progress of an earlier load does not flash up.
    _view.SetVersion(VersionService::FullVersionString());
    _view.SetProgress(0);
    _view.SetVisible(true);
    Engine::App::IsLoading = true;
    co_await NextFrame();
}

Task<> LoadingScreen::HideAsync() {
    _view.SetVisible(false);
    Engine::App::IsLoading = false;
    co_await NextFrame();
}

} // namespace Vantor
