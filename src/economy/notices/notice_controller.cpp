/*
 * Queues notices and presents them one at a time. A request puts its notice into _notices, and
 * DequeueAllAsync starts a Drain or joins the one whose promise lies in _drained. Drain calls
 * PresentAll, which finds a processor by the notice's class. Resolve has to come first, as without
 * a mission notices stay queued.
 */
#include "economy/notices/notice_controller.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "economy/notices/notice_processor.h"
#include "ui/tutorial/tutorial_step_controller.h"

namespace Client {

void NoticeController::Enqueue(NoticePtr notice) {
    if (!notice) throw ArgumentError("There is no notice", "notice");
    _notices.push_back(std::move(notice));
}

void NoticeController::Enqueue(const NoticeCollector& collected) {
    for (const NoticePtr& notice : collected.Notices()) Enqueue(notice);
}

Task<> NoticeController::NotifyAsync(NoticePtr notice) {
    Enqueue(std::move(notice));
    if (!HasActiveStep() && !_isPresenting) co_await DequeueAllAsync();
}

Task<> NoticeController::NotifyEachAsync(NoticeCollector collected) {
    for (const NoticePtr& notice : collected.Notices()) co_await NotifyAsync(notice);
}

Task<> NoticeController::DequeueAllAsync() {
    if (_drained) return _drained->Wait();
    // A local copy is kept to wait on, since StopDrain may reset _drained before the last line is
    // reached.
    const Promise<> drained = _drained.emplace();
    Drain(drained, _drain.Token()).Forget();
    return drained.Wait();
}

void NoticeController::ClearQueue() {
    _notices.clear();
    StopDrain();
    SetNoticeVisible(false);
}

void NoticeController::Resolve(Container& scene) {
    _mission = scene.Lifetime();
    for (INoticeProcessor* processor : scene.All<INoticeProcessor>()) {
        if (!_processors.Add(processor->NoticeType(), *processor, scene))
            throw InvalidOperationError("There are two processors for " + TypeName(processor->NoticeType()));
    }
}

void NoticeController::Unload() {
    _mission.reset();
    _processors = {};
}

Task<> NoticeController::Drain(Promise<> drained, CancellationToken token) {
    try {
        _waitsForStep = HasActiveStep();
        if (_waitsForStep) co_await StepEnd(token);
        _waitsForStep = false;
        // HasMission and HasActiveStep are asked again because PresentAll can return with notices
        // left; without a mission this would otherwise loop on them.
        do {
            SetNoticeVisible(true);
            co_await PresentAll(token);
            token.ThrowIfCancelled();
            SetNoticeVisible(false); // those who hear of that may queue the next
        } while (!token.IsCancelled() && !_notices.empty() && HasMission() && !HasActiveStep());
    } catch (...) {
        Log::Exception("[NoticeController] Presenting a notice");
    }
    if (!token.IsCancelled()) { // else another drain may run by now
        StopDrain();
        SetNoticeVisible(false);
    }
    // Set after a failure or a cancellation too, or the waiting callers would never go on.
    // StopDrain has run by then, so one that asks again does not join this finished drain.
    drained.Set();
}

Task<> NoticeController::PresentAll(CancellationToken token) {
    while (true) {
        co_await StepEnd(token);
        if (_notices.empty() || !HasMission()) co_return;
        // Taken off the queue before it is shown, so one that fails is not shown again; the local
        // pointer keeps it alive meanwhile.
        const NoticePtr notice = std::move(_notices.front());
        _notices.pop_front();

        const INotice& shown = *notice;
        INoticeProcessor& processor = _processors.Find(typeid(shown));
        _isPresenting = true;
        co_await processor.NotifyAsync(shown, token);
        // Comes before the flag is cleared: after a cancellation _isPresenting may belong to a
        // newer drain.
        token.ThrowIfCancelled();
        _isPresenting = false;
        co_await NextFrame(token);
    }
}

// Also clears _isPresenting, which a processor that throws leaves set; NotifyAsync would else only
// queue from then on.
void NoticeController::StopDrain() {
    _drain = {};
    _drained.reset();
    _waitsForStep = _isPresenting = false;
}

Task<> NoticeController::StepEnd(CancellationToken token) const {
    return WaitUntil([this] { return !HasActiveStep(); }, std::move(token));
}

void NoticeController::SetNoticeVisible(bool isVisible) {
    // The flag changes before the event, so listeners read the new value, and setting the same
    // value again raises nothing.
    if (std::exchange(_isNoticeVisible, isVisible) != isVisible) NoticeVisibleChanged.Raise(isVisible);
}

bool NoticeController::HasActiveStep() const {
    const ITutorialStepController* tutorial = _tutorial.Get();
    return !IgnoreTutorialStep && tutorial && tutorial->HasActiveStep();
}

} // namespace Client
