#include "data/storage/file_storage_options.h"

#include "base/files/data_folder.h"
#include "base/files/resource.h"
#include "base/text/text.h"
#include "core/json/json_serializer.h"

namespace Vantor {

namespace {

AES::Context ReadCipher() {
    TypeRegistry types;
    types.Describe<AES::Context>("Vantor.Storage.AES.Context")
        .Member("Password", &AES::Context::Password)
        .Member("SaltKey", &AES::Context::SaltKey)
        .Member("VIKey", &AES::Context::VIKey);
    AES::Context cipher;
    JsonSerializer(types).Read(Resource::Text("cipher"), cipher);
    return cipher;
}

} // namespace

std::string ToText(const FullSaveGameInfo& info) {
    return Text::Format("Save v{0} ({1} files(s))", info.Version, info.FileNames.size());
}

ReleaseStorageOptions::ReleaseStorageOptions(const DataFolder& folder)
    : IFileStorageOptions{folder / "Data", "save", std::make_shared<EncryptedFileStorage>(ReadCipher())} {}

DevelopmentStorageOptions::DevelopmentStorageOptions(const DataFolder& folder)
    : IFileStorageOptions{folder / "Data", "devsave", std::make_shared<PlainFileStorage>()} {}

EditorStorageOptions::EditorStorageOptions()
    : IFileStorageOptions{std::filesystem::path("Assets") / "Save", "devsave", std::make_shared<PlainFileStorage>()} {}

} // namespace Vantor
