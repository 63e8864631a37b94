#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"

#include <optional>
#include <string>

namespace Client {

// The remote store: one save for each login, that of CRemoteUserId. It does not look into the bytes.
class IRemoteStorageService {
public:
    virtual ~IRemoteStorageService() = default;

    virtual Task<> SaveAsync(std::string data, CancellationToken token) = 0;

    // Nothing when the player has no save there. A store that cannot tell throws, or that save would be overwritten.
    virtual Task<std::optional<std::string>> LoadAsync(CancellationToken token) = 0;
};

} // namespace Client
