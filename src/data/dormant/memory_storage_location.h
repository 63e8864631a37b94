#pragma once

#include "data/storage/storage_location.h"

#include <map>

namespace Vantor {

// Files that somebody has put here. They can only be read.
class MemoryStorageLocation : public IStorageLocation {
public:
    void AddFile(const std::string& fileName, std::string contents); // throws for a name that is taken

    bool Read(const std::string& fileName, const Taker& take) override;
    Task<bool> Write(std::string fileName, std::string contents) override; // throws InvalidOperationError
    void SetWriteEnabled(bool) override {}
    void DeleteAllVersions(const std::string& fileName) override;
    std::vector<std::string> GetAllVersions(const std::string& fileName) const override;

private:
    std::map<std::string, std::string> _files; // by name in small letters
};

} // namespace Vantor
