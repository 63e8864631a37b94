#pragma once

#include "base/event.h"
#include "base/services/lazy_binding.h"
#include "base/tasks/promise.h"
#include "economy/finance/processor_registry.h"
#include "economy/notices/notice.h"

#include <deque>
#include <optional>

namespace Vantor {
class ITutorialStepController;
}

namespace Client {

class INoticeProcessor;

// Presents notices one after the other, with a frame between them, and none while a step of the tutorial runs. One that
// fails, or has no processor, is logged and lost; those behind it wait until somebody asks again.
class NoticeController : public IDisposable {
public:
    explicit NoticeController(const LazyBinding<ITutorialStepController>& tutorial) : _tutorial(tutorial) {}

    // Queues a notice, and ends when the player has seen all that are queued. It ends at once where that wait might
    // never end: during a step of the tutorial, and while another notice is shown, whose screen may be the caller.
    Task<> NotifyAsync(NoticePtr notice);
    Task<> NotifyEachAsync(NoticeCollector collected); // one after the other

    // Only queues them, for whoever has the notices presented next.
    void Enqueue(NoticePtr notice);
    void Enqueue(const NoticeCollector& collected);

    // Presents all that are queued, or joins those who wait for that already. It neither fails nor is it cancelled.
    Task<> DequeueAllAsync();

    // Forgets the queued ones and calls off the one that is shown.
    void ClearQueue();

    bool IsNoticeVisible() const { return _isNoticeVisible; } // from before the first until after the last
    bool HasNotices() const { return _isNoticeVisible || _waitsForStep || !_notices.empty(); }
    Event<bool> NoticeVisibleChanged;

    bool IgnoreTutorialStep = false;
    bool HasActiveStep() const; // one of the tutorial that is not ignored

    // Takes the processors of a mission, and lets go of them; MissionProcessors sees to that. Between missions notices
    // stay queued.
    void Resolve(Container& scene);
    void Unload();

    void Dispose() override { StopDrain(); }

private:
    Task<> Drain(Promise<> drained, CancellationToken token);
    Task<> PresentAll(CancellationToken token);
    void StopDrain();
    Task<> StepEnd(CancellationToken token) const;
    void SetNoticeVisible(bool isVisible);
    bool HasMission() const { return _mission && !_mission->IsCancelled(); }

    const LazyBinding<ITutorialStepController>& _tutorial;
    std::optional<CancellationToken> _mission; // its lifetime
    ProcessorRegistry<INoticeProcessor> _processors;

    std::deque<NoticePtr> _notices;
    std::optional<Promise<>> _drained; // while the queue is being emptied
    CancellationSource _drain;
    bool _isNoticeVisible = false;
    bool _waitsForStep = false; // of the tutorial, which ran when somebody asked; the next one waits for the notices
    bool _isPresenting = false; // a processor is at work
};

} // namespace Client
