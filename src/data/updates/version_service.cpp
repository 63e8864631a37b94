#include "data/updates/version_service.h"

#include "base/files/resource.h"
#include "base/log.h"
#include "core/json/json_serializer.h"

namespace Vantor {

namespace {

struct VersionStorage {
    std::string VersionString = "n/a";
    std::int16_t VersionCode = 0;
};
std::optional<VersionStorage> storage;

VersionStorage ReadVersion() {
    TypeRegistry types;
    types.Describe<VersionStorage>("BuildSystem.VersionStorage")
        .Member("VersionString", &VersionStorage::VersionString)
        .Member("VersionCode", &VersionStorage::VersionCode);
    VersionStorage version{.VersionString = ""};
    JsonSerializer(types).Read(Resource::Text("version"), version);
    return version;
}

const VersionStorage& Version() {
    VersionService::Initialize();
    return *storage;
}

} // namespace

const std::string& VersionService::VersionString() { return Version().VersionString; }

int VersionService::VersionCode() { return Version().VersionCode; }

std::string VersionService::FullVersionString() { return Text::Format("{0} ({1})", VersionString(), VersionCode()); }

void VersionService::Initialize(bool force) {
    if (storage && !force) return;
    storage.emplace();
    try {
        storage = ReadVersion();
        Log::Info("Game version: {0}", FullVersionString());
    } catch (const std::exception& error) {
        Log::Error("Error loading version from version: {0}", error.what());
    }
}

} // namespace Vantor
