#pragma once

#include "base/services/container.h"

#include <vector>

namespace Client {

// The processors that scenes have brought, one for each class of price, reward or notice. Those of a container that
// has ended are never found, whether it has taken them out or not.
template <class Processor> class ProcessorRegistry {
public:
    // False when the class has one already, which stays.
    bool Add(const std::type_info& kind, Processor& processor, const Container& source) {
        std::erase_if(_entries, [](const Entry& entry) { return entry.Lifetime.IsCancelled(); });
        if (TryFind(kind)) return false;
        _entries.push_back({&kind, &processor, &source, source.Lifetime()});
        return true;
    }
    void Remove(const Container& source) {
        std::erase_if(_entries, [&](const Entry& entry) { return entry.Source == &source; });
    }

    // The one for exactly that class.
    Processor* TryFind(const std::type_info& kind) const {
        for (const Entry& entry : _entries)
            if (*entry.Kind == kind && !entry.Lifetime.IsCancelled()) return entry.Object;
        return nullptr;
    }
    Processor& Find(const std::type_info& kind) const {
        if (Processor* processor = TryFind(kind)) return *processor;
        throw OutOfRangeError("Cannot find processor for " + TypeName(kind));
    }

    // In the order in which they came: all, or those of one container.
    std::vector<Processor*> All(const Container* source = nullptr) const {
        std::vector<Processor*> all;
        for (const Entry& entry : _entries)
            if (!entry.Lifetime.IsCancelled() && (!source || entry.Source == source)) all.push_back(entry.Object);
        return all;
    }

private:
    struct Entry {
        const std::type_info* Kind;
        Processor* Object;
        const Container* Source;
        CancellationToken Lifetime; // of the source
    };

    std::vector<Entry> _entries;
};

} // namespace Client
