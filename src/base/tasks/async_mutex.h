#pragma once

#include "base/tasks/promise.h"

#include <list>

namespace Vantor {

// Lets one flow at a time through, first come, first served.
//
//     const AsyncMutex::Guard guard = co_await _mutex.Lock(token);
class AsyncMutex {
    using Line = std::list<Promise<>>; // of flows that want to pass; the first of them does

public:
    // A place in the line. When it goes, the next flow goes on at the next resume point.
    class Guard {
    public:
        explicit Guard(std::shared_ptr<Line> line) : _line(std::move(line)), _place(_line->emplace(_line->end())) {}
        Guard(Guard&&) noexcept = default;
        Guard& operator=(Guard&&) = delete;
        ~Guard();

    private:
        friend class AsyncMutex;
        bool IsFirst() const { return _place == _line->begin(); }

        std::shared_ptr<Line> _line;
        Line::iterator _place;
    };

    Task<Guard> Lock(CancellationToken token = {});

private:
    std::shared_ptr<Line> _line = std::make_shared<Line>();
};

} // namespace Vantor
