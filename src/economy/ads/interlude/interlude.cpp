/*
 * Plays a moving picture for a fixed time in place of a video and reports it through the port's
 * events. Show creates the view, Tick advances it, and both a full run and an early end go through
 * Close.
 */
#include "economy/ads/interlude/interlude.h"

#include "base/log.h"
#include "base/time/clock.h"
#include "economy/ads/interlude/interlude_view.h"
#include "engine/scene/template.h"
#include "framework/flow/loading_screen.h"

#include <utility>

namespace Client {

bool Interlude::IsReady(const std::string&) const { return !_view; }

void Interlude::Show(const std::string&) {
    _played = 0;
    try {
        if (!_view)
            _view = Engine::CopyFor<InterludeView>(_project, Engine::Assets::Get<Engine::Template>("InterludeView"));
        _view->ShowMoment(0, Seconds);
    } catch (const std::exception& error) {
        Log::Exception("Loading the interlude");
        DisplayFailed.Raise({.Message = error.what(), .Code = -1, .CodeName = "Layout"});
    }
}

void Interlude::Tick() {
    if (!_view) return;
    // Real time, because StopTimeOnAds sets the time scale to 0 while a video plays.
    _played += Clock::RealDelta();
    if (_played >= Seconds) {
        _view->Object().SetActive(false); // the reward's window takes a still of the screen
        Displayed.Raise();
        ReceivedReward.Raise();
        Close();
    } else if (_view->IsCloseAsked() || _loading.IsVisible()) {
        Close();
    } else {
        _view->ShowMoment(_played, Seconds);
    }
}

void Interlude::Close() {
    // _view is emptied before Hidden goes out, so a listener that asks IsReady at once hears true.
    Engine::Destroy(std::exchange(_view, {})->Object());
    Hidden.Raise();
}

} // namespace Client
