#pragma once

#include "base/services/service_hooks.h"
#include "data/storage/file_storage_options.h"
#include "data/storage/storage_location.h"

#include <future>

namespace Vantor {

// Keeps files in a folder. They are written beside the frames, and no crash, power cut or full disk leaves less than
// the file that was written before.
//
// One whose contents cannot be used is renamed to "Profile-012.save.broken1" and so on, and never overwritten. Where a
// file is gone, its backup "Profile-012.save.last" takes its place, and after that the newest file of an older build.
class FileStorageLocation : public IStorageLocation, public IDisposable {
public:
    explicit FileStorageLocation(IFileStorageOptions options) : _options(std::move(options)) {}

    bool Read(const std::string& fileName, const Taker& take) override;
    Task<bool> Write(std::string fileName, std::string contents) override;
    bool Flush() override;
    void SetWriteEnabled(bool enabled) override { _writeEnabled = enabled; }
    void Dispose() override { Flush(); }

    // With all backups and with what was set aside.
    void DeleteAllVersions(const std::string& fileName) override;

    // The full paths.
    std::vector<std::string> GetAllVersions(const std::string& fileName) const override;
    std::filesystem::path GetFileNameForRead(const std::string& fileName) const override;
    std::filesystem::path GetFileNameForWrite(const std::string& fileName) const;

    // All files of one build.
    FullSaveGameInfo GetVersionFiles(int version) const;

private:
    struct StoredFile {
        std::string Name; // "Profile"
        int Version = 0;  // 0 for a file without one
        std::filesystem::path Path;
    };
    bool ReadNewestUsable(const std::string& fileName, const Taker& take) const;
    void RestoreBackups() const;
    std::vector<StoredFile> ListFiles(std::string_view pattern) const;
    std::vector<StoredFile> ListVersions(std::string_view fileName) const; // that this build may read
    std::filesystem::path GetFullPath(std::string_view fileName, int version) const;

    const IFileStorageOptions _options;
    std::shared_future<void> _writing; // the last write
    bool _writeEnabled = true;
};

} // namespace Vantor
