#pragma once

#include "base/namespace.h"

#include <memory>
#include <typeinfo>
#include <utility>
#include <vector>

namespace Vantor {

// What features say about a described type or member beyond its shape: "this id names a row of that table". A mark is a
// plain value of the type that the feature looks for; each kind of mark stands once.
class Marks {
public:
    template <class M> void Add(M mark) { _marks.emplace_back(&typeid(M), std::make_shared<const M>(std::move(mark))); }

    template <class M> const M* Get() const {
        for (const auto& [type, mark] : _marks) {
            if (*type == typeid(M)) return static_cast<const M*>(mark.get());
        }
        return nullptr;
    }
    template <class M> bool Has() const { return Get<M>() != nullptr; }

private:
    std::vector<std::pair<const std::type_info*, std::shared_ptr<const void>>> _marks;
};

} // namespace Vantor
