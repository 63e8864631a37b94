#pragma once

#include "base/files/data_folder.h"
#include "base/files/files.h"

namespace Vantor {

class FolderInUseError : public FileError {
    using FileError::FileError;
};

// Keeps a second copy of the program out of a data folder while this lives, or the two would overwrite each other's
// saves. The system lets go of it when the program is killed.
class FolderLock {
public:
    // Throws FolderInUseError when somebody else has it. Sweeps away what killed writes have left in it.
    explicit FolderLock(const DataFolder& data);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int _descriptor;
};

} // namespace Vantor
