/*
 * Holds the build's version in one optional that is filled on the first question and then kept.
 * Version() goes through Initialize, so the accessors need no call before them; a failed read
 * leaves the defaults, and only a forced call tries again.
 */
#include "data/updates/version_service.h"

#include "base/error.h"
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

VersionStorage ReadVersion(std::string_view text) {
    TypeRegistry types;
    types.Describe<VersionStorage>("BuildSystem.VersionStorage")
        .Member("VersionString", &VersionStorage::VersionString)
        .Member("VersionCode", &VersionStorage::VersionCode);
    // Starts empty instead of with "n/a", so that a text lacking the member is caught by Check.
    VersionStorage version{.VersionString = ""};
    JsonSerializer(types).Read(text, version);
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

void VersionService::Check(std::string_view text) {
    VersionStorage version;
    try {
        version = ReadVersion(text);
    } catch (const Error& error) {
        throw FormatError(Text::Format("version.json: {0}", error.what()));
    }
    if (version.VersionString.empty()) throw FormatError("version.json: Needs a \"versionString\"");
    if (version.VersionCode < 1)
        throw FormatError("version.json: Needs a \"versionCode\" from 1 to 32767, which names the files of saves");
}

void VersionService::Initialize(bool force) {
    if (storage && !force) return;
    // Set before reading, so that Version() has something to dereference after a failure: "n/a"
    // and 0. A forced reload replaces the object, so a reference from VersionString() must not be
    // kept across it.
    storage.emplace();
    try {
        storage = ReadVersion(Resource::Text("version"));
        Log::Info("Game version: {0}", FullVersionString());
    } catch (const std::exception& error) {
        Log::Error("Error loading version from version: {0}", error.what());
    }
}

} // namespace Vantor
