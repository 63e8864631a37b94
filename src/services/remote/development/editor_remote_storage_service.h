#pragma once

#include "data/storage/file_storage_location.h"
#include "services/remote/remote_storage_service.h"

namespace QEcs {
class SystemContext;
}

namespace Client {

// Stands in for a store in the cloud: each login has a file "remote_odo.save" beside the save of the device, and every
// call takes half a second.
class EditorRemoteStorageService : public IRemoteStorageService, public IDisposable {
public:
    EditorRemoteStorageService(QEcs::SystemContext& system, const DataFolder& data);

    Task<> SaveAsync(std::string data, CancellationToken token) override;
    Task<std::optional<std::string>> LoadAsync(CancellationToken token) override;

    void Dispose() override { _files.Flush(); }

private:
    QEcs::SystemContext& _system;
    FileStorageLocation _files;
};

} // namespace Client
