#pragma once

#include "base/tasks/task.h"

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Vantor {

// A place where named files are kept: the player's save, and small counters.
class IStorageLocation {
public:
    virtual ~IStorageLocation() = default;

    // Gives the stored contents to `take`. If it throws, they are damaged or of no use here, and those before them come
    // next where the place has any. False when nothing was taken. Throws when the system refuses to hand them
    // over; they stay as they are then, and writing is off.
    using Taker = std::function<void(std::string_view contents)>;
    virtual bool Read(const std::string& fileName, const Taker& take) = 0;

    // Begins to write. The task tells whether the contents are safely stored; if not, that has been logged, and the
    // contents before them are still there.
    virtual Task<bool> Write(std::string fileName, std::string contents) = 0;

    // Returns when nothing is being written any more: for the moments after which the program may be gone. False when
    // the last contents could not be stored.
    virtual bool Flush() { return true; }

    // While it is off, writing does nothing.
    virtual void SetWriteEnabled(bool enabled) = 0;

    virtual void DeleteAllVersions(const std::string& fileName) = 0;
    virtual std::vector<std::string> GetAllVersions(const std::string& fileName) const = 0;

    // The file on the disk that would be read, for those who hand it on. Empty in places without files.
    virtual std::filesystem::path GetFileNameForRead(const std::string&) const { return {}; }
};

} // namespace Vantor
