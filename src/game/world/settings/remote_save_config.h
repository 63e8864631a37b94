#pragma once

#include <string>

namespace Client {

// For whatever store keeps a copy of the player's save. All times are seconds.
struct RemoteSaveConfig {
    std::string StorageUrl;
    std::string FileName = "saves/{0}/{1}.save"; // the store fills in the placeholders
    int MaxSaveSizeBytes = 1 << 20;

    float ReadOperationTimeoutSec = 3;
    float WriteOperationTimeoutSec = 10;
    float OtherOperationTimeoutSec = 3;

    // Between two uploads: as a rule, and at the least.
    float UploadIntervalSec = 30;
    float MinimalIntervalSec = 5;
};

} // namespace Client
