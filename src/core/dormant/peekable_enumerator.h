#pragma once

#include "base/namespace.h"

#include <optional>
#include <ranges>

namespace Vantor {

// A walk over a list that can look at the next element before it goes there. The list outlives it.
//
//     for (PeekableEnumerator words(list); words.MoveNext();)
//         text += words.Current() + (words.HasNextItem() ? ", " : ".");
template <std::ranges::forward_range List> class PeekableEnumerator {
public:
    explicit PeekableEnumerator(const List& list) : _list(list), _next(std::ranges::begin(list)) {}

    bool MoveNext() { // false at the end
        if (!HasNextItem()) return false;
        _current = _next++;
        return true;
    }
    const auto& Current() const { return *_current.value(); } // once it has moved

    bool HasNextItem() const { return _next != std::ranges::end(_list); }
    const auto* Peek() const { return HasNextItem() ? &*_next : nullptr; }

    void Reset() {
        _current.reset();
        _next = std::ranges::begin(_list);
    }

private:
    const List& _list;
    std::optional<std::ranges::iterator_t<const List>> _current;
    std::ranges::iterator_t<const List> _next;
};

} // namespace Vantor
