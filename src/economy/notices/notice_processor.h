#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "economy/notices/notice.h"

#include <typeinfo>

namespace Client {

// What the NoticeController knows of a notice processor. New ones derive from BaseNoticeProcessor.
class INoticeProcessor {
public:
    virtual ~INoticeProcessor() = default;

    virtual const std::type_info& NoticeType() const = 0;
    virtual Task<> NotifyAsync(const INotice& notice, CancellationToken token) = 0;
};

// Presents the notices of one class, mostly by showing a screen.
//
//     container.Bind<ManagerNoticeProcessor>().As<INoticeProcessor>();
template <std::derived_from<INotice> TNotice> class BaseNoticeProcessor : public INoticeProcessor {
public:
    // Ends when the player has seen it. The notice lives until then.
    virtual Task<> NotifyAsync(const TNotice& notice, CancellationToken token) = 0;

private:
    const std::type_info& NoticeType() const final { return typeid(TNotice); }
    Task<> NotifyAsync(const INotice& notice, CancellationToken token) final {
        return NotifyAsync(dynamic_cast<const TNotice&>(notice), std::move(token));
    }
};

} // namespace Client
