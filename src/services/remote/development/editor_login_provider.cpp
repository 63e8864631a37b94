/*
 * Shows a popup with a text field and two buttons and waits for a click: one yields the typed text
 * as the account, the other throws LoginCancelledException.
 */
#include "services/remote/development/editor_login_provider.h"

#include "services/remote/development/editor_login_view.h"

namespace Client {

Task<std::optional<RemoteUserId>> EditorLoginProvider::DoLoginAsync(CancellationToken token) {
    Engine::Ref<EditorLoginView> view;
    try {
        view = co_await _views.LoadViewAsync<EditorLoginView>();
    } catch (const Error&) {
        throw LoginFailedException("No view", std::current_exception());
    }
    const Promise<bool> answer;
    const Subscription completed = view->Completed().Subscribe([answer] { answer.Set(true); });
    const Subscription rejected = view->Rejected().Subscribe([answer] { answer.Set(false); });
    try {
        co_await view->ShowAsync();
        // LoginCancelledException is a Cancelled, so the button and the token both end in the
        // handler below, which unloads the view.
        if (!co_await answer.Wait(token)) throw LoginCancelledException("User cancelled");
    } catch (const Cancelled&) {
        if (view) _views.UnloadView<EditorLoginView>();
        throw;
    }
    // Login() refers to text inside the view, so it is copied before the view goes.
    const RemoteUserId user{Type(), view->Login()};
    _views.UnloadView<EditorLoginView>();
    co_return user;
}

} // namespace Client
