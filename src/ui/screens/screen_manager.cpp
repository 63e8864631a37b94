/*
 * Opens and closes screens by means of two lists, those that are registered and the stack of those
 * that are open. A show puts its screen on the stack before the animation, and a hide takes it off
 * before the animation, so the stack tells what has been asked for and not what can still be seen.
 * The _lastAsked of a screen links the two: each show renews it, and leaving the stack cancels it.
 */
#include "ui/screens/screen_manager.h"

#include "base/log.h"
#include "core/collections.h"
#include "engine/input/touch.h"
#include "ui/locker/screen_lock.h"

#include <algorithm>

namespace Vantor {

static ScreenLockTag TransitionTag(const UIScreen& screen) { return ScreenLockTag("Screen$" + ToText(screen)); }

// Showing and hiding

Task<> ScreenManager::Show(Kind kind, ScreenArgs args) {
    UIScreen* const screen = Registered(kind);
    if (!screen) co_return;
    if (IndexOf(_stack, screen) >= 0)
        throw Error(Text::Format("Screen {0} already in stack: {1}", *screen, StackText()));

    const ScreenLock lock(_locker, TransitionTag(*screen));
    BeforeScreenShown.Raise(*screen);
    _stack.push_back(screen);
    screen->_lastAsked = {};
    // Kept here because a hide and another show may replace the source during the wait. The catch
    // below must ask about this show, not about the latest.
    const CancellationToken asked = screen->_lastAsked.Token();
    try {
        co_await screen->ShowScreenAsync(std::move(args));
    } catch (...) {
        if (!asked.IsCancelled()) TakeOffStack(*screen); // else it has left already, and may be back for a later show
        throw;
    }
    AfterScreenShown.Raise(*screen);
}

Task<> ScreenManager::ShowAndWait(Kind kind, ScreenArgs args, Until until, CancellationToken token) {
    co_await Show(kind, std::move(args));
    // A screen leaves the stack before its last animation, so for Until::Hidden an empty place
    // there is not enough.
    const auto isOver = [=, this] {
        return !Find(_stack, kind) && (until == Until::OffTheStack || !IsAnimating(kind));
    };
    co_await WaitUntil(isOver, token);
}

Task<> ScreenManager::Hide(Kind kind, bool ignoreStack) {
    UIScreen* const screen = Registered(kind);
    return screen ? HideAsync(*screen, ignoreStack) : Task<>();
}

Task<> ScreenManager::HideAsync(UIScreen& screen, bool ignoreStack) {
    if (IndexOf(_stack, &screen) < 0) {
        Log::Warning("Cannot hide '{0}' - view is not visible! {1}", screen, *this);
        co_return;
    }
    if (!ignoreStack && TopScreen() != &screen)
        Log::Warning("Warning hiding '{0}' - this is not top screen! {1}", screen, *this);
    // Comes before the wait, so that a show still under way learns through its token that it is
    // cut short, and the screen may be asked for again meanwhile.
    TakeOffStack(screen);

    const ScreenLock lock(_locker, TransitionTag(screen));
    BeforeScreenHidden.Raise(screen);
    co_await screen.HideScreenAsync();
    AfterScreenHidden.Raise(screen);
}

Task<> ScreenManager::HideDownTo(Kind last) {
    while (!_stack.empty()) {
        const std::vector<UIScreen*> before = _stack;
        // Asked before the hide, after which another screen is on top. With A, B, C on the stack
        // and B as the last, C and B go and A stays. A kind that fits none empties the stack.
        const bool isLast = last.Fits(*TopScreen());
        co_await HideAsync(*TopScreen());
        if (isLast || _stack == before) co_return; // somebody has opened it again, and would for ever
    }
}

void ScreenManager::TakeOffStack(UIScreen& screen) {
    std::erase(_stack, &screen);
    screen._lastAsked.Cancel();
    screen._listening.clear();
}

void ScreenManager::Tick() {
    if (!Engine::Touch::IsBackReleased() || (CanGoBack && !CanGoBack())) return;
    UIScreen* const top = TopScreen();
    // While the top screen is still coming or going the key is lost: it is not kept for later, nor
    // given to the screen below.
    if (!top || top->State() != ScreenState::Visible) return;
    if (Enums::Has(top->Style(), ScreenStyle::HandleAndroidBackButton)) top->GoBack();
}

// What is open

UIScreen* ScreenManager::Find(const std::vector<UIScreen*>& screens, Kind kind) {
    // Searches from the front. If several open screens fit a base class or a mark, the lowest on
    // the stack is found.
    const auto found = std::ranges::find_if(screens, [&](const UIScreen* screen) { return kind.Fits(*screen); });
    return found == screens.end() ? nullptr : *found;
}

UIScreen* ScreenManager::GetFromStack(Kind kind) const {
    UIScreen* const screen = Find(_stack, kind);
    if (!screen) Log::Error("Cannot find screen of type '{0}' in stack!", TypeName(*kind.Type));
    return screen;
}

bool ScreenManager::IsAnimating(Kind kind) const {
    // Looks among all registered screens, since one that is being hidden is no longer on the
    // stack.
    const UIScreen* const screen = Find(_screens, kind);
    return screen && screen->IsAnimating();
}

bool ScreenManager::IsAnyAnimInProgress() const { return std::ranges::any_of(_screens, &UIScreen::IsAnimating); }

Task<> ScreenManager::WaitForAllAnimAsync(CancellationToken token) {
    while (IsAnyAnimInProgress()) co_await EndOfFrame(token);
}

std::string ScreenManager::StackText() const {
    std::string text;
    for (const UIScreen* screen : _stack) text += (text.empty() ? "" : ",") + ToText(*screen);
    return text;
}

// The screens that there are

UIScreen* ScreenManager::Registered(Kind kind) const {
    UIScreen* const screen = Find(_screens, kind);
    if (!screen) Log::Error("Cannot find screen of type '{0}'", TypeName(*kind.Type));
    return screen;
}

void ScreenManager::Resolve(Container& services) {
    for (UIScreen* screen : services.All<UIScreen>()) Register(*screen);
}

void ScreenManager::Register(UIScreen& screen) {
    AddOnce(_screens, &screen);
    screen._manager = this;
}

void ScreenManager::Unregister(UIScreen& screen) {
    std::erase(_screens, &screen);
    // Cancels the screen's token while it is leaving. A show or hide that still waits for its turn
    // then finds no manager and ends as cancelled.
    TakeOffStack(screen);
    screen._manager = nullptr;
}

} // namespace Vantor
