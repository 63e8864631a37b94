/*
 * Carries the queue over from one run to the next in a single JSON file. Loading uses the file up,
 * so afterwards the returned events are the caller's to keep or save again. A missing file and an
 * unreadable one both come back as nothing, and only the log tells them apart.
 */
#include "analytics/queue/persistent_storage_manager.h"

#include "base/files/files.h"
#include "base/log.h"

namespace Client {

void PersistentStorageManager::SaveEvents(const std::vector<QueuedEvent>& events) const {
    try {
        Files::Write(_file, ConvertToJson(events));
        _logger.Debug(LoggerContext::STORAGE, "{0} Events saved to {1}", events.size(), _file.native());
    } catch (const FileError& error) {
        _logger.Error(LoggerContext::STORAGE, "{0}", error.what());
    }
}

std::optional<std::vector<HVAnalyticsEvent>> PersistentStorageManager::LoadEvents() const {
    const std::string& path = _file.native();
    try {
        const std::optional<std::string> text = Files::ReadText(_file);
        if (!text) {
            _logger.Debug(LoggerContext::STORAGE, "{0} not exists. Nothing was saved before. Just saying.", path);
            return std::nullopt;
        }
        std::vector<HVAnalyticsEvent> events = ParseEvents(*text);
        _logger.Debug(LoggerContext::STORAGE, "{0} Events loaded from {1}", events.size(), path);
        // Removed only after parsing has succeeded; a text that fails to parse must still be there
        // for the rename below.
        Files::Remove(_file);
        _logger.Debug(LoggerContext::STORAGE, "{0} removed.", path);
        return events;
    } catch (const Error&) {
        _logger.Error(LoggerContext::STORAGE, "{0} is set aside: {1}", path, ToText(std::current_exception()));
        std::error_code ignored;
        // The overload with an error code does not throw, so a failed rename still ends in an
        // empty result.
        std::filesystem::rename(_file, path + ".broken", ignored);
        return std::nullopt;
    }
}

} // namespace Client
