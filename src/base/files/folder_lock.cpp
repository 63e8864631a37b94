#include "base/files/folder_lock.h"

#include "base/log.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>

namespace Vantor {

FolderLock::FolderLock(const DataFolder& data) {
    const std::filesystem::path folder = data / "";
    std::error_code error;
    create_directories(folder, error);
    _descriptor = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (_descriptor < 0)
        throw FileError("Cannot open " + folder.native() + ": " + (error ? error.message() : std::strerror(errno)));

    if (::flock(_descriptor, LOCK_EX | LOCK_NB) == 0) {
        Files::RemoveDrafts(folder);
    } else if (errno == EWOULDBLOCK) {
        ::close(_descriptor);
        throw FolderInUseError("The game is running already: another copy of it uses " + folder.native());
    } else {
        Log::Warning("{0} cannot be locked: {1}", folder.native(), std::strerror(errno)); // not on every file system
    }
}

FolderLock::~FolderLock() { ::close(_descriptor); }

} // namespace Vantor
