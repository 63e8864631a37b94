#pragma once

#include "base/event.h"
#include "base/services/container.h"
#include "base/tasks/async_mutex.h"
#include "ui/screens/screen_args.h"
#include "ui/screens/screen_style.h"

namespace Vantor {

class ScreenManager;

enum class ScreenState { Hidden, Showing, Visible, Hiding };

// One window or page of the game. It draws nothing itself: it fills its views and answers what the player does there.
// Only the ScreenManager shows and hides it. Most screens have one view and are a UIWindow; docs/screens.md has an
// example.
class UIScreen : public IDisposable {
public:
    ScreenState State() const { return _state; }
    bool IsAnimating() const; // it is coming or going, or its hide is about to begin
    virtual ScreenStyle Style() const { return ScreenStyle::Default; }

    // Closes it, as its close button and the back key do. A screen may ask the player first.
    void GoBack() { GoBackAsync().Forget(); }
    virtual Task<> GoBackAsync();

    void Dispose() final; // the manager forgets it, also when it is open

    friend std::string ToText(const UIScreen& screen) { return TypeName(typeid(screen)); }

protected:
    // Both end with the animation of the view. It is on the stack when the first is called, and has left it for the
    // second. They never overlap, and a hide follows every show that did not fail, unless the scene ends first.
    virtual Task<> ShowAsync() = 0;
    virtual Task<> HideAsync() = 0;

    ScreenManager& Screens() const; // not in the constructor yet; throws Cancelled when its scene has ended

    // For every wait of the screen. It is cancelled as soon as anybody asks to hide it, or its scene ends.
    CancellationToken WhileShown() const { return _whileShown; }

    // Subscribes until anybody asks to hide the screen.
    template <class... Values>
    void Listen(Event<Values...>& event, typename Event<Values...>::Function handler,
        std::source_location place = std::source_location::current()) {
        _listening.push_back(event.Subscribe(std::move(handler), place));
    }

private:
    friend class ScreenManager;
    Task<> ShowScreenAsync(ScreenArgs args);
    Task<> HideScreenAsync();
    virtual bool TryTake(const ScreenArgs& args) { return !args; }

    ScreenManager* _manager = nullptr; // while it is registered
    ScreenState _state = ScreenState::Hidden;
    AsyncMutex _transition;
    int _waitingHides = 0;
    CancellationSource _lastAsked; // of the last show, which may still wait for its turn
    CancellationToken _whileShown;
    std::vector<Subscription> _listening;
};

// A screen that is shown with a record: any struct, or one derived from it.
template <class Record> class UIScreenOf : public UIScreen {
public:
    using Args = Record;

protected:
    // What it was shown with, from ShowAsync on. The caller can read what the screen writes here.
    Record& Arguments() const { return *_args; }

private:
    bool TryTake(const ScreenArgs& args) final {
        const std::shared_ptr<Record> record = args.As<Record>();
        if (record) _args = record;
        return record != nullptr;
    }

    std::shared_ptr<Record> _args;
};

// For installers. The screen can be shown as long as the container lives.
template <std::derived_from<UIScreen> T> Binding<T> BindScreen(Container& services) {
    return services.Bind<T>().template As<UIScreen, T>();
}

} // namespace Vantor
