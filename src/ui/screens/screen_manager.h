#pragma once

#include "base/services/lazy_binding.h"
#include "base/tasks/waits.h"
#include "ui/screens/ui_screen.h"

namespace Vantor {

class ScreenLocker;
class ViewManager;

template <class Screen>
concept TakesArgs = requires { typename Screen::Args; };
template <class Screen>
concept TakesNoArgs = !TakesArgs<Screen>;

// The way through the game's windows: it knows all screens, keeps those that are open on a stack, and lets the back key
// close the top one. Nothing can be touched while one comes or goes.
//
//     _screens.ShowAsync<SettingsScreen>().Forget();
//     co_await _screens.ShowAndWaitAsync<OrderScreen>({.Order = order}, token);
//
// A T below is the class of a screen, a base of it, or a mark such as IMainScreen.
class ScreenManager : public ITickable {
public:
    ScreenManager(ViewManager& views, const LazyBinding<ScreenLocker>& locker) : _views(views), _locker(locker) {}

    // Showing. The screen is on the stack at once, and the task ends with its animation. One that nobody has bound is
    // logged; one that is open already is an error. A record that is passed as a pointer can bring an answer back.
    template <TakesNoArgs T> Task<> ShowAsync() { return Show(Any<T>, {}); }
    template <class T, std::derived_from<typename T::Args> A = T::Args> Task<> ShowAsync(A args) {
        return Show(Any<T>, std::make_shared<A>(std::move(args)));
    }
    template <class T, std::derived_from<typename T::Args> A> Task<> ShowAsync(std::shared_ptr<A> args) {
        return Show(Any<T>, std::move(args));
    }

    // The same, and wait until it has been closed. With a record, that includes its last animation. The token ends only
    // the wait: the screen stays.
    template <TakesNoArgs T> Task<> ShowAndWaitAsync(CancellationToken token = {}) {
        return ShowAndWait(Any<T>, {}, Until::OffTheStack, std::move(token));
    }
    template <class T, std::derived_from<typename T::Args> A = T::Args>
    Task<> ShowAndWaitAsync(A args, CancellationToken token = {}) {
        return ShowAndWaitAsync<T>(std::make_shared<A>(std::move(args)), std::move(token));
    }
    template <class T, std::derived_from<typename T::Args> A>
    Task<> ShowAndWaitAsync(std::shared_ptr<A> args, CancellationToken token = {}) {
        return ShowAndWait(Any<T>, std::move(args), Until::Hidden, std::move(token));
    }

    // For a screen whose class is known only at run time. The wait ends when it leaves the stack.
    Task<> ShowAsync(const std::type_info& type, ScreenArgs args = {}) { return Show({&type}, std::move(args)); }
    Task<> ShowAndWaitAsync(const std::type_info& type, ScreenArgs args = {}, CancellationToken token = {}) {
        return ShowAndWait({&type}, std::move(args), Until::OffTheStack, std::move(token));
    }

    // Hiding. The screen leaves the stack at once. One that is not open gets a warning, and so does one under another,
    // unless the stack is ignored.
    template <class T> Task<> HideAsync(bool ignoreStack = false) { return Hide(Any<T>, ignoreStack); }
    Task<> HideAsync(UIScreen& screen, bool ignoreStack = false);

    // From the top, one after the other: all of them, or down to and including the first T.
    Task<> HideAllScreensAsync() { return HideDownTo({&typeid(void)}); }
    template <class T> Task<> HideAllScreensAsync() { return HideDownTo(Any<T>); }

    // What is open
    const std::vector<UIScreen*>& Stack() const { return _stack; } // the lowest first
    UIScreen* TopScreen() const { return _stack.empty() ? nullptr : _stack.back(); }
    template <class T> bool IsOnTop() const { return Is<T>(TopScreen()); }
    template <class T> bool IsInStack() const { return Find(_stack, Any<T>); }
    bool IsInStack(const std::type_info& type) const { return Find(_stack, {&type}); }            // exactly that class
    template <class T> T* GetFromStack() const { return dynamic_cast<T*>(GetFromStack(Any<T>)); } // logs when null

    template <class T> bool IsAnimationInProgress() const { return IsAnimating(Any<T>); }
    bool IsAnyAnimInProgress() const; // also of those that have left the stack

    // Waits. They look once a frame; what holds already costs no frame.
    template <class T> Task<> WaitForScreenOnTopAsync(CancellationToken token = {}) { // it may still be coming in
        return WaitUntil([this] { return IsOnTop<T>(); }, std::move(token));
    }
    template <class T> Task<> WaitForScreenHiddenAsync(CancellationToken token = {}) { // it may still be going
        return WaitUntil([this] { return !IsInStack<T>(); }, std::move(token));
    }
    Task<> WaitForAllAnimAsync(CancellationToken token = {});

    // Before it is on the stack, and after it has left it. The later event does not come when the screen fails.
    Event<const UIScreen&> BeforeScreenShown, AfterScreenShown;
    Event<const UIScreen&> BeforeScreenHidden, AfterScreenHidden;

    // While this is set and answers no, the back key does nothing.
    std::function<bool()> CanGoBack;

    // The screens that there are. Those that are bound with BindScreen come and go with their container.
    template <class T> T* GetScreen() const { return dynamic_cast<T*>(Find(_screens, Any<T>)); } // null: not bound
    void Resolve(Container& services);
    void Register(UIScreen& screen);
    void Unregister(UIScreen& screen); // it leaves the stack too, without an event

    ViewManager& Views() const { return _views; }

    void Tick() override;

    friend std::string ToText(const ScreenManager& manager) { return "[stack=" + manager.StackText() + "]"; }

private:
    // The screens that a caller means. Without a test, those of exactly the class.
    struct Kind {
        const std::type_info* Type;
        bool (*Test)(const UIScreen* screen) = nullptr;
        bool Fits(const UIScreen& screen) const { return Test ? Test(&screen) : typeid(screen) == *Type; }
    };
    template <class T> static bool Is(const UIScreen* screen) { return dynamic_cast<const T*>(screen) != nullptr; }
    template <class T> static constexpr Kind Any{&typeid(T), Is<T>};
    static UIScreen* Find(const std::vector<UIScreen*>& screens, Kind kind);

    enum class Until { OffTheStack, Hidden };
    Task<> Show(Kind kind, ScreenArgs args);
    Task<> ShowAndWait(Kind kind, ScreenArgs args, Until until, CancellationToken token);
    Task<> Hide(Kind kind, bool ignoreStack);
    Task<> HideDownTo(Kind last);
    void TakeOffStack(UIScreen& screen);
    UIScreen* Registered(Kind kind) const; // logs when null
    UIScreen* GetFromStack(Kind kind) const;
    bool IsAnimating(Kind kind) const;
    std::string StackText() const;

    ViewManager& _views;
    const LazyBinding<ScreenLocker>& _locker;
    std::vector<UIScreen*> _screens; // in the order of their registration
    std::vector<UIScreen*> _stack;
};

} // namespace Vantor
