/*
 * Runs the requests of the options one after another, handing each the assets and this cache, and
 * guards storing and reading, so that a class has one entry and is read in the form in which it
 * was stored.
 */
#include "framework/dormant/models_cache_service.h"

#include "base/text/format.h"
#include "framework/dormant/models_cache_options.h"

namespace Vantor {

Task<> ModelsCacheService::ApplyAsync(ModelsCacheOptions options) {
    // The options are taken by value, so the requests live on in the coroutine while it waits for
    // one of them.
    for (const ModelsCacheOptions::Request& request : options._requests) co_await request(_assets, *this);
}

void ModelsCacheService::Add(const std::type_info& type, Entry entry) {
    if (!_cache.emplace(type, std::move(entry)).second)
        throw InvalidOperationError("Models " + TypeName(type) + " already loaded into cache!");
}

const ModelsCacheService::Entry& ModelsCacheService::EntryOf(
    const std::type_info& type, bool isList, std::string_view how) const {
    const auto found = _cache.find(type);
    if (found == _cache.end()) throw KeyNotFoundError("Models " + TypeName(type) + " not loaded into cache!");
    // Only a list has a value in ByKey, which tells the two forms apart.
    if (found->second.ByKey.has_value() != isList)
        throw InvalidOperationError(Text::Format("Cannot get single model {0} {1}!", TypeName(type), how));
    return found->second;
}

} // namespace Vantor
