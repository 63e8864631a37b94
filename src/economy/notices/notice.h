#pragma once

#include "base/namespace.h"

#include <memory>
#include <vector>

namespace Client {

// Something that the player has to be told: a reward has come, a chest opens, a manager has a new level. Each class of
// notice has a BaseNoticeProcessor that presents it.
struct INotice {
    virtual ~INotice() = default;

protected:
    INotice() = default; // there are only notices of certain classes
};

using NoticePtr = std::shared_ptr<const INotice>;

// The notices of one grant, in their order. They are kept here until all of it is given.
class NoticeCollector {
public:
    const std::vector<NoticePtr>& Notices() const { return _notices; }

    void AddNotice(NoticePtr notice) { _notices.push_back(std::move(notice)); }
    void AddNotice(NoticeCollector other) {
        _notices.insert(_notices.end(), other._notices.begin(), other._notices.end());
    }
    void ClearList() { _notices.clear(); }

private:
    std::vector<NoticePtr> _notices;
};

} // namespace Client
