#pragma once

#include "analytics/queue/event_json.h"
#include "analytics/queue/hv_analytics_logger.h"
#include "base/files/data_folder.h"

namespace Client {

// The file "events", which holds the queue while the game is in the background or closed. Failures are only logged.
class PersistentStorageManager {
public:
    PersistentStorageManager(const DataFolder& data, const HVAnalyticsLogger& logger)
        : _file(data / "events"), _logger(logger) {}

    void SaveEvents(const std::vector<QueuedEvent>& events) const; // replaces it in one step

    // Reads and removes it; nothing when there is none. One that cannot be read is set aside as "events.broken".
    std::optional<std::vector<HVAnalyticsEvent>> LoadEvents() const;

private:
    const std::filesystem::path _file;
    const HVAnalyticsLogger& _logger;
};

} // namespace Client
